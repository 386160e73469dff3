// The part of Hero that goes somewhere by itself: on foot, by jumps, behind its captain.
#include "engine/scene/Clock.h"
#include "features/quests/NewTaskProxy.h"
#include "features/teams/TeamProxy.h"
#include "hud/HudNotes.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/DebugUtil.h"
#include "util/MapUtil.h"
#include "world/Ground.h"
#include "world/botting/BotProxy.h"
#include "world/characters/Hero.h"
#include "world/characters/ISynchrMachine.h"
#include "world/combat/BatController.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/LocalCtrl.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterFsm.h"
#include "world/story/StoryMgr.h"

namespace G {

void Hero::FindRoad(Vector3 targetPos, int type) {
  constexpr float kThere = 0.3f;
  if (currentStatus() == CharacterStatusType::DIE || RoleControlProxy::Instance()->isJoyStick) return;
  // In a jump or within 0.3 of the goal no walk starts, but the steps after this block still run
  // and the bot request is stopped.
  if (!IsJump() && GroundDistance(Position(), targetPos) > kThere) {
    targetPoint = targetPos;
    // A mount has no battle of its own that would hold it.
    const auto battle = horse ? BatCtrl() : nullptr;
    if (battle && battle->CheckCurAbnormal(AbnormalType::held)) {
      // While he is held, the target is left with the battle, to be walked to after the act.
      battle->localCtrl->WalkAfterAct(targetPos);
    } else {
      Body()->RunToPoint(targetPos, true, type);
    }
  }
  if (SceneController::autoFindVo) {
    Facade::SendNotification(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW, nullptr, "AutoPathFinding");
  }
  RoleControlProxy::MarkSelfOperate();
  BotProxy::Instance()->stopBotRequest();
}

// Only notes the goal; checkJumpFindRoad does the work, called from Frame. A zero jumpStartPoint
// says that no jump has been made yet.
void Hero::jumpFindRoad(Vector3 targetPos) {
  RequestDisMountMyHorse();
  targetPoint = jumpFindPoint = targetPos;
  jumpStartPoint = {};
  isJumpFindRoad = true;
}

void Hero::checkJumpFindRoad() {
  constexpr float kThere = 2;
  // A zero goal means that there is none, which is how an arrival ends the path while the flag
  // stays set.
  if (!isJumpFindRoad || jumpFindPoint == Vector3::Zero) return;
  if (currentStatus() == CharacterStatusType::DIE || RoleControlProxy::Instance()->isJoyStick) return;
  const auto battle = BatCtrl();
  if (!BattleFinish() || (battle && battle->CheckCurAbnormal(AbnormalType::held))) return;
  const bool there = GroundDistance(Position(), jumpFindPoint) <= kThere;
  // Above the goal in mid-jump he drops at once. On the ground he walks while the way is flat or
  // the goal is within 2, and in the other cases he jumps.
  if (jumpNum > 0 && there) {
    jumpFindPoint = moveDirect = {};
    ChangeStatus(CharacterStatusType::JUMP_DOWN);
  } else if (jumpNum == 0 && (there || IsFlatAhead())) {
    WalkToJumpGoal();
  } else {
    JumpToGoal();
  }
}

// There is ground within a step of its own height, and none above that.
bool Hero::IsFlatAhead() const {
  constexpr float kStep = 0.5f, kKnee = 1, kOverhead = 15;
  const Vector3 ahead = Position() + Node().Transform().Forward();
  // At height 10 the first search covers 11 down to 9.5 and the second 25 down to 10.5. A floor at
  // 9.8 is flat; a box with its top at 10.8 is found by the second and has to be jumped.
  return GroundBelow(ahead, kKnee, kKnee + kStep) &&
         !GroundBelow({ahead.x, Position().y, ahead.z}, kOverhead, kOverhead - kStep);
}

void Hero::WalkToJumpGoal() {
  constexpr float kStride = 3;
  const Vector3 here = Position();
  // The point is just 3 ahead, but the heading is worked out again on each frame that he walks.
  targetPoint = HeadFor(MapUtil::getDegree(here.x, here.z, jumpFindPoint.x, jumpFindPoint.z), kStride);
  TurnTo(targetPoint, kTurnSeconds);
  // Reported before ChangeMoveStatus, which clears target and direction if an old path is still
  // set.
  synchrMachine->synMove();
  ChangeMoveStatus();
}

void Hero::JumpToGoal() {
  constexpr float kBetweenJumps = 1, kSamePlace = 0.5f;
  // No jump beyond the limit, nor during the landing; a further jump in the air also waits until a
  // second has passed.
  if (jumpNum >= kMostJumps || currentStatus() == CharacterStatusType::JUMP_CUSION) return;
  if (jumpNum > 0 && Clock::Time() - jumpTime <= kBetweenJumps) return;
  jumpTime = Clock::Time();
  const Vector3 here = Position();
  if (jumpNum == 0) {
    // Taking off again within 0.5 of the last take-off means no progress. From (10, 10) back to
    // (10.3, 10) he gives up; at (11, 10) he goes on and that becomes the new start.
    if (jumpStartPoint != Vector3::Zero && GroundDistance(here, jumpStartPoint) <= kSamePlace) return GiveUpJumping();
    jumpStartPoint = here;
  }
  // Looking at the goal at his own height turns him without tilting him.
  Node().Transform().LookAt({jumpFindPoint.x, here.y, jumpFindPoint.z});
  DoJump();
}

// The last jumps brought it nowhere.
void Hero::GiveUpJumping() {
  // Cleared before FindRoad, or the next frame would go on jumping against the walk.
  isJumpFindRoad = false;
  jumpStartPoint = {};
  if (const auto goal = GroundBelow({jumpFindPoint.x, 0, jumpFindPoint.z})) return FindRoad(*goal);
  DebugUtil::log("目标点没有刷寻路 targetPoint:" + PlaceText(jumpFindPoint), DebugUtil::INFO);
}

void Hero::moveToTransform(const Ref<SceneNode>& tran) {
  constexpr float kSeconds = 50, kBeside = 1;
  if (!tran) return;
  const auto keepUp = [this, tran](GameCD&) {
    // Runs at each tick of the 50 seconds. The node may vanish meanwhile, so it is tested every
    // time.
    if (tran && Distance(Position(), tran->Transform().Position()) > kBeside) FindRoad(tran->Transform().Position());
  };
  const auto cooldown = GameCDMgr::getInstance().startCDTimer(GameCDMgr::moveToTransformCD, kSeconds);
  cooldown->removeTimeTickListener(this);  // it follows one at a time
  cooldown->addTimeTickListener(this, TimeEvent(this, keepUp));
}

void Hero::stopContinueMove() {
  // The cart's trace is a follow timer too, so both end together.
  for (const int key : {GameCDMgr::moveToTransformCD, GameCDMgr::cashCarrierTraceCD}) {
    GameCDMgr::getInstance().removeCD(key, true);
  }
}

void Hero::teleport(int map, float x, float y, float z) {
  if (map == 0) return;
  // Following is called off before the journey.
  if (TeamProxy::FollowsCaptain()) TeamProxy::RequestTeamAcceptFollow(0, TeamProxy::Instance()->GetMyTeam()->ID);
  // Stops without reporting the end of the move; the teleport request follows directly.
  RunStop(false);
  Request(ProtocolIn::CMD_MAP_SUPPER_TELEPORT1, map, ToInt(x), ToInt(y), ToInt(z));
}

void Hero::checkFollowCaptain() {
  const auto scene = SceneController::Instance();
  if (!scene || StoryMgr::isPlayingCG) return;
  const bool follows = TeamProxy::FollowsCaptain();
  const auto captain = follows ? TeamProxy::Instance()->GetMyTeam()->GetCaptainMember() : nullptr;
  // No captain to follow: the hero or his mount is halted if it walks. Quests are resumed only
  // when he was set to follow and the team had no captain to give.
  if (!captain) {
    scene->folllowUid = 0;
    if (Body()->currentStatus() != CharacterStatusType::MOVE) return;
    Body()->RunStop(true);
    if (const auto quests = Facade::Proxy<NewTaskProxy>(); quests && follows) quests->ResetActiveCondiAutoExec();
    return;
  }
  // He can't follow himself, so the present state is left as it is.
  if (captain->IsSelf) return;
  if (aiFms) aiFms->ChangeStatus(AIStatusType::AI_PLAYER_IDLE);  // which goes on asking for him
  const auto leader = scene->getCharacterByRoleId(captain->RoleID);
  if (!leader) {
    scene->folllowUid = 0;  // else a stranger with his old number would lead on
    // A captain outside this scene is asked for by role id, and only while online.
    if (captain->IsOnLine) TeamProxy::QueryPos(captain->RoleID);
    return;
  }
  scene->folllowUid = leader->characterVo->id;
}

}  // namespace G
