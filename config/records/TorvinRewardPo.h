#pragma once

#include "config/Record.h"

namespace G {

// One row per reward of the companion boss.
struct TorvinRewardPo {
  static constexpr char ASSET_NAME[] = "TorvinReward";

  int id = 0, sceneId = 0, bossId = 0;
  Cell reward, serverReward;

  void Load(const F::Cells* row) { ReadRow(row, id, sceneId, bossId, reward, serverReward); }
};

}  // namespace G
