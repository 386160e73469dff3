#pragma once

#include "config/Record.h"

namespace G {

// One row per personality trait of the role's personality feature.
struct CharacterPo {
  static constexpr char ASSET_NAME[] = "Character";

  int id = 0;
  Cell name;
  int maxValue = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, name, maxValue); }
};

}  // namespace G
