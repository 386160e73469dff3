/*
 * Loads a skill quality with its seven chances as separate ints, taken as the row gives them, with
 * no total formed here.
 */
#pragma once

#include "config/Record.h"

namespace G {

// One row per skill quality.
struct HeroSkillChancePo {
  static constexpr char ASSET_NAME[] = "HeroSkillChance";

  int id = 0, Quality = 0, Chance1 = 0, Chance2 = 0, Chance3 = 0, Chance4 = 0, Chance5 = 0, Chance6 = 0, Chance7 = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, Quality, Chance1, Chance2, Chance3, Chance4, Chance5, Chance6, Chance7);
  }
};

}  // namespace G
