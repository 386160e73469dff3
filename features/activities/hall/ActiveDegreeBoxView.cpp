/*
 * Shows one reward box of the activity hall as locked, ready or taken. setData stores the box and
 * setBoxState draws it; a click then claims a ready box or shows what is in it. The light around a
 * ready box is loaded late and placed by PlaceEffect, and until then effect is null. IsReady
 * decides for the drawing, the click and the light alike.
 */
#include "features/activities/hall/ActiveDegreeBoxView.h"

#include "config/helpers/ColorUtil.h"
#include "config/records/LivePointBoxPo.h"
#include "engine/motion/Particles.h"
#include "engine/space/Renderer.h"
#include "features/activities/YULActivityLivePointBoxProxy.h"
#include "features/items/ItemNotes.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/Grey.h"
#include "ui/helpers/SceneNodeUtility.h"
#include "util/RateGate.h"

namespace G {

void ActiveDegreeBoxView::Fields(Binder& b) {
  // The empty path binds both parts to the view's own node.
  b.Part(bg, "");
  b.Part(btn, "");
  b.Part(icon, "Icon");
  b.Part(txtActiveDegree, "TxtActiveDegree");
  b.Part(imgReceived, "ImgReceived");
  b.Part(effectRoot, "EffectRoot");
  b.Part(redPoint, "RedPoint");
  b.Field(iconPic, "iconPic");
  // CallLater finds the method by this name, so the two must match.
  b.Op("loadNotifyEffect", &ActiveDegreeBoxView::loadNotifyEffect);
}

void ActiveDegreeBoxView::Created() {
  delayLoadEffect();
  icon->SetSprite("Icon", iconPic, true);
  Click(btn, [this] { onBoxClick(); });
}

// The light would shine through the details of an activity.
void ActiveDegreeBoxView::Frame() {
  // Looking up the details view is left to every thirtieth turn, so the light may react a little
  // late.
  if (!effect || !EveryNth(30)) return;
  const auto details = UIManager::GetUI("YULActivity_Panel_Activity_Details_View");
  effect->SetActive(IsReady() && !(details && details->Node().Active()));
}

void ActiveDegreeBoxView::setData(const Ptr<ActiveDegreeBoxVO>& vo) {
  data = vo;
  txtActiveDegree->SetText(std::to_string(vo->po->needLivePoint));
  setBoxState();
}

bool ActiveDegreeBoxView::IsReady() const { return data && data->boxState == BoxState::receive; }

void ActiveDegreeBoxView::setBoxState() {
  // Reads data unchecked, so setData must store it before calling this.
  const bool ready = IsReady(), taken = data->boxState == BoxState::received;
  SetGrey(bg, !ready && !taken);
  SetGrey(icon, !ready && !taken);
  txtActiveDegree->SetColor(ColorUtil::StringToColor(ready ? "FFF7CA" : "1B476D"));
  ShowPart(imgReceived, taken);
  ShowPart(effectRoot, ready);
  ShowPart(redPoint, ready);
  if (ready) UiEffect(effectRoot, "Q_MainIcon_04");
  // Without the light another load is scheduled; PlaceEffect will set its visibility itself.
  if (!effect) return delayLoadEffect();
  effect->SetActive(ready);
}

void ActiveDegreeBoxView::onBoxClick() const {
  if (!data) return;
  if (IsReady()) return YULActivityLivePointBoxProxy::Instance()->LivePointGetRequest(data->id);
  NoteSender::SendNotification(NotificationConstant::SHOW_CHEST_TIP_VIEW, Str(data->po->itemAward));
}

void ActiveDegreeBoxView::delayLoadEffect() { CallLater("loadNotifyEffect", 1.5f); }

void ActiveDegreeBoxView::loadNotifyEffect() {
  // The flag is raised in the same step that tests it, so the delayed calls from Created and
  // setBoxState start just one load.
  if (effect || std::exchange(effectLoading, true)) return;
  AssetProxy::LoadEffectAsync("ui", "UI_liveaward_liuguang", [box = RefTo(this)](const Ref<Object>& asset) {
    const Ref<SceneNode> loaded(dynamic_cast<SceneNode*>(asset.Get()));
    // The load ends some time later, so the view is tested before it is touched.
    if (box && loaded) box->PlaceEffect(loaded);
  });
}

void ActiveDegreeBoxView::PlaceEffect(const Ref<SceneNode>& loaded) {
  constexpr int kOverTheHall = static_cast<int>(CanvasLayerOption::Game) + 1;
  effectLoading = false;
  effect = SceneNode::Copy(loaded, RefTo(&Node()));
  effect->Transform().SetLocalPosition({});
  if (effect->ChildCount() > 0) effect->Child(0)->Transform().SetLocalPosition({});
  SceneNodeExtension::SetLayerIncludeChildren(effect, "UI_Effect");
  if (const auto particles = effect->Below<Particles>(true)) particles->size = 20;
  if (const auto renderer = effect->Below<Renderer>(true)) renderer->sortingOrder = kOverTheHall;
  // The box may have changed during the load, so its state is read afresh.
  effect->SetActive(IsReady());
}

}  // namespace G
