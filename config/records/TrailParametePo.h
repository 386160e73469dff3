#pragma once

#include "config/Record.h"

namespace G {

// One row per setting of the life-and-death trial.
struct TrailParametePo {
  static constexpr char ASSET_NAME[] = "TrailParamete";

  int id = 0, type = 0, value = 0;
  Cell paramete;

  void Load(const F::Cells* row) { ReadRow(row, id, type, value, paramete); }
};

}  // namespace G
