/*
 * Follows two tiers of a daily recharge, each with today's record, a count of reached days and a
 * record per number of days. LoadCompleted sorts the table rows into the tiers, and the three
 * messages then replace the whole state, today's part or one day's record. All of them end in
 * Changed, which updates the red point and then the view.
 */
#include "features/recharge/EverydayFirstRechargeProxy.h"

#include "config/StaticGroup.h"
#include "config/records/EverydayFirstRechargePo.h"
#include "features/recharge/OwnNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Recharge.h"

namespace G {

std::optional<EverydayFirstRechargeTier::Record> EverydayFirstRechargeTier::Day(int day) const {
  const auto found = days.find(day);
  return found == days.end() ? std::nullopt : std::optional(found->second);
}

bool EverydayFirstRechargeTier::IsRed() const {
  if (!today) return false;
  // A reward for several days needs both the count and its own record. With sumDay 2, the rows for
  // 1 and 2 days are looked up, and they count if their record reaches the threshold and isn't
  // claimed; the row for 3 days is left out.
  return IsClaimable(today) || std::ranges::any_of(dayRewards, [this](const auto& reward) {
           return reward.first <= sumDay && IsClaimable(Day(reward.first));
         });
}

void EverydayFirstRechargeProxy::Init() {
  On(&EverydayFirstRechargeProxy::OnState);
  On(&EverydayFirstRechargeProxy::OnRefresh);
  On(&EverydayFirstRechargeProxy::OnDay);
}

void EverydayFirstRechargeProxy::LoadCompleted() {
  constexpr int kDaily6 = 1, kDaily30 = 2, kDays6 = 3, kDays30 = 4;
  for (const auto po : All<EverydayFirstRechargePo>()) {
    // The row's type names one of four groups, unlike the tier's own type, which is 1 or 2.
    if (po->type == kDaily6) tier6.dailyReward = po;
    if (po->type == kDaily30) tier30.dailyReward = po;
    if (po->type == kDays6) tier6.dayRewards.Set(po->day, po);
    if (po->type == kDays30) tier30.dayRewards.Set(po->day, po);
  }
}

void EverydayFirstRechargeProxy::SendC2SGetType1Reward(int type) { Send(msg::C2SGetType1Reward{.type = type}); }

void EverydayFirstRechargeProxy::SendC2SGetType2Reward(int type, int day) {
  Send(msg::C2SGetType2Reward{.type = type, .day = day});
}

void EverydayFirstRechargeProxy::TakeToday(const auto& state) {
  tier6.today = Tier::Record{state.type1EverydayMsg->recharge, state.type1EverydayMsg->state};
  tier30.today = Tier::Record{state.type2EverydayMsg->recharge, state.type2EverydayMsg->state};
  tier6.sumDay = state.type1SumDay;
  tier30.sumDay = state.type2SumDay;
}

void EverydayFirstRechargeProxy::TakeDay(Tier& tier, const msg::FirstRechargeMsg& record) {
  tier.days[record.day] = {record.recharge, record.state};
}

void EverydayFirstRechargeProxy::OnState(const msg::S2CEverydayFirstRecharge& state) {
  TakeToday(state);
  // The full state lists the days anew, so old records must go first. OnRefresh brings no such
  // list and leaves them as they are.
  tier6.days.clear();
  tier30.days.clear();
  for (const auto& record : state.type1Msg) TakeDay(tier6, record);
  for (const auto& record : state.type2Msg) TakeDay(tier30, record);
  Changed();
}

void EverydayFirstRechargeProxy::OnRefresh(const msg::S2CEverydayFirstRechargeRefresh& state) {
  TakeToday(state);
  Changed();
}

void EverydayFirstRechargeProxy::OnDay(const msg::S2CFirstRecharge& change) {
  for (Tier* tier : {&tier6, &tier30}) {
    // Type 1 changes tier6 and type 2 changes tier30.
    if (tier->type == change.type) TakeDay(*tier, *change.firstRechargeMsg);
  }
  Changed();
}

void EverydayFirstRechargeProxy::Changed() {
  RedPointMgr::UpdatePoint(RedPointType::EVERY_DAY_FIRST_RECHARGE);
  SendNotification(NotificationConstant::UPDATE_EVERYDAY_FIRSTRECHARGE_VIEW);
}

}  // namespace G
