#pragma once

#include "config/Record.h"

namespace G {

// One row per star level of a mount or of an appearance look.
struct MountsStarPo {
  static constexpr char ASSET_NAME[] = "MountsStar";

  int id = 0, mountsId = 0, starlevel = 0;
  Cell attribute, needItem, needCost;

  void Load(const F::Cells* row) { ReadRow(row, id, mountsId, starlevel, attribute, needItem, needCost); }
};

}  // namespace G
