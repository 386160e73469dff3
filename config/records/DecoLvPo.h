#pragma once

#include "config/Record.h"

namespace G {

// One row per level of the decoration mastery.
struct DecoLvPo {
  static constexpr char ASSET_NAME[] = "DecoLv";

  int id = 0, level = 0, decoPoint = 0;
  Cell attribute;

  void Load(const F::Cells* row) { ReadRow(row, id, level, decoPoint, attribute); }
};

}  // namespace G
