#pragma once

#include "config/Record.h"

namespace G {

// One row per advancement step of the role.
struct RoleStepPo {
  static constexpr char ASSET_NAME[] = "RoleStep";

  int id = 0, needEquipLv = 0;
  Cell activeCost, washCost;
  int minNum = 0, maxNum = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, needEquipLv, activeCost, washCost, minNum, maxNum); }
};

}  // namespace G
