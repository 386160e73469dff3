/*
 * Loads an equipment set and answers which items belong to it: Pieces gathers the eight item
 * columns, and Has searches that list.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per equipment set.
struct EquipSuitPo {
  static constexpr char ASSET_NAME[] = "EquipSuit";

  int id = 0, nameId = 0, itemId1 = 0, itemId2 = 0, itemId3 = 0, itemId4 = 0, itemId5 = 0, itemId6 = 0, itemId7 = 0,
      itemId8 = 0, suitNum1 = 0;
  Cell suitAtb1;
  int suitNum2 = 0;
  Cell suitAtb2;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, itemId1, itemId2, itemId3, itemId4, itemId5, itemId6, itemId7, itemId8, suitNum1, suitAtb1,
            suitNum2, suitAtb2);
  }

  LOCAL_TEXT(name, nameId)

  std::vector<int> Pieces() const {
    std::vector pieces{itemId1, itemId2, itemId3, itemId4, itemId5, itemId6, itemId7, itemId8};
    // Zero stands for an unused column; dropping it also makes Has(0) false.
    std::erase(pieces, 0);
    return pieces;
  }
  // Pieces builds a new vector on each call, so fetch it once for many lookups.
  bool Has(int itemId) const { return std::ranges::count(Pieces(), itemId) > 0; }
};

}  // namespace G
