/*
 * Keeps quests moving by listening for what happens in the world: a path that ends, a fight, a
 * dungeon, a story, a changed bag or a used item. Most handlers find the quest concerned and then
 * either complete its step through Advance or start its current step again through
 * StartTriggerTaskItemImpl. Interrupt notes the quest that was running by itself in a list on
 * NewTaskProxy, and the handlers for stories and won dungeons prepare that list before they ask
 * for the resumption. LeadsOnFromHere is the common test for whether a quest may go on in the
 * present scene.
 */
#include "hud/main/MainCenterMediator.h"

#include "config/StaticGroup.h"
#include "config/define/MapType.h"
#include "config/records/GameSystemPo.h"
#include "config/records/NewMonsterPo.h"
#include "config/records/NewTaskPo.h"
#include "features/activities/ActivityId.h"
#include "features/activities/ActivityNotes.h"
#include "features/activities/YULActivityProxy.h"
#include "features/dungeons/DungeonInfoVO.h"
#include "features/dungeons/DungeonNotes.h"
#include "features/games/ImperialExaminationProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "hud/HudNotes.h"
#include "hud/OwnNotes.h"
#include "net/NetNotes.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/KitLite.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

MainCenterMediator::MainCenterMediator() : Mediator(NAME) {
  namespace N = NotificationConstant;
  On(N::CHARACTER_FINDROAD_FINISHED, &MainCenterMediator::OnPathEnded);
  On(N::ON_COLLECTING_COMPLETE, &MainCenterMediator::OnCollected);
  On(N::ON_START_ENTER_DUNGEON, &MainCenterMediator::OnDungeonEntered);
  On(N::START_RUN2NPC_AND_DOING_ACITVITY, &MainCenterMediator::GoToNpc);
  On(N::ON_CLICK_SHARECIRCLE, &MainCenterMediator::OnShared);
  On(N::INTERRUPT_TASK_AUTO_EXECUTION, &MainCenterMediator::Interrupt);
  On(N::ROLE_BATTLEFINISH, &MainCenterMediator::OnBattleFinished);
  On(N::CLOSE_CHAPTER_PANEL_FROMTASKEND, &MainCenterMediator::Advance);
  On(N::UI_MAIN_DUNGEON_PANLE_WIN_ACCOUNT_DEALY, &MainCenterMediator::OnDungeonWon);
  On(N::ON_SCENE_LOADED, &MainCenterMediator::OnSceneLoaded);
  On(N::ROLE_CHANGE_SCENE, &MainCenterMediator::OnSceneChanged);
  On(N::UPDATE_PARCEL_ITEM, &MainCenterMediator::OnBagChange);
  On(N::STORY_PLAY_FINISHED, &MainCenterMediator::OnStoryFinished);
  On(N::ADD_ONE_NEWTASK, &MainCenterMediator::OnQuestAdded);
  On(N::REMOVE_ONE_COMOUFLAGEMAINLINETASK, &MainCenterMediator::RemoveDisguise);
  On(N::OnUseJumpfly4, &MainCenterMediator::OnFourthJump);
  On(N::RESET_PROXYDATA_BY_RECONNECT, &MainCenterMediator::OnReconnect);
  On(N::RECONECT, &MainCenterMediator::OnRebuild);
  On(N::UpdateSceneNpcVisState, &MainCenterMediator::UpdateNpcs);
  On(N::TASK_COMPLETE, &MainCenterMediator::OnQuestCompleted);
  On(N::USE_ITEM_SUCCESS, &MainCenterMediator::OnItemUsed);
}

void MainCenterMediator::OnPathEnded(const Ptr<AutoFindVo>& path) {
  using To = OpenNpcDialogVO;  // its numbers stand in place of a quest's id
  const bool fights = path->isAutoAttack;
  const int taskId = path->taskId;
  // Only a positive number is a quest's id. The tests below compare with the special numbers, and
  // each picks its own kind of meeting.
  if (taskId > 0) AdvanceAfterPath(taskId);
  if (taskId == To::kAsClicked) MeetNpc(path->monsterId, path->targetUid, path->isSentFor);
  if (taskId == To::kOpensDialog)
    SendNotification(NotificationConstant::OPEN_NPCDIALOGPANEL_BY_NPC, path->objParam.As<Ptr<OpenNpcDialogVO>>());
  // With no examination to open, the hero doesn't start fighting either.
  if (taskId == To::kOpensRetrial && !MeetExaminer(path->monsterId)) return;
  // The special numbers must not pass for a quest, so anything below zero is handed on as 0.
  if (fights) NewTaskFinishCondi::StartAutoFight(std::max(taskId, 0));
}

