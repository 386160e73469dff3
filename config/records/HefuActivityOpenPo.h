#pragma once

#include "config/Record.h"

namespace G {

// One row per merged-server activity.
struct HefuActivityOpenPo {
  static constexpr char ASSET_NAME[] = "HefuActivityOpen";

  int id = 0;
  Cell activityConfig;
  int OpenActivityDay = 0, ActivityTime = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, activityConfig, OpenActivityDay, ActivityTime); }
};

}  // namespace G
