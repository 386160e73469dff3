#pragma once

#include "config/Record.h"

namespace G {

// One row per plan of the rotating events.
struct RotateActivityPlanPo {
  static constexpr char ASSET_NAME[] = "RotateActivityPlan";

  int id = 0;
  Cell activityConfig;
  int startTime = 0;
  Cell timeLine;

  void Load(const F::Cells* row) { ReadRow(row, id, activityConfig, startTime, timeLine); }
};

}  // namespace G
