/*
 * Holds the rewards of a recharge event beside the player's progress and works out which rewards
 * wait. AddReward sorts rewards into tiers and boxes, and SetProgress replaces the server's
 * figures; the queries join the two by needTarget, and for boxes by needDay too. Rewards are
 * cleared apart from progress, so either can be loaded anew without the other.
 */
#include "features/recharge/RechargeDays.h"

#include "net/messages/Shared.h"
#include "util/Lists.h"
#include "util/Text.h"

namespace G {

static Claim RechargeBoxState(int state) {
  constexpr int kClaimable = 1, kClaimed = 2;
  if (state == kClaimed) return Claim::Taken;
  return state == kClaimable ? Claim::Ready : Claim::NotYet;
}

void RechargeDays::ClearRewards() {
  dayList.clear();
  rechargeList.clear();
  giftList.clear();
}

bool RechargeDays::AddReward(const RechargeDaysReward& reward) {
  // Day 1 gets no entry, and a day that several rewards share gets one.
  if (reward.needDay > 1 && std::ranges::count(dayList, reward.needDay) == 0) dayList.push_back(reward.needDay);
  if (reward.type == RechargeDaysReward::kTier) {
    rechargeList.push_back(reward);
    return true;
  }
  if (reward.type != RechargeDaysReward::kBox) return false;
  if (!giftList.Find(reward.needTarget)) giftList.Add(reward.needTarget, {});
  giftList.At(reward.needTarget).push_back(reward);
  return true;
}

void RechargeDays::SetProgress(int recharged, Cell claimedTiers, const std::vector<msg::TargetMsgs>& boxesByDays) {
  money = recharged;
  const auto claimed = text::Ints(claimedTiers.Text(), ',', text::Bad::Skip);
  everyday = {claimed.begin(), claimed.end()};
  targetMsgs.clear();
  for (const auto& days : boxesByDays) {
    // The empty map drops what an earlier entry for the same day left. If a tier comes twice
    // within a day, insert keeps the first.
    auto& boxes = targetMsgs[days.day] = {};
    for (const auto& box : days.targetMsg) boxes.insert({box.needTarget, {box.progress, RechargeBoxState(box.state)}});
  }
}

Claim RechargeDays::EveryDayIsReceive(const RechargeDaysReward& tier) const {
  // A claim outranks the amount. With 100 recharged and nothing claimed, tier 100 is Ready and
  // tier 200 is NotYet.
  if (everyday.contains(tier.needTarget)) return Claim::Taken;
  return money < tier.needTarget ? Claim::NotYet : Claim::Ready;
}

RechargeDays::Rewards RechargeDays::GetRechargePosByNeedTarget(int needTarget) const {
  const Rewards* boxes = giftList.Find(needTarget);
  return boxes ? *boxes : Rewards();
}

RechargeDays::BoxProgress RechargeDays::GetTargetMsgByNeedTarget(int day, int needTarget) const {
  return ValueOr(ValueOr(targetMsgs, day), needTarget);
}

bool RechargeDays::TierOrBoxWaits() const {
  const auto tierWaits = [this](const auto& tier) { return EveryDayIsReceive(tier) == Claim::Ready; };
  const auto boxWaits = [this](const auto& box) {
    return GetTargetMsgByNeedTarget(box.needDay, box.needTarget).state == Claim::Ready;
  };
  return std::ranges::any_of(rechargeList, tierWaits) ||
         std::ranges::any_of(giftList, [&](const auto& tier) { return std::ranges::any_of(tier.second, boxWaits); });
}

RechargeDays::Rewards RechargeDays::TiersInOrder() const {
  Rewards tiers = rechargeList;
  std::ranges::stable_sort(tiers, {}, [this](const auto& tier) {
    const Claim state = EveryDayIsReceive(tier);
    // False sorts before true: Ready gives (false, false), NotYet (true, false), Taken (true,
    // true). Within a state the smaller amount comes first.
    return std::tuple(state != Claim::Ready, state == Claim::Taken, tier.needTarget);
  });
  return tiers;
}

RechargeDays::Rewards RechargeDays::FirstBoxes() const {
  Rewards first;
  // front() needs a box in the list; AddReward creates a tier's list and fills it in the same
  // call.
  for (const auto& [tier, boxes] : giftList) first.push_back(boxes.front());
  return first;
}

}  // namespace G
