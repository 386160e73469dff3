#pragma once

#include "config/Record.h"

namespace G {

// One row per prize of the pet summon pools.
struct NewPetChouPo {
  static constexpr char ASSET_NAME[] = "NewPetChou";

  int id = 0, type = 0, itemId = 0, itemNum = 0, weight = 0, showType = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, type, itemId, itemNum, weight, showType); }
};

}  // namespace G
