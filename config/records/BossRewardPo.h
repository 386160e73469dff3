#pragma once

#include "config/Record.h"

namespace G {

// One row per task of the boss reward track.
struct BossRewardPo {
  static constexpr char ASSET_NAME[] = "BossReward";

  int id = 0, taskType = 0;
  Cell useValue, taskReward, recommend;

  void Load(const F::Cells* row) { ReadRow(row, id, taskType, useValue, taskReward, recommend); }
};

}  // namespace G
