#pragma once

#include "config/Record.h"

namespace G {

// One row per grade level of the recruitment hall.
struct NewLVTXJPo {
  static constexpr char ASSET_NAME[] = "NewLVTXJ";

  int id = 0, exp = 0, silverExp = 0, goldExp = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, exp, silverExp, goldExp); }
};

}  // namespace G
