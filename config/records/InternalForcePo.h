#pragma once

#include "config/Record.h"

namespace G {

// One row per level of a guild skill.
struct InternalForcePo {
  static constexpr char ASSET_NAME[] = "InternalForce";

  int id = 0, name = 0, type = 0, lv = 0;
  Cell lvUpCost, effectParam, icon;

  void Load(const F::Cells* row) { ReadRow(row, id, name, type, lv, lvUpCost, effectParam, icon); }
};

}  // namespace G
