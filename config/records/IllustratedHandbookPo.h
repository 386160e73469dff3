#pragma once

#include "config/Record.h"

namespace G {

// One row per handbook entry.
struct IllustratedHandbookPo {
  static constexpr char ASSET_NAME[] = "IllustratedHandbook";

  int id = 0, type = 0, targetId = 0, career = 0;
  Cell icon, exp1;

  void Load(const F::Cells* row) { ReadRow(row, id, type, targetId, career, icon, exp1); }
};

}  // namespace G
