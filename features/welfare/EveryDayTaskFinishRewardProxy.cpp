/*
 * Follows the quests of the current theme day and the reward for handing them all in. The theme
 * message brings the day, the ids handed in and the reward's state, and a new day loads its quests
 * from the table. Progress is not stored but read from NewTaskProxy when asked for. The feature
 * therefore counts as open only once both the quest list and the theme have been reported.
 */
#include "features/welfare/EveryDayTaskFinishRewardProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SevenDayThemeTaskPo.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/welfare/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Welfare.h"
#include "ui/helpers/CUtils.h"

namespace G {

void EveryDayTaskFinishRewardProxy::Init() {
  On(&EveryDayTaskFinishRewardProxy::RecvS2CSevenDayTheme);
  DataModelManager::RegisterDataModel(this);
}

void EveryDayTaskFinishRewardProxy::Reset() {
  // With -1 the next theme message counts as a new day and loads the quests again, even if it
  // names the same day as before the reset.
  OpenDay = -1;
  hasQuestList_ = hasTheme_ = false;
}

bool EveryDayTaskFinishRewardProxy::IsRedPoint() const {
  return IsOpen() && (IsCanGet() || AnyTaskIs(TaskState::Finished));
}

bool EveryDayTaskFinishRewardProxy::IsCanGet() const {
  // With no quest finished or in progress, all are handed in. An empty list would pass too, which
  // is why IsRedPoint asks IsOpen first.
  return State == kNotTaken && !AnyTaskIs(TaskState::Finished) && !AnyTaskIs(TaskState::InProgress);
}

bool EveryDayTaskFinishRewardProxy::AnyTaskIs(TaskState state) const {
  return std::ranges::any_of(_tasks, [&](const auto& task) { return GetTaskState(task->id) == state; });
}

std::vector<Row<NewTaskPo>> EveryDayTaskFinishRewardProxy::Tasks() const {
  auto tasks = _tasks;
  // Follows the order of the enum, so quests ready to be handed in come first and those handed in
  // last.
  std::ranges::sort(tasks, {}, [this](const auto& task) { return std::pair(GetTaskState(task->id), task->id); });
  return tasks;
}

EveryDayTaskFinishRewardProxy::TaskState EveryDayTaskFinishRewardProxy::GetTaskState(int taskId) const {
  // The handed-in ids go first: such a quest may no longer be held, and the test below would then
  // report it as in progress.
  if (std::ranges::count(FinishedTaskIds, taskId) > 0) return TaskState::HandedIn;
  const auto held = NewTaskProxy::Instance()->GetTaskVO(taskId);
  return held && held->condition >= held->GetNewTaskPo()->taskCondtionNum ? TaskState::Finished : TaskState::InProgress;
}

std::string EveryDayTaskFinishRewardProxy::TaskName(const NewTaskPo& task) const {
  const auto held = NewTaskProxy::Instance()->GetTaskVO(task.id);
  const int need = task.taskCondtionNum;
  // A handed-in quest shows its full count even if it is no longer held. The name takes the larger
  // of need and para1: with a need of 1 and a para1 of 500 it says 500, while the progress still
  // runs to 1.
  const int count = GetTaskState(task.id) == TaskState::HandedIn ? need : held ? held->condition : 0;
  return Format(task.name(), std::max(need, task.para1)) + " " +
         CUtils::GetColorText("429A31FF", CUtils::GetDesByMinAndMax(count, need));
}

std::vector<Reward> EveryDayTaskFinishRewardProxy::FinishTaskReward() const {
  return ReadEntries<Reward>(StrFinishTaskReward);
}

void EveryDayTaskFinishRewardProxy::ReqC2SGetAllTaskAward() { Send(msg::C2SGetAllTaskAward{}); }

void EveryDayTaskFinishRewardProxy::RecvS2CSevenDayTheme(const msg::S2CSevenDayTheme& theme) {
  if (!theme.themeTask) return;
  // The new day is stored before UpdateTask runs, because that reads OpenDay to find its row.
  if (std::exchange(OpenDay, theme.openDay) != theme.openDay) UpdateTask();
  ++SystemOpenProxy::Instance()->StateChangeTime;
  RecvSevenDayTheme();
  FinishedTaskIds = text::Ints(theme.themeTask->taskIds, '|', text::Bad::Skip);
  State = theme.themeTask->allTaskState;
  SendNotification(NotificationConstant::UPDATE_EVERY_DAY_TASK_FINISH_REWARD_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::EVERY_DAY_TASK_FINISH_REWARD);
}

// A day without a row keeps the quests of the last one.
void EveryDayTaskFinishRewardProxy::UpdateTask() {
  const auto day = Find<SevenDayThemeTaskPo>(OpenDay);
  if (!day) return;
  _tasks.clear();
  for (const int id : text::Ints(day->taskId, '|', text::Bad::Skip)) {
    // Ids that cannot be parsed or have no quest row are left out, so they cannot hold the reward
    // back.
    if (const auto task = Find<NewTaskPo>(id)) _tasks.push_back(task);
  }
  StrFinishTaskReward = day->itemId.Text();
}

}  // namespace G
