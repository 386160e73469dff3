#pragma once

#include "config/Record.h"

namespace G {

// One row per task of the darksteel pass in a period.
struct BlackIronTaskPo {
  static constexpr char ASSET_NAME[] = "BlackIronTask";

  int id = 0, period = 0, taskId = 0, taskLv = 0, doneNum = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, period, taskId, taskLv, doneNum); }
};

}  // namespace G
