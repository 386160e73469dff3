#pragma once

#include "config/Record.h"

namespace G {

// One row per period of the cumulative spending event.
struct CumulativeCostPeriodPo {
  static constexpr char ASSET_NAME[] = "CumulativeCostPeriod";

  int id = 0, period = 0, openTime = 0, lastTime = 0;
  Cell name;

  void Load(const F::Cells* row) { ReadRow(row, id, period, openTime, lastTime, name); }
};

}  // namespace G
