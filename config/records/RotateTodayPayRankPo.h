#pragma once

#include "config/Record.h"

namespace G {

// One row per ranking reward or discounted offer of a rotation step of the daily-pay event.
struct RotateTodayPayRankPo {
  static constexpr char ASSET_NAME[] = "RotateTodayPayRank";

  int id = 0, rotate = 0, awardType = 0;
  Cell rank;
  int needNum = 0;
  Cell oldPrice, price, reward;

  void Load(const F::Cells* row) { ReadRow(row, id, rotate, awardType, rank, needNum, oldPrice, price, reward); }
};

}  // namespace G
