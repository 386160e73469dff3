#pragma once

#include "config/Record.h"

namespace G {

// One row per window that shows the currency bar at its top.
struct MoneyShowPo {
  static constexpr char ASSET_NAME[] = "MoneyShow";

  int id = 0;
  Cell key, moneyType;
  int pointShop = 0, style = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, key, moneyType, pointShop, style); }
};

}  // namespace G
