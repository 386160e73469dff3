/*
 * Loads an offer's recharge key, day, prices, weight and countdown as ints; only itemId is a Cell
 * and needs parsing.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per time-limited offer.
struct LuckyChancePo {
  static constexpr char ASSET_NAME[] = "LuckyChance";

  int id = 0, rechargeKeyID = 0, day = 0;
  Cell itemId;
  int commodityGrade = 0, price = 0, originalPrice = 0, weight = 0, countDown = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, rechargeKeyID, day, itemId, commodityGrade, price, originalPrice, weight, countDown);
  }
};

}  // namespace G
