#pragma once

#include "config/Record.h"

namespace G {

// One row per parameter of the guild tasks.
struct GuildTaskPo {
  static constexpr char ASSET_NAME[] = "GuildTask";

  int id = 0;
  Cell taskType;

  void Load(const F::Cells* row) { ReadRow(row, id, taskType); }
};

}  // namespace G
