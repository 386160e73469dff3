#pragma once

#include "config/Record.h"

namespace G {

// One row per choice node of a quest.
struct SelectNodePo {
  static constexpr char ASSET_NAME[] = "SelectNode";

  int id = 0, type = 0, taskId = 0;
  Cell selectItem;

  void Load(const F::Cells* row) { ReadRow(row, id, type, taskId, selectItem); }
};

}  // namespace G
