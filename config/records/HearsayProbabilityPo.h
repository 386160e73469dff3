#pragma once

#include "config/Record.h"

namespace G {

// One row per probability entry.
struct HearsayProbabilityPo {
  static constexpr char ASSET_NAME[] = "HearsayProbability";

  int id = 0, typId = 0, probability = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, typId, probability); }
};

}  // namespace G
