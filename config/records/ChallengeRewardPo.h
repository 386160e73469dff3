#pragma once

#include "config/Record.h"

namespace G {

// One row per band of final arena positions of a season.
struct ChallengeRewardPo {
  static constexpr char ASSET_NAME[] = "ChallengeReward";

  int id = 0, min = 0, max = 0;
  Cell seasonReward;

  void Load(const F::Cells* row) { ReadRow(row, id, min, max, seasonReward); }
};

}  // namespace G
