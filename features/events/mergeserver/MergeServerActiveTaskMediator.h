#pragma once

#include "features/events/mergeserver/MergeServerPage.h"

namespace G {

struct MergeServerActiveTaskItem : MergeServerTaskItem {
  Ref<Text> txtEnd;  // not done, and its day is over

  void Fields(Binder& b) override;
  void setData(const msg::HefuActiveTaskMsg& task, bool isEndDay) const;
};

// A chest along the bar of progress.
struct MergeServerActiveTaskAwardItem : MergeServerChest {
  Ref<SceneNode> point;
  Ref<Text> txtValue;

  void Fields(Binder& b) override;
  void SetData(const msg::HefuActiveTaskMsg& chest, int index) const;
};

struct MergeServerActiveTaskView : MergeServerPageView {
  static constexpr char kTemplate[] = "Template/MergeServer/MergeServerActiveTaskView";
  static constexpr int kDays = 7, kChests = 5;

  Ref<Slider> slider;
  Ref<Text> txtValue;
  Ref<MergeServerActiveTaskItem> activeTaskItem;
  std::vector<Ref<Toggle>> listToggle;
  std::vector<Ref<SceneNode>> listRed;  // on the days with a reward to take
  std::vector<Ref<MergeServerActiveTaskAwardItem>> listAward;

  void Fields(Binder& b) override;
};

// The tasks of seven days, and chests for the progress over all of them.
class MergeServerActiveTaskMediator : public MergeServerPageMediator<MergeServerActiveTaskView> {
 public:
  MergeServerActiveTaskMediator();

 private:
  void InitView(bool fresh) override;
  void Fill() override;
  void ShowAward();
  void ShowDayTadk(int day);

  int _day = 1;  // today
};

}  // namespace G
