#pragma once

#include "engine/scene/Component.h"
#include "features/activities/ActivityNotifyMessageVo.h"

namespace G {

// One notice. A click runs its action.
class ActivityGroupItemView : public Component {
 public:
  Ref<Button> btn, btnClose;
  Ref<Image> icon;
  Ref<Text> txtName;

  void setData(const Ptr<ActivityNotifyMessageVo>& vo);

 protected:
  void Fields(Binder& b) override;
};

// The strip of notices above the chat bar. Only those of the team get an entry by themselves.
class ActivityGroupView : public Component {
 public:
  void setData(const ActivityNotices& datas);
  void updateItemView(const Ptr<ActivityNotifyMessageVo>& vo);
  void delItemView(int id);
  void createTeamItemView(const Ptr<ActivityNotifyMessageVo>& vo);
  void createActivityItemView(const Ptr<ActivityNotifyMessageVo>& vo) { Create(activityChild, vo); }

 protected:
  void Fields(Binder& b) override;

 private:
  SceneNode& Create(const Ref<ActivityGroupItemView>& model, const Ptr<ActivityNotifyMessageVo>& vo);

  Ref<SceneNode> parent;
  Ref<ActivityGroupItemView> activityChild, teamChild;
  std::map<int, Ref<ActivityGroupItemView>> dicItemView;
};

}  // namespace G
