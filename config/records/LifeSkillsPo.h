#pragma once

#include "config/Record.h"

namespace G {

// One row per product of a life skill.
struct LifeSkillsPo {
  static constexpr char ASSET_NAME[] = "LifeSkills";

  int id = 0, itemId = 0, tab = 0, tabDescripeId = 0, needLv = 0, makeWeight = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, itemId, tab, tabDescripeId, needLv, makeWeight); }

  LOCAL_TEXT(tabDescripe, tabDescripeId)
};

}  // namespace G
