/*
 * Holds one mall offer as plain numbers, with no derived values or texts.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per goods of the mall.
struct RmbShopPo {
  static constexpr char ASSET_NAME[] = "RmbShop";

  int id = 0, itemId = 0, resourceType = 0, price = 0, oneTimeMaxNum = 0, limitType = 0, limitNum = 0,
      ShowConditionType = 0, ShowConditionNum = 0, jobType = 0, itemGroup = 0, itemType = 0, openType = 0, param = 0;

  // All fourteen fields are int, so swapping two arguments still compiles and silently puts values
  // in the wrong fields.
  void Load(const F::Cells* row) {
    ReadRow(row, id, itemId, resourceType, price, oneTimeMaxNum, limitType, limitNum, ShowConditionType,
            ShowConditionNum, jobType, itemGroup, itemType, openType, param);
  }
};

}  // namespace G
