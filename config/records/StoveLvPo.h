#pragma once

#include "config/Record.h"

namespace G {

// One row per furnace level.
struct StoveLvPo {
  static constexpr char ASSET_NAME[] = "StoveLv";

  int id = 0, stoveExp = 0, expAdd = 0, itemAdd = 0, needPlayerLv = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, stoveExp, expAdd, itemAdd, needPlayerLv); }
};

}  // namespace G
