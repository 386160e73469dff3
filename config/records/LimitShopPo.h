/*
 * Loads a limited gift bag's price, award, sale period, level range and push settings from a table
 * row.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per limited gift bag.
struct LimitShopPo {
  static constexpr char ASSET_NAME[] = "LimitShop";

  int id = 0, nameId = 0;
  Cell icon, smallIcon;
  int price = 0, resourceType = 0;
  Cell award;
  int discount = 0, limitTimeType = 0;
  // The period's bounds are raw cells, so they can't be compared as numbers before parsing, unlike
  // minLevel and maxLevel.
  Cell startTime, endTime;
  int minLevel = 0, maxLevel = 0, needRecharge = 0, isPush = 0, pushNum = 0, pushCondition = 0, pushParam = 0,
      limitNum = 0, serverLimitNum = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, icon, smallIcon, price, resourceType, award, discount, limitTimeType, startTime, endTime,
            minLevel, maxLevel, needRecharge, isPush, pushNum, pushCondition, pushParam, limitNum, serverLimitNum);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
