#pragma once

#include "config/Record.h"

namespace G {

// One row per use count of a fragment slot of an appearance kind.
struct AppearanceDebrisPo {
  static constexpr char ASSET_NAME[] = "AppearanceDebris";

  int id = 0, level = 0, type = 0, subType = 0;
  Cell attribute;
  int cost = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, level, type, subType, attribute, cost); }
};

}  // namespace G
