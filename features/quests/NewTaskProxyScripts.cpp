#include "config/StaticGroup.h"
#include "config/records/DungeonPo.h"
#include "config/records/NewTaskPo.h"
#include "engine/scene/Clock.h"
#include "features/guild/GuildNotes.h"
#include "features/quests/NewGuideProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/QuestNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "features/teams/TeamProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "ui/UIManager.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/PopTips.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"
#include "world/story/StoryMgr.h"

namespace G {

void NewTaskProxy::StartTriggerTaskItemImpl(const Ptr<ITriggerTask>& vo, bool auto_) {
  if (!MayStart(*vo)) return;
  const int id = vo->GetID(), status = vo->GetTriggerStatus();
  if (status == ITriggerTask::kOffered && vo->GetTaskType() != TaskType::WuZhengRing) return RequestTaskAcc(id);
  if (status != ITriggerTask::kRunning) return;

  const auto script = NewTaskFinishCondi::Get(id);
  NewTaskFinishCondi::DeleteExcept(id);
  // Work for an errand that is left would end for nothing, and keeps some windows shut.
  using Box = GeneralOperationBox;
  if (Box::IsRunning && Box::taskId != id) SceneController::ForgetQuest(Box::taskId);
  if (!script->Begin()) return;
  if (auto_) {
    script->UpdateAutoExec(true);
    SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
  }
  if (!script->HasEnded()) script->TriggerFunction();
}

// Out of a tower, a lair or a match no errand leads by itself, but to its end in its own dungeon. Stories have errands
// of their own, but most dungeons lie in scenes of their type.
bool NewTaskProxy::LeadsOnFromHere(const NewTaskPo& quest) {
  using enum TaskFinishCondi;
  static constexpr TaskFinishCondi kOfDungeons[] = {FinishCopy, WuZhengQin, FinishTorvinDao};
  const auto scene = SceneController::curScenePo;
  if (!scene) return false;
  if (SceneType::IsOpenWorld(scene->type)) return true;
  const auto liesHere = [&](const auto& dungeon) { return dungeon->sceneId == scene->id; };
  const auto own = std::ranges::count(kOfDungeons, TaskFinishCondi{quest.taskCondition}) > 0
                       ? Find<DungeonPo>(quest.para1)
                       : Row<DungeonPo>();
  if (own && liesHere(own)) return true;
  return scene->type == SceneType::Story && std::ranges::none_of(All<DungeonPo>(), liesHere);
}

bool NewTaskProxy::MaySetOut(const NewTaskPo& quest) {
  const auto hero = SceneController::CurrentHero();
  const bool rests = hero && hero->currentStatus() != CharacterStatusType::DIE && hero->BattleFinish();
  return rests && !StoryMgr::isPlayingCG && !NewGuideProxy::Instance().IsForcing() && LeadsOnFromHere(quest);
}

// There it is handed in; nothing is left to do elsewhere.
static bool WaitsInTrail(const ITriggerTask& quest) {
  const auto* held = dynamic_cast<const TaskVO*>(&quest);
  return held && held->GetTaskType() == TaskType::EXPERIENCE && held->GetNewTaskPo()->isShowTask > 0 &&
         held->IsAtTarget();
}

bool NewTaskProxy::MayStart(const ITriggerTask& quest) {
  const auto hero = SceneController::CurrentHero();
  const bool needsGuild = quest.GetTaskType() == TaskType::GuildDaily || IsGangTask(quest.GetTaskType());
  if (hero && hero->currentStatus() == CharacterStatusType::DIE) {
    Tip(21800474);
  } else if (SceneController::isArenaScene()) {
    Tip(22500063);
  } else if (needsGuild && MyRole().guildId == 0) {
    SendNotification(NotificationConstant::GANG_VIEW_OPEN_CREATE_UI);
  } else if (WaitsInTrail(quest)) {
    SendNotification(NotificationConstant::SHOW_EXPERIENCE_VIEW);
  } else {
    return true;
  }
  return false;
}

int NewTaskProxy::BusyFor() {
  if (const auto path = SceneController::autoFindVo) {
    // The way to the master of the sect bears no quest. Nor does that to a captain, but no errand leads there.
    const bool isErrands = path->isSentFor && !TeamProxy::FollowsCaptain();
    return path->taskId <= 0 && isErrands ? NewTaskFinishCondi::FollowedQuest() : path->taskId;
  }
  if (GeneralOperationBox::IsRunning) return GeneralOperationBox::taskId;
  // A talk closes with its scene, and who is about to set out isn't there then.
  const bool waits = UIManager::HasView("NpcDialogPanel") || NewTaskFinishCondi::IsAboutToSetOut();
  return waits ? NewTaskFinishCondi::FollowedQuest() : 0;
}

// A way within the scene goes on by itself.
void NewTaskProxy::NoteBrokenOff() {
  const auto path = SceneController::autoFindVo;
  const auto scene = SceneController::curScenePo;
  if (path && scene && path->sceneId == scene->id) return;
  if (const int id = BusyFor(); id > 0) brokenOff_ = id;  // it may fall again before he has set out
}

// He would stand where the line has left him, though the errand reads as if it went on.
void NewTaskProxy::TakeUpAgain(int id) {
  const auto quest = GetITriggerTask(id);
  const auto hero = SceneController::CurrentHero();
  const bool isIdle = hero && hero->currentStatus() == CharacterStatusType::IDLE && !SceneController::autoFindVo &&
                      !GeneralOperationBox::IsRunning;
  if (!quest || !isIdle || NewTaskFinishCondi::FollowedQuest() != id) return;
  if (!MaySetOut(*quest->GetNewTaskPo())) return;
  ForgetErrand();  // or it might set out twice
  if (quest->GetNewTaskPo()->isAutoExec != 1) return StartTriggerTaskItemImpl(quest);
  StackNewTaskAutoExecInterruptByStory = {id};
  SendNotification(NotificationConstant::RESUME_TASK_AUTOEXEC);
}

void NewTaskProxy::Move2NextTriggerAndExecute(int taskID) {
  if (!NewTaskFinishCondi::IsNewTaskCondiActive(taskID)) return;
  const auto script = NewTaskFinishCondi::Get(taskID);
  if (script->NeedWaitOperate(Clock::Time())) return script->SetTimeStampLastOper(Clock::Time());
  if (script->Move2NextTrigger()) script->TriggerFunction();
}

void NewTaskProxy::Move2PrevTriggerAndExecute(int taskID) {
  if (!NewTaskFinishCondi::IsNewTaskCondiActive(taskID)) return;
  const auto script = NewTaskFinishCondi::Get(taskID);
  script->Move2PrevTrigger();
  script->TriggerFunction();
}

void NewTaskProxy::ResetActiveCondiAutoExec() {
  NewTaskFinishCondi::ResetActiveCondiAutoExec();
  SendNotification(NotificationConstant::UPDATA_NEWUNSUMBITEDTASKLISTS);
}

void NewTaskProxy::ForgetErrand() {
  IsOpenShiMenDialogue = IsOpenGuildDaily = false;
  brokenOff_ = 0;
  // Behind its dungeon the main line goes on, whatever the hero has done in there.
  if (!SceneController::isInDungeon) BlNeedAutoExecuteMainLineTask = false;
  NewTaskFinishCondi::ForgetErrand();
}

void NewTaskProxy::RemoveTaskFinishCondiByTaskID(int taskID) { NewTaskFinishCondi::Delete(taskID); }

}  // namespace G
