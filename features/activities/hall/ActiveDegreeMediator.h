#pragma once

#include "features/activities/hall/ActivityEntry.h"
#include "ui/Window.h"

namespace G {

class ActiveDegreeBoxView;
class ActiveDegreeItemView;
class CommonProgressBar;
struct ActiveDegreeBoxVO;

class ActiveDegreeView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/Active_Degree_View";
  static constexpr int kBoxes = 5;

  Ref<ScrollView> rect;
  Ref<ColumnLayout> parent;         // of the entries
  Ref<ActiveDegreeItemView> child;  // their prototype
  Ref<SceneNode> childPool;         // spare ones
  std::vector<Ref<ActiveDegreeBoxView>> listBoxView;
  Ref<Text> txtActiveDegree;
  Ref<CommonProgressBar> progressBar;
  Ref<Button> btnCalendar, btnTips;
  ActivityEntries dicItemView;

  void updateItemView(const Ptr<ActivityVO>& vo);
  // Brings its entry to the top of what is seen, and lights it.
  void PointOut(int activityId) const;
  void setBoxData(const std::vector<Ptr<ActiveDegreeBoxVO>>& boxes) const;
  void setActiveDegree(int points, float rate) const;

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<SceneNode> getChild() const;
};

// The hall's page of live points: today's activities that earn them, and the boxes that they open.
class ActiveDegreeMediator : public WindowMediator<ActiveDegreeView> {
 public:
  ActiveDegreeMediator();

 private:
  static bool EarnsLivePoints(const GameSystemPo& row);
  static float RateOf(int points, const std::vector<Ptr<ActiveDegreeBoxVO>>& boxes);
  static void OpenReminders();

  void Open(const Ref<SceneNode>& page);
  void Bind();
  void CountsChanged();
  void ShowEntries();
  void ShowBoxes();
  void FindTorvinDaoAndActive();
  void AnnounceOpened();
};

}  // namespace G
