/*
 * Sets the animator and the related state of a character as it enters, keeps and leaves its basic
 * statuses: standing, gesturing, fighting and dying. A mount and its rider are posed together
 * through PoseMount, so a rider's own idle status leaves his animator alone. Gestures keep the
 * requested one apart from the one being shown until the old one has been left. Fighting is handed
 * on to the action controller, which is ticked from here.
 */
#include "world/states/BaseStates.h"

#include "config/define/AnimationType.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"
#include "features/teams/TeamProxy.h"
#include "framework/EmberFacade.h"
#include "world/OwnNotes.h"
#include "world/actions/ActController.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/states/CharacterFsm.h"

namespace G {

// The mount must have its animator, which CharacterIdle::Enter checks first; a missing rider, or
// one without an animator, is left out.
void PoseMount(Horse& mount, bool running) {
  constexpr int kSitsStill = 99;  // a riding type, as in a carriage
  mount.animator->SetBool(AnimationType::PARAMETERS_HORSEIDLE, !running);
  mount.animator->SetBool(AnimationType::PARAMETERS_HORSERUN, running);
  mount.animator->SetBool(AnimationType::PARAMETERS_HORSESPECIALIDLE, false);
  const auto rider = mount.targetHero;
  if (!rider || !rider->animator) return;
  // With riding type 99 the rider keeps his idle pose while the mount runs, and his animator is
  // given type 0. With type 2 he runs along and 2 is passed on.
  const bool still = rider->ridingType == kSitsStill;
  rider->animator->SetBool(AnimationType::PARAMETERS_RIDINGIDLE, !running || still);
  rider->animator->SetBool(AnimationType::PARAMETERS_RIDINGRUN, running && !still);
  rider->animator->SetBool(AnimationType::PARAMETERS_RIDINGSPECIALIDLE, false);
  rider->animator->SetInt(AnimationType::PARAMETERS_RIDINGTYPE, still ? 0 : rider->ridingType);
}

void EndJumpPose(Animator& animator) {
  animator.SetInt(AnimationType::PARAMETERS_JUMPNUM, 0);
  animator.SetBool(AnimationType::PARAMETERS_JUMPDOWN, false);
  animator.SetBool(AnimationType::PARAMETERS_JUMPCUSHION, false);
}

void CharacterIdle::Enter() {
  if (me_.animator) {
    Pose();
    if (const auto hero = me_.As<Hero>()) Rest(*hero);
  }
  // Done without an animator too, as the direction and the end of the move do not depend on a
  // model.
  me_.moveDirect = me_.Node().Transform().Forward();
  me_.isMove = false;
}

void CharacterIdle::Pose() {
  // A mount poses its rider as well, a rider leaves his pose to the mount, and only one on foot
  // resets his own gesture and jump.
  if (const auto mount = me_.As<Horse>()) return PoseMount(*mount, false);
  const auto player = me_.As<Player>();
  if (player && player->isRidingHorse) return;
  me_.animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, CharacterAnimationSubType::NULL_);
  if (player) EndJumpPose(*me_.animator);
}

void CharacterIdle::Rest(Hero& hero) {
  // Whenever he comes to rest, a hero who follows his captain is put back into the state that
  // watches the distance.
  if (hero.synchrMachine && TeamProxy::FollowsCaptain()) hero.aiFms->ChangeStatus(AIStatusType::AI_PLAYER_IDLE);
  hero.idle2Time = Clock::Time();
}

void CharacterIdle::Update() {
  const auto mount = me_.As<Horse>();
  const auto rider = mount ? mount->targetHero : nullptr;
  // Repeating the pose also reaches a rider whose animator was not there yet when the mount came
  // to a stand.
  if (!rider || !rider->animator) return;
  rider->animator->SetBool(AnimationType::PARAMETERS_RIDINGIDLE, true);
  rider->animator->SetInt(AnimationType::PARAMETERS_RIDINGTYPE, rider->ridingType);
}

bool CharacterPlayAnimation::IsEnter(int param) {
  // Only notes the request. When MarryDancing gives way to Meditation, Exit() must still find
  // MarryDancing in animationSubType to announce its end; Enter() then takes over the new one.
  asked_ = param;
  return true;
}

void CharacterPlayAnimation::Enter() {
  animationSubType = asked_;
  Show(true);
}

// Entry and exit run the same steps with the opposite flag, so what is hidden or announced at the
// start is undone at the end. Without an animator neither happens.
void CharacterPlayAnimation::Show(bool playing) {
  using Sub = CharacterAnimationSubType;
  static constexpr std::array kBareHanded = {Sub::Collection, Sub::Meditation,  Sub::ZUOYI,  Sub::GTKL,
                                             Sub::HUISHOU,    Sub::Collection2, Sub::PassOn, Sub::MarryDancing};
  if (!me_.animator) return;
  me_.animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, playing ? animationSubType : Sub::NULL_);
  const auto player = me_.As<Player>();
  if (player && std::ranges::count(kBareHanded, animationSubType) > 0) player->ShowOrHideWeapon(!playing);
  // Only the hero's own dance is announced, not that of others in view.
  if (animationSubType == Sub::MarryDancing && me_.As<Hero>()) {
    NoteSender::SendNotification(NotificationConstant::MARRY_DANCING, playing);
  }
}

void CharacterBattle::Enter() {
  // The fight may break into a jump, whose end report has then not come yet.
  if (const auto player = me_.As<Player>()) player->EndJump();
  if (me_.animator) me_.animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, CharacterAnimationSubType::NULL_);
}

void CharacterBattle::Update() {
  if (const auto acts = me_.ActCtrl()) acts->TickAction();
}

void CharacterBattle::Exit() {
  if (const auto acts = me_.ActCtrl()) acts->OnExitBattleState();
}

void CharacterDie::Enter() {
  constexpr float kLying = 1.5f;  // seconds into the clip
  if (const auto player = me_.As<Player>()) player->EndJump();
  if (const auto hero = me_.As<Hero>()) hero->RequestDisMountMyHorse();
  if (!me_.animator) return;
  // One whose record already says dead, as when a model appears late, is shown from 1.5 seconds on
  // and so does not fall again. A fresh death plays from the start.
  me_.animator->PlayAt(AnimationType::Die, me_.characterVo->state == RoleType::STATE_DIE ? kLying : 0);
}

}  // namespace G
