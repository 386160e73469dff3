#pragma once

#include "config/Record.h"

namespace G {

// One row per range of ranks of the daily recharge event.
struct TodayPayRankPo {
  static constexpr char ASSET_NAME[] = "TodayPayRank";

  int id = 0, period = 0;
  Cell rank;
  int needNum = 0;
  Cell reward;

  void Load(const F::Cells* row) { ReadRow(row, id, period, rank, needNum, reward); }
};

}  // namespace G
