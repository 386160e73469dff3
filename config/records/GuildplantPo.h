#pragma once

#include "config/Record.h"

namespace G {

// One row per seed of the guild garden.
struct GuildplantPo {
  static constexpr char ASSET_NAME[] = "Guildplant";

  int id = 0, nameId = 0, itemId = 0, weight = 0, growTime = 0, rewardCount = 0, stealLimit = 0;
  Cell stealCount, reward;
  int monsterId1 = 0, monsterId2 = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, itemId, weight, growTime, rewardCount, stealLimit, stealCount, reward, monsterId1,
            monsterId2);
  }
};

}  // namespace G
