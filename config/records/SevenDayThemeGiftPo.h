#pragma once

#include "config/Record.h"

namespace G {

// One row per gift of the daily theme gifts.
struct SevenDayThemeGiftPo {
  static constexpr char ASSET_NAME[] = "SevenDayThemeGift";

  int id = 0, day = 0, giftName = 0, type = 0, price = 0;
  Cell itemId;

  void Load(const F::Cells* row) { ReadRow(row, id, day, giftName, type, price, itemId); }
};

}  // namespace G
