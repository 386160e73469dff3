#pragma once

#include "config/Record.h"

namespace G {

// One row per login day of the fourteen-day and seven-day login rewards.
struct SevenDayRewardPo {
  static constexpr char ASSET_NAME[] = "SevenDayReward";

  int id = 0, day = 0, name = 0, combat = 0, career = 0, word = 0;
  const F::Cells* condition = nullptr;
  Cell resourceIdicon, resourceIdpic;
  int resourceIdType = 0;
  Cell resourceIdNum, position, scale;

  void Load(const F::Cells* row) {
    ReadRow(row, id, day, name, combat, career, word, condition, resourceIdicon, resourceIdpic, resourceIdType,
            resourceIdNum, position, scale);
  }
};

}  // namespace G
