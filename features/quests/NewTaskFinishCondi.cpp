/*
 * Runs the script of a quest, a list of actions with a cursor. Get makes a script on demand and
 * holds it in s_Dict by quest id; Begin sets the cursor, TriggerFunction runs the action there,
 * and Move2NextTrigger goes on or, behind the last action, ends the script and deletes it. Apart
 * from the scripts, s_FightsFor remembers the quest that the automatic fight serves, even after
 * its script is gone. Routines are held in two lists: s_Wishes ends with the errand, s_Results
 * with Reset.
 */
#include "features/quests/NewTaskFinishCondi.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestScripts.h"
#include "features/teams/TeamProxy.h"
#include "hud/main/MainView.h"
#include "ui/images/RenderTextureKit.h"
#include "util/DebugUtil.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/combat/AutoBattleController.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"
#include "world/scene/SceneType.h"

namespace G {

// Asking creates: whoever only wants to know whether a script lives must look into s_Dict, as
// IsNewTaskCondiActive does.
Ptr<NewTaskFinishCondi> NewTaskFinishCondi::Get(int taskId) {
  if (const auto* live = s_Dict.Find(taskId)) return *live;
  const auto script = Create(taskId);
  s_Dict.Add(taskId, script);
  return script;
}

Ptr<NewTaskFinishCondi> NewTaskFinishCondi::Create(int taskId) {
  const auto quest = Find<NewTaskPo>(taskId);
  const QuestScript& row = QuestScripts::Of(*quest);
  const auto script = row.make ? row.make(quest, row) : New<NewTaskFinishCondi>(quest, row);
  // Fills actions_, without which Begin and TriggerFunction have nothing to work on.
  script->InitActions();
  return script;
}

bool NewTaskFinishCondi::IsNewTaskCondiActive(int taskId) {
  const auto* live = s_Dict.Find(taskId);
  return live && !(*live)->m_Ended;
}

Ptr<NewTaskFinishCondi> NewTaskFinishCondi::GetCanAutoExecCondi() {
  for (const auto& [id, script] : s_Dict) {
    if (script->IsAutoExec()) return script;
  }
  return {};
}

// Goes by the script's own flag and not by the quest's isAutoExec, which GetCanAutoExecCondi asks
// for as well. 0 means that none is followed.
int NewTaskFinishCondi::FollowedQuest() {
  const auto isFollowed = [](const auto& live) { return live.second->m_IsAutoExec && !live.second->m_Ended; };
  const auto found = std::ranges::find_if(s_Dict, isFollowed);
  return found == s_Dict.end() ? 0 : (*found).first;
}

bool NewTaskFinishCondi::IsAboutToSetOut() { return std::ranges::any_of(s_Wishes, &RoutineHandle::Running); }

void NewTaskFinishCondi::ResetActiveCondiAutoExec() {
  for (const auto& [id, script] : s_Dict) script->UpdateAutoExec(false);
}

// The script of a hunt ends where its fight begins.
bool NewTaskFinishCondi::FollowsOther(TaskType type) {
  const auto hero = SceneController::CurrentHero();
  const bool fights = hero && hero->characterWrap && hero->characterWrap->isAutoBattle();
  // A fight for a known quest decides alone, since s_FightsFor outlives the script. Otherwise the
  // scripts that have begun are asked.
  if (const auto hunt = fights ? Find<NewTaskPo>(s_FightsFor) : Row<NewTaskPo>())
    return TaskType{hunt->taskType} != type;
  return std::ranges::any_of(s_Dict, [type](const auto& live) {
    const auto& script = live.second;
    return script->begun_ && !script->m_Ended && script->GetTaskType() != type && script->LeadsHero();
  });
}

// Whoever has looked into the window of a quest goes on with what he was at.
bool NewTaskFinishCondi::LeadsHero() const {
  const bool isChoice = TaskFinishCondi{m_Task->taskCondition} == TaskFinishCondi::MakeChoice;  // which leads him, too
  if (!GetIsNeedAutoFindRoad() && !isChoice) return false;
  // Only the first action counts; a script without actions leads him.
  return m_Script.actions.empty() || !m_Script.actions.front().OpensWindow();
}

void NewTaskFinishCondi::NotifyServerTaskFinish(int taskId) {
  const auto script = Get(taskId);
  QuestActions::NotifyServerTaskFinishAction(*script);
}

void NewTaskFinishCondi::Delete(int taskId) {
  if (!s_Dict.Find(taskId)) return;
  using enum TaskType;
  const auto script = s_Dict.At(taskId);
  const TaskType type = script->GetTaskType();
  // Must run before the removal: StopAutoFightFor looks the script up in s_Dict to see whether it
  // has begun. The local pointer keeps the script alive until the end of this method.
  script->Destory(type == MainLine || type == Shi || type == GuildDaily || type == Practice);
  s_Dict.Remove(taskId);
}

// A way that he is led takes the place of the errand that waits to set out.
void NewTaskFinishCondi::LeadTo(int taskId) {
  const auto script = Get(taskId);
  // Comes before the start, so that what the new way sets going isn't forgotten along with the old
  // errand.
  if (script->GetIsNeedAutoFindRoad()) NewTaskProxy::Instance()->ForgetErrand();
  if (const auto held = NewTaskProxy::Instance()->GetTaskVO(taskId))
    return NewTaskProxy::StartTriggerTaskItemImpl(held);
  script->TriggerFunction();
}

void NewTaskFinishCondi::LeaveFor(int taskId) {
  if (Get(taskId)->GetIsNeedAutoFindRoad()) MainView::Uncover();
  LeadTo(taskId);
}

void NewTaskFinishCondi::DeleteExcept(int taskId) {
  // Fetched before the clearing, which keeps the script's cursor. The others go without Destory,
  // so no fight is stopped for them.
  const auto kept = Get(taskId);
  s_Dict.clear();
  s_Dict.Add(taskId, kept);
}

void NewTaskFinishCondi::Reset() {
  s_Dict.clear();
  // Forgets whom the fight serves but sends no note to stop it.
  s_FightsFor = 0;
  ForgetErrand();
  StopAll(s_Results);
}

void NewTaskFinishCondi::ForgetErrand() { StopAll(s_Wishes); }

RoutineHandle NewTaskFinishCondi::UntilErrandIsLeft(Routine routine) { return Keep(s_Wishes, std::move(routine)); }

RoutineHandle NewTaskFinishCondi::ToItsEnd(Routine routine) { return Keep(s_Results, std::move(routine)); }

RoutineHandle NewTaskFinishCondi::Keep(std::vector<RoutineHandle>& routines, Routine routine) {
  const RoutineHandle started = RenderTextureKit::GetInstance()->StartRoutine(std::move(routine));
  // Clears out finished routines before the new one is added, so the list doesn't grow without end
  // and the returned handle is in it.
  std::erase_if(routines, [](const RoutineHandle& each) { return !each.Running(); });
  return routines.emplace_back(started);
}

void NewTaskFinishCondi::StopAll(std::vector<RoutineHandle>& routines) {
  // Empties the list before the first stop, so that a change to the list during a stop can't upset
  // the loop.
  for (const RoutineHandle& routine : std::exchange(routines, {})) Routines::Stop(routine);
}

void NewTaskFinishCondi::StartAutoFight(int taskId) {
  // Set before the note goes out, so that its receivers already find the right quest.
  s_FightsFor = taskId;
  AutoBattleController::ForgetFarFoe();
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true);
}

