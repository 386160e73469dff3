#pragma once

#include "config/Record.h"

namespace G {

// One row per question of the help assistant.
struct ElfSubTitlePo {
  static constexpr char ASSET_NAME[] = "ElfSubTitle";

  int id = 0;
  Cell name, cornerMark, type, keys, des;

  void Load(const F::Cells* row) { ReadRow(row, id, name, cornerMark, type, keys, des); }
};

}  // namespace G
