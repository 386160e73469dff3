/*
 * Shares the current day and a map of cumulative awards. The map is returned by value, so changes
 * made to it stay with the caller.
 */
#pragma once

#include <map>

#include "config/Entries.h"

namespace G {

class EveryDayAwardProxy {
 public:
  struct CumulativeAwardItem {
    Reward RewardOfRole() const { return {}; }
  };

  static EveryDayAwardProxy& Instance() {
    static EveryDayAwardProxy instance;
    return instance;
  }
  int day = 0;
  std::map<int, CumulativeAwardItem> cumulativeAwardItemDic() const { return {}; }
};

}  // namespace G
