#pragma once

#include "config/Record.h"

namespace G {

// One row per period of the darksteel pass.
struct BlackIronPeriodPo {
  static constexpr char ASSET_NAME[] = "BlackIronPeriod";

  int id = 0, period = 0, openTime = 0, closeTime = 0;
  Cell revertTime;
  int rechargeId = 0;
  Cell bgImage;

  void Load(const F::Cells* row) { ReadRow(row, id, period, openTime, closeTime, revertTime, rechargeId, bgImage); }
};

}  // namespace G
