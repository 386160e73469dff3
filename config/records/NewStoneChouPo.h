#pragma once

#include "config/Record.h"

namespace G {

// One row per prize of the soul-stone search.
struct NewStoneChouPo {
  static constexpr char ASSET_NAME[] = "NewStoneChou";

  int id = 0, type = 0, itemId = 0, itemNum = 0, weight = 0, layer = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, type, itemId, itemNum, weight, layer); }
};

}  // namespace G
