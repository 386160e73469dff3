#pragma once

#include "config/Record.h"

namespace G {

// One row per recharge reward of a fortune draw.
struct JinbaoshenfuPo {
  static constexpr char ASSET_NAME[] = "Jinbaoshenfu";

  int id = 0, zcID = 0, price = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, zcID, price, reward); }
};

}  // namespace G
