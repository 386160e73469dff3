#pragma once

#include "config/Record.h"

namespace G {

// One row per raid of the dragon gate.
struct LongmenPo {
  static constexpr char ASSET_NAME[] = "Longmen";

  int id = 0, sceneId = 0, dungeonID = 0;
  Cell rewardDes, freward, des;

  void Load(const F::Cells* row) { ReadRow(row, id, sceneId, dungeonID, rewardDes, freward, des); }
};

}  // namespace G