void NewTaskFinishCondi::StopAutoFight() {
  s_FightsFor = 0;
  NoteSender::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
}

// What no quest has begun may be the fight of a dungeon, which isn't over. In the field it is the player's own, and
// goes on when an aim is reached on the side that he neither followed nor sees in a list, and beside a captain.
void NewTaskFinishCondi::StopAutoFightFor(int taskId) {
  const auto* script = s_Dict.Find(taskId);
  const auto quest = Find<NewTaskPo>(taskId);
  const bool isKnown = (script && (*script)->HasBegun()) || (quest && quest->isShowTask > 0);
  const bool inField = SceneController::sceneState == SceneState::OpenWorld;
  const bool ofNone = s_FightsFor == 0 && isKnown && inField && !TeamProxy::FollowsCaptain();
  // With s_FightsFor at 7, the end of quest 7 stops the fight and the end of 9 doesn't. With 0,
  // the end of 9 stops it only if 9 is known, the hero is in the open world and he follows no
  // captain.
  if (ofNone || s_FightsFor == taskId) StopAutoFight();
}

NewTaskFinishCondi::NewTaskFinishCondi(Row<NewTaskPo> quest, const QuestScript& script)
    : m_Task(quest), m_Script(script) {}

int NewTaskFinishCondi::GetTaskId() const { return m_Task->id; }

