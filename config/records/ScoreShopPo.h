/*
 * Holds one score shop offer, made of numbers throughout, plus the shop's name as text.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per goods of the score shops.
struct ScoreShopPo {
  static constexpr char ASSET_NAME[] = "ScoreShop";

  int id = 0, itemId = 0, shopNameId = 0, tab = 0, resourceType = 0, discount = 0, price = 0, oneTimeMaxNum = 0,
      needTotalValue = 0, limitType = 0, limitNum = 0, careerId = 0, itemGroup = 0, itemType = 0, openType = 0,
      param = 0;

  // Sixteen int columns follow each other, so the compiler cannot notice two arguments in the
  // wrong order.
  void Load(const F::Cells* row) {
    ReadRow(row, id, itemId, shopNameId, tab, resourceType, discount, price, oneTimeMaxNum, needTotalValue, limitType,
            limitNum, careerId, itemGroup, itemType, openType, param);
  }

  LOCAL_TEXT(shopName, shopNameId)
};

}  // namespace G
