#pragma once

#include "config/Record.h"

namespace G {

// One row per level of a divine art.
struct ShengongPo {
  static constexpr char ASSET_NAME[] = "Shengong";

  int id = 0, type = 0, nameId = 0, level = 0;
  Cell attribute, passiveSkillId;
  int effectDesId = 0;
  Cell cost, icon;

  void Load(const F::Cells* row) {
    ReadRow(row, id, type, nameId, level, attribute, passiveSkillId, effectDesId, cost, icon);
  }

  LOCAL_TEXT(name, nameId)
  LOCAL_TEXT(effectDes, effectDesId)
};

}  // namespace G
