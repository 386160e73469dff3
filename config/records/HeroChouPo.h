#pragma once

#include "config/Record.h"

namespace G {

// One row per prize of the companion draw.
struct HeroChouPo {
  static constexpr char ASSET_NAME[] = "HeroChou";

  int id = 0, Classify = 0, Group = 0, Groupchance = 0, Item = 0, Min = 0, Max = 0, ItemChance = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, Classify, Group, Groupchance, Item, Min, Max, ItemChance); }
};

}  // namespace G
