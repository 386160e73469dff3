#pragma once

#include "config/Record.h"

namespace G {

// One row per month card.
struct MoonCardPo {
  static constexpr char ASSET_NAME[] = "MoonCard";

  int id = 0, nameId = 0, KeyID = 0, Price = 0, Time = 0;
  Cell DayCash;

  void Load(const F::Cells* row) { ReadRow(row, id, nameId, KeyID, Price, Time, DayCash); }
};

}  // namespace G
