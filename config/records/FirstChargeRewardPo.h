#pragma once

#include "config/Record.h"

namespace G {

// One row per tier of the first-charge rewards.
struct FirstChargeRewardPo {
  static constexpr char ASSET_NAME[] = "FirstChargeReward";

  int id = 0, capital = 0, firstCharge = 0;
  Cell resourceId, position, scale, reward;
  int powerShow = 0;
  Cell showWord;
  int Career = 0;

  void Load(const F::Cells* row) {
    ReadRow(row, id, capital, firstCharge, resourceId, position, scale, reward, powerShow, showWord, Career);
  }
};

}  // namespace G
