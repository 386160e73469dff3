#pragma once

#include "config/Record.h"

namespace G {

// One row per day since the server opened.
struct WorldLevelPo {
  static constexpr char ASSET_NAME[] = "WorldLevel";

  int id = 0, serverDay = 0, level = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, serverDay, level); }
};

}  // namespace G
