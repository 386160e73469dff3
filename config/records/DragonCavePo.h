/*
 * Stores one floor's row: dungeonId and monsterId are single ids, the monster group, unlock and
 * reward columns stay cells for their readers to parse, and nameId has no text accessor.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per floor of the dragon cave.
struct DragonCavePo {
  static constexpr char ASSET_NAME[] = "DragonCave";

  int id = 0, layer = 0, nameId = 0, dungeonId = 0;
  Cell limitedMonsterGroupId;
  int monsterId = 0, level = 0, power = 0;
  Cell unlock1, unlock2, dazuo, reward1, reward2, modelParameter;

  void Load(const F::Cells* row) {
    ReadRow(row, id, layer, nameId, dungeonId, limitedMonsterGroupId, monsterId, level, power, unlock1, unlock2, dazuo,
            reward1, reward2, modelParameter);
  }
};

}  // namespace G
