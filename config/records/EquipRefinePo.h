#pragma once

#include "config/Record.h"

namespace G {

// One row per refine reward.
struct EquipRefinePo {
  static constexpr char ASSET_NAME[] = "EquipRefine";

  int id = 0, awardPoint = 0, awardWeight = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, awardPoint, awardWeight); }
};

}  // namespace G
