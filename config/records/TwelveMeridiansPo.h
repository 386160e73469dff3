#pragma once

#include "config/Record.h"

namespace G {

// One row per level of the twelve meridians.
struct TwelveMeridiansPo {
  static constexpr char ASSET_NAME[] = "TwelveMeridians";

  int id = 0, normalMeridiansId = 0, meridiansIv = 0;
  Cell attribute, passiveSkill, passiveSkillCost;
  int upgrade = 0;
  Cell costItem, icon;

  void Load(const F::Cells* row) {
    ReadRow(row, id, normalMeridiansId, meridiansIv, attribute, passiveSkill, passiveSkillCost, upgrade, costItem,
            icon);
  }
};

}  // namespace G
