/*
 * Loads a battle map's timing, monsters, keys, treasure and buffs from a table row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per boss battle map.
struct MartialBattlePo {
  static constexpr char ASSET_NAME[] = "MartialBattle";

  int id = 0, sceneId = 0, peaceTime = 0, prepareTime = 0, lastTime = 0, refreshTime = 0, refreshCount = 0;
  Cell monster;
  // The silver and gold keys each take a monster, an NPC and a buff, in that order. All are ints,
  // so only their order keeps the two sets apart.
  int silverKeyMonster = 0, silverKeyNpc = 0, silverKeyBuff = 0, goldKeyMonster = 0, goldKeyNpc = 0, goldKeyBuff = 0,
      treasureMonster = 0, treasureLimit = 0, tokenNpc = 0, sceneBuff = 0;
  Cell sceneAward;

  void Load(const F::Cells* row) {
    ReadRow(row, id, sceneId, peaceTime, prepareTime, lastTime, refreshTime, refreshCount, monster, silverKeyMonster,
            silverKeyNpc, silverKeyBuff, goldKeyMonster, goldKeyNpc, goldKeyBuff, treasureMonster, treasureLimit,
            tokenNpc, sceneBuff, sceneAward);
  }
};

}  // namespace G
