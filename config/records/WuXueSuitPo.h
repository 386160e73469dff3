/*
 * Holds a suit row, with its opening conditions, cost and attributes kept as raw cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per suit of martial arts.
struct WuXueSuitPo {
  static constexpr char ASSET_NAME[] = "WuXueSuit";

  int id = 0, type = 0, subType = 0, rank = 0;
  Cell openCondition1, openCondition2, openCondition3, openCondition4, cost, attribute, suitAttribute1, suitAttribute2,
      suitAttribute3;

  void Load(const F::Cells* row) {
    // The last nine arguments are all Cells, so the compiler can't catch two of them swapped.
    ReadRow(row, id, type, subType, rank, openCondition1, openCondition2, openCondition3, openCondition4, cost,
            attribute, suitAttribute1, suitAttribute2, suitAttribute3);
  }
};

}  // namespace G
