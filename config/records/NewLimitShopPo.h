/*
 * Keeps one mall product as a flat record: Load fills it with a single ReadRow call whose
 * arguments follow the declaration order, so a new field has to enter both lists at the same
 * place.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per product of the limited item mall.
struct NewLimitShopPo {
  static constexpr char ASSET_NAME[] = "NewLimitShop";

  int id = 0, nameId = 0;
  Cell icon;
  int group = 0, sequence = 0, nextId = 0, order = 0;
  Cell award;
  int originalPrice = 0, discount = 0, actualPrice = 0, limitNum = 0, limitTimeType = 0, sell = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, icon, group, sequence, nextId, order, award, originalPrice, discount, actualPrice,
            limitNum, limitTimeType, sell);
  }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
