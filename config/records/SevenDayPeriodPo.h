/*
 * Reads a period of the seven-day target and unpacks its reward cell into a list. Load must come
 * before ListRewards, which parses what Load stored in reward.
 */
#pragma once

#include "config/Entries.h"
#include "config/Record.h"
#include "util/Lazy.h"

namespace G {

// A reward of the track of points.
struct SevenDayTargetVo {
  int Index = 0;
  int itemId = 0;
  int itemNum = 0;
  int condition = 0;
};

// One row per period of the seven-day target.
struct SevenDayPeriodPo {
  static constexpr char ASSET_NAME[] = "SevenDayPeriod";

  int id = 0, period = 0, item = 0;
  Cell model, reward;
  int postScript = 0;

  void Load(const F::Cells* row) { ReadRow(row, id, period, item, model, reward, postScript); }

  const std::vector<SevenDayTargetVo>& ListRewards() const {
    return listRewards_.Get([this] {
      std::vector<SevenDayTargetVo> rewards;
      // Entries come in threes: item, count, condition. Index is the list size before the push, so
      // it counts from 0 and the second entry gets 1. Here item hides the column of that name.
      for (const auto& [item, count, condition] : Entries(reward, 3)) {
        rewards.push_back({static_cast<int>(rewards.size()), item, count, condition});
      }
      return rewards;
    });
  }

 private:
  Lazy<std::vector<SevenDayTargetVo>> listRewards_;
};

}  // namespace G
