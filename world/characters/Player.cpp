/*
 * Carries a player's role through its time in the scene: start, frames, walks, jumps and disposal.
 * ResumeWalk goes through Body, so that the mount takes the steps when there is one. The jumps
 * share jumpNum: DoJump raises it, MayJump limits it, PlayJumpEffects picks the effects by it and
 * EndJump sets it back to 0.
 */
#include "world/characters/Player.h"

#include "config/StaticGroup.h"
#include "config/records/FlyingEffectPo.h"
#include "features/role/NewClanType.h"
#include "framework/Note.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "util/RateGate.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/actions/ActController.h"
#include "world/actions/ActState.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/characters/ISynchrMachine.h"
#include "world/effects/EffectController.h"
#include "world/states/BaseStates.h"
#include "world/states/CharacterFsm.h"
#include "world/states/JumpStates.h"
#include "world/states/MMOSetting.h"

namespace G {

void Player::Fields(Binder& b) {
  Character::Fields(b);
  b.Op("bindWeapon", &Player::bindWeapon);
}

void Player::Created() {
  using Status = CharacterStatusType;
  Character::Created();
  // The state machine is used unchecked, so it has to exist by the end of the base call.
  for (const int status : {Status::JUMP_UP, Status::JUMP_DOWN, Status::JUMP_CUSION, Status::PLAY_ANIMATION}) {
    _fsm->RegistStatus(status);
  }
}

void Player::Started() {
  Character::Started();
  if (!characterVo) return;
  if (As<Hero>()) return ResumeWalk();  // its model came before it could walk
  if (!IsUnderWay()) return;
  if (const auto goal = GroundBelow(characterVo->targetPos)) return RunToPoint(*goal);
  DebugUtil::log("目标点没有刷寻路 characterVo.targetPos:" + PlaceText(characterVo->targetPos), DebugUtil::INFO);
}

void Player::Frame() {
  constexpr int kWingFrames = 800;
  Character::Frame();
  // Now and then wings that are there play their effect again, and a role without them gets
  // another try from its record.
  if (!characterVo || !EveryNth(kWingFrames)) return;
  if (bodyEffect) {
    EffectController::Instance()->playEffect(bodyEffect, false, 1);
  } else {
    CheckWingPos();
  }
}

void Player::Dispose() {
  if (horse) {
    horse->targetHero = {};
    horse->Dispose();
  }
  Character::Dispose();
}

Ref<Character> Player::Body() { return horse ? Ref<Character>(horse) : RefTo<Character>(this); }

void Player::RunToPoint(Vector3 targetPos, bool isSyn, int type) {
  // RequestDisMountMyHorse reads the goal from the mount, so the mount has to know it too.
  if (horse) horse->targetPoint = targetPos;
  Character::RunToPoint(targetPos, isSyn, type);
}

Routine Player::IERunToPoint(Vector3 target) {
  co_await NextFrame();
  FindRoad(target);
}

// To where it was going when the server announced it.
void Player::ResumeWalk() {
  constexpr float kReach = 1000;
  if (!_fsm || !IsUnderWay()) return;
  characterVo->state = RoleType::STATE_STAND;
  const auto goal = GroundBelow(characterVo->targetPos, kSkyHeight, kReach);
  if (!goal) return;
  characterVo->targetPos = *goal;
  Body()->RunToPoint(*goal);
}

bool Player::IsJump() const {
  const int status = currentStatus();
  // This rests on the order of the status values: the jump states must stay one unbroken range
  // from JUMP_UP to JUMP_CUSION.
  return status >= CharacterStatusType::JUMP_UP && status <= CharacterStatusType::JUMP_CUSION;
}

void Player::EndJump() {
  // The count is cleared as it is read, so a second call, or one on the ground, does nothing.
  if (std::exchange(jumpNum, 0) == 0) return;
  // With no ground below, it is put back at awardPos.
  SetPosition(CharacterInAir::Footing(GroundBelow(Position(), 1).value_or(awardPos)));
  if (animator) EndJumpPose(*animator);
  if (const auto hero = As<Hero>()) hero->showOrHideJumpTrailEffect(false);
  if (synchrMachine) synchrMachine->synJumpEnd();
}

bool Player::MayJump() const {
  // With three jumps made a fourth still passes; with four none does until EndJump or a landing
  // clears the count.
  if (jumpNum >= kMostJumps) return false;
  if (currentStatus() <= CharacterStatusType::JUMP_CUSION) return true;
  const auto acts = ActCtrl();
  return acts && acts->curAction && acts->curAction->actionId <= ActionID::actrun;  // it only stands or runs
}

void Player::DoJump() {
  if (!MayJump()) return;
  // This only sends the request, so the mount may still be there below, which is why the heading
  // comes from Body.
  UpOrDownHorse(false);
  ++jumpNum;
  characterVo->direct = Body()->Node().Transform().Euler().y;
  ChangeStatus(CharacterStatusType::JUMP_UP, true);
  if (!As<Hero>()) return;
  synchrMachine->synJump();
  PlayJumpEffects();
}

// Those of its wings, else of its clan.
void Player::PlayJumpEffects() {
  const auto wings = Find<FlyingEffectPo>(characterVo->wingDressId);
  const int clan = characterVo->clanId;
  const auto effects = EffectController::Instance();
  const auto leaveBehind = [&](int resId) {
    if (resId != 0) effects->playSceneEffect(resId, Position(), Node().Transform().Euler(), true);
  };
  const auto takeOffs = wings ? MMOSetting::JumpEffects{wings->first, wings->second, wings->third, wings->fourth}
                              : NewClanType::GetClanJumpEffect(clan);
  // DoJump has raised jumpNum already, so it is 1 to 4 here. Besides its take-off effect, the
  // third jump has one that follows the role, and the fourth a second one left at the spot.
  leaveBehind(At1(takeOffs, jumpNum, 0));
  if (jumpNum == 3) {
    effects->playRoleEffect(wings ? wings->trail2 : At1(MMOSetting::ROLE_JUMP3_EFFECT_FOLLOW, clan, 0), &Node(), true);
  } else if (jumpNum == 4) {
    leaveBehind(wings ? wings->fifth : At1(MMOSetting::ROLE_JUMP4_EFFECT_FOLLOW, clan, 0));
    NoteSender::SendNotification(NotificationConstant::OnUseJumpfly4);
  }
}

}  // namespace G
