/*
 * Draws a fortune stick: a tap or a shake starts the rattling canister, the stick slides out, the
 * fortune is shown and the window counts down to its close. The variable step_ holds the progress,
 * and GoOn starts the routine that belongs to it. Since Enabled calls GoOn too, a rattle or
 * countdown cut short by another window begins again from its start. The slide between them is
 * carried by a tween, not a routine.
 */
#include "features/games/small/Divination.h"

#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/motion/Particles.h"
#include "engine/motion/Tween.h"
#include "engine/scene/Binder.h"
#include "features/equipment/EquipmentNotes.h"
#include "framework/Facade.h"
#include "ui/Widgets.h"
#include "ui/effects/UiEffect.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/effects/EffectController.h"

namespace G {

void Divination::Fields(Binder& b) {
  b.Part(rollSign, "Bg/rollSign");
  b.Part(TitleInfoText, "Bg/rollSign/TitleInfo");
  b.Part(rollBarrellBtn, "Bg/rollSign/rollBarrelBtn");
  b.Part(signCanister, "Bg/rollSign/UI_yaoqiantong");
  b.Part(handle, "Bg/rollSign/150101");
  b.Part(rollGroup, "Bg/rollSign/signGroup");
  b.Parts(sticks, "Bg/rollSign/signGroup/sign{0}", 1, 8);
  b.Part(rollBg, "Bg/rollSign/signGroup/rollBg");
  b.Part(signRight, "Bg/rollSign/signGroup/signRight");
  b.Part(signInfo, "Bg/signInfo");
  b.Part(signLevel, "Bg/signInfo/signLevel");
  b.Part(signName, "Bg/signInfo/signName");
  b.Part(titleText, "Bg/signInfo/titleText");
  b.Part(signRiddleInfo, "Bg/signInfo/signRiddleInfo");
  b.PartIfAny(CloseTip, "Bg/signInfo/CloseTip");
  b.Part(closeBtn, "Bg/closeBtn");
  b.Part(closeBtn2, "Bg/signInfo/closeBtn");
}

void Divination::Created() {
  Click(rollBarrellBtn, [this] { rollBarrellBtnOnClick(); });
  for (const auto& button : {closeBtn, closeBtn2}) Click(button, [this] { CloseGame(); });
}

// Idle and Drawn start nothing here: the first waits for the player, the second for the tween that
// ends in moveEnd.
void Divination::GoOn() {
  if (!IsLive()) return;
  if (step_ == Step::Rattling) StartRoutine(rollEnd());
  if (step_ == Step::Told) StartRoutine(CloseView());
}

void Divination::Init() {
  step_ = Step::Idle;
  NoteSender::SendNotification(NotificationConstant::EQUIPMENT_LIST_CLOSE);  // it may have opened during the load
  for (const auto& part : {rollSign, rollGroup, TitleInfoText}) part->SetActive(true);
  HideParts(signRight, signInfo);
  ShowIdle(true);
  UiEffect(handle, "ui_huadong03");
}

void Divination::Frame() {
  constexpr float m_checkValue = 0.8f;
  // ShowIdle(false) hides the button, so shaking can't start a second draw.
  if (!rollBarrellBtn->Node().Active()) return;
  const Vector3 now = Input::Acceleration();
  // The change since the last frame counts, with its sign: a rise on one axis from 0.1 to 1.0
  // gives 0.9 and passes, a rise to 0.8 gives 0.7 and doesn't.
  const Vector3 jolt = now - std::exchange(m_oldAcceleration, now);
  if (std::max({jolt.x, jolt.y, jolt.z}) <= m_checkValue) return;
  ++Device::Current().vibrations;
  rollBarrellBtnOnClick();
}

void Divination::ShowIdle(bool idle) const {
  ShowPart(rollBarrellBtn, idle);
  for (const auto& stick : sticks) stick->SetActive(idle);
  rollBg->SetActive(idle);
  handle->SetActive(idle);
  signCanister->SetActive(!idle);
}

// The draw goes on without an effect that can't be had.
void Divination::rollBarrellBtnOnClick() {
  ShowIdle(false);
  const auto arrive = [self = RefTo(this)](const Ref<SceneNode>& effect) {
    // The effect arrives later, when the game may be gone or past Idle; then nobody would own it,
    // so it is destroyed.
    if (!self || std::exchange(self->step_, Step::Rattling) != Step::Idle) return Destroy(effect);
    if (effect) self->Rattle(effect);
    self->GoOn();
  };
  SceneNodeFactory::createEffect(EffectController::EffectPathFolderOther, signCanister->Name(), arrive,
                                 [arrive] { arrive(nullptr); });
}

void Divination::Rattle(const Ref<SceneNode>& effect) {
  effect->SetParent(signCanister);
  effect->Transform().SetLocalPosition({});
  effect->Transform().SetLocalRotation({});
  EffectController::Instance()->playEffect(effect, false, 1);
}

Routine Divination::rollEnd() {
  const auto particles = signCanister->Below<Particles>();
  // Waits one frame at least, and no longer if there are no particles.
  do {
    co_await EndOfFrame();
  } while (particles && particles->IsPlaying());
  // Leaving Rattling before the slide keeps a later Enabled from running this routine twice.
  step_ = Step::Drawn;
  signCanister->SetActive(false);
  signRight->SetActive(true);
  signRight->Transform().SetLocalPosition({0, -22.3f, 0});
  Tween::MoveLocal(signRight, Axis::X, 113.7f, 1).OnComplete([this] { moveEnd(); });
}

void Divination::moveEnd() {
  HideParts(TitleInfoText, rollGroup, signRight);
  signInfo->SetActive(true);
  Localize(signLevel, 21801776);
  Localize(signName, 21801777);
  Localize(titleText, 21800830);
  Localize(signRiddleInfo, 21801778);
  // The quest moves on as soon as the fortune can be read, not when the window closes.
  CompleteGame();
  step_ = Step::Told;
  GoOn();
}

Routine Divination::CloseView() {
  // Counts 5, 4, 3, 2, 1, 0 with a second after each, so the window closes after six seconds.
  for (int left = 5; left >= 0; --left) {
    if (CloseTip) Localize(CloseTip, 21801779, left);
    co_await Seconds(1);
  }
  CloseGame();
}

}  // namespace G
