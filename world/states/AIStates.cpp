/*
 * Decides at each update whether a character that acts by itself should rest or follow somebody.
 * Idle and follow states hand over to each other through ChangeTo: the idle one waits until the
 * distance exceeds FollowThreshold(), the following one gives up once it is close. For the hero,
 * the scene's folllowUid says whom to follow, and 0 sends the following state back to idle. An NPC
 * goes by its master instead.
 */
#include "world/states/AIStates.h"

#include "config/define/AnimationType.h"
#include "config/records/SystemParamPo.h"
#include "config/records/TransmitPo.h"
#include "engine/motion/Animator.h"
#include "engine/space/Nav.h"
#include "features/teams/TeamProxy.h"
#include "util/MapUtil.h"
#include "util/Text.h"
#include "world/Ground.h"
#include "world/characters/NPC.h"
#include "world/combat/BatController.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterFsm.h"
#include "world/story/StoryMgr.h"

namespace G {

// The parameter is in hundredths, so 300 gives 3 + 2 = 5. With a parameter of 0 the slack alone
// remains, and the threshold is 2.
float AIState::FollowThreshold() {
  constexpr int kFollowDistance = 116;
  constexpr float kSlack = 2;
  return text::Float(Param(kFollowDistance), 0) * kHundredth + kSlack;
}

float AIState::DistanceTo(const Character& other) const { return GroundDistance(_me.Position(), other.Position()); }

// By another player, who brings the pose about. Nothing ends it but a step.
static bool IsTaught(const Character& one) {
  // The status covers every gesture alike, so the animator's parameter has to tell which one it
  // is.
  return one.currentStatus() == CharacterStatusType::PLAY_ANIMATION && one.animator &&
         one.animator->Int(AnimationType::PARAMETERS_MOVESUBTYPE) == CharacterAnimationSubType::PassOn;
}

bool AIState::IsBusy() const {
  using Status = CharacterStatusType;
  const int status = _me.currentStatus();
  if (status != Status::IDLE && status != Status::MOVE && status != Status::Battle && !IsTaught(_me)) return true;
  // A status that permits walking is not enough, as the battle controller may still object. A
  // character without one is free.
  const auto battle = _me.BatCtrl();
  return battle && battle->MoveInAct(false);
}

void AIState::ChangeTo(int status) const { _me.aiFms->ChangeStatus(status); }

void AIPlayerIdle::Update() {
  if (_me.currentStatus() == CharacterStatusType::DIE || StoryMgr::isPlayingCG) return;
  const auto scene = SceneController::Instance();
  // If the followed one is in this scene, the hero waits or sets out, and the captain is not
  // asked. If he is not here, control goes on to the captain below.
  if (scene->folllowUid != 0 || scene->captainSceneId > 0) {
    if (IsBusy()) return;
    if (const auto followed = scene->getCharacter(scene->folllowUid)) {
      if (DistanceTo(*followed) > FollowThreshold()) ChangeTo(AIStatusType::AI_PLAYER_FOLLOW);
      return;
    }
  }
  // The check for following comes first, so the team is looked up only when there is a captain to
  // follow.
  const auto captain = TeamProxy::FollowsCaptain() ? TeamProxy::Instance()->GetMyTeam()->GetCaptainMember() : nullptr;
  if (!captain || captain->IsSelf) return;
  if (captain->IsOnLine) return TeamProxy::QueryPos(captain->RoleID);
  scene->folllowUid = 0;  // an absent captain keeps nobody from fighting on
}

// Through a gate that leads from one end of the scene to the other.
static bool IsBehindGate(Vector3 from, Vector3 place) {
  NavPath way;
  // No answer at all, or a way that reaches the place on foot, means that no gate is needed.
  if (!Nav::Path(from, place, way) || way.complete) return false;
  const int scene = SceneController::curScenePo->id;
  return std::ranges::any_of(SceneController::getSceneTransmitPos(scene), [&](Row<TransmitPo> gate) {
    const Vector3 exit = FromHundredths(gate->targetPosX, gate->targetPosY, gate->targetPosZ);
    // The gate must lead back into this same scene, and its exit must have a full way to the
    // place. Whether the gate itself can be reached from here is not tested.
    return gate->targetSceneId == scene && Nav::Path(exit, place, way) && way.complete;
  });
}

// With a threshold of 5: at 0.4 the hero rests, at 3 he finishes the way he is on, and at 8 he
// looks for a new one. While he is busy or steered by the joystick he stays in this state and does
// nothing.
void AIPlayerFollowCaptain::Update() {
  constexpr float kBeside = 0.5f;
  const auto scene = SceneController::Instance();
  if (scene->folllowUid == 0) return ChangeTo(AIStatusType::AI_PLAYER_IDLE);  // which fights again by itself
  if (StoryMgr::isPlayingCG || IsBusy() || RoleControlProxy::Instance()->isJoyStick) return;
  const auto followed = scene->getCharacter(scene->folllowUid);
  if (!followed || DistanceTo(*followed) <= kBeside) return ChangeTo(AIStatusType::AI_PLAYER_IDLE);
  if (DistanceTo(*followed) <= FollowThreshold()) {
    if (!_me.As<Player>()->Body()->isMove) ChangeTo(AIStatusType::AI_PLAYER_IDLE);  // its mount has come to rest
    return;
  }
  const Vector3 place = MapUtil::getNearVector(_me.Position(), followed->Position(), kBeside);
  // Ground is sought beside the followed one, then right under him. If neither is found, the next
  // update tries again.
  auto ground = GroundBelow(place);
  if (!ground) ground = GroundBelow(followed->Position());  // who stands on a shore
  if (!ground) return;
  // The answer brings a path, which takes gates.
  if (IsBehindGate(_me.Position(), *ground)) return TeamProxy::QueryPos(followed->characterVo->roleId);
  _me.FindRoad(*ground);
}

// Gives up fighting by itself once there is somebody to follow, but only from the Battle status.
// The idle state then judges the distance.
void AIPlayerAutoBattle::Update() {
  if (SceneController::Instance()->folllowUid != 0 && _me.currentStatus() == CharacterStatusType::Battle) {
    ChangeTo(AIStatusType::AI_PLAYER_IDLE);
  }
}

void AINpcIdle::Update() {
  const auto master = _me.As<NPC>()->master;
  if (master && DistanceTo(*master) > FollowThreshold()) ChangeTo(AIStatusType::AI_NPC_FOLLOW);
}

void AINpcFollow::Update() {
  constexpr float kLeftBehind = 15, kOnHeels = 1, kBeside = 2;
  const auto master = _me.As<NPC>()->master;
  if (!master) return ChangeTo(AIStatusType::AI_NPC_IDLE);
  // Repeated at each update, so that a master who changes pace is not lost.
  _me.SetSpeed(master->moveSpeed);
  const float distance = DistanceTo(*master);
  // With a threshold of 5: beyond 15 the NPC is set down near its master, up to 2 it rests, and
  // above 5 it looks for a way. Between 2 and 5 it gets no new order, and a walk already begun
  // goes on.
  if (distance > kLeftBehind) {
    _me.RunStop(false);
    const Vector3 place = MapUtil::getNearVector(_me.Position(), master->Position(), kOnHeels);
    // Zero stands for no place found, and the NPC then stays where it is until the next update.
    if (place != Vector3::Zero) _me.SetPosition(place);
  } else if (distance <= kBeside) {
    ChangeTo(AIStatusType::AI_NPC_IDLE);
  } else if (distance > FollowThreshold()) {
    const int slot = _me.characterVo->treasureIndex;
    const Vector3 place = MapUtil::getAnglePosByIndex(_me.Position(), master->Position(), slot, kBeside);
    if (place != Vector3::Zero) _me.FindRoad(place);
  }
}

}  // namespace G
