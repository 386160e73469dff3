#pragma once

#include "config/Record.h"

namespace G {

// One row per reward of the cumulative recharge event.
struct CumulativeRechargePo {
  static constexpr char ASSET_NAME[] = "CumulativeRecharge";

  int id = 0, period = 0, needScore = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, period, needScore, reward); }
};

}  // namespace G
