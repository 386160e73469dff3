#pragma once

#include "config/Record.h"

namespace G {

// One row per level of one of the eight master positions.
struct MountMasterPo {
  static constexpr char ASSET_NAME[] = "MountMaster";

  int id = 0, position = 0, level = 0;
  Cell attribute, limitLevel;
  int nameId = 0;
  Cell icon, cost;

  void Load(const F::Cells* row) { ReadRow(row, id, position, level, attribute, limitLevel, nameId, icon, cost); }
};

}  // namespace G
