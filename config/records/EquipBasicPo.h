/*
 * Stores an equipment item's row, with ascents and upgrades laid out in pairs: each ascent cell is
 * followed by its attribute number, and each upCost cell by its equipId, in the members and in
 * Load alike.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per equipment item.
struct EquipBasicPo {
  static constexpr char ASSET_NAME[] = "EquipBasic";

  int id = 0, lv = 0, entry = 0, entryNum = 0;
  Cell costItem1, costItem2, ascent1;
  int attribute1 = 0;
  Cell ascent2;
  int attribute2 = 0;
  Cell ascent3;
  int attribute3 = 0;
  Cell upCost1;
  int equipId1 = 0;
  Cell upCost2;
  int equipId2 = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, lv, entry, entryNum, costItem1, costItem2, ascent1, attribute1, ascent2, attribute2, ascent3,
            attribute3, upCost1, equipId1, upCost2, equipId2);
  }
};

}  // namespace G
