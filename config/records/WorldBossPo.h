/*
 * Holds a world boss row as Load finds it, with refresh times and shown awards left as raw cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per world boss.
struct WorldBossPo {
  static constexpr char ASSET_NAME[] = "WorldBoss";

  int id = 0, type = 0, nameId = 0;
  Cell description;
  int minLevel = 0, maxLevel = 0;
  Cell image;
  int scene = 0, monsterGroupId = 0, bossID = 0;
  Cell refreshTime, showAward;
  int treasureId = 0, maxTreasureNum = 0, treasureCount = 0, treasureTime = 0, showHp = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, nameId, description, minLevel, maxLevel, image, scene, monsterGroupId, bossID, refreshTime,
            showAward, treasureId, maxTreasureNum, treasureCount, treasureTime, showHp);
  }

  // Only the name goes through a text id; description is a raw cell and has no accessor of this
  // kind.
  LOCAL_TEXT(name, nameId)
};

}  // namespace G
