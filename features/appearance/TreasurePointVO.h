#pragma once

namespace G {

// The level that the player's collection of looks has reached, and the treasure points held.
struct TreasurePointVO {
  int level = 0, pointNum = 0;
};

}  // namespace G
