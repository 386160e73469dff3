#pragma once

#include "config/Record.h"

namespace G {

// One row per offer of the daily recharge event.
struct TodayPayShopPo {
  static constexpr char ASSET_NAME[] = "TodayPayShop";

  int id = 0, period = 0;
  Cell itemId;
  int maxNum = 0;
  Cell price1, price2;
  int discount = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, period, itemId, maxNum, price1, price2, discount); }
};

}  // namespace G
