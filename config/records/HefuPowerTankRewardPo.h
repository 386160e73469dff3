#pragma once

#include "config/Record.h"

namespace G {

// One row per rank tier.
struct HefuPowerTankRewardPo {
  static constexpr char ASSET_NAME[] = "HefuPowerTankReward";

  int id = 0, type = 0;
  Cell tank, oldNowPrice;
  int value = 0;
  Cell itemId;

  void Load(const F::Cells* row) { ReadRow(row, id, type, tank, oldNowPrice, value, itemId); }
};

}  // namespace G
