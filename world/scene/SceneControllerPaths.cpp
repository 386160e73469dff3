// The part of SceneController that sends the hero somewhere on its own, and stops it.
#include "config/SceneDeployEntitiesPo.h"
#include "config/define/MapType.h"
#include "config/define/MsgType.h"
#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "framework/MessagerMgr.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "world/Ground.h"
#include "world/WorldNotes.h"
#include "world/botting/BotProxy.h"
#include "world/camera/CameraController.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/BatController.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillIndicator.h"
#include "world/combat/TweenEffectController.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"
#include "world/states/CharacterFsm.h"

namespace G {

// Leads the hero along a path held in autoFindVo and clears it away again. autoFindRoad checks the
// request, calls off what stood before, stores the path, and then either enters another scene or
// lets FollowPath walk. After a teleport ResumePath picks the stored path up and calls FollowPath
// after a short delay. StopForStory, ForgetQuest and resetHeroMove go through both NewOrder, which
// raises orders_, and DropPath, which empties autoFindVo.
static bool QuestPathIsJumped(int taskId) {
  const auto tasks = Facade::Proxy<NewTaskProxy>();
  const auto quest = tasks ? tasks->GetITriggerTask(taskId) : nullptr;
  return quest && quest->GetNewTaskPo() && quest->GetNewTaskPo()->flyWay == 1;
}

// Empty when there is no ground below the goal. FollowPath then doesn't start walking, while
// ResumePath drops the path altogether.
static std::optional<Vector3> GroundOfPathGoal(Vector3 goal) {
  const auto ground = GroundBelow(goal);
  if (!ground) DebugUtil::log("目标点没有刷寻路 autoFindVo.targetPos:" + PlaceText(goal), DebugUtil::INFO);
  return ground;
}

// A mapUid of 0 means that any copy of the scene will do. With curMapUid 5, a path to the same
// scene with mapUid 0 is here, but one with mapUid 7 is elsewhere. Needs curScenePo to be set.
static bool IsElsewhere(const AutoFindVo& path) {
  return path.sceneId != SceneController::curScenePo->id ||
         (path.mapUid != 0 && path.mapUid != SceneController::curMapUid);
}

// Errands lead the hero about themselves. Any other order is the player's.
static void LeaveErrand(const AutoFindVo& path) {
  // A quest's own path carries a positive taskId and must not wipe out the errand it belongs to.
  if (path.taskId > 0) return;
  if (const auto quests = Facade::Proxy<NewTaskProxy>()) quests->ForgetErrand();
  if (!path.isSentFor) NewTaskProxy::ResetActiveCondiAutoExec();
}

// The banner is closed only while a path is stored, so dropping twice sends one notice.
static void DropPath() {
  if (SceneController::autoFindVo) SceneController::ClosePathBanner();
  SceneController::autoFindVo = {};
}

// A fight that was about to begin.
static void StayOutOfTheFight() { Routines::Stop(std::exchange(RoleControlProxy::Instance()->beginsFight, {})); }

void SceneController::CallOffAim() {
  MessagerMgr::getInstance().sendMessage(instance, MsgType::SKILL_TOUCH_RESET);
  if (const auto battles = ActBatScriptlet::Instance(); battles && battles->indicator) {
    battles->indicator->hideIndicator();
  }
}

// The bar of a teleport had stopped the auto battle.
void SceneController::CallOffOperation() {
  // Both flags and the status are read before Hide, so that the decisions below rest on the state
  // in which the bar was still up.
  const bool works = GeneralOperationBox::currType == OperationType::Work, ran = GeneralOperationBox::IsRunning;
  const auto hero = CurrentHero();
  // A missing hero counts as dead. That rules out both branches below, and so hero is not
  // dereferenced when it is null.
  const int status = hero ? hero->currentStatus() : CharacterStatusType::DIE;
  GeneralOperationBox::Hide();
  if (works && status == CharacterStatusType::PLAY_ANIMATION) hero->ChangeStatus(CharacterStatusType::IDLE);
  if (ran && status != CharacterStatusType::DIE) {
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK);
  }
}

