#pragma once

#include "config/Record.h"

namespace G {

// One row per point reward of a carnival period.
struct CarnivalRewardPo {
  static constexpr char ASSET_NAME[] = "CarnivalReward";

  int id = 0, period = 0, fraction = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, period, fraction, reward); }
};

}  // namespace G
