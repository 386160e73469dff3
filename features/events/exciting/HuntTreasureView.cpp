/*
 * Draws the chest, the treasures circling it and the stage boxes, and plays a hunt. Hunt raises
 * the mask and starts ShowBoxEffect, which sends the treasures into the box one after another,
 * lets the chest open and plays a last effect, whose callback sends the request. ResetReward puts
 * treasures and chest back and lowers the mask. The mask is also the sign that a hunt is running,
 * so no other can start until that reset.
 */
#include "features/events/exciting/HuntTreasureView.h"

#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/items/widgets/ItemCell.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "ui/helpers/CUtils.h"
#include "ui/helpers/Grey.h"
#include "ui/previews/GRender.h"
#include "util/TweenUtil.h"
#include "world/effects/EffectController.h"

namespace G {

void HuntTreasureStage::Fields(Binder& b) {
  b.Part(button, "");
  b.Part(txtNeed, "Text");
  b.Part(icon, "Icon");
  b.Part(received, "Received");
  b.Part(effectRoot1, "EffectRoot1");
  b.Part(effectRoot2, "EffectRoot2");
  b.Part(redPoint, "RedPoint");
}

void HuntTreasureStage::Show(Claim state) const {
  SetGrey(icon, state == Claim::Taken);
  received->SetActive(state == Claim::Taken);
  // The roots are switched on before the effects are put into them, and only a ready box gets that
  // far.
  for (const auto& part : {effectRoot1, effectRoot2, redPoint}) part->SetActive(state == Claim::Ready);
  if (state != Claim::Ready) return;
  UiEffect(effectRoot1, "Q_MainIcon_04");
  UiEffect(effectRoot2, "UI_liveaward_liuguang");
}

void HuntTreasureView::Fields(Binder& b) {
  BaseUIView::Fields(b);
  b.Part(TxtCountDown, "TxtCountDown");
  b.Part(btnFree, "Buttom/GetFreeButton");
  b.Part(btnOne, "Buttom/Get1Button");
  b.Part(btnTen, "Buttom/Get10Button");
  b.Part(imgOneIcon, "Buttom/Get1Resource");
  b.Part(imgTenIcon, "Buttom/Get10Resource");
  b.Part(txtOneNum, "Buttom/Get1Resource/Text");
  b.Part(txtTenNum, "Buttom/Get10Resource/Text");
  b.Part(txtFreeTime, "Buttom/FreeTime");
  b.Part(rewardConter, "Content");
  // Each of the nine cells sits under an ItemRoot of its own. RateReward turns the root while a
  // hunt moves and shrinks the cell itself, so the two do not overwrite each other.
  b.Parts(list, "Content/ItemRoot{0}/ItemCell", 1, 9);
  b.Parts(targetList, "Right/TargetBox{0}", 1, 5);
  b.Part(txtCount, "Right/HuntTreasureCount");
  b.Part(imgBox, "Effect/Box");
  b.Part(boxAnimator, "Effect/Baoxiang");
  b.Part(effectRoot1, "Effect/EffectRoot1");
  b.Part(effectRoot2, "Effect/EffectRoot2");
  b.Part(camera, "Effect/Camera");
  b.Part(mask, "Mask");
}

void HuntTreasureView::Created() {
  BaseUIView::Created();
  GRender::CreateGRender(camera, imgBox, 1024, "GRenderShader");
}

// The cells turn against their carrier, and so stay upright.
void HuntTreasureView::RateReward() {
  constexpr float kRestart = 180, kDegreesPerSecond = 30;
  angles += Clock::DeltaTime();
  // 180 seconds at 30 degrees each make 5400 degrees, or 15 full turns, so going back to 0 does
  // not show as a jump.
  if (angles >= kRestart) angles = 0;
  rewardConter->Transform().SetLocalEuler({0, 0, angles * kDegreesPerSecond});
  const float turn = rewardConter->Transform().LocalEuler().z;
  for (const auto& cell : list) cell->Node().Parent()->Transform().SetLocalEuler({0, 0, -turn});
}

void HuntTreasureView::PlayIdleEffect() const {
  if (effectRoot1->ChildCount() > 0) return;  // it plays whenever the box comes back into sight
  EffectController::Instance()->playEffect(EffectController::EffectPathFolderUI, "actvityWabao1", effectRoot1,
                                           {.scale = kEffectScale});
}

void HuntTreasureView::Hunt(int type) {
  if (mask->Active()) return;  // one is under way
  mask->SetActive(true);
  StartRoutine(ShowBoxEffect(type));
}

engine::Routine HuntTreasureView::ShowBoxEffect(int type) {
  constexpr float kFlight = 0.8f, kApart = 0.2f, kOpening = 1.6f, kSlowly = 0.1f;
  effectRoot1->SetActive(false);
  // The chest creeps at a tenth of its speed while the treasures fly. Setting the speed to 1 later
  // carries the same animation on from where it is.
  OpenBox(kSlowly);
  // One leaves every 0.2 seconds and flies for 0.8, so about four are in the air together. With
  // nine, the loop ends at 1.8 seconds and the last one lands at 2.4, while the chest is already
  // opening.
  for (const auto& cell : CUtils::NextTArray(list, static_cast<int>(list.size()))) {
    const auto node = RefTo(&cell->Node());
    TweenUtil::moveTo(node, imgBox->Node().Transform().Position(), kFlight, engine::Ease::Linear);
    TweenUtil::scaleTo(node, {}, kFlight);
    co_await engine::Seconds(kApart);
  }
  boxAnimator->speed = 1;
  co_await engine::Seconds(kOpening);
  EffectController::Instance()->playEffect(
      EffectController::EffectPathFolderUI, "actvityWabao2", effectRoot2,
      {.scale = kEffectScale, .isClearEffect = true, .callback = [self = RefTo(this), type] {
         // The view may be gone by the time the effect ends, and then no hunt is asked for.
         if (self) self->SendHunt(type);
       }});
}

void HuntTreasureView::SendHunt(int type) {
  ExcitingActivityProxy::ReqC2SActivityWabao(type);
  asked_.Begin();
}

void HuntTreasureView::ResetReward() {
  // The action of this wait is ResetReward itself, so it is dropped first to keep it from
  // resetting the view again later.
  asked_.Forget();
  for (const auto& cell : list) {
    // Flights have to end before the cells are put back, or a running one would pull its cell away
    // again. The zero position is the place of the cell's root.
    Tween::KillAll(RefTo(&cell->Node()));
    cell->Node().Transform().SetLocalPosition({});
    cell->Node().Transform().SetLocalScale(Vector3::One);
  }
  // Starting from time 0 at speed 0 holds the chest on the first frame of its opening.
  OpenBox(0);
  mask->SetActive(false);
  effectRoot1->SetActive(true);
}

void HuntTreasureView::OpenBox(float speed) const {
  boxAnimator->speed = speed;
  boxAnimator->Play("open", 0, 0);
}

}  // namespace G
