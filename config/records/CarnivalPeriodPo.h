#pragma once

#include "config/Record.h"

namespace G {

// One row per carnival period.
struct CarnivalPeriodPo {
  static constexpr char ASSET_NAME[] = "CarnivalPeriod";

  int id = 0, period = 0, openTime = 0, closeTime = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, period, openTime, closeTime); }
};

}  // namespace G
