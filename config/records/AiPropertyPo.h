#pragma once

#include "config/Record.h"

namespace G {

// One row per AI property adjustment.
struct AiPropertyPo {
  static constexpr char ASSET_NAME[] = "AiProperty";

  int id = 0;
  Cell propertyAdjust;

  void Load(const F::Cells* row) { ReadRow(row, id, propertyAdjust); }
};

}  // namespace G
