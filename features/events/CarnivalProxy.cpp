/*
 * Keeps the player's progress in the carnival and derives from it what the quests and rewards look
 * like. The server's messages fill taskDic, rewardDic and the countdown, and each of them ends in
 * Announce, which updates the views and the red point. States aren't stored but worked out on
 * request from these maps, the role's level and the points. The period selects which configured
 * quests and rewards are listed.
 */
#include "features/events/CarnivalProxy.h"

#include "config/StaticGroup.h"
#include "config/records/CarnivalRewardPo.h"
#include "config/records/CarnivalTaskPo.h"
#include "features/events/OwnNotes.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/role/RoleInfoProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Events.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

void CarnivalProxy::Init() {
  On(&CarnivalProxy::GetCarnivalMsg);
  On(&CarnivalProxy::GetCarnivalTaskRefresh);
  On(&CarnivalProxy::GetCarnivalRewardMsg);
  DataModelManager::RegisterDataModel(this);
}

void CarnivalProxy::Reset() {
  period = endTimer = 0;
  taskDic.clear();
  rewardDic.clear();
  // Otherwise the running countdown would write endTimer again after it was cleared.
  TimerMgr::Instance()->RemoveTimer(kTimer);
}

bool CarnivalProxy::IsOpen() const {
  return SystemOpenProxy::isSystemOpen(OpenSystemType::OPEN_SYSTEM_CARNIVAL) && endTimer > 0;
}

bool CarnivalProxy::RedPoint() const {
  return std::ranges::any_of(All<CarnivalRewardPo>(),
                             [this](const auto& po) { return GetRewardState(*po) == RewardState::Claimable; });
}

int CarnivalProxy::Points() { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::CARNIVAL); }

std::vector<Row<CarnivalTaskPo>> CarnivalProxy::GetTaskListByPeriod() const {
  auto tasks = Where(All<CarnivalTaskPo>(), [this](const auto& po) { return po->period == period; });
  // Sorts by the order of the TaskState enumerators, then by id: open quests first, locked ones
  // next, done ones last. Moving an enumerator changes the list.
  std::ranges::sort(tasks, {}, [this](const auto& po) { return std::pair(GetTaskState(*po), po->id); });
  return tasks;
}

CarnivalProxy::TaskState CarnivalProxy::GetTaskState(const CarnivalTaskPo& po) const {
  // The level goes first, so a quest above it is locked whatever its count.
  if (MyRole().level < po.taskLv) return TaskState::Locked;
  return taskDic.contains(po.taskId) && taskDic.at(po.taskId) >= po.doneNum ? TaskState::Done : TaskState::Open;
}

// Not cut off at 0: with 3 to do and a count of 5 the result is -2.
int CarnivalProxy::TimesLeft(const CarnivalTaskPo& po) const { return po.doneNum - ValueOr(taskDic, po.taskId); }

std::vector<Row<CarnivalRewardPo>> CarnivalProxy::GetRewardListByPeriod() const {
  return Where(All<CarnivalRewardPo>(), [this](const auto& po) { return po->period == period; });
}

CarnivalProxy::RewardState CarnivalProxy::GetRewardState(const CarnivalRewardPo& po) const {
  // The points decide before the stored state does: at 80 points a reward for 100 is lacking, even
  // if it is marked as claimed.
  if (Points() < po.fraction) return RewardState::Lacking;
  return ValueOr(rewardDic, po.id) == kClaimed ? RewardState::Claimed : RewardState::Claimable;
}

void CarnivalProxy::SendGetCarnivalRewardMsg(int id) { Send(msg::C2SGetCarnivalRewardMsg{.rewardId = id}); }

void CarnivalProxy::GetCarnivalMsg(const msg::S2CCarnivalMsg& info) {
  // Taken before SetTimer, which overwrites endTimer.
  const bool begins = endTimer <= 0;
  SetTimer(info.endTime);
  if (const auto& carnival = info.carnivalMsg) {
    // The exchange has to stand on the left: behind begins, it would be skipped at the start of a
    // carnival and the period would stay the old one. Going from period 2 to 3 clears both maps,
    // while a repeat during the same period only overwrites the entries it names.
    if (std::exchange(period, carnival->period) != carnival->period || begins) {
      taskDic.clear();
      rewardDic.clear();
    }
    for (const auto& task : carnival->carnivalTaskMsg) taskDic[task.taskId] = task.count;
    for (const auto& reward : carnival->carnivalRewardMsg) rewardDic[reward.rewardId] = reward.state;
  }
  Announce();
}

void CarnivalProxy::GetCarnivalTaskRefresh(const msg::S2CCarnivalTaskRefresh& refresh) {
  // The message brings the total, not an increase, so it replaces the count.
  taskDic[refresh.carnivalTaskMsg->taskId] = refresh.carnivalTaskMsg->count;
  Announce();
}

void CarnivalProxy::GetCarnivalRewardMsg(const msg::S2CGetCarnivalRewardMsg& answer) {
  // The reward is marked only when the answer arrives; sending the request changes nothing here.
  rewardDic[answer.rewardId] = kClaimed;
  Announce();
}

void CarnivalProxy::SetTimer(int seconds) {
  endTimer = seconds;
  const auto lookAgain = [] { ++SystemOpenProxy::Instance()->StateChangeTime; };
  // IsOpen depends on endTimer, so the change is signalled after the new value is set. The same
  // step is handed to CountDown along with the count.
  lookAgain();
  const auto count = [this](int left) {
    endTimer = left;
    return true;
  };
  CountDown(kTimer, seconds, count, lookAgain);
}

void CarnivalProxy::Announce() {
  SendNotification(NotificationConstant::UPDATE_CARNIVAL_INFO);
  RedPointMgr::CheckRefPoint(RedPointType::COLLECT);
}

}  // namespace G
