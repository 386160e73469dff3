#pragma once

#include "config/Record.h"

namespace G {

// One row per effect that personality values unlock.
struct CharacterEffectPo {
  static constexpr char ASSET_NAME[] = "CharacterEffect";

  int id = 0, nameId = 0;
  Cell pictureMerge, icon, description, needCharacter, effect;

  void Load(const F::Cells* row) { ReadRow(row, id, nameId, pictureMerge, icon, description, needCharacter, effect); }

  LOCAL_TEXT(name, nameId)
};

}  // namespace G
