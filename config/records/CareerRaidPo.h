#pragma once

#include "config/Record.h"

namespace G {

// One row per career raid.
struct CareerRaidPo {
  static constexpr char ASSET_NAME[] = "CareerRaid";

  int id = 0, difficulty = 0, career = 0, minLv = 0, maxLv = 0, dungeonId = 0;
  Cell description;

  void Load(const F::Cells* row) { ReadRow(row, id, difficulty, career, minLv, maxLv, dungeonId, description); }
};

}  // namespace G
