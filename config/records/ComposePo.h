/*
 * Keeps a recipe's plain numbers as ints and its item and money costs as cells, all filled by a
 * single ReadRow call.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per composing recipe.
struct ComposePo {
  static constexpr char ASSET_NAME[] = "Compose";

  int id = 0, type = 0, typeNameId = 0, makeItem = 0;
  Cell costItem;
  int windowTips = 0;
  Cell costMoney;

  void Load(const F::Cells* row) { ReadRow(row, id, type, typeNameId, makeItem, costItem, windowTips, costMoney); }

  LOCAL_TEXT(typeName, typeNameId)
};

}  // namespace G
