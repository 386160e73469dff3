/*
 * Answers what can be claimed from today's recharge, out of the last message of the server.
 * Everyday swaps in the whole message, then updates the red point and the view. Until one has
 * come, and again after Reset, the queries answer with 0, not earned or false.
 */
#include "features/recharge/EverydayRechargeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/EverydayrechargePo.h"
#include "features/recharge/RechargeNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Recharge.h"
#include "util/Lists.h"

namespace G {

void EverydayRechargeProxy::Init() {
  On(&EverydayRechargeProxy::Everyday);
  DataModelManager::RegisterDataModel(this);
}

int EverydayRechargeProxy::Progress() const { return everydayMsg ? everydayMsg->progress : 0; }

int EverydayRechargeProxy::Energy() const { return everydayMsg ? everydayMsg->energy : 0; }

std::array<int, 3> EverydayRechargeProxy::TierStates() const {
  // Callers must have checked that there is a message.
  return {everydayMsg->status1, everydayMsg->status2, everydayMsg->status3};
}

int EverydayRechargeProxy::StateOf(const EverydayrechargePo& row) const {
  if (!everydayMsg) return kNotEarned;
  if (row.type != kEnergyReward) return At1(TierStates(), row.id, kNotEarned);
  int state = kNotEarned;
  for (const auto& reward : everydayMsg->energyReward) {
    // A reward that the message doesn't list stays not earned.
    if (reward.id == row.id) state = reward.status;
  }
  return state;
}

Claim EverydayRechargeProxy::GetRewardStatus(const EverydayrechargePo& row) const {
  const int state = StateOf(row);
  if (state == kNotEarned) return Claim::NotYet;
  // Each state other than 0 and 1 ends up here, so an unknown one reads as taken, too.
  return state == kClaimable ? Claim::Ready : Claim::Taken;
}

bool EverydayRechargeProxy::Uncollected() const {
  return everydayMsg && (std::ranges::count(TierStates(), kClaimable) > 0 ||
                         std::ranges::count(everydayMsg->energyReward, kClaimable, &msg::EnergyRewards::status) > 0);
}

// Energy rewards that aren't earned yet don't count: today gives no more energy.
bool EverydayRechargeProxy::ReceiveAwardCompleted() const {
  if (!everydayMsg) return false;
  for (const auto po : All<EverydayrechargePo>()) {
    // A tier that is still out of reach is enough: with a progress of 10, a tier priced at 30
    // gives true. Past this loop all tiers are reached, and just unclaimed rewards can keep the
    // day going.
    if (po->type == kTier && Progress() < po->price) return true;
  }
  return Uncollected() || std::ranges::any_of(TierStates(), [](int state) { return state != kClaimed; });
}

void EverydayRechargeProxy::GetEverydayReward(int type, int id) {
  Send(msg::C2SGetEverydayReward{.type = type, .id = id});
}

void EverydayRechargeProxy::Everyday(const Ptr<msg::S2CEverydayMsg>& state) {
  everydayMsg = state;
  RedPointMgr::UpdatePoint(RedPointType::EVERY_DAY_RECHARGE);
  SendNotification(NotificationConstant::REFRESH_EVERY_DAY_VIEW);
}

}  // namespace G
