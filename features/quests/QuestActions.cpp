/*
 * Carries out the steps of a quest's script: reports to the server, talks, walks, windows and the
 * way into a dungeon. Run picks the form of a step, and an action then works from the script's
 * m_Task row. Some actions end their step at once with TerminateCurrentAction; others leave it
 * open, to be moved on later. Ways to an npc, a monster or a plant pass through BeforeWalk, which
 * clears rival orders, pauses and waits for the hero; ways to a point do so only when he can't set
 * out at once.
 */
#include "features/quests/QuestActions.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/games/GameNotes.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/quests/QuestPoint.h"
#include "features/quests/chapters/ChapterForecastView.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/AskToLeaveTeam.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "framework/FindMediator.h"
#include "hud/unlock/ElfProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/UIManager.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/dialogs/PopTips.h"
#include "util/DebugUtil.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/control/RoleControlProxy.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

// One overload for each kind of step; visit won't compile if a new kind lacks its own.
struct QuestAction::Runner {
  NewTaskFinishCondi& script;

  void operator()(Operation operation) const { operation(script); }
  void operator()(Window_ID window) const { ElfProxy::OpenUIByID(window); }
  void operator()(const Call& call) const { NoteSender::SendAny(call.notification, call.tab); }
};

void QuestAction::Run(NewTaskFinishCondi& script) const { std::visit(Runner{script}, step_); }

