#pragma once

#include <string>

namespace G {

// How a run has ended.
struct DungeonAccountData {
  static constexpr int kLost = 0, kWon = 1;

  int raidTemId = 0, win = 0;
  std::string award;  // "id|count,id|count"
  int time = 0;
};

}  // namespace G
