// The two cumulative kinds and the recharge of the whole server.

#include "features/events/ExcitingActivityProxy.h"
#include "net/messages/Events.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

// Gives 0 for a kind that isn't open and for one whose total hasn't been told yet. StepWaits has
// to tell these cases apart and so looks at the stored total itself.
int ExcitingActivityProxy::Total(Type kind) const {
  return Activity(kind) ? ValueOr(totals, kind).total.value_or(0) : 0;
}

// Taken is checked first, because the total still reaches the step after its claim. For a step
// that needs 100, a total of 80 gives NotYet and 100 gives Ready, until its id is among the taken
// ones.
Claim ExcitingActivityProxy::StepState(Type kind, const ExcitingStepVo& step) const {
  if (Activity(kind) && ValueOr(totals, kind).taken.contains(step.id)) return Claim::Taken;
  return Total(kind) < step.needScore ? Claim::NotYet : Claim::Ready;
}

bool ExcitingActivityProxy::StepWaits(Type kind) const {
  const auto state = ValueOr(totals, kind);
  // Asks for a known total, or else a step that needs 0 would count as ready before the server has
  // said anything.
  return Activity(kind) && state.total &&
         std::ranges::any_of(state.steps, [&](const auto& step) { return StepState(kind, step) == Claim::Ready; });
}

// Sends the request and changes nothing here. The step becomes taken when ReceiveRechargeAward
// stores the reply.
void ExcitingActivityProxy::ReqC2SActivityCumulativeRechargeAward(int id) {
  Send(msg::C2SActivityCumulativeRechargeAward{.id = id});
}

void ExcitingActivityProxy::ReqC2SActivityCumulativeCostAward(int id) {
  Send(msg::C2SActivityCumulativeCostAward{.id = id});
}

// An empty text takes nothing back.
void ExcitingActivityProxy::SetTotal(Type kind, int total, Cell periodAwards) {
  // Makes the entry if the kind has none yet. The steps in an existing entry stay.
  ExcitingTotalVo& state = totals[kind];
  state.total = total;
  if (periodAwards.Empty()) return;
  const auto taken = text::Ints(periodAwards, '|', text::Bad::Skip);
  // Replaces the whole set; a step missing from a text that isn't empty is no longer taken.
  state.taken = {taken.begin(), taken.end()};
}

void ExcitingActivityProxy::ReceiveRechargeAward(const msg::S2CActivityCumulativeRechargeAward& reply) {
  if (!ActivityForReply(Type::CumulativeRecharge, "CumulativeRecharge")) return;
  const auto& own = *reply.activityCumulativeRechargeMsg;
  SetTotal(Type::CumulativeRecharge, own.recharge, own.periodAwards);
  Changed(Type::CumulativeRecharge);
}

void ExcitingActivityProxy::ReceiveCostAward(const msg::S2CActivityCumulativeCostAward& reply) {
  if (!ActivityForReply(Type::CumulativeCost, "CumulativeCost")) return;
  const auto& own = *reply.activityCumulativeCostMsg;
  SetTotal(Type::CumulativeCost, own.cost, own.periodAwards);
  Changed(Type::CumulativeCost);
}

void ExcitingActivityProxy::FillServerRecharge(const msg::S2CActivityOpen& open) {
  serverRecharge.ClearRewards();
  for (const auto& row : open.ActivityServerRechargeBaseMsg) {
    serverRecharge.AddReward({row.id, row.type, row.needTarget, row.needDay, row.icon.Text(), row.itemId.Text()});
  }
  const auto today =
      open.activityServerRechargeMsg ? *open.activityServerRechargeMsg : msg::ActivityServerRechargeMsg();
  // Also called with a default message when the player has no state.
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
  Changed(Type::ServerRecharge);
}

void ExcitingActivityProxy::ActivityGetTarget(const msg::S2CActivityGetTarget& reply) {
  if (!ActivityForReply(Type::ServerRecharge, "ServerRecharge")) return;
  // The rest of the entry stays as it was.
  serverRecharge.targetMsgs[reply.day][reply.needTarget].state = Claim::Taken;
  Changed(Type::ServerRecharge);
}

}  // namespace G
