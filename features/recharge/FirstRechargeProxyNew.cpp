/*
 * Builds the rewards of the first recharge from the table and marks them with the states that the
 * server sends. The list is made on first use, and every query filters it, so SetState changes
 * what all of them see. Day rewards and steps of the total share this list and are told apart by
 * firstCharge.
 */
#include "features/recharge/FirstRechargeProxyNew.h"

#include "config/StaticGroup.h"
#include "config/records/FirstChargeRewardPo.h"
#include "features/recharge/RechargeNotes.h"
#include "features/role/RoleInfoProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "util/Lists.h"
#include "util/TimerMgr.h"

namespace G {

bool firstRechargeVO::FitsRole() const { return career == 0 || career == MyRole().clan; }

void FirstRechargeProxyNew::Reset() {
  // The next rechargeList() builds the rewards anew, with none of them reached.
  rechargeList_.clear();
  HasIds.clear();
  payAddMoney = firstPayOpenTime = 0;
  isFirstOpen = isFirstEnterDungeon = true;
}

const FirstRechargeProxyNew::Rewards& FirstRechargeProxyNew::rechargeList() {
  if (!rechargeList_.empty()) return rechargeList_;
  for (const auto po : All<FirstChargeRewardPo>()) {
    rechargeList_.push_back(New<firstRechargeVO>(po->id, po->capital, po->Career, po->firstCharge));
  }
  return rechargeList_;
}

FirstRechargeProxyNew::Rewards FirstRechargeProxyNew::getThreeDayReward() {
  return Where(rechargeList(), [](const auto& vo) { return vo->IsDayReward() && vo->FitsRole(); });
}

FirstRechargeProxyNew::Rewards FirstRechargeProxyNew::getCRechargeList() {
  auto steps = Where(rechargeList(), [](const auto& vo) { return !vo->IsDayReward() && vo->FitsRole(); });
  // Steps with the same total keep the order of the table.
  std::ranges::stable_sort(steps, {}, &firstRechargeVO::capital);
  return steps;
}

Ptr<firstRechargeVO> FirstRechargeProxyNew::GetDayReward(int day) {
  return FirstWhere(getThreeDayReward(), [day](const auto& vo) { return vo->firstCharge == day; });
}

Ptr<firstRechargeVO> FirstRechargeProxyNew::FirstUnclaimed() {
  // Rewards that aren't reached yet count as well, so the first match may not be claimable.
  return FirstWhere(rechargeList(), [](const auto& vo) { return vo->FitsRole() && !vo->IsClaimed(); });
}

int FirstRechargeProxyNew::GetShowDay() {
  if (const auto next = FirstUnclaimed()) return next->id;
  // With everything claimed, the last row of the table is shown, whatever its school; 0 stands for
  // an empty table.
  return rechargeList().empty() ? 0 : rechargeList().back()->id;
}

bool FirstRechargeProxyNew::IsShowFirstRecharge() { return bool(FirstUnclaimed()); }

bool FirstRechargeProxyNew::IsShowRedThreeDay() {
  return std::ranges::any_of(std::array{1, 2, 3}, [this](int day) {
    const auto reward = GetDayReward(day);
    return reward && reward->IsClaimable();
  });
}

bool FirstRechargeProxyNew::IsShowRedCRecharge() {
  return std::ranges::any_of(getCRechargeList(), &firstRechargeVO::IsClaimable);
}

void FirstRechargeProxyNew::SendGetReward(int id) { Request(ProtocolIn::CMD_PAYAWARD_AWARDTYPE, id); }

void FirstRechargeProxyNew::SetState(int id, int sec) {
  const auto reward = FirstWhere(rechargeList(), [id](const auto& vo) { return vo->id == id; });
  // An id that the table lacks changes nothing, not even HasIds.
  if (!reward) return;
  reward->sec = sec;
  HasIds.insert(reward->firstCharge);
  // The offer is for those who haven't paid yet.
  if (reward->firstCharge == 1 && reward->IsReached()) firstPayOpenTime = 0;
}

// Also runs without time left: its first tick then takes the offer off the main screen.
void FirstRechargeProxyNew::SetEndTimer() {
  CountDown("FirstPayOpentimeProxy", firstPayOpenTime, [this](int left) {
    // The smaller value wins, so a tick can't bring back an offer that SetState has ended: with
    // the time at 0 and 50 left, it becomes -1 and the tip closes. In a normal tick from 100 with
    // 99 left, it becomes 99.
    firstPayOpenTime = std::min(firstPayOpenTime - 1, left);
    if (firstPayOpenTime <= 0) SendNotification(NotificationConstant::FIRST_RECHARGE_CLOSE_TIPS);
    return firstPayOpenTime > 0;
  });
}

}  // namespace G
