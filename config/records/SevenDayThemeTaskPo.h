#pragma once

#include "config/Record.h"

namespace G {

// One row per open-server day of the daily theme tasks.
struct SevenDayThemeTaskPo {
  static constexpr char ASSET_NAME[] = "SevenDayThemeTask";

  int id = 0, day = 0;
  Cell taskId, itemId;

  void Load(const F::Cells* row) { ReadRow(row, id, day, taskId, itemId); }
};

}  // namespace G
