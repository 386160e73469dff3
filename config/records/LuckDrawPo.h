#pragma once

#include "config/Record.h"

namespace G {

// One row per fortune-draw wheel.
struct LuckDrawPo {
  static constexpr char ASSET_NAME[] = "LuckDraw";

  int id = 0, zcID = 0, sort = 0, price = 0;
  Cell item, multiple, probability;
  int reward = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, zcID, sort, price, item, multiple, probability, reward); }
};

}  // namespace G
