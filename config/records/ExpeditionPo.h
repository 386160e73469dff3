/*
 * Stores an expedition's row, with its level range as two ints and the drop and skill lists as
 * cells; nameId and rankMailId stay bare ids without a text accessor.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per expedition.
struct ExpeditionPo {
  static constexpr char ASSET_NAME[] = "Expedition";

  int id = 0, bossNumber = 0, difficulty = 0, minLv = 0, maxLv = 0, dungeonId = 0;
  Cell icon;
  int nameId = 0;
  Cell dropList, skillList, treasureDrop;
  int rankMailId = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, bossNumber, difficulty, minLv, maxLv, dungeonId, icon, nameId, dropList, skillList, treasureDrop,
            rankMailId);
  }
};

}  // namespace G
