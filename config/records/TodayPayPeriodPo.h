#pragma once

#include "config/Record.h"

namespace G {

// One row per period of the daily recharge event.
struct TodayPayPeriodPo {
  static constexpr char ASSET_NAME[] = "TodayPayPeriod";

  int id = 0, period = 0, openTime = 0, rankPeriod = 0, shopPeriod = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, period, openTime, rankPeriod, shopPeriod); }
};

}  // namespace G
