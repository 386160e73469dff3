#pragma once

#include "config/Record.h"

namespace G {

// One row per treasure-point level of dresses.
struct TreasurePointPo {
  static constexpr char ASSET_NAME[] = "TreasurePoint";

  int id = 0, nextLevelNeed = 0;
  Cell cost, property;

  void Load(const F::Cells* row) { ReadRow(row, id, nextLevelNeed, cost, property); }
};

}  // namespace G
