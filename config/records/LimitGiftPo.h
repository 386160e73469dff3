#pragma once

#include "config/Record.h"

namespace G {

// One row per gift of limited count, for the game's own money.
struct LimitGiftPo {
  static constexpr char ASSET_NAME[] = "LimitGift";

  int id = 0;
  Cell itemID;
  int group = 0, type = 0, currencyType = 0, price = 0, originalPrice = 0;
  Cell discount;
  int count = 0, ratio = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, itemID, group, type, currencyType, price, originalPrice, discount, count, ratio);
  }
};

}  // namespace G
