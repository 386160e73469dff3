#pragma once

#include "config/Record.h"

namespace G {

// One row per forging recipe of a position and stage.
struct EquipBuildPo {
  static constexpr char ASSET_NAME[] = "EquipBuild";

  int id = 0, equipType = 0, lv = 0, career = 0;
  Cell costItem, awardItem, awardWeight;

  void Load(const F::Cells* row) { ReadRow(row, id, equipType, lv, career, costItem, awardItem, awardWeight); }
};

}  // namespace G