// leadsTo is the scene that the new order heads for, or 0 when it stays here. If the bar's
// selectId is 12, an order with leadsTo 12 lets the bar run on, while 0 or 13 calls it off. The
// steps after the hero check are skipped without a hero, but the order still counts.
void SceneController::NewOrder(int leadsTo) {
  if (!instance) return;
  ++instance->orders_;
  instance->followRoleId = 0;
  BotProxy::Instance()->stopBotRequest();
  if (leadsTo == 0 || leadsTo != GeneralOperationBox::selectId) CallOffOperation();
  const auto hero = instance->hero;
  if (!hero) return;
  hero->isJumpFindRoad = false;
  hero->stopContinueMove();
  if (const auto battle = hero->BatCtrl(); battle && battle->localCtrl) battle->localCtrl->ForgetOrder();
}

void SceneController::StopForStory() {
  const auto hero = CurrentHero();
  if (!hero) return;
  CallOffAim();
  hero->Body()->RunStop(true);
  NewOrder();
  DropPath();
}

// Paths without a quest have taskId 0, so 0 is refused here; otherwise it would match a path of
// the player's own. The body is stopped only if the hero is on the way for this quest, not if only
// the bar works for it.
void SceneController::ForgetQuest(int taskId) {
  const bool isOnWay = autoFindVo && autoFindVo->taskId == taskId;
  const bool works = GeneralOperationBox::IsRunning && GeneralOperationBox::taskId == taskId;
  if (taskId == 0 || !(isOnWay || works)) return;
  if (const auto hero = CurrentHero(); hero && isOnWay) hero->Body()->RunStop(true);
  NewOrder();
  DropPath();
}

// Whom the player has picked to fight. An errand begins its own fight where its way ends.
static bool LeadsToBeast(const AutoFindVo& path) {
  // A path with a quest gets an empty row and so the answer is false, whatever its monsterId.
  const auto goal = path.taskId == 0 ? Find<NewMonsterPo>(path.monsterId) : Row<NewMonsterPo>();
  return goal && (goal->monsterType == RoleType::MONSTER || goal->npcType == RoleType::MONSTER);
}

void SceneController::autoFindRoad(AutoFindVo path) {
  DebugUtil::log(Format("AUTO FIND ROAD {0} {1} {2} {3}  TASKID {4}", path.findType, path.sceneId, path.monsterId,
                        PlaceText(path.targetPos), path.taskId),
                 DebugUtil::INFO);
  const auto hero = CurrentHero();
  // A refused request returns before anything is cleared, so an earlier path stays stored.
  if (!hero || hero->currentStatus() == CharacterStatusType::DIE || hero->IsJump()) return;
  const bool toPoint = path.findType == MapType::TYPE_POINT;
  // The TYPE_SCENE branch returns before NewOrder is reached, so a bar that leads to another scene
  // has to be called off here.
  if (path.findType == MapType::TYPE_COLLECT || path.sceneId != GeneralOperationBox::selectId) CallOffOperation();
  if (path.findType == MapType::TYPE_SCENE) {
    LeaveErrand(path);
    return doEnterScene(path.sceneId, path.taskId, 0);
  }
  // This relies on the numeric order of the MapType values: a type outside TYPE_NPC to
  // TYPE_DIGGING is ignored without a message.
  if (path.findType < MapType::TYPE_NPC || path.findType > MapType::TYPE_DIGGING) return;
  // One who follows a captain may still walk to a bare point; for any other goal he gets a tip and
  // his earlier path stays.
  if (!toPoint && TeamProxy::FollowsCaptain() && !TeamProxy::Instance()->LeadsTeam()) return Tip(21800628);
  if (!toPoint && !LeadsToBeast(path)) RoleControlProxy::Instance()->LeaveTheFight();  // he means to stay there

  LeaveErrand(path);
  // A path that goesOn belongs to the present order, so orders_ and the bar are left alone.
  // Otherwise the scene is passed on only if the goal is elsewhere, which spares a bar that
  // already leads there.
  if (!path.goesOn) NewOrder(IsElsewhere(path) ? path.sceneId : 0);
  targetTransmitPo = {};  // the last path's gate
  // path is moved from here, so the steps below must read autoFindVo, and whatever needs path has
  // to come before.
  autoFindVo = New<AutoFindVo>(std::move(path));
  if (IsElsewhere(*autoFindVo)) {
    // The path stays in autoFindVo while the scene changes; ResumePath goes on with it.
    return doEnterScene(autoFindVo->sceneId, autoFindVo->taskId, autoFindVo->mapUid);
  }
  if (autoFindVo->monsterId != 0) LookUpGoal(*autoFindVo);
  // Zero stands for "no position", so if LookUpGoal has found nothing the hero doesn't set out.
  if (autoFindVo->targetPos != Vector3::Zero) instance->FollowPath();
}

