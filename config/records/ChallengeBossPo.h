/*
 * Loads a boss-challenge row and resolves the boss name from nameId.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per boss-challenge dungeon.
struct ChallengeBossPo {
  static constexpr char ASSET_NAME[] = "ChallengeBoss";

  int id = 0, dungeonId = 0, nameId = 0, needLv = 0;
  Cell awardPreview;
  int showNpcId = 0;
  // Position, rotation and scale are kept as raw cells, so a caller has to parse them before use.
  Cell showHead, showTime, position, rotation, scale;

  void Load(const F::Cells* row) {
    ReadRow(row, id, dungeonId, nameId, needLv, awardPreview, showNpcId, showHead, showTime, position, rotation, scale);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
