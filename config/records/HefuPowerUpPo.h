#pragma once

#include "config/Record.h"

namespace G {

// One row per task of the merged-server power-up event.
struct HefuPowerUpPo {
  static constexpr char ASSET_NAME[] = "HefuPowerUp";

  int id = 0, type = 0, taskName = 0, taskDec = 0, taskId = 0, taskType = 0, count = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, type, taskName, taskDec, taskId, taskType, count, reward); }
};

}  // namespace G
