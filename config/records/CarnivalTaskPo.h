#pragma once

#include "config/Record.h"

namespace G {

// One row per task of a carnival period.
struct CarnivalTaskPo {
  static constexpr char ASSET_NAME[] = "CarnivalTask";

  int id = 0, period = 0, taskId = 0, taskLv = 0, doneNum = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, period, taskId, taskLv, doneNum); }
};

}  // namespace G
