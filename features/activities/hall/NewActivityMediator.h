#pragma once

#include "features/activities/hall/ActivityEntry.h"
#include "ui/Window.h"

namespace G {

// The entry of an activity with opening hours.
class NewActivityItemView : public ActivityEntry {
 public:
  Ref<Text> txtOpenTime;

  void setData(const Ptr<ActivityVO>& vo) override;

 protected:
  void Fields(Binder& b) override;
  void onTakeRewardClick() override;

 private:
  // A button, or a text that says why there is none.
  struct Look {
    std::string status = {};
    bool gray = false, go = false, take = false;
  };
  static Look LookOf(ActivityOffer offer);
};

class NewActivityView : public BaseUIView {
 public:
  static constexpr char kTemplate[] = "UI/YULActivity/New_Activity_View";
  Ref<NewActivityItemView> itemTemplate;
  Ref<SceneNode> itemParent;
  ActivityEntries dicItemView;

 protected:
  void Fields(Binder& b) override;
};

// The hall's page of today's limited-time activities.
class NewActivityMediator : public WindowMediator<NewActivityView> {
 public:
  NewActivityMediator();

 private:
  static bool IsListed(const GameSystemPo& row);

  void showView(const Ref<SceneNode>& page);
  void Refresh();
};

}  // namespace G
