/*
 * Loads a fate-plate level's eight costs and four suit attributes as unparsed cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per fate-plate group and level.
struct MingPanLevelPo {
  static constexpr char ASSET_NAME[] = "MingPanLevel";

  int id = 0, type = 0, level = 0;
  // The suit numbers run 1, 3, 4, 5, so don't derive a column's place from its number.
  Cell cost1, cost2, cost3, cost4, cost5, cost6, cost7, cost8, suitAttribute1, suitAttribute3, suitAttribute4,
      suitAttribute5;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, level, cost1, cost2, cost3, cost4, cost5, cost6, cost7, cost8, suitAttribute1,
            suitAttribute3, suitAttribute4, suitAttribute5);
  }
};

}  // namespace G
