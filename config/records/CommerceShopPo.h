/*
 * Holds one commerce shop row: Load passes the members to ReadRow in declaration order, and the
 * type and tab labels are kept as text ids that typeName and tabName resolve.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per goods of the commerce shop.
struct CommerceShopPo {
  static constexpr char ASSET_NAME[] = "CommerceShop";

  int id = 0, itemId = 0, type = 0, typeNameId = 0, tab = 0, tabNameId = 0, resourceType = 0, price = 0,
      oneTimeMaxNum = 0, limitType = 0, limitNum = 0, baseNum = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, itemId, type, typeNameId, tab, tabNameId, resourceType, price, oneTimeMaxNum, limitType, limitNum,
            baseNum);
  }

  LOCAL_TEXT(typeName, typeNameId)
  LOCAL_TEXT(tabName, tabNameId)
};

}  // namespace G
