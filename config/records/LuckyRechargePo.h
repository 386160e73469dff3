#pragma once

#include "config/Record.h"

namespace G {

// Products of a lucky recharge. No build has the table yet.
struct LuckyRechargePo {
  static constexpr char ASSET_NAME[] = "LuckyRecharge";

  int id = 0, rechargeKeyID = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, rechargeKeyID); }
};

}  // namespace G
