#pragma once

#include "engine/scene/Component.h"
#include "features/activities/ActivityNotifyMessageVo.h"

namespace G {

// The strip above the chat bar, with a button for each notice of the team. Activities have tips of their own.
class ActivityGroupView : public Component {
 public:
  void setData(const ActivityNotices& datas);
  void delItemView(int id);

 protected:
  void Fields(Binder& b) override;

 private:
  Ref<SceneNode> parent;
  Ref<Button> teamChild;
  std::map<int, Ref<Button>> dicItemView;  // by notice
};

}  // namespace G
