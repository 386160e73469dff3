/*
 * Keeps one entry per notice id in a strip, copied from a hidden or shown model in the scene. New
 * data for a known id goes to its present entry, and a new id creates one only for a team notice.
 * Each entry wires its buttons to the callbacks that the notice carries, and can show an effect
 * that is loaded once on demand.
 */
#include "hud/chatbar/ActivityGroupView.h"

#include "config/StaticGroup.h"
#include "config/records/GameSystemPo.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/Widgets.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/Lists.h"

namespace G {

void AttentionEffect::Load(const Ref<Component>& owner, const Ref<SceneNode>& parent) {
  // The flag is set before the load ends, so calls in the meantime don't start a second one. A
  // failed load isn't tried again.
  if (std::exchange(asked, true)) return;
  // The callback writes to this object, which lives inside `owner`, so it may run only while the
  // owner is alive.
  AssetProxy::LoadEffectAsync("other", "xiaoxitixing", WhenAlive(owner, [this, parent](const Ref<Object>& asset) {
                                if (!asset) return;
                                effect = SceneNode::Copy(Ref<SceneNode>(dynamic_cast<SceneNode*>(asset.Get())), parent);
                                effect->Transform().SetLocalPosition({});
                                if (effect->ChildCount() > 0) effect->Child(0)->Transform().SetLocalPosition({});
                                effect->SetLayer("UI_Effect");
                                SceneNodeUtil::SetSceneNodeChildLayer(effect, effect->Layer());
                              }));
}

void ActivityGroupItemView::Fields(Binder& b) {
  b.Part(btn, "Button");
  b.PartIfAny(icon, "Icon");
  b.PartIfAny(txtName, "TxtName");
  b.PartIfAny(btnClose, "BtnClose");
}

void ActivityGroupItemView::setData(const Ptr<ActivityNotifyMessageVo>& vo) {
  // The handler holds the notice by shared pointer, so the notice lives as long as the handler
  // does.
  Click(btn, [vo] {
    if (vo->action) vo->action(vo->id);
  });
  // A team's entry may lack the icon, the name and the close button, which are bound as optional
  // parts. They may be touched only below this line.
  if (vo->notifyType != NotifyMessageType::Activity) return;
  const auto activity = Find<GameSystemPo>(vo->id);
  ShowSprite(icon, "Activity", activity->icon.Text());
  txtName->SetText(activity->name());
  Click(btnClose, [vo] {
    if (vo->closeAction) vo->closeAction();
  });
}

void ActivityGroupItemView::showNotifyEffect(bool value) {
  // Runs before the load, when `effect` can still be null. Even a call with false starts the load.
  ShowPart(effect.Get(), value);
  effect.Load(RefTo(this), RefTo(&Node()));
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
  // Takes the entry out of the map before its node is destroyed, so no dead reference stays
  // behind. An unknown id does nothing.
  if (const auto entry = dicItemView.extract(id)) Destroy(RefTo(&entry.mapped()->Node()));
}

void ActivityGroupView::Create(const Ref<ActivityGroupItemView>& model, const Ptr<ActivityNotifyMessageVo>& vo) {
  const auto entry = dicItemView[vo->id] = SceneNode::Copy(model, parent);
  // The copy is shown explicitly, whatever the state of its model.
  ShowPart(entry, true);
  entry->setData(vo);
}

}  // namespace G
