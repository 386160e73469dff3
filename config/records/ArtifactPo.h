#pragma once

#include "config/Record.h"

namespace G {

// One row per artifact step.
struct ArtifactPo {
  static constexpr char ASSET_NAME[] = "Artifact";

  int id = 0, level = 0, type = 0;
  Cell item, value, passiveSkill;

  void Load(const F::Cells* row) { ReadRow(row, id, level, type, item, value, passiveSkill); }
};

}  // namespace G
