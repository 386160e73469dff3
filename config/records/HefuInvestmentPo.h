#pragma once

#include "config/Record.h"

namespace G {

// One row per day of the merged-server investment.
struct HefuInvestmentPo {
  static constexpr char ASSET_NAME[] = "HefuInvestment";

  int id = 0, day = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, day, reward); }
};

}  // namespace G
