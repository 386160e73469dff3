#pragma once

#include "config/Record.h"

namespace G {

// One row per breakthrough level.
struct HeroBreakPo {
  static constexpr char ASSET_NAME[] = "HeroBreak";

  int id = 0, Break = 0, Cost1 = 0, Up = 0;
  Cell Cost2;

  void Load(const F::Cells* row) { ReadRow(row, id, Break, Cost1, Up, Cost2); }
};

}  // namespace G
