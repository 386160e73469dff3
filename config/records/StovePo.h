/*
 * Reads one furnace stage from its table row. Load fills the members by argument position, and the
 * roundAward cell is left as it came: roundAwardList parses it later, through a Lazy.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// One row per furnace stage.
struct StovePo {
  static constexpr char ASSET_NAME[] = "Stove";

  int id = 0, lv = 0;
  Cell needItems, awardItems;
  int awardExpMin = 0, awardExpMax = 0, resetTimes = 0, resetCost = 0;
  Cell roundAward;
  int maxLv = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, lv, needItems, awardItems, awardExpMin, awardExpMax, resetTimes, resetCost, roundAward, maxLv);
  }

  const IdValueVO<int, int>& roundAwardList() const {
    return roundAwardList_.Get([this] { return ReadEntry<IdValueVO<int, int>>(roundAward); });
  }

 private:
  Lazy<IdValueVO<int, int>> roundAwardList_;
};

}  // namespace G
