#pragma once

#include "config/Record.h"

namespace G {

// One row per task or point chest of the merged-server active event.
struct HefuActiveTaskPo {
  static constexpr char ASSET_NAME[] = "HefuActiveTask";

  int id = 0, day = 0, mainType = 0, taskName = 0, taskDec = 0, taskId = 0, taskType = 0, count = 0;
  Cell award;

  void Load(const F::Cells* row) { ReadRow(row, id, day, mainType, taskName, taskDec, taskId, taskType, count, award); }
};

}  // namespace G
