#pragma once

#include "config/Record.h"

namespace G {

// One row per level of a handbook kind.
struct IllustratedHandbookLevelPo {
  static constexpr char ASSET_NAME[] = "IllustratedHandbookLevel";

  int id = 0, type = 0, level = 0, exp = 0;
  Cell useValue;

  void Load(const F::Cells* row) { ReadRow(row, id, type, level, exp, useValue); }
};

}  // namespace G
