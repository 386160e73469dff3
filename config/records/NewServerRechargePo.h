#pragma once

#include "config/Record.h"

namespace G {

// Targets and gifts of the recharge event of new servers.
struct NewServerRechargePo {
  static constexpr char ASSET_NAME[] = "NewServerRecharge";

  int id = 0, type = 0, needTarget = 0, needDay = 0;
  Cell icon, itemId;

  void Load(const F::Cells* row) { ReadRow(row, id, type, needTarget, needDay, icon, itemId); }
};

}  // namespace G