// A path that ends again and again, as where the hero already stands, is one arrival. A tap asks for another.
void MainCenterMediator::AdvanceAfterPath(int taskId) {
  constexpr float kSameArrival = 2;
  const float now = Clock::RealTime();
  // The tap is asked for on every arrival, not just when the time test fails, so that it isn't
  // left over for a later one.
  const bool tapped = NewTaskFinishCondi::IsNewTaskCondiActive(taskId) && NewTaskFinishCondi::Get(taskId)->TakeTap();
  // The time is renewed by each arrival, even an ignored one. Arrivals at 10, 11 and 12.5 seconds
  // advance only once, since the gaps are 1 and 1.5, although 2.5 seconds have passed since the
  // first.
  if (now - std::exchange(m_TaskAutoRoadCache[taskId], now) > kSameArrival || tapped) Advance(taskId);
}

void MainCenterMediator::MeetNpc(int npcId, int uid, bool isSentFor) {
  using enum OpenNpcDialogMenu;
  static constexpr OpenNpcDialogMenu kTalkers[] = {Treasure, HundredGhosts, ShiMen, GangRobber};
  if (npcId <= 0) return;
  // A quest that ends at this character comes before whatever function the character has.
  if (const auto quest = NewTaskProxy::Instance()->GetITriggerTaskByEndNpcID(npcId)) {
    // Noted before the quest starts: if the hero already stands there, the new path ends at once,
    // and AdvanceAfterPath would take it for the same arrival without the tap.
    NewTaskFinishCondi::Get(quest->GetID())->NoteTap();
    return NewTaskProxy::StartTriggerTaskItemImpl(quest, false);
  }
  const auto npc = Find<NewMonsterPo>(npcId);
  // A missing record counts as function 0, which the last branch below excludes by asking for more
  // than 0.
  const OpenNpcDialogMenu function{npc ? text::Int(npc->function, 0) : 0};
  if (std::ranges::count(kTalkers, function) > 0) {
    SendNotification(NotificationConstant::OPEN_NPCDIALOGPANEL_BY_NPC, New<OpenNpcDialogVO>(npcId, uid, isSentFor));
  } else if (function == JumpflyTeacher) {
    SendNotification(NotificationConstant::OPEN_LEARNJUMPFLYPANEL);
  } else if (static_cast<int>(function) > 0) {
    // Comes back to GoToNpc in this class, which decides between walking there and opening a
    // dungeon's window.
    SendNotification(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY, New<OpenNpcDialogVO>(npcId, 0));
  }
}

// Returns true only if the examination was opened. Outside its hours the player is told so; at the
// wrong examiner nothing is said.
bool MainCenterMediator::MeetExaminer(int npcId) {
  if (!YULActivityProxy::activityInOpenTime(ActivityId::kRetrial)) {
    PopTips::ShowPopTips(Format("{0}{1}{2}", KLocalization::GetLocalString(21801010),
                                Find<GameSystemPo>(ActivityId::kRetrial)->name(),
                                KLocalization::GetLocalString(21801011)));
    return false;
  }
  if (!ImperialExaminationProxy::Instance()->checkRetrialIsCurrentNPC(npcId)) return false;
  SendNotification(NotificationConstant::IMPERAIL_EXAMINATION_OPEN, EXAM_CONSTANT::EXAM_RETRIAL);
  return true;
}

// The list holds the quest's id and then the id of what was collected. The second is read only
// when the first is 0, that is, when no quest was named. A negative id ends in Advance, which
// ignores it.
void MainCenterMediator::OnCollected(const List<int>& result) {
  constexpr int kAfterTheWalk = 1;
  const int taskId = result->at(0);
  // Whoever has looked into the window of another quest on his way would have collected for nothing.
  if (taskId < 0 || NewTaskFinishCondi::IsNewTaskCondiActive(taskId)) return Advance(taskId);
  const auto quests = NewTaskProxy::Instance();  // several may collect the same
  const auto quest =
      taskId != 0 ? quests->GetITriggerTask(taskId) : quests->GetITriggerTaskByCollectNpcID(result->at(1));
  if (!quest) return;
  // Set before the quest is started again, so that it goes on from the step after the walk.
  NewTaskFinishCondi::Get(quest->GetID())->SetActionProcess(kAfterTheWalk);
  NewTaskProxy::StartTriggerTaskItemImpl(quest);
}

