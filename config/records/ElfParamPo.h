#pragma once

#include "config/Record.h"

namespace G {

// One row per parameter of the help assistant.
struct ElfParamPo {
  static constexpr char ASSET_NAME[] = "ElfParam";

  int id = 0, nameId = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, nameId); }
};

}  // namespace G
