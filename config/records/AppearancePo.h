#pragma once

#include "config/Record.h"

namespace G {

// One row per level of an appearance kind.
struct AppearancePo {
  static constexpr char ASSET_NAME[] = "Appearance";

  int id = 0, type = 0, level = 0, exp = 0;
  Cell attribute, passiveSkill, useItemShow;

  void Load(const F::Cells* row) { ReadRow(row, id, type, level, exp, attribute, passiveSkill, useItemShow); }
};

}  // namespace G