namespace QuestActions {

namespace N = NotificationConstant;

namespace {

constexpr float kWalkDelay = 0.3f, kWalkDelayInStory = 3, kTalkDelay = 0.1f;

void Report(const NewTaskPo& quest) { NewTaskProxy::RequestTaskNotify(quest.taskCondition, quest.para1); }

void OpenEndNpcDialog(const NewTaskPo& quest, bool isSentFor) {
  NoteSender::SendNotification(N::OPEN_NPCDIALOGPANEL_BY_NPC, New<OpenNpcDialogVO>(quest.endNpcId, 0, isSentFor));
}

// The row is taken by value, as the caller may be gone when the pause ends. The report goes out
// before the script moves on, and Move2NextTriggerAndExecute does nothing if the quest's script is
// no longer active.
Routine MoveOn(Row<NewTaskPo> quest, bool sendTaskNotify) {
  co_await Seconds(kTalkDelay);
  if (sendTaskNotify) Report(*quest);
  NewTaskProxy::Move2NextTriggerAndExecute(quest->id);
}

Routine DelayOpenNpcDialog(Row<NewTaskPo> quest, bool isSentFor) {
  co_await Seconds(kTalkDelay);
  co_await EndOfFrame();  // the quest has moved on by then
  OpenEndNpcDialog(*quest, isSentFor);
}

// Zero counts as a column left blank, so no target may have the id 0.
int NeedPara1(const NewTaskPo& quest) {
  if (quest.para1 == 0) throw Fault(Format("请策划检查 任务ID:{0} 参数1", quest.id));
  return quest.para1;
}

Row<NewMonsterPo> NeedNpc(const NewTaskPo& quest, std::string_view column, int id) {
  if (const auto npc = Find<NewMonsterPo>(id)) return npc;
  throw Fault(Format("任务ID：{0} 的{1}： {2} 配置的npc 在monster表里不存在！", quest.id, column, id));
}

bool IsHeld(const NewTaskPo& quest) { return bool(NewTaskProxy::Instance()->GetITriggerTask(quest.id)); }

// No path begins in the air, nor under the player's hand.
bool HasToWait() {
  const auto hero = SceneController::CurrentHero();
  return hero && (hero->IsJump() || RoleControlProxy::Instance()->isJoyStick);
}

// Who is sent off by a window. He would be drawn back, and the end of that way count as the arrival.
bool StaysBesideCaptain() {
  // A captain who leads sets out freely; only a follower is held back, with a tip and with
  // automatic running reset.
  if (!TeamProxy::FollowsCaptain() || TeamProxy::Instance()->LeadsTeam()) return false;
  NewTaskProxy::ResetActiveCondiAutoExec();
  Tip(21800628);
  return true;
}

// Some ways are shown for quests that aren't held yet. Of one that was given up meanwhile nothing comes.
Routine BeforeWalk(float seconds, Row<NewTaskPo> quest, std::function<void()> walk) {
  if (StaysBesideCaptain()) co_return;  // whose next step would take the errand's place without a word
  const bool held = IsHeld(*quest);
  // What he works at, and a journey or a flight that is about to begin, would lead him away from the errand, unless
  // that has begun it.
  if (GeneralOperationBox::IsRunning && GeneralOperationBox::taskId != quest->id) SceneController::NewOrder();
  // The end of another way would be an order of its own.
  if (auto& way = SceneController::autoFindVo; way && way->taskId != quest->id) {
    // way is a reference, so this clears the scene's own path and not a copy. A path for this same
    // quest is left alone.
    way = {};
    SceneController::ClosePathBanner();
  }
  // The next step after whomever he follows would be the player's, and end the errand before it has begun.
  if (const auto hero = SceneController::CurrentHero()) {
    SceneController::Instance()->followRoleId = 0;
    hero->stopContinueMove();
  }
  co_await Seconds(seconds);
  // Whoever strikes, takes a gate or meets a story under the stick has other plans.
  if (HasToWait()) walk = SceneController::UntilNextOrder(std::move(walk));
  while (HasToWait()) co_await NextFrame();
  // Asked again after all the waiting, since the quest may have gone during the pause or while he
  // was in the air.
  if (!held || IsHeld(*quest)) walk();
}

void Walk(Row<NewTaskPo> quest, Row<NewMonsterPo> goal, bool attack) {
  // Asked once more, as he may have begun to follow a captain while BeforeWalk waited.
  if (StaysBesideCaptain()) return;
  SceneController::autoFindRoad({.findType = MapType::TYPE_NPC,
                                 .sceneId = goal->sceneId,
                                 .monsterId = goal->id,
                                 .taskId = quest->id,
                                 .isAutoAttack = attack});
}

void Collect(Row<NewTaskPo> quest, Row<NewMonsterPo> goal) {
  constexpr int kAnyOfItsKind = 10000;
  // Who taps the errand again meanwhile goes on with what he has begun.
  if (GeneralOperationBox::IsRunning && GeneralOperationBox::taskId == quest->id) return;
  if (StaysBesideCaptain()) return;
  SceneController::autoFindRoad({.findType = MapType::TYPE_COLLECT,
                                 .sceneId = goal->sceneId,
                                 .monsterId = goal->id,
                                 .targetUid = kAnyOfItsKind,
                                 .taskId = quest->id,
                                 .showText = quest->showtext(),
                                 .workAnimationId = quest->workAnimationId});
}

void WalkToPoint(Row<NewTaskPo> quest, Vector3 point) {
  if (StaysBesideCaptain()) return;
  // para1 is the scene here. It is checked while the closure is made, so a blank one fails at once
  // and not after a wait; the copies let the walk outlive this call.
  const auto walk = [scene = NeedPara1(*quest), point, id = quest->id] {
    SceneController::autoFindRoad(
        {.findType = MapType::TYPE_POINT, .sceneId = scene, .targetPos = point, .taskId = id});
  };
  if (!HasToWait()) return walk();
  NewTaskFinishCondi::UntilErrandIsLeft(BeforeWalk(0, quest, walk));
}

Ptr<TeamSVO> MyTeam() { return TeamProxy::Instance()->GetMyTeam(); }

// Who may not leave the team now isn't sent away hours later.
Routine DelayEnterMainDu(Row<NewTaskPo> quest) {
  // The loop asks every 0.1 seconds whether the team is gone, and gives up without a word after 5
  // or when the quest is no longer held. Without a team it is skipped and he enters at once.
  constexpr float kPatience = 5;
  const float asked = Clock::Time();
  while (MyTeam()) {
    co_await Seconds(0.1f);
    if (!IsHeld(*quest) || Clock::Time() - asked > kPatience) co_return;
  }
  // The request below goes out even without this proxy; only the note of which quest led here is
  // left out.
  if (const auto dungeons = Facade::Proxy<MainDungeonProxy>()) {
    dungeons->dungeonInfo.taskID = quest->id;
    dungeons->dungeonInfo.dungeonID = quest->para1;
  }
  UIManager::CleanAllUIExcept();
  Request(ProtocolIn::CMD_ENTER_RAID, quest->para1);
  NoteSender::SendNotification(N::ON_START_ENTER_DUNGEON, New<DungeonInfoVO>(quest->para1, 0, quest->id));
}

}  // namespace

void NotifyServerTaskFinishAction(NewTaskFinishCondi& script) {
  Report(*script.m_Task);
  DebugUtil::log(Format("Notify Task {0} {1}", script.m_Task->para1, script.m_Task->taskCondition), DebugUtil::INFO);
  script.TerminateCurrentAction();
}

// The report runs ToItsEnd, while the talk is bound to the errand, so turning away may cost the
// window but not the report.
void ShowDialogsAndFinishByNpcAction(NewTaskFinishCondi& script) {
  NewTaskFinishCondi::ToItsEnd(MoveOn(script.m_Task, true));
  NewTaskFinishCondi::UntilErrandIsLeft(DelayOpenNpcDialog(script.m_Task, false));
}

// Nothing is reported here, and the talk is marked as sent for, unlike the one above.
void ShowDialogsByNpcAction(NewTaskFinishCondi& script) {
  NewTaskFinishCondi::UntilErrandIsLeft(MoveOn(script.m_Task, false));
  NewTaskFinishCondi::UntilErrandIsLeft(DelayOpenNpcDialog(script.m_Task, true));
}

void ShowDialogsByNpcAtOnceAction(NewTaskFinishCondi& script) {
  OpenEndNpcDialog(*script.m_Task, true);
  script.TerminateCurrentAction();
}

void ClickNpcEnterRaidAction(NewTaskFinishCondi& script) {
  TeamProxy::Instance()->RequestTeamEnterRaid(script.m_Task->para1);
  script.TerminateCurrentAction();
}

// Opening the panel is enough for the quest. NotifyServerTaskFinishAction also ends the step, so
// it isn't ended here again.
void OpenLearnJumpflyPanelAction(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::OPEN_LEARNJUMPFLYPANEL);
  NotifyServerTaskFinishAction(script);
}

