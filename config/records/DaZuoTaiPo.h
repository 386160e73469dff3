#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// A gain of meditation: so much of an item in each span of time.
struct DaZuoTaiReward {
  int itemId = 0;
  int itemNum = 0;
  int itemTime = 0;
};

// One row per meditation platform.
struct DaZuoTaiPo {
  static constexpr char ASSET_NAME[] = "DaZuoTai";

  int id = 0;
  const F::Cells* nomalReward = nullptr;
  const F::Cells* specialRewardShow = nullptr;
  int OpenLv = 0, vipLv = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, nomalReward, specialRewardShow, OpenLv, vipLv); }

  const std::vector<DaZuoTaiReward>& ListReward() const {
    return listReward_.Get([this] { return ReadEntries<DaZuoTaiReward>(nomalReward); });
  }
  // None when the platform gives no inner power or no money.
  Ptr<DaZuoTaiReward> NeiLiRewardBase() const { return RewardOf(100058); }
  Ptr<DaZuoTaiReward> MoneyRewardBase() const { return RewardOf(100002); }
  // With the bonus of the dragon cave's cleared floors.
  Ptr<DaZuoTaiReward> NeiLiReward() const;
  Ptr<DaZuoTaiReward> MoneyReward() const;

 private:
  Ptr<DaZuoTaiReward> RewardOf(int item) const;

  Lazy<std::vector<DaZuoTaiReward>> listReward_;
};

// What a platform yields in its span of time; none yields nothing.
struct DaZuoTaiIncome {
  int neiLi = 0, money = 0;

  static DaZuoTaiIncome Base(Row<DaZuoTaiPo> platform);
  static DaZuoTaiIncome WithBonus(Row<DaZuoTaiPo> platform);
  static DaZuoTaiIncome AtLevel(int level);  // the base of the best one that this level of cultivation opens

 private:
  static int AmountOf(const Ptr<DaZuoTaiReward>& reward) { return reward ? reward->itemNum : 0; }
};

}  // namespace G
