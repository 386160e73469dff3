#pragma once

#include "config/Record.h"

namespace G {

// One row per breakthrough.
struct BreakPo {
  static constexpr char ASSET_NAME[] = "Break";

  int id = 0;
  Cell breakTask, breakIcon, breakDes;

  void Load(const F::Cells* row) { ReadRow(row, id, breakTask, breakIcon, breakDes); }
};

}  // namespace G