TaskType NewTaskFinishCondi::GetTaskType() const { return TaskType{m_Task->taskType}; }

Ptr<ITriggerTask> NewTaskFinishCondi::GetITaskActionProcess() const {
  return NewTaskProxy::Instance()->GetITaskActionProcess(GetTaskId());
}

bool NewTaskFinishCondi::GetIsNeedAutoFindRoad() const { return m_Script.path == QuestScript::Path::Auto; }

bool NewTaskFinishCondi::IsAutoExec() const { return m_Task->isAutoExec == 1 && m_IsAutoExec; }

void NewTaskFinishCondi::SetActionProcess(int value) {
  // With no actions every value is out of range and throws.
  if (value < 0 || value >= std::ssize(actions_)) throw Fault(Fault::Kind::Index, "Action Index Error");
  cursor_ = value;
}

// Prefers the script's own startAt to the saved progress. Of three actions, place 2 is set and
// gives true, while 3 gives false and leaves the cursor alone. A script without actions gives true
// at 0. begun_ is set in either case.
bool NewTaskFinishCondi::Begin() {
  begun_ = true;
  const int at = m_Script.startAt ? m_Script.startAt(*m_Task) : GetActionProcess();
  if (at >= std::ssize(actions_)) return actions_.empty();
  SetActionProcess(at);
  return true;
}

void NewTaskFinishCondi::TriggerFunction() {
  if (actions_.empty()) return DebugUtil::log("触发任务的当前行为错误", DebugUtil::INFO);
  const auto self = shared_from_this();  // the action may end this script
  // Leaves the cursor where it is; a further call runs the same action again until
  // Move2NextTrigger is called.
  actions_.at(cursor_).Run();
}

void NewTaskFinishCondi::TerminateCurrentAction() const { NewTaskProxy::Move2NextTriggerAndExecute(GetTaskId()); }

bool NewTaskFinishCondi::Move2NextTrigger() {
  if (cursor_ + 1 < std::ssize(actions_)) {
    ++cursor_;
    return true;
  }
  // Set before Delete, so the script counts as ended while Destory runs. After a false, a caller
  // without a pointer of its own must not touch the script.
  m_Ended = true;
  Delete(GetTaskId());
  return false;
}

void NewTaskFinishCondi::InitActions() {
  for (const QuestAction& action : m_Script.actions) AddAction(action);
}

void NewTaskFinishCondi::Destory(bool isStopAutoBattle) {
  using enum QuestScript::Fight;
  const auto scene = SceneController::curScenePo;
  // In an ExpTrial scene the quest's type can't stop the fight; without a scene it can. Stops
  // ignores both.
  const bool asked = isStopAutoBattle && !(scene && scene->type == SceneType::ExpTrial);
  if (m_Script.fightAtEnd == Stops || (m_Script.fightAtEnd == ByQuestType && asked)) StopAutoFightFor(GetTaskId());
}

void NewTaskFinishCondi::AddAction(const QuestAction& action) {
  // Copies the action but holds a bare this, which is enough because the script owns the list that
  // the function goes into.
  AddOwnAction([this, action] { action.Run(*this); });
}

void NewTaskFinishCondi::AddOwnAction(std::function<void()> action) { actions_.emplace_back(std::move(action)); }

}  // namespace G
