/*
 * Keeps the running totals of two period events, recharge and cost, each replaced as a whole
 * whenever the server sends its message. The handler stores the message through SetPeriod first
 * and only then refreshes the red point and notifies the view, so that both work from the new
 * state. An award request changes nothing here: a step counts as taken once a later message lists
 * its id.
 */
#include "features/events/CumulativeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/CumulativeCostPo.h"
#include "config/records/CumulativeRechargePo.h"
#include "features/events/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/messages/Events.h"

namespace G {

static std::vector<CumulativeStep> CumulativeStepsOf(const auto& rows) {
  std::vector<CumulativeStep> steps;
  for (const auto& po : rows) steps.push_back({po->id, po->needScore, po->reward});
  return steps;
}

// Taken is tested before the total, so a step that was rewarded stays Taken whatever the total
// says. With needScore 100, a total of 99 gives NotYet and 100 gives Ready.
Claim CumulativeProxy::StateOf(const CumulativeStep& step) const {
  if (IsGetAward(step.id)) return Claim::Taken;
  return state.total < step.needScore ? Claim::NotYet : Claim::Ready;
}

bool CumulativeProxy::RedPoint() const {
  // Without the period test, a step with needScore 0 would count as Ready after Reset, since a
  // total of 0 isn't below it.
  return state.period > 0 &&
         std::ranges::any_of(Steps(), [this](const auto& step) { return StateOf(step) == Claim::Ready; });
}

void CumulativeProxy::SetPeriod(int newPeriod, int newTotal, int newEndDay, Cell periodAwards) {
  // Compares with the old period, so it has to run before the state is overwritten. A new total
  // within the same period leaves the counter alone.
  if (state.period != newPeriod) ++SystemOpenProxy::Instance()->StateChangeTime;
  // "3|5" marks steps 3 and 5 as taken; an id that is listed twice ends up once in the set.
  const auto taken = text::Ints(periodAwards, '|', text::Bad::Skip);
  state = {newPeriod, newTotal, newEndDay, {taken.begin(), taken.end()}};
}

void CumulativeRechargeProxy::Init() {
  On(&CumulativeRechargeProxy::OnS2CCumulativeRecharge);
  DataModelManager::RegisterDataModel(this);
}

std::vector<CumulativeStep> CumulativeRechargeProxy::Steps() const {
  return CumulativeStepsOf(All<CumulativeRechargePo>());
}

void CumulativeRechargeProxy::ReqC2SCumulativeRechargeAward(int tId) {
  Send(msg::C2SCumulativeRechargeAward{.id = tId});
}

void CumulativeRechargeProxy::OnS2CCumulativeRecharge(const msg::S2CCumulativeRecharge& info) {
  SetPeriod(info.period, info.recharge, info.endDay, info.periodAwards);
  RedPointMgr::UpdatePoint(RedPointType::CUMULATIVE_RECHARGE);
  SendNotification(NotificationConstant::UPDATE_CUMULATIVE_RECHARGE_VIEW);
}

void CumulativeCostProxy::Init() {
  On(&CumulativeCostProxy::OnS2CCumulativeCost);
  DataModelManager::RegisterDataModel(this);
}

std::vector<CumulativeStep> CumulativeCostProxy::Steps() const { return CumulativeStepsOf(All<CumulativeCostPo>()); }

void CumulativeCostProxy::ReqC2SCumulativeCostAward(int tId) { Send(msg::C2SCumulativeCostAward{.id = tId}); }

void CumulativeCostProxy::OnS2CCumulativeCost(const msg::S2CCumulativeCost& info) {
  SetPeriod(info.period, info.cost, info.endDay, info.periodAwards);
  RedPointMgr::UpdatePoint(RedPointType::CUMULATIVE_COST);
  SendNotification(NotificationConstant::UPDATE_CUMULATIVE_COST_VIEW);
}

}  // namespace G
