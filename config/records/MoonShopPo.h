#pragma once

#include "config/Record.h"

namespace G {

// One row per goods of the moon shop.
struct MoonShopPo {
  static constexpr char ASSET_NAME[] = "MoonShop";

  int id = 0, TabID = 0, Type = 0, itemId = 0, Num = 0, resourceType = 0, Discount = 0, OrigPrice = 0, price = 0,
      oneTimeMaxNum = 0, limitNum = 0, RandomNum = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, TabID, Type, itemId, Num, resourceType, Discount, OrigPrice, price, oneTimeMaxNum, limitNum,
            RandomNum);
  }
};

}  // namespace G