void MainCenterMediator::OnDungeonEntered(const Ptr<DungeonInfoVO>& dungeon) { Advance(dungeon->taskID); }

void MainCenterMediator::Advance(int taskId) {
  // Callers pass on ids as they receive them, and 0 or less stands for no quest.
  if (taskId > 0) NewTaskProxy::Move2NextTriggerAndExecute(taskId);
}

void MainCenterMediator::OnFourthJump() {
  const auto quests = NewTaskProxy::Instance()->GetITriggerTasksByTaskFinishCondi(TaskFinishCondi::UseFourJumpfly);
  // Only the first of several such quests moves on with one jump.
  if (!quests.empty()) Advance(quests.front()->GetID());
}

void MainCenterMediator::OnShared() {
  const auto quests = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::AFlash);
  if (!quests.empty()) Advance(quests.front()->GetID());
}

void MainCenterMediator::OnBagChange() {
  const auto scene = SceneController::curScenePo;
  if (!scene) return;
  // In these quests para1 is the item's id and taskCondtionNum the amount. If 5 are needed, a
  // stack of 4 isn't enough and one of 5 is.
  const auto hasItems = [](const Ptr<ITriggerTask>& quest) {
    const auto row = quest->GetNewTaskPo();
    const auto stack = ItemProxy::Instance()->GetParcelItemVOByID(row->para1);
    return stack && stack->num >= row->taskCondtionNum;
  };
  // Handing in asks for more than the items: the quest must be active and begun, its action still
  // at 0, and the hero in a scene that is no story and from which the quest leads on.
  const auto mayHandIn = [&](const Ptr<ITriggerTask>& quest) {
    const int id = quest->GetID();
    return hasItems(quest) && NewTaskFinishCondi::IsNewTaskCondiActive(id) && NewTaskFinishCondi::Get(id)->HasBegun() &&
           NewTaskFinishCondi::Get(id)->GetActionProcess() == 0 && scene->type != SceneType::Story &&
           NewTaskProxy::LeadsOnFromHere(*quest->GetNewTaskPo());
  };
  // Advances the first quest that is ready, not simply the first in the list, and at most one for
  // each call. The list is fetched inside, so the second call below sees the quests as the first
  // one left them.
  const auto advanceFirst = [this](TaskFinishCondi condition, const auto& ready) {
    const auto quest = FirstWhere(NewTaskProxy::Instance()->GetITriggerTasksByTaskFinishCondi(condition), ready);
    if (quest) Advance(quest->GetID());
  };
  advanceFirst(TaskFinishCondi::SubmitItem, mayHandIn);
  advanceFirst(TaskFinishCondi::GainBagItem, hasItems);
}

void MainCenterMediator::OnItemUsed(int itemId) {
  const auto quest =
      FirstWhere(NewTaskProxy::Instance()->GetITriggerTasksByTaskFinishCondi(TaskFinishCondi::UseBagItem),
                 [&](const auto& one) { return one->GetNewTaskPo()->para1 == itemId; });
  // Reports the finish to the server instead of calling Advance as the other handlers do.
  if (quest) NewTaskFinishCondi::NotifyServerTaskFinish(quest->GetID());
}

// Whoever is about to travel, works at something, or is led elsewhere has left his hunt for that.
void MainCenterMediator::OnBattleFinished() {
  DebugUtil::log("ROLE_BATTLEFINISH", DebugUtil::INFO);
  const auto script = NewTaskFinishCondi::GetCanAutoExecCondi();
  const auto path = SceneController::autoFindVo;
  // A path with a quest's id doesn't stop the quest from being taken up again; one with 0 or less
  // leads the hero somewhere else.
  if (!script || GeneralOperationBox::IsRunning || (path && path->taskId <= 0)) return;
  const auto quest = NewTaskProxy::Instance()->GetITriggerTask(script->GetTaskId());
  if (quest && NewTaskProxy::LeadsOnFromHere(*quest->GetNewTaskPo())) NewTaskProxy::StartTriggerTaskItemImpl(quest);
}

