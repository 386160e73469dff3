/*
 * Builds the VIP task list afresh on each call from the current level, the config tables and the
 * quests that `NewTaskProxy` holds. An item without a quest row stands for recharging, and most of
 * its methods branch on that: its progress comes from `VipTaskProxy`, its target from a parameter.
 * Only that progress is stored here, so incoming messages merely announce that the list should be
 * read again.
 */
#include "features/recharge/VipTaskProxy.h"

#include "config/StaticGroup.h"
#include "config/records/NewTaskPo.h"
#include "config/records/SystemParamPo.h"
#include "config/records/VipPo.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "features/quests/NewTaskProxy.h"
#include "features/quests/TaskVO.h"
#include "features/recharge/OpenRecharge.h"
#include "features/recharge/OwnNotes.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/VipProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Recharge.h"
#include "util/Text.h"

namespace G {

bool VipTaskItem::IsLoginTask() const {
  return NewTaskPo && static_cast<TaskType>(NewTaskPo->taskType) == TaskType::VIP_EVERY_DAY_TASK;
}

int VipTaskItem::Id() const { return IsRechargeTask() ? 0 : NewTaskPo->id; }

Str VipTaskItem::Name() const { return IsRechargeTask() ? KLocalization::GetLocalString(23208002) : NewTaskPo->name(); }

int VipTaskItem::Condition() const {
  if (IsRechargeTask()) return VipTaskProxy::Instance().Progress;
  // A quest without a `TaskVo` reports its full target, so it shows as complete.
  return TaskVo ? TaskVo->condition : TaskCondtionNum();
}

int VipTaskItem::TaskCondtionNum() const {
  return IsRechargeTask() ? VipTaskProxy::MoneyOfGetOnceVipExp() : NewTaskPo->taskCondtionNum;
}

bool VipTaskItem::IsFinished() const {
  // Without a rate, no amount is worth anything.
  if (IsRechargeTask() && TaskCondtionNum() <= 0) return false;
  return Condition() >= TaskCondtionNum();
}

VipTaskItem::VipTaskStatusType VipTaskItem::Status() const {
  // This has to come before `IsFinished`, which would call a quest that is over `Done` and offer
  // its reward again.
  if (!IsRechargeTask() && (!TaskVo || TaskVo->status == TaskVO::kFinished)) return VipTaskStatusType::AlreadyDone;
  return IsFinished() ? VipTaskStatusType::Done : VipTaskStatusType::Ing;
}

int VipTaskItem::RewardVipExp() const {
  // With a target of 100, a progress of 250 is worth 2. A progress of 60 shows 1, what the first
  // full step will bring. `IsFinished` also keeps a target of 0 out of the division.
  if (IsRechargeTask()) return IsFinished() ? Condition() / TaskCondtionNum() : 1;
  return text::Ints(NewTaskPo->taskAwardId, '|', text::Bad::Zero).at(1);
}

void VipTaskItem::OnClickBtnGet() const {
  if (IsRechargeTask()) return VipTaskProxy::ReqC2SVipProgressChange();
  NewTaskProxy::RequestTaskSubmit(Id());
}

void VipTaskItem::OnClickBtnGetWay() const {
  if (IsRechargeTask()) {
    OpenRecharge();
  } else {
    // A quest needs its `TaskVo` here, which an item that is `AlreadyDone` may lack.
    NewTaskFinishCondi::LeadTo(TaskVo->GetID());
  }
  EmberFacade::SendNotification(NotificationConstant::HIDE_VIP_VIEW);
}

void VipTaskProxy::Init() {
  On(&VipTaskProxy::RecvS2CVipProgress);
  DataModelManager::RegisterDataModel(this);
}

std::vector<Ptr<VipTaskItem>> VipTaskProxy::ListVipTaskItem() {
  const auto vip = VipProxy::Instance()->m_CurrentVip;
  if (!vip) return {};
  std::vector<Ptr<VipTaskItem>> items{New<VipTaskItem>()};
  for (const int id : TaskIds(vip->GetLv())) {
    const auto item = New<VipTaskItem>(Find<NewTaskPo>(id), NewTaskProxy::Instance()->GetTaskVO(id));
    // Login tasks stay even when finished; other quests need a `TaskVo` that is not finished.
    if (item->IsLoginTask() || (item->TaskVo && item->TaskVo->status != TaskVO::kFinished)) items.push_back(item);
  }
  // Rewards to collect come first, then tasks under way, then those already done. Within a status
  // the recharge item leads, as its id is 0. The closing null is added afterwards because the sort
  // reads each item.
  std::ranges::sort(items, {}, [](const Ptr<VipTaskItem>& item) { return std::pair(item->Status(), item->Id()); });
  items.emplace_back();
  return items;
}

// Those of all levels reached, and the daily one of the last.
std::vector<int> VipTaskProxy::TaskIds(int vipLevel) {
  std::vector<int> ids;
  for (const auto po : All<VipPo>()) {
    if (po->level > vipLevel) continue;
    std::ranges::copy(text::Ints(po->vipTask, '|', text::Bad::Skip), std::back_inserter(ids));
    // At level 3 this takes the daily task of level 3 alone, besides the `vipTask` ids of levels
    // up to 3.
    if (po->level == vipLevel) ids.push_back(text::Int(po->vipDayTask, 0));
  }
  // A 0 means no task, such as a daily task that could not be read as a number.
  std::erase(ids, 0);
  return ids;
}

int VipTaskProxy::MoneyOfGetOnceVipExp() { return ParamInt(606); }

void VipTaskProxy::ReqC2SVipProgressChange() { Send(msg::C2SVipProgressChange{}); }

void VipTaskProxy::RecvCmdTaskList() {
  SendNotification(NotificationConstant::UPDATE_VIP_TASK_VIEW);
  RedPointMgr::UpdatePoint(RedPointType::VIPTASK);
}

void VipTaskProxy::RecvS2CVipProgress(const msg::S2CVipProgress& recv) {
  // `IsTaskRed` skips the recharge item, so this number cannot change its answer, and no red point
  // is refreshed.
  Progress = recv.progress;
  SendNotification(NotificationConstant::UPDATE_VIP_TASK_VIEW);
}

}  // namespace G
