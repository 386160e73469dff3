/*
 * Holds one warrior soul as read from its config row. Unlike rows with a LOCAL_TEXT accessor, it
 * keeps name as a bare number, which callers have to resolve.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per warrior soul.
struct SoulPo {
  static constexpr char ASSET_NAME[] = "Soul";

  int id = 0, name = 0;
  Cell nameIcon;
  int quality = 0;
  Cell typeValue, unLockSoul;
  int modelID = 0;
  Cell modelParameter, icon, soulSkill, unLockSkill1, unLockSkill2, unLockSkill3, unLockSkill4;

  void Load(const F::Cells* row) {
    ReadRow(row, id, name, nameIcon, quality, typeValue, unLockSoul, modelID, modelParameter, icon, soulSkill,
            unLockSkill1, unLockSkill2, unLockSkill3, unLockSkill4);
  }
};

}  // namespace G
