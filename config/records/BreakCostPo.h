#pragma once

#include "config/Record.h"

namespace G {

// One row per breakthrough cost of a school skill.
struct BreakCostPo {
  static constexpr char ASSET_NAME[] = "BreakCost";

  int id = 0;
  Cell cost;
  int maxVal = 0, addVal = 0;
  Cell breakPro;

  void Load(const F::Cells* row) { ReadRow(row, id, cost, maxVal, addVal, breakPro); }
};

}  // namespace G
