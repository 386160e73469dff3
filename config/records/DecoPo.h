/*
 * Carries a decoration's row from the table into typed members; name is a bare number without a
 * text accessor, and the six attribute columns remain separate cells.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per decoration.
struct DecoPo {
  static constexpr char ASSET_NAME[] = "Deco";

  int id = 0, type = 0, name = 0;
  Cell icon, atlas, attribute0, attribute1, attribute2, attribute3, attribute4, attribute5;
  int itemId = 0;
  Cell upGrade, decoPoint;
  int breakDown = 0, pay = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, name, icon, atlas, attribute0, attribute1, attribute2, attribute3, attribute4, attribute5,
            itemId, upGrade, decoPoint, breakDown, pay);
  }
};

}  // namespace G
