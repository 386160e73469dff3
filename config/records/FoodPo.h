#pragma once

#include "config/Record.h"

namespace G {

// One row per buff food.
struct FoodPo {
  static constexpr char ASSET_NAME[] = "Food";

  int id = 0, itemId = 0;
  Cell attribute, useLimit;

  void Load(const F::Cells* row) { ReadRow(row, id, itemId, attribute, useLimit); }
};

}  // namespace G
