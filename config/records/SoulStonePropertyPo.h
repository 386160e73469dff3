#pragma once

#include "config/Record.h"

namespace G {

// One row per attribute that an attribute position of a stone can carry.
struct SoulStonePropertyPo {
  static constexpr char ASSET_NAME[] = "SoulStoneProperty";

  int id = 0, atbPosition = 0, atbId = 0, atbValueMin = 0, atbValueMax = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, atbPosition, atbId, atbValueMin, atbValueMax); }
};

}  // namespace G
