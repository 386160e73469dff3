#pragma once

#include "config/Record.h"

namespace G {

// One row per tab of the moon shop.
struct MoonShopTypePo {
  static constexpr char ASSET_NAME[] = "MoonShopType";

  int id = 0, TabID = 0, MinLevel = 0, MaxLevel = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, TabID, MinLevel, MaxLevel); }
};

}  // namespace G
