/*
 * Plain record of a dungeon run's result, with its numbers at zero until set.
 */
#pragma once

#include <string>

namespace G {

struct DungeonAccountData {
  int raidTemId = 0, win = 0;
  std::string award;
  int time = 0;
};

}  // namespace G
