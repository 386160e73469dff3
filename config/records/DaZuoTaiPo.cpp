/*
 * Works out what a meditation platform yields: the reward list is searched for one item, the bonus
 * is added to a copy, and DaZuoTaiIncome reduces the results to plain amounts, where a missing
 * platform or reward counts as 0.
 */
#include "config/records/DaZuoTaiPo.h"

#include "features/dungeons/DragonTowerProxy.h"

namespace G {

Ptr<DaZuoTaiReward> DaZuoTaiPo::RewardOf(int item) const {
  const auto& rewards = ListReward();
  // Searching from the back lets the last entry win when an item is listed twice.
  const auto found = std::find_if(rewards.rbegin(), rewards.rend(),
                                  [item](const DaZuoTaiReward& reward) { return reward.itemId == item; });
  // The caller gets a copy because the bonus is added to it; writing into the cached list would
  // raise the base on each call.
  return found == rewards.rend() ? nullptr : New<DaZuoTaiReward>(*found);
}

Ptr<DaZuoTaiReward> DaZuoTaiPo::NeiLiReward() const {
  const auto reward = NeiLiRewardBase();
  if (reward) reward->itemNum += DragonTowerProxy::Instance().BonusNeiLi;
  return reward;
}

Ptr<DaZuoTaiReward> DaZuoTaiPo::MoneyReward() const {
  const auto reward = MoneyRewardBase();
  if (reward) reward->itemNum += DragonTowerProxy::Instance().BonusMoney;
  return reward;
}

DaZuoTaiIncome DaZuoTaiIncome::Base(Row<DaZuoTaiPo> platform) {
  if (!platform) return {};
  return {AmountOf(platform->NeiLiRewardBase()), AmountOf(platform->MoneyRewardBase())};
}

DaZuoTaiIncome DaZuoTaiIncome::WithBonus(Row<DaZuoTaiPo> platform) {
  if (!platform) return {};
  return {AmountOf(platform->NeiLiReward()), AmountOf(platform->MoneyReward())};
}

DaZuoTaiIncome DaZuoTaiIncome::AtLevel(int level) {
  Row<DaZuoTaiPo> best;
  for (const auto platform : All<DaZuoTaiPo>()) {
    // The strict comparison keeps the first of equals. With OpenLv 10, 20 and 30, level 25 picks
    // 20, while level 5 picks none and yields 0.
    if (platform->OpenLv <= level && (!best || platform->OpenLv > best->OpenLv)) best = platform;
  }
  return Base(best);
}

}  // namespace G
