#pragma once

#include "config/Record.h"

namespace G {

// One row per level of the darksteel pass in a period.
struct BlackIronRewardPo {
  static constexpr char ASSET_NAME[] = "BlackIronReward";

  int id = 0, period = 0, ironLv = 0, needExp = 0;
  Cell reward1, reward2;

  void Load(const F::Cells* row) { ReadRow(row, id, period, ironLv, needExp, reward1, reward2); }
};

}  // namespace G