// The ring goes on. Out of a dungeon that isn't one of its own it leads once the hero has left that.
void MainCenterMediator::OnDungeonWon() {
  const auto quests = NewTaskProxy::Instance()->GetITriggerTasksByTaskType(TaskType::WuZhengRing);
  if (quests.empty()) return;
  const auto& quest = quests.front();
  if (NewTaskProxy::LeadsOnFromHere(*quest->GetNewTaskPo())) return NewTaskProxy::StartTriggerTaskItemImpl(quest);
  // Replaces the whole list, where Interrupt appends to it, so that the ring's quest is the only
  // one left to resume.
  NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory = {quest->GetID()};
  SendNotification(NotificationConstant::RESUME_TASK_AUTOEXEC);
}

void MainCenterMediator::GoToNpc(const Ptr<OpenNpcDialogVO>& dialog) {
  constexpr int kStandsInScene = 0, kGuardsDungeon = 1;
  const auto npc = Find<NewMonsterPo>(dialog->NpcId);
  if (!npc) return;
  // Characters of any other type are passed over without a word.
  if (npc->npcType == kStandsInScene) {
    // The dialog travels along as objParam, and its StateTaskID as the path's taskId. OnPathEnded
    // gets both back on arrival and chooses by the number what to open.
    SceneController::autoFindRoad({.findType = MapType::TYPE_NPC,
                                   .sceneId = npc->sceneId,
                                   .monsterId = npc->id,
                                   .taskId = dialog->StateTaskID(),
                                   .objParam = dialog,
                                   .isSentFor = dialog->isSentFor});
  } else if (npc->npcType == kGuardsDungeon) {
    SendNotification(NotificationConstant::SEND_TIANGANGDISHA_DUNGEON_ENTER_UI_EXP, npc);
  }
}

// The cause names who takes over. Stories take the quest up again in the end. So they do after the player has taken
// over, but only in the same scene. Whoever strikes may be at his hunt still: what follows it comes after the fight.
void MainCenterMediator::Interrupt(const Str& by) {
  // The beginning of the text decides. A story changes neither tookOver_ nor the errand, a strike
  // sets tookOver_ but keeps the errand, and any other cause sets the one and forgets the other.
  const bool isStory = by.Text().starts_with("storycontroller"), isStrike = by.Text().starts_with("mainuiskill");
  if (!isStory) tookOver_ = true;
  if (!isStory && !isStrike) NewTaskProxy::Instance()->ForgetErrand();
  if (const auto script = NewTaskFinishCondi::GetCanAutoExecCondi()) {
    // Has to be noted before the reset below, which ends the automatic run that this id is read
    // from.
    NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory.push_back(script->GetTaskId());
    DebugUtil::log(Format("!! <color=#A0522D>自动任务打断！！{0}</color>{1}", script->GetTaskId(), by),
                   DebugUtil::INFO);
  }
  NewTaskFinishCondi::ResetActiveCondiAutoExec();
  SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
}

// A boss's entrance is a story, too.
void MainCenterMediator::OnStoryFinished() {
  auto& interrupted = NewTaskProxy::Instance()->StackNewTaskAutoExecInterruptByStory;
  // The last entry is the quest interrupted most recently, and it speaks for the whole list: if it
  // doesn't lead on from here, the older ones are dropped with it. With an empty list the row is
  // empty and nothing is cleared, but the resumption is still announced.
  const auto quest = interrupted.empty() ? Row<NewTaskPo>() : Find<NewTaskPo>(interrupted.back());
  if (quest && !NewTaskProxy::LeadsOnFromHere(*quest)) interrupted.clear();
  SendNotification(NotificationConstant::RESUME_TASK_AUTOEXEC);
}

void MainCenterMediator::UpdateTaskNeedAutoExecute() {
  const auto tasks = NewTaskProxy::Instance();
  const auto quests = tasks->GetITriggerTasksByTaskType(TaskType::MainLine);
  // Only the first main quest is looked at, and it is started as if the player had clicked it.
  if (tasks->BlNeedAutoExecuteMainLineTask && !quests.empty() &&
      NewTaskProxy::LeadsOnFromHere(*quests.front()->GetNewTaskPo())) {
    const auto& quest = quests.front();
    KitLite::StartTriggerTaskItemImplByManuallyClick(quest);
    // Its window opens before the player has read what is asked of him.
    if (!NewTaskFinishCondi::Get(quest->GetID())->GetIsNeedAutoFindRoad()) {
      PopTips::ShowPopTips(KitLite::ParseColorString(quest->GetNewTaskPo()->taskDesc().Text()));
    }
  }
  // Cleared even if nothing was started, so a request holds for one call and can't set off a quest
  // in some later scene.
  tasks->BlNeedAutoExecuteMainLineTask = false;
}

}  // namespace G
