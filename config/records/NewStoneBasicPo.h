#pragma once

#include "config/Record.h"

namespace G {

// One row per soul stone of the inlay bag.
struct NewStoneBasicPo {
  static constexpr char ASSET_NAME[] = "NewStoneBasic";

  int id = 0, itemId = 0, name = 0;
  Cell icon;
  int type = 0, quality = 0, level = 0;
  Cell attribute;
  int layer = 0, upgrade = 0, breakDown = 0, plate = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, itemId, name, icon, type, quality, level, attribute, layer, upgrade, breakDown, plate);
  }
};

}  // namespace G
