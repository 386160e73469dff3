#pragma once

#include "config/Record.h"

namespace G {

// One row per training step of a quality and a rebirth count.
struct HeroTrainPo {
  static constexpr char ASSET_NAME[] = "HeroTrain";

  int id = 0, Reincarnation = 0, Quality = 0, Break = 0, Eat = 0, EatExp = 0, ReincarnationCost = 0, Mlv = 0,
      SkillSlot = 0, BreakNumber = 0, Common = 0, rolelv = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, Reincarnation, Quality, Break, Eat, EatExp, ReincarnationCost, Mlv, SkillSlot, BreakNumber, Common,
            rolelv);
  }
};

}  // namespace G
