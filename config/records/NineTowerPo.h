#pragma once

#include "config/Record.h"

namespace G {

// One row per layer of the nine towers.
struct NineTowerPo {
  static constexpr char ASSET_NAME[] = "NineTower";

  int id = 0, layer = 0, nameId = 0, dungeon = 0, needScore = 0;
  Cell reward;
  int score1 = 0, score2 = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, layer, nameId, dungeon, needScore, reward, score1, score2); }
};

}  // namespace G
