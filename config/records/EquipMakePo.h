/*
 * Stores a making recipe with its item costs and awards as cells, to be parsed by their readers.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per making recipe.
struct EquipMakePo {
  static constexpr char ASSET_NAME[] = "EquipMake";

  int id = 0, career = 0, lv = 0, itemQuality = 0, equipType = 0;
  Cell powerMakeCost;
  int costMoney = 0;
  Cell costItems, awardItems, divinationAwardItems;

  void Load(const F::Cells* row) {
    ReadRow(row, id, career, lv, itemQuality, equipType, powerMakeCost, costMoney, costItems, awardItems,
            divinationAwardItems);
  }

  // No name is loaded from the row, so every recipe shows the same localized text.
  Str name() const { return KLocalization::GetLocalString("装备打造"); }
};

}  // namespace G
