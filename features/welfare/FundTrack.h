#pragma once

#include "util/Names.h"

namespace G {

struct MutualFundPo;

// What the level fund and the login reward have in common: one table, one pair of commands, one way to be bought.
struct FundTrack {
  enum Kind : int { kLevelFund = 1, kLoginReward = 2 };
  static constexpr int kLevelFundProduct = 4001, kLoginRewardProduct = 5001;  // keys

  static std::vector<Row<MutualFundPo>> RowsOf(Kind kind);
  static void RequestInfo(Kind kind);
  static void RequestTake(int id);
  static void Buy(int productKey);  // not while the last payment for it may still be on its way
};

}  // namespace G
