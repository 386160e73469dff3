#pragma once

#include "config/Record.h"

namespace G {

// One row per pet character of the older pet kind.
struct PetPo {
  static constexpr char ASSET_NAME[] = "Pet";

  int id = 0, nameId = 0, model = 0;
  Cell skillList, batAttrExp, levelBatAttrExp, inheritBatAttrExp;
  int lastTime = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, nameId, model, skillList, batAttrExp, levelBatAttrExp, inheritBatAttrExp, lastTime);
  }
};

}  // namespace G
