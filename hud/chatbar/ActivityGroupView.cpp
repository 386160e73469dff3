#include "hud/chatbar/ActivityGroupView.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "ui/Widgets.h"
#include "util/Lists.h"

namespace G {

void ActivityGroupItemView::Fields(Binder& b) {
  b.Part(btn, "Button");
  b.Part(icon, "Icon");
  b.Part(btnClose, "BtnClose");
  b.Part(txtName, "TxtName");
}

void ActivityGroupItemView::setData(const Ptr<ActivityNotifyMessageVo>& vo) {
  Click(btn, [vo] {
    if (vo->action) vo->action(vo->id);
  });
  if (vo->notifyType != NotifyMessageType::Activity) return;
  const auto activity = Find<GameSystemPo>(vo->id);
  ShowSprite(icon, "Activity", activity->icon.Text());
  txtName->SetText(activity->name());
  Click(btnClose, [vo] {
    if (vo->closeAction) vo->closeAction();
  });
}

void ActivityGroupView::Fields(Binder& b) {
  b.Part(parent, "Parent");
  b.Part(activityChild, "ActivityChild");
  b.Part(teamChild, "TeamChild");
}

void ActivityGroupView::setData(const ActivityNotices& datas) {
  if (!datas) return;
  for (const auto& vo : datas) updateItemView(vo);
}

void ActivityGroupView::updateItemView(const Ptr<ActivityNotifyMessageVo>& vo) {
  if (const auto entry = ValueOr(dicItemView, vo->id)) return entry->setData(vo);
  if (vo->notifyType == NotifyMessageType::Team) createTeamItemView(vo);
}

void ActivityGroupView::delItemView(int id) {
  if (const auto entry = ValueOr(dicItemView, id)) Destroy(RefTo(&entry->Node()));
  dicItemView.erase(id);
}

void ActivityGroupView::createTeamItemView(const Ptr<ActivityNotifyMessageVo>& vo) {
  Create(teamChild, vo).Transform().SetLocalPosition({0, 50, 0});
}

SceneNode& ActivityGroupView::Create(const Ref<ActivityGroupItemView>& model, const Ptr<ActivityNotifyMessageVo>& vo) {
  const auto entry = dicItemView[vo->id] = SceneNode::Copy(model, parent);
  ShowPart(entry, true);
  entry->setData(vo);
  return entry->Node();
}

}  // namespace G
