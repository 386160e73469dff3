#pragma once

#include "config/Record.h"

namespace G {

// One row per soul stone of the exchange shop.
struct NewStoneShopPo {
  static constexpr char ASSET_NAME[] = "NewStoneShop";

  int id = 0, stoneId = 0, layer = 0, pay = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, stoneId, layer, pay); }
};

}  // namespace G
