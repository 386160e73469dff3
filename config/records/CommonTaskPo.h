#pragma once

#include "config/Record.h"

namespace G {

// One row per task of a task family.
struct CommonTaskPo {
  static constexpr char ASSET_NAME[] = "CommonTask";

  int id = 0, taskId = 0, taskName = 0, taskDec = 0, functionType = 0, taskType = 0, count = 0;
  Cell award;
  int roll = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, taskId, taskName, taskDec, functionType, taskType, count, award, roll);
  }

  LOCAL_TEXT(taskNameStr, taskName)
  LOCAL_TEXT(taskDecStr, taskDec)
};

}  // namespace G
