#pragma once

#include "config/Record.h"

namespace G {

// One row per level of meditation.
struct WushuMeditationLevelPo {
  static constexpr char ASSET_NAME[] = "WushuMeditationLevel";

  int id = 0;
  Cell costItem1, costItem2, costItem3, costItem4, costItem5, costItem6;

  void Load(const F::Cells* row) { ReadRow(row, id, costItem1, costItem2, costItem3, costItem4, costItem5, costItem6); }
};

}  // namespace G