// A path without a position leads to one of its monster's places.
void SceneController::LookUpGoal(AutoFindVo& path) {
  if (path.targetPos != Vector3::Zero) return;
  if (const auto entity = SceneDeployEntitiesPo::GetSceneDeployEntityRecordPoById(path.sceneId, path.monsterId)) {
    path.targetPos = entity->Position();
    return;
  }
  // targetPos is still Zero after this, which both callers take as having no goal.
  Tip(21800225);
  DebugUtil::log(Format("警告！！寻路没有在配怪表里找到角色 sceneId: {0} monsterId: {1}", path.sceneId, path.monsterId),
                 DebugUtil::ERROR);
}

void SceneController::FollowPath() {
  constexpr float kArrived = 1.5f;
  if (!hero || !autoFindVo) return;
  const Vector3 goal = autoFindVo->targetPos;
  // At a distance of 1.2 the path counts as finished at once; at 2 he has to walk.
  if (GroundDistance(hero->Position(), goal) <= kArrived) {
    // From another way that he was on.
    if (const auto mover = hero->Body(); mover->currentStatus() == CharacterStatusType::MOVE) mover->RunStop(true);
    return findFoadFinished();
  }
  // A quest with flyWay 1 gets the goal as it is, without the search for ground that walking
  // needs.
  if (QuestPathIsJumped(autoFindVo->taskId)) return hero->jumpFindRoad(goal);
  if (const auto ground = GroundOfPathGoal(goal)) hero->FindRoad(*ground);
}

// After a teleport. A path that doesn't lead here is dropped.
void SceneController::ResumePath() {
  if (!autoFindVo) return;
  // Only the scene id is compared here, not mapUid. A story scene ends the path even if the id
  // fits.
  if (autoFindVo->findType == MapType::TYPE_SCENE || curScenePo->type == SceneType::Story ||
      autoFindVo->sceneId != curScenePo->id) {
    return DropPath();
  }
  LookUpGoal(*autoFindVo);
  const auto ground =
      autoFindVo->targetPos != Vector3::Zero ? GroundOfPathGoal(autoFindVo->targetPos) : std::optional<Vector3>();
  if (!ground) return DropPath();
  // FollowPath then measures the distance from the point on the ground instead of the configured
  // height.
  autoFindVo->targetPos = *ground;
  const auto delays = TweenEffectController::Instance();
  // FollowPath checks hero and autoFindVo again, since either may be gone when the 0.6 seconds are
  // over.
  if (delays) delays->DelayToInvokeDo(UntilNextOrder([this] { FollowPath(); }), 0.6f);
}

List<Vector3> SceneController::getHeroFindPath() const { return hero ? hero->Body()->FindPath : List<Vector3>(); }

void SceneController::ClosePathBanner() {
  Facade::SendNotification(NotificationConstant::SEND_TO_CLOSE_ARTS_DYNAMIC_PROMPT_VIEW, nullptr, "AutoPathFinding");
}

// Clears what the hero was about to do: errand, coming fight, path, gate and order. Callers that
// give a new command, such as TapGround, must call this first, or it would wipe out the command
// they have just given.
void SceneController::resetHeroMove() {
  if (const auto quests = Facade::Proxy<NewTaskProxy>()) quests->ForgetErrand();
  StayOutOfTheFight();
  DropPath();
  BossTrialPoxy::Instance().findNextLevelId = 0;
  targetTransmitPo = {};
  NewOrder();
  if (hero) {
    if (hero->aiFms && hero->currentStatus() == CharacterStatusType::MOVE) {
      hero->aiFms->ChangeStatus(AIStatusType::AI_NOTHING);
    }
    hero->otherEffect.Clear();
  }
  if (const auto cameras = CameraController::instance) cameras->stopCameraAngle();
}

void SceneController::heroRunStop() {
  if (!hero || !hero->modelObj) return;
  // resetHeroMove has no RunStop of its own, so the body is stopped here.
  hero->Body()->RunStop(true);
  resetHeroMove();
}

// Unlike heroRunStop this leaves autoFindVo and orders_ as they are. The notice goes out even
// without a hero.
void SceneController::cancelHeroAllAction() {
  if (hero) hero->Body()->RunStop(true);
  Facade::SendNotification(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK, "SceneController 1");
}

}  // namespace G
