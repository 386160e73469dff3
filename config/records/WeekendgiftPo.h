#pragma once

#include "config/Record.h"

namespace G {

// One row per weekly gift pack.
struct WeekendgiftPo {
  static constexpr char ASSET_NAME[] = "WeekendGift";

  int id = 0, name = 0, currency = 0, price = 0;
  Cell getNum;

  void Load(const F::Cells* row) { ReadRow(row, id, name, currency, price, getNum); }
};

}  // namespace G
