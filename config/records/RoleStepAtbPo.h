#pragma once

#include "config/Record.h"

namespace G {

// One row per attribute entry of an advancement step.
struct RoleStepAtbPo {
  static constexpr char ASSET_NAME[] = "RoleStepAtb";

  int id = 0, step = 0;
  Cell atbExp;
  int quality = 0, weight = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, step, atbExp, quality, weight); }
};

}  // namespace G
