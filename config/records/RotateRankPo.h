#pragma once

#include "config/Record.h"

namespace G {

// Rewards of a ranking of the rotating power event: for a range of places or for a goal.
struct RotateRankPo {
  int id = 0, type = 0;
  Cell value, rankAward;

  void Load(const F::Cells* row) { ReadRow(row, id, type, value, rankAward); }
};

struct RotateBaoShiRankPo : RotateRankPo {
  static constexpr char ASSET_NAME[] = "RotateBaoShiRank";  // gems
};

struct RotateChongWuRankPo : RotateRankPo {
  static constexpr char ASSET_NAME[] = "RotateChongWuRank";  // pets
};

struct RotateHunShiRankPo : RotateRankPo {
  static constexpr char ASSET_NAME[] = "RotateHunShiRank";  // soul stones
};

struct RotateWuHunRankPo : RotateRankPo {
  static constexpr char ASSET_NAME[] = "RotateWuHunRank";  // warrior souls
};

struct RotateWuXueRankPo : RotateRankPo {
  static constexpr char ASSET_NAME[] = "RotateWuXueRank";  // martial arts
};

struct RotateZhuangBeiRankPo : RotateRankPo {
  static constexpr char ASSET_NAME[] = "RotateZhuangBeiRank";  // equipment
};

struct RotateZuoQiRankPo : RotateRankPo {
  static constexpr char ASSET_NAME[] = "RotateZuoQiRank";  // mounts
};

}  // namespace G
