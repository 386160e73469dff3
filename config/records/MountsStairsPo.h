#pragma once

#include "config/Record.h"

namespace G {

// One row per mount grade level.
struct MountsStairsPo {
  static constexpr char ASSET_NAME[] = "MountsStairs";

  int id = 0, rank = 0, levelPoint = 0;
  Cell useItem, cost, attribute, dressId;

  void Load(const F::Cells* row) { ReadRow(row, id, rank, levelPoint, useItem, cost, attribute, dressId); }
};

}  // namespace G
