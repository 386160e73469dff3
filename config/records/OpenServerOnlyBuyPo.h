/*
 * Keeps the four offers of a day side by side, each as an item, an old price and a price; even the
 * prices are cells, not ints.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per open-server day.
struct OpenServerOnlyBuyPo {
  static constexpr char ASSET_NAME[] = "OpenServerOnlyBuy";

  int id = 0;
  Cell item1, oldPrice1, price1, item2, oldPrice2, price2, item3, oldPrice3, price3, item4, oldPrice4, price4;

  void Load(const F::Cells* row) {
    ReadRow(row, id, item1, oldPrice1, price1, item2, oldPrice2, price2, item3, oldPrice3, price3, item4, oldPrice4,
            price4);
  }
};

}  // namespace G
