#pragma once

#include "config/Record.h"

namespace G {

// One row per AI name.
struct AiNamePo {
  static constexpr char ASSET_NAME[] = "AiName";

  int id = 0, typeId = 0, nameId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, typeId, nameId); }
};

}  // namespace G
