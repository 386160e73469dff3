/*
 * Stores an affix row; name, quality and attribute are bare numbers, and only maxNum is kept as a
 * cell.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per affix key.
struct EquipEntryPo {
  static constexpr char ASSET_NAME[] = "EquipEntry";

  int id = 0, entry = 0, name = 0, quality = 0, attribute = 0, weight = 0, pointChange = 0;
  Cell maxNum;

  void Load(const F::Cells* row) { ReadRow(row, id, entry, name, quality, attribute, weight, pointChange, maxNum); }
};

}  // namespace G
