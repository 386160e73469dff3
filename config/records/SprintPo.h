#pragma once

#include "config/Record.h"

namespace G {

// One row per reward step of the level sprint and the power sprint.
struct SprintPo {
  static constexpr char ASSET_NAME[] = "Sprint";

  int id = 0, type = 0, openTime = 0, lastTime = 0, condition = 0;
  Cell award;

  void Load(const F::Cells* row) { ReadRow(row, id, type, openTime, lastTime, condition, award); }
};

}  // namespace G
