#pragma once

#include "config/Record.h"

namespace G {

// One row per boss with a first-kill reward.
struct BossFirstKillPo {
  static constexpr char ASSET_NAME[] = "BossFirstKill";

  int id = 0, bossId = 0;
  Cell serverReward, personalReward;

  void Load(const F::Cells* row) { ReadRow(row, id, bossId, serverReward, personalReward); }
};

}  // namespace G
