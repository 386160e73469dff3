// The two cumulative kinds and the recharge of the whole server.

#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "net/messages/Events.h"
#include "util/Text.h"

namespace G {

namespace {

std::vector<ExcitingStepVo> ExcitingSteps(const auto& records) {
  std::vector<ExcitingStepVo> steps;
  for (const auto& step : records) steps.push_back({step.id, step.needScore, ExcitingRewards(step.reward)});
  return steps;
}

// An empty text takes nothing back.
void SetExcitingAwards(std::vector<int>& taken, Cell periodAwards) {
  if (!periodAwards.Empty()) taken = text::Ints(periodAwards, '|', text::Bad::Skip);
}

}  // namespace

const std::vector<ExcitingStepVo>& ExcitingActivityProxy::Steps(Type kind) const {
  return kind == Type::CumulativeRecharge ? rechargeBaseList : costBaseList;
}

int ExcitingActivityProxy::Total(Type kind) const {
  const auto activity = Activity(kind);
  return activity ? activity->total.value_or(0) : 0;
}

Claim ExcitingActivityProxy::StepState(Type kind, const ExcitingStepVo& step) const {
  if (kind == Type::CumulativeRecharge ? RechargeIsGetAward(step.id) : CostIsGetAward(step.id)) return Claim::Taken;
  return Total(kind) < step.needScore ? Claim::NotYet : Claim::Ready;
}

bool ExcitingActivityProxy::RechargeIsGetAward(int id) const {
  return Activity(Type::CumulativeRecharge) && std::ranges::count(rechargePeriodAwards, id) > 0;
}

bool ExcitingActivityProxy::CostIsGetAward(int id) const {
  return Activity(Type::CumulativeCost) && std::ranges::count(costPeriodAwards, id) > 0;
}

bool ExcitingActivityProxy::StepWaits(Type kind) const {
  const auto activity = Activity(kind);
  return activity && activity->total &&
         std::ranges::any_of(Steps(kind), [&](const auto& step) { return StepState(kind, step) == Claim::Ready; });
}

void ExcitingActivityProxy::ReqC2SActivityCumulativeRechargeAward(int id) {
  Send(msg::C2SActivityCumulativeRechargeAward{.id = id});
}

void ExcitingActivityProxy::ReqC2SActivityCumulativeCostAward(int id) {
  Send(msg::C2SActivityCumulativeCostAward{.id = id});
}

// The total so far, and the steps taken.
template <class State>
static void TakeExcitingTotal(ExcitingActivityVo& activity, std::vector<int>& awards, const State& state,
                              std::int32_t State::*total) {
  activity.total = state.*total;
  SetExcitingAwards(awards, state.periodAwards);
}

void ExcitingActivityProxy::FillRecharge(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  rechargeBaseList = ExcitingSteps(open.activityCumulativeRechargeBaseMsg);
  rechargePeriodAwards.clear();
  const auto state = open.activityCumulativeRechargeMsg;
  if (state) TakeExcitingTotal(activity, rechargePeriodAwards, *state, &msg::ActivityCumulativeRechargeMsg::recharge);
}

void ExcitingActivityProxy::FillCost(ExcitingActivityVo& activity, const msg::S2CActivityOpen& open) {
  costBaseList = ExcitingSteps(open.activityCumulativeCostBaseMsg);
  costPeriodAwards.clear();
  const auto state = open.activityCumulativeCostMsg;
  if (state) TakeExcitingTotal(activity, costPeriodAwards, *state, &msg::ActivityCumulativeCostMsg::cost);
}

void ExcitingActivityProxy::ReceiveRechargeAward(const msg::S2CActivityCumulativeRechargeAward& reply) {
  const auto activity = ActivityForReply(Type::CumulativeRecharge, "CumulativeRecharge");
  if (!activity) return;
  TakeExcitingTotal(*activity, rechargePeriodAwards, *reply.activityCumulativeRechargeMsg,
                    &msg::ActivityCumulativeRechargeMsg::recharge);
  Changed(NotificationConstant::UPDATE_EXCITING_RECHARGE_VIEW);
}

void ExcitingActivityProxy::ReceiveCostAward(const msg::S2CActivityCumulativeCostAward& reply) {
  const auto activity = ActivityForReply(Type::CumulativeCost, "CumulativeCost");
  if (!activity) return;
  TakeExcitingTotal(*activity, costPeriodAwards, *reply.activityCumulativeCostMsg,
                    &msg::ActivityCumulativeCostMsg::cost);
  Changed(NotificationConstant::UPDATE_EXCITING_COST_VIEW);
}

void ExcitingActivityProxy::FillServerRecharge(const msg::S2CActivityOpen& open) {
  serverRecharge.ClearRewards();
  for (const auto& row : open.ActivityServerRechargeBaseMsg) {
    serverRecharge.AddReward({row.id, row.type, row.needTarget, row.needDay, row.icon.Text(), row.itemId.Text()});
  }
  const auto today =
      open.activityServerRechargeMsg ? *open.activityServerRechargeMsg : msg::ActivityServerRechargeMsg();
  serverRecharge.SetProgress(today.money, today.everyday, today.targetMsgs);
}

void ExcitingActivityProxy::ReqC2SActivityGetEveryday(int needTarget) {
  Send(msg::C2SActivityGetEveryday{.needTarget = needTarget});
}

void ExcitingActivityProxy::ReqC2SActivityGetTarget(int day, int needTarget) {
  Send(msg::C2SActivityGetTarget{.day = day, .needTarget = needTarget});
}

void ExcitingActivityProxy::ActivityGetEveryday(const msg::S2CActivityGetEveryday& reply) {
  if (!ActivityForReply(Type::ServerRecharge, "ServerRecharge")) return;
  serverRecharge.everyday.insert(reply.needTarget);
  Changed(NotificationConstant::UPDATE_EXCITING_SERVER_RECHARGE_VIEW);
}

void ExcitingActivityProxy::ActivityGetTarget(const msg::S2CActivityGetTarget& reply) {
  if (!ActivityForReply(Type::ServerRecharge, "ServerRecharge")) return;
  serverRecharge.targetMsgs[reply.day][reply.needTarget].state = Claim::Taken;
  Changed(NotificationConstant::UPDATE_EXCITING_SERVER_RECHARGE_VIEW);
}

}  // namespace G
