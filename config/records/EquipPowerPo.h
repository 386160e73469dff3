/*
 * Loads an enhancement level whose columns come in three runs of eight, grouped by kind and not by
 * number.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per enhancement level of an equipment position.
struct EquipPowerPo {
  static constexpr char ASSET_NAME[] = "EquipPower";

  int id = 0, percentAtb = 0;
  Cell awakeAtb1, awakeAtb2, awakeAtb3, awakeAtb4, awakeAtb5, awakeAtb6, awakeAtb7, awakeAtb8, costItem1, costItem2,
      costItem3, costItem4, costItem5, costItem6, costItem7, costItem8, attributeReward1, attributeReward2,
      attributeReward3, attributeReward4, attributeReward5, attributeReward6, attributeReward7, attributeReward8;

  void Load(const F::Cells* row) {
    // Columns with the same number lie eight apart: counting id as 1, awakeAtb3 is 5, costItem3 is
    // 13 and attributeReward3 is 21. Regrouping the arguments by number would load values into the
    // wrong members.
    ReadRow(row, id, percentAtb, awakeAtb1, awakeAtb2, awakeAtb3, awakeAtb4, awakeAtb5, awakeAtb6, awakeAtb7, awakeAtb8,
            costItem1, costItem2, costItem3, costItem4, costItem5, costItem6, costItem7, costItem8, attributeReward1,
            attributeReward2, attributeReward3, attributeReward4, attributeReward5, attributeReward6, attributeReward7,
            attributeReward8);
  }
};

}  // namespace G
