#pragma once

#include "engine/scene/Component.h"
#include "features/activities/ActivityNotifyMessageVo.h"

namespace G {

// The effect that draws the eye to a button of the chat bar. It is loaded when first wanted.
class AttentionEffect {
 public:
  void Load(const Ref<Component>& owner, const Ref<SceneNode>& parent);  // `owner` holds this object
  const Ref<SceneNode>& Get() const { return effect; }

 private:
  Ref<SceneNode> effect;
  bool asked = false;
};

// The entry of a notice. A tap runs the notice's action.
class ActivityGroupItemView : public Component {
 public:
  Ref<Button> btn;
  // Only for an activity.
  Ref<Image> icon;
  Ref<Text> txtName;
  Ref<Button> btnClose;

  void setData(const Ptr<ActivityNotifyMessageVo>& vo);
  void showNotifyEffect(bool value);  // the first call only loads it

 protected:
  void Fields(Binder& b) override;

 private:
  AttentionEffect effect;
};

// The strip above the chat bar. Only a team's notices get an entry by themselves: activities have tips of their own.
class ActivityGroupView : public Component {
 public:
  void setData(const ActivityNotices& datas);
  void updateItemView(const Ptr<ActivityNotifyMessageVo>& vo);
  void delItemView(int id);
  void createTeamItemView(const Ptr<ActivityNotifyMessageVo>& vo) { Create(teamChild, vo); }
  void createActivityItemView(const Ptr<ActivityNotifyMessageVo>& vo) { Create(activityChild, vo); }

 protected:
  void Fields(Binder& b) override;

 private:
  void Create(const Ref<ActivityGroupItemView>& model, const Ptr<ActivityNotifyMessageVo>& vo);

  Ref<SceneNode> parent;
  Ref<ActivityGroupItemView> activityChild, teamChild;
  std::map<int, Ref<ActivityGroupItemView>> dicItemView;  // by notice
};

}  // namespace G
