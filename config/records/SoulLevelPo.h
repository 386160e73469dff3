/*
 * Holds one warrior-soul level: its number, its experience value and seven attribute cells, left
 * unparsed.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per warrior-soul level.
struct SoulLevelPo {
  static constexpr char ASSET_NAME[] = "SoulLevel";

  int id = 0, Level = 0, Exp = 0;
  Cell basicAttribute1, basicAttribute2, basicAttribute3, basicAttribute4, basicAttribute5, basicAttribute6,
      basicAttribute7;

  // The seven attribute cells share one type, so their numbering holds just as long as they are
  // passed in sequence.
  void Load(const F::Cells* row) {
    ReadRow(row, id, Level, Exp, basicAttribute1, basicAttribute2, basicAttribute3, basicAttribute4, basicAttribute5,
            basicAttribute6, basicAttribute7);
  }
};

}  // namespace G
