#pragma once

#include "config/Record.h"

namespace G {

// One row per server level.
struct ServerLevelPo {
  static constexpr char ASSET_NAME[] = "ServerLevel";

  int id = 0, day = 0, level = 0, expUp = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, day, level, expUp); }
};

}  // namespace G
