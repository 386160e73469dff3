/*
 * Keeps the player's running quests in step with the server's messages and answers look-ups about
 * them. An update is merged into `m_TaskList` by `Store`, then announced as a list and quest by
 * quest; a removal goes through `Complete`, which tells the story and the panels, calls off the
 * hero's work and then drops the quest. The fortune chain lives in an object of its own beside the
 * list, and `Active` joins the two for the look-ups. The index by end NPC is derived from both, so
 * whatever adds or removes a quest must empty it.
 */
#include "features/quests/NewTaskProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"
#include "config/records/TeamPo.h"
#include "engine/device/Preferences.h"
#include "engine/scene/Clock.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/OwnNotes.h"
#include "features/quests/QuestNotes.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "features/sidedungeons/StoneRoomTaskProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"
#include "features/welfare/ExperienceProxy.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "framework/Facade.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "ui/dialogs/InvitationProxy.h"
#include "util/DebugUtil.h"
#include "util/Lists.h"
#include "world/characters/AutoFindVo.h"
#include "world/dialogs/OpenNpcDialogVO.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"
#include "world/story/StoryController.h"

namespace G {

Ref<NewTaskProxy> NewTaskProxy::Instance() { return Facade::Proxy<NewTaskProxy>(); }

void NewTaskProxy::Reset() {
  m_TaskList.clear();
  m_dictTaskByEndNpcID.clear();
  m_PersonLuckFortuneVO = New<PersonLuckFortuneVO>();
  m_HsNpcMiniDialogRecord.clear();
  m_CampKillCount = givenUp_ = 0;
  // Ends a renewal still under way; otherwise ids of the next session would be gathered into the
  // old set.
  reported_.reset();
  m_hasCampTable.clear();
  QueueNewMainTaskGain.clear();
  StackNewTaskAutoExecInterruptByStory.clear();
  ForgetErrand();
  BlNeedAutoExecuteMainLineTask = false;
  NewTaskFinishCondi::Reset();
  SceneController::S_NpcVoiceTimeCache.clear();
}

// Searches the list alone, whatever the mode of the quest. The fortune chain isn't found here;
// `GetITaskActionProcess` covers both.
Ptr<TaskVO> NewTaskProxy::GetTaskVO(int id) const {
  const auto found = std::ranges::find(m_TaskList, id, [](const auto& quest) { return quest->GetID(); });
  return found == m_TaskList.end() ? nullptr : *found;
}

QuestList NewTaskProxy::GetInteractiveTasks(TaskMode mode, bool needSort) const {
  QuestList quests = Active([=](const ITriggerTask& quest) { return quest.IsBelongToMode(mode); });
  // The lower `GetPri` comes first: 2 against 5 gives -3, which puts the 2 ahead. Equal ones keep
  // the order of `Active`.
  if (needSort) StableSort(quests, [](const auto& a, const auto& b) { return a->GetPri() - b->GetPri(); });
  return quests;
}

QuestList NewTaskProxy::GetITriggerTasksByTaskType(TaskType taskType) const {
  return Active([=](const ITriggerTask& quest) { return quest.GetTaskType() == taskType; });
}

QuestList NewTaskProxy::GetITriggerTasksByTaskFinishCondi(TaskFinishCondi condi) const {
  return Active([=](const ITriggerTask& quest) { return quest.GetCondition() == condi; });
}

QuestList NewTaskProxy::GetITriggerTaskByHuoDongID(int id) const {
  return Active([=](const ITriggerTask& quest) { return quest.GetNewTaskPo()->HuoDongID == id; });
}

QuestList NewTaskProxy::GetRumorTasks() const {
  return Active([](const ITriggerTask& quest) {
    return quest.GetTaskType() == TaskType::Rumor || quest.GetTaskType() == TaskType::Rumor2;
  });
}

Ptr<ITriggerTask> NewTaskProxy::GetITriggerTask(int id) const {
  return FirstActive([=](const ITriggerTask& quest) { return quest.GetID() == id; });
}

Ptr<ITriggerTask> NewTaskProxy::GetITriggerTaskByCollectNpcID(int collectNpcID) const {
  return FirstActive([=](const ITriggerTask& quest) {
    return quest.GetCondition() == TaskFinishCondi::Collect && quest.GetNewTaskPo()->para1 == collectNpcID;
  });
}

// Fills the index on the first look-up after a change, hence not const. While no active quest has
// an end NPC the index stays empty, and the next call scans again.
Ptr<ITriggerTask> NewTaskProxy::GetITriggerTaskByEndNpcID(int endNpcID) {
  if (m_dictTaskByEndNpcID.empty()) {
    for (const auto& quest : Active([](const ITriggerTask& each) { return each.GetNewTaskPo()->endNpcId > 0; })) {
      const int npc = quest->GetNewTaskPo()->endNpcId;
      // `emplace` leaves an existing entry alone, so of two quests that end at one NPC the earlier
      // in the list answers, and the later is merely logged.
      if (m_dictTaskByEndNpcID.emplace(npc, quest).second) continue;
      DebugUtil::log(Format("-------重复id m_dictTaskByEndNpcID:{0}", npc), DebugUtil::INFO);
    }
  }
  const auto found = m_dictTaskByEndNpcID.find(endNpcID);
  return found == m_dictTaskByEndNpcID.end() ? nullptr : found->second;
}

// Judges by the one quest that the index holds for this NPC, so a quest that shares the NPC and
// came later isn't considered.
bool NewTaskProxy::HasMainStoryAt(int npcId) {
  const auto quest = GetITriggerTaskByEndNpcID(npcId);
  return quest && quest->GetTaskType() == TaskType::MainLine && quest->GetCondition() == TaskFinishCondi::Story;
}

Ptr<ITriggerTask> NewTaskProxy::GetITaskActionProcess(int id) const {
  if (const auto quest = GetTaskVO(id)) return quest;
  if (m_PersonLuckFortuneVO->IsActive() && m_PersonLuckFortuneVO->GetID() == id) return m_PersonLuckFortuneVO;
  throw Fault(Format("任务行为进程有错误{0}", id));
}

// The base of the look-ups: a quest must belong to `TaskMode::All` before `test` sees it. The
// result is a list of its own, which lets callers drop quests from `m_TaskList` while they walk
// it.
QuestList NewTaskProxy::Active(const QuestTest& test) const {
  QuestList quests;
  const auto offer = [&](const auto& quest) {
    if (quest->IsBelongToMode(TaskMode::All) && test(*quest)) quests.push_back(quest);
  };
  std::ranges::for_each(m_TaskList, offer);
  if (m_PersonLuckFortuneVO->IsActive()) offer(m_PersonLuckFortuneVO);
  return quests;
}

Ptr<ITriggerTask> NewTaskProxy::FirstActive(const QuestTest& test) const {
  const QuestList quests = Active(test);
  return quests.empty() ? nullptr : quests.front();
}

void NewTaskProxy::OnResponseUpdateTaskList(const std::vector<Ptr<TaskVO>>& list) {
  std::vector<int> added;
  SevenDayTargetTaskCompletList.clear();
  for (const auto& quest : list) {
    // Noted before the status is looked at: for `DropUnreported` it counts that the server named
    // the quest, running or not.
    if (reported_) reported_->insert(quest->GetID());
    if (quest->status != ITriggerTask::kRunning) continue;
    if (Store(quest)) added.push_back(quest->GetID());
    if (!quest->IsAtTarget()) continue;
    SevenDayTargetTaskCompletList.push_back(quest->GetID());
    SevenDayTargetProxy::Instance().RefreshTaskStatu(quest->GetID(), TargetStatuVo::Statu::Finished);
  }
  EveryDayTaskFinishRewardProxy::Instance().RecvTaskList();
  // Before the first scene the quests are stored, but nothing is announced.
  if (!SceneController::curScenePo) return;
  AnnounceList();
  if (AnnounceAdded(added)) NoteEndOfPrologue(list);
}

// A known quest is updated in place, so pointers to it held by the index or elsewhere stay good.
// Its time stamp moves when `CopyFrom` returns true. A new quest may end at an NPC, so the index
// is emptied for it.
bool NewTaskProxy::Store(const Ptr<TaskVO>& reported) {
  if (const auto known = GetTaskVO(reported->GetID())) {
    if (known->CopyFrom(*reported)) known->TimeStamp = Clock::RealTime();
    return false;
  }
  reported->TimeStamp = Clock::RealTime();
  m_TaskList.push_back(reported);
  m_dictTaskByEndNpcID.clear();
  return true;
}

// Closes a renewal of the list: with 1, 2 and 3 held and 1 and 3 reported, 2 has ended meanwhile
// and is called off. `std::exchange` empties `reported_` first, so the answer to the request below
// is an ordinary update again. An empty set leaves the held quests as they are.
void NewTaskProxy::DropUnreported() {
  const auto reported = std::exchange(reported_, {});
  if (!reported || reported->empty()) return;  // no answer has come
  const auto over = Where(m_TaskList, [&](const auto& held) { return !reported->contains(held->GetID()); });
  for (const auto& quest : over) {
    SendNotification(NotificationConstant::TASK_COMPLETE, quest->GetID());
    Drop(quest);
    CallOff(*quest->GetNewTaskPo());
    SevenDayTargetProxy::Instance().RefreshTaskStatu(quest->GetID(), TargetStatuVo::Statu::HandedIn);
  }
  if (over.empty()) return;
  AnnounceList();
  RequestTaskList();  // the next main quest has had no place beside the old one
}

// Compares objects, not ids, so the fortune chain matches nothing in the list. Callers hand in a
// pointer held outside `m_TaskList`; a reference to one of its elements would change under the
// comparison while `erase_if` moves them.
void NewTaskProxy::Drop(const Ptr<ITriggerTask>& quest) {
  std::erase_if(m_TaskList, [&](const auto& held) { return held.Get() == quest.Get(); });
  m_dictTaskByEndNpcID.clear();
}

// Keeps the main quest that arrived first: of 7 and then 8, 8 goes. It is unknown to `Store` from
// then on and counts as new when it is reported again.
void NewTaskProxy::NonMultiMainTaskFilter() {
  const QuestList mainLine = GetITriggerTasksByTaskType(TaskType::MainLine);
  for (const auto& quest : mainLine | std::views::drop(1)) Drop(quest);
}

void NewTaskProxy::AnnounceList() {
  if (!SevenDayTargetTaskCompletList.empty()) {
    SendNotification(NotificationConstant::REFRESH_SEVEN_DAY_TARGET_TASK_VIEW);
  }
  // Must come before the list is announced below, so that no second main quest is in it by then.
  NonMultiMainTaskFilter();
  StoneRoomProxy::Instance().RefreshStoneroomTaskStatus();
  SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  ExperienceProxy::Instance().RefreshExperienceTab1RedPoint();
  RedPointMgr::UpdatePoint(RedPointType::EVERY_DAY_TASK_FINISH_REWARD);
  RedPointMgr::UpdatePoint(RedPointType::VIPTASK);
}

// Stops at the first quest that has a story: if 1, 2 and 3 are new and 2 has one, 1 and 2 are
// announced and 3 isn't. The caller then skips the check for the prologue, too.
bool NewTaskProxy::AnnounceAdded(const std::vector<int>& ids) const {
  for (const int id : ids) {
    SendNotification(NotificationConstant::ADD_ONE_NEWTASK, id);
    const auto quest = GetTaskVO(id);
    // The quest can be missing although it was just added, as `NonMultiMainTaskFilter` has run in
    // between.
    if (!quest || quest->GetNewTaskPo()->storyID == 0 || !StoryController::instance) continue;
    StoryController::instance->checkConditions(StoryEvent{StoryType::TaskReferable, id});
    return false;
  }
  return true;
}

// Goes by the first main quest of the server's message, not of `m_TaskList`. The preference is
// written once and left alone when it is 1 already.
void NewTaskProxy::NoteEndOfPrologue(const std::vector<Ptr<TaskVO>>& list) {
  constexpr int kQuestAfterPrologue = 5500050;
  const auto first =
      std::ranges::find(list, TaskType::MainLine, [](const auto& quest) { return quest->GetTaskType(); });
  if (first == list.end() || (*first)->GetID() != kQuestAfterPrologue) return;
  if (Preferences::Int("NewPlayer") != 1) Preferences::SetInt("NewPlayer", 1);
}

// The reply looks the same as for a quest handed in, so the id is kept for `Complete`, which then
// leaves out the finish panel.
void NewTaskProxy::RequstTaskDel(int id) {
  givenUp_ = id;
  Request(ProtocolIn::CMD_TASK_CANCEL, id);
}

void NewTaskProxy::OnResponseRemoveTask(int taskID) {
  if (const auto quest = GetTaskVO(taskID)) Complete(quest);
  // The ring ends as a whole with any of its quests.
  const auto row = Find<NewTaskPo>(taskID);
  // Judged by the configuration row, so the rest of the ring goes even when the removed quest
  // itself wasn't held.
  if (row && TaskType{row->taskType} == TaskType::WuZhengRing) RemoveTasksByTaskType(TaskType::WuZhengRing);
}

// The hero neither goes, works nor fights for it any more.
void NewTaskProxy::CallOff(const NewTaskPo& quest) {
  const auto path = SceneController::autoFindVo;  // that to the master of the sect bears no quest
  // A path that carries a quest id isn't stopped by this line; it is for those without one, where
  // `BusyFor` has to tell whom the run serves.
  if (path && path->taskId <= 0 && BusyFor() == quest.id) SceneController::Instance()->heroRunStop();
  SceneController::ForgetQuest(quest.id);
  // The hunt is over; a dungeon is not.
  const bool hunted = TaskFinishCondi{quest.taskCondition} == TaskFinishCondi::KillMonster;
  if (hunted && SceneController::sceneState == SceneState::OpenWorld) NewTaskFinishCondi::StopAutoFightFor(quest.id);
  RemoveTaskFinishCondiByTaskID(quest.id);
}

// The order matters: story, follow-up and `TASK_COMPLETE` go out while the list still holds the
// quest, whereas the red points and the list update come after `Drop` and must no longer count it.
// `givenUp_` is cleared once the finish panel has been decided on.
void NewTaskProxy::Complete(const Ptr<TaskVO>& quest) {
  const int id = quest->GetID();
  DebugUtil::log(Format("<color=#A0522D>移除这个任务 OnResponseRemoveTask {0}</color>", quest->ToString()),
                 DebugUtil::INFO);
  if (quest->GetNewTaskPo()->storyID != 0 && StoryController::instance) {
    StoryController::instance->checkConditions(StoryEvent{StoryType::TaskSubmit, id});
  }
  FollowUp(*quest);
  if (quest->GetNewTaskPo()->showFinish == 1 && givenUp_ != id) {
    SendNotification(NotificationConstant::OPEN_TASKFINISHPANEL);
  }
  givenUp_ = 0;
  CallOff(*quest->GetNewTaskPo());
  SendNotification(NotificationConstant::TASK_COMPLETE, id);
  Drop(quest);
  ExperienceProxy::Instance().RefreshExperienceTab1RedPoint();
  SevenDayTargetProxy::Instance().RefreshTaskStatu(id, TargetStatuVo::Statu::HandedIn);
  SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  RedPointMgr::UpdatePoint(RedPointType::VIPTASK);
}

void NewTaskProxy::FollowUp(const TaskVO& completed) {
  constexpr int kRingLength = 10;
  switch (const TaskType type = completed.GetTaskType()) {
    case TaskType::MainLine: {
      // One that comes again and again waits until it is asked for.
      const bool repeats = text::Int(completed.GetNewTaskPo()->activeTasks, 0) == completed.GetID();
      // A quest repeats when `activeTasks` names the quest itself: 100 with "100" leaves the flag
      // alone, 100 with "101" sets it if its condition was a dungeon.
      if (completed.GetCondition() == TaskFinishCondi::FinishCopy && !repeats) BlNeedAutoExecuteMainLineTask = true;
      return;
    }
    case TaskType::WuZhengRing:
      // `finishNum` 9 leads to nothing; 10 is the end of the ring.
      if (completed.finishNum == kRingLength) OfferNextRing();
      return;
    case TaskType::RushTask:
      return SendNotification(NotificationConstant::OPEN_RUSHFINISHPANEL);
    case TaskType::EXPERIENCE:
      return ExperienceProxy::Instance().AddTaskCompleteList(completed.GetID());
    case TaskType::NEWSTONEROOM:
      return StoneRoomTaskProxy::Instance().AddTaskCompleteList(completed.GetID());
    default:
      if (IsGangTask(type)) SendNotification(NotificationConstant::FACTION_GANG_TASK_VIEW_SHOW);
  }
}

// Asks nobody but the captain of a team whose target is the ring; without a team it returns at
// once.
void NewTaskProxy::OfferNextRing() {
  constexpr int kRingTarget = 1;
  const auto team = TeamProxy::Instance()->GetMyTeam();
  if (!team || team->TargetID != kRingTarget || !team->IsCaptainOfTeam()) return;
  // Captures nothing, so it can run long after this method has returned; the NPC is looked up when
  // the player agrees.
  const auto goToNpc = [] {
    SendNotification(NotificationConstant::START_RUN2NPC_AND_DOING_ACITVITY,
                     New<OpenNpcDialogVO>(Find<TeamPo>(kRingTarget)->npcId, 0));
  };
  InvitationProxy::Instance()->Ask(InvitationKind::NextRing,
                                   {.title = "",
                                    .msg = KLocalization::GetLocalString(22500064),
                                    .okAction = goToNpc,
                                    .stypeType = MessageBoxStyleType::OK_CANCLE_SPECIAL_0,
                                    .timeoutAction = [] {},
                                    .remainTime = 30,
                                    .okTitle = KLocalization::GetLocalString(21800477),
                                    .cancleTitle = KLocalization::GetLocalString(21800478),
                                    .layerOption = CanvasLayerOption::System},
                                   [] { return TeamProxy::Instance()->LeadsTeam(); });
}

// Walks the copy made by `Active`, since `Drop` changes the list. These quests don't pass through
// `Complete`: no story, no finish panel, no `TASK_COMPLETE`.
void NewTaskProxy::RemoveTasksByTaskType(TaskType taskType) {
  for (const auto& quest : GetITriggerTasksByTaskType(taskType)) {
    Drop(quest);
    RemoveTaskFinishCondiByTaskID(quest->GetID());
    SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  }
}

void NewTaskProxy::OnResponseClearAllTasks() {
  m_TaskList.clear();
  // The index holds pointers of its own and would go on answering with quests that are gone. The
  // fortune chain isn't touched.
  m_dictTaskByEndNpcID.clear();
  SendNotification(NotificationConstant::CLEAR_ALL_TASKS);
}

void NewTaskProxy::OnResponsePersonLuckFortune(const PersonLuckFortuneVO& vo) {
  const auto chain = m_PersonLuckFortuneVO;
  // Taken before `CopyFrom` overwrites the chain in place; afterwards the row of the old step
  // could no longer be asked for.
  const auto step = chain->IsActive() ? chain->GetNewTaskPo() : nullptr;
  if (chain->CopyFrom(vo)) {
    // Called off when the chain goes from active to inactive, not when one step follows another.
    if (step && !chain->IsActive()) CallOff(*step);
    chain->TimeStamp = Clock::RealTime();
    m_dictTaskByEndNpcID.clear();
    if (chain->GetNewTaskPo()) SendNotification(NotificationConstant::ADD_ONE_NEWTASK, chain->GetID());
  }
  SendNotification(NotificationConstant::ONRESPONSE_PERSONLUCK_FORTUNE);
  // Stands outside the test for a change, so a reply that brings nothing new opens the panel as
  // well.
  if (chain->IsAllComplete3() && chain->Status != ITriggerTask::kFinished) {
    SendNotification(NotificationConstant::OPEN_PERSONLUCKPANEL);
  }
}

}  // namespace G
