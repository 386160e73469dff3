/*
 * Tracks how often each task of the running pass has been done and derives its state from that
 * count and the role's level. The full message replaces period, countdown and counts, while a
 * refresh overwrites just the counts that it names. States are worked out on request, so a list
 * reflects the level and counts of that moment.
 */
#include "features/welfare/DarksteelTaskProxy.h"

#include "config/StaticGroup.h"
#include "config/records/BlackIronTaskPo.h"
#include "features/role/RoleInfoProxy.h"
#include "features/welfare/OwnNotes.h"
#include "net/messages/Welfare.h"
#include "util/Lists.h"

namespace G {

void DarksteelTaskProxy::Init() {
  On(&DarksteelTaskProxy::RecvS2CBlackironMsg);
  On(&DarksteelTaskProxy::RecvS2CBlackironTaskRefresh);
  DataModelManager::RegisterDataModel(this);
}

void DarksteelTaskProxy::Reset() { Take({}); }

std::vector<Row<BlackIronTaskPo>> DarksteelTaskProxy::ListBlackIronTaskPo() const {
  auto tasks = tasks_;
  // Sorts a copy in the order of the enum, then by id: available tasks first, locked ones next,
  // done ones last.
  std::ranges::sort(tasks, {},
                    [this](const auto& task) { return std::pair(GetBlackIronTaskPoState(*task), task->id); });
  return tasks;
}

DarksteelTaskProxy::State DarksteelTaskProxy::GetBlackIronTaskPoState(const BlackIronTaskPo& task) const {
  // The level is tested first, so a task above it is Locked whatever its count. With doneNum 3,
  // two done leave 1 and the task is Available; three done leave 0 and it is Done.
  if (MyRole().level < task.taskLv) return State::Locked;
  return GetCount(task) < 1 ? State::Done : State::Available;
}

int DarksteelTaskProxy::GetCount(const BlackIronTaskPo& task) const { return task.doneNum - GetDoneCount(task.taskId); }

int DarksteelTaskProxy::GetDoneCount(int taskId) const { return ValueOr(done_, taskId); }

void DarksteelTaskProxy::Take(const msg::S2CBlackironMsg& state) {
  // The outer end time only decides whether a pass runs; the countdown below takes the one inside
  // the body.
  const auto pass = state.endTime > 0 && state.blackironMsg ? *state.blackironMsg : msg::BlackironMsg();
  reset_.SetDelay(static_cast<float>(pass.endTime));
  SetPeriod(pass.period);
  done_.clear();
  for (const auto& task : pass.blackironTaskMsg) done_[task.taskId] = task.count;
}

void DarksteelTaskProxy::RecvS2CBlackironMsg(const msg::S2CBlackironMsg& state) {
  Take(state);
  SendNotification(NotificationConstant::UPDATE_DARKSTEEL_TASK_VIEW);
}

void DarksteelTaskProxy::RecvS2CBlackironTaskRefresh(const msg::S2CBlackironTaskRefresh& changes) {
  // The counts are totals, not increments, so the same refresh may arrive twice without counting
  // double.
  for (const auto& task : changes.blackironTaskMsg) done_[task.taskId] = task.count;
  SendNotification(NotificationConstant::UPDATE_DARKSTEEL_TASK_VIEW);
}

void DarksteelTaskProxy::SetPeriod(int period) {
  if (std::exchange(_period, period) == period) return;
  tasks_ = Where(All<BlackIronTaskPo>(), [period](const auto& row) { return row->period == period; });
}

}  // namespace G