void Run2NpcAction(NewTaskFinishCondi& script) {
  const auto quest = script.m_Task;
  if (quest->endNpcId == 0) throw Fault("策划检查配置！Task endNpcId 0");
  // Both checks of the row stand before StopAutoFight, so a faulty one leaves his fight as it was.
  const auto npc = NeedNpc(*quest, "endNpcId", quest->endNpcId);
  NewTaskFinishCondi::StopAutoFight();
  const auto dungeons = Facade::Proxy<MainDungeonProxy>();
  // From inside a main dungeon he isn't led out; he gets a tip and the step stays open.
  if (SceneController::isInDungeon && dungeons && dungeons->IsCurMainDungeon()) return Tip(21801057);
  const auto scene = SceneController::curScenePo;
  // A scene not yet known counts as no story, so the pause is then 0.3 seconds and not 3.
  const bool inStory = scene && scene->type == SceneType::Story;
  NewTaskFinishCondi::UntilErrandIsLeft(
      BeforeWalk(inStory ? kWalkDelayInStory : kWalkDelay, quest, [=] { Walk(quest, npc, false); }));
}

void Run2MonsterAction(NewTaskFinishCondi& script) {
  const auto quest = script.m_Task;
  NewTaskFinishCondi::StopAutoFight();
  const auto prey = NeedNpc(*quest, "参数1", NeedPara1(*quest));
  NewTaskFinishCondi::UntilErrandIsLeft(BeforeWalk(kWalkDelay, quest, [=] { Walk(quest, prey, true); }));
}

void Run2CollectAction(NewTaskFinishCondi& script) {
  const auto quest = script.m_Task;
  NewTaskFinishCondi::StopAutoFight();
  const auto plant = NeedNpc(*quest, "参数1", NeedPara1(*quest));
  NewTaskFinishCondi::UntilErrandIsLeft(BeforeWalk(kWalkDelay, quest, [=] { Collect(quest, plant); }));
}

// Who is to be given the item, or to hear the call, before the collecting begins.
void Run2CollectNpcAction(NewTaskFinishCondi& script) {
  const auto quest = script.m_Task;
  if (quest->para1 == 0) throw Fault("策划检查配置！Task para1 0");
  const auto npc = NeedNpc(*quest, "参数1", quest->para1);
  NewTaskFinishCondi::StopAutoFight();
  NewTaskFinishCondi::UntilErrandIsLeft(BeforeWalk(kWalkDelay, quest, [=] { Walk(quest, npc, false); }));
}

// Unlike the other two ways to a point, this one doesn't stop an automatic fight.
void Run2OperationPointAction(NewTaskFinishCondi& script) {
  WalkToPoint(script.m_Task, QuestPoint::Of(*script.m_Task));
}

void Run2PointAction(NewTaskFinishCondi& script) {
  NewTaskFinishCondi::StopAutoFight();
  WalkToPoint(script.m_Task, QuestPoint::Of(*script.m_Task));
}

// The first of the points "x|z,x|z".
void Run2CampActivityPointAction(NewTaskFinishCondi& script) {
  const std::string_view points = script.m_Task->para3.Text();
  NewTaskFinishCondi::StopAutoFight();
  // With "12|34,56|78" the comma is at 5, which leaves "12|34". Without a comma find gives npos,
  // and the whole text is taken.
  WalkToPoint(script.m_Task, QuestPoint::In(points.substr(0, points.find(','))));
}

void EnterMainDungeonAction(NewTaskFinishCondi& script) {
  // The row is copied into the closure, as the answer about the team may come after this call. The
  // 5 seconds of patience begin when the routine runs, not with the question.
  const auto enter = [quest = script.m_Task] { NewTaskFinishCondi::UntilErrandIsLeft(DelayEnterMainDu(quest)); };
  if (!MyTeam()) return enter();
  AskToLeaveTeam(enter);
}

// Nothing here ends the step, so it stays open; the same goes for the quest and game windows
// below.
void ShowDialogsAction(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::OPEN_NPCDIALOGPANEL, script.m_Task);
}

void OpenChapterAction(NewTaskFinishCondi& script) {
  // Without a notice there is no window to wait for, so the step ends at once.
  if (script.m_Task->noticeId == 0) return script.TerminateCurrentAction();
  FindMediator<ChapterForecastMediator>()->Show(script.m_Task->noticeId, script.GetTaskId());
}

void ShowQuestAction(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::OPEN_QUESTLOCALPANEL, script.m_Task);
}

void ShowSmallGameAction(NewTaskFinishCondi& script) {
  NoteSender::SendNotification(N::SHOW_SMALL_GAME_VIEW, script.m_Task);
}

}  // namespace QuestActions
}  // namespace G
