#pragma once

#include "config/Record.h"

namespace G {

// One row per use of the money tree in a day.
struct MoneyTreePo {
  static constexpr char ASSET_NAME[] = "MoneyTree";

  int id = 0, num = 0;
  Cell cost, condition;
  int vip = 0, twoPercent = 0, threePercent = 0, fivePercent = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, num, cost, condition, vip, twoPercent, threePercent, fivePercent); }
};

}  // namespace G
