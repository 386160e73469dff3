#pragma once

#include "config/Record.h"

namespace G {

// One row per heirloom equipment.
struct ChuanjiabaoPo {
  static constexpr char ASSET_NAME[] = "Chuanjiabao";

  int id = 0, equipId = 0, lv = 0, liuPai = 0;
  Cell attr1, attr2;

  void Load(const F::Cells* row) { ReadRow(row, id, equipId, lv, liuPai, attr1, attr2); }
};

}  // namespace G
