#pragma once

#include "config/Record.h"

namespace G {

// One row per floor of the treasure tower.
struct TreasureTowerPo {
  static constexpr char ASSET_NAME[] = "TreasureTower";

  int id = 0;
  Cell NextFloor;

  void Load(const F::Cells* row) { ReadRow(row, id, NextFloor); }
};

}  // namespace G
