#pragma once

#include "config/Record.h"

namespace G {

// One row per state level.
struct StateLevelPo {
  static constexpr char ASSET_NAME[] = "StateLevel";

  int id = 0, level = 0;
  Cell attribute;

  void Load(const F::Cells* row) { ReadRow(row, id, level, attribute); }
};

}  // namespace G
