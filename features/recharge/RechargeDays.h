#pragma once

#include <map>
#include <set>

#include "ui/widgets/Claim.h"
#include "util/Cell.h"
#include "util/OrderedMap.h"

namespace msg {
struct TargetMsgs;
}

namespace G {

// A tier of the day's recharge, or a box for reaching one on so many days.
struct RechargeDaysReward {
  static constexpr int kTier = 2, kBox = 3;

  int id = 0;
  int type = 0;
  int needTarget = 0;
  int needDay = 0;
  std::string icon;
  std::string itemId;  // "id|count,id|count"
};

// An event with a reward for each tier that a day's recharge reaches, and boxes for reaching a tier on so many days.
// A tier is known by its amount, `needTarget`.
struct RechargeDays {
  using Rewards = std::vector<RechargeDaysReward>;
  struct BoxProgress {
    int progress = 0;  // days
    Claim state = Claim::NotYet;
  };

  std::vector<int> dayList;           // the numbers of days that have boxes
  Rewards rechargeList;               // the tiers
  OrderedMap<int, Rewards> giftList;  // the boxes, by tier

  int money = 0;                                         // recharged today
  std::set<int> everyday;                                // the tiers claimed today
  std::map<int, std::map<int, BoxProgress>> targetMsgs;  // by days, then by tier

  void ClearRewards();
  bool AddReward(const RechargeDaysReward& reward);  // false for what is neither tier nor box
  void SetProgress(int recharged, Cell claimedTiers, const std::vector<msg::TargetMsgs>& boxesByDays);

  Claim EveryDayIsReceive(const RechargeDaysReward& tier) const;
  Rewards GetRechargePosByNeedTarget(int needTarget) const;
  BoxProgress GetTargetMsgByNeedTarget(int day, int needTarget) const;
  bool TierOrBoxWaits() const;

  Rewards TiersInOrder() const;  // those that wait first, claimed ones last
  Rewards FirstBoxes() const;    // of each tier
};

}  // namespace G
