#pragma once

#include "config/Record.h"

namespace G {

// One row per reward point of an island room.
struct KnightIslandRewardPo {
  static constexpr char ASSET_NAME[] = "KnightIslandReward";

  int id = 0, islandId = 0, pointId = 0;
  Cell showItem, drop, drop2;
  int isEnd = 0;
  Cell nextPoint;

  void Load(const F::Cells* row) { ReadRow(row, id, islandId, pointId, showItem, drop, drop2, isEnd, nextPoint); }
};

}  // namespace G
