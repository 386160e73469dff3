#pragma once

#include "config/Record.h"

namespace G {

// One row per place range of a day of the seven-day ranking.
struct SevenDayTopPo {
  static constexpr char ASSET_NAME[] = "SevenDayTop";

  int id = 0, day = 0, type = 0;
  Cell needRank, lingxiaoReward, tianxiuReward, dingchanReward, wulingReward, rewardIcon;
  int fontPatternId = 0;
  Cell tangmenReward, qingchengReward;

  void Load(const F::Cells* row) {
    ReadRow(row, id, day, type, needRank, lingxiaoReward, tianxiuReward, dingchanReward, wulingReward, rewardIcon,
            fontPatternId, tangmenReward, qingchengReward);
  }

  LOCAL_TEXT(fontPattern, fontPatternId)
};

}  // namespace G
