#pragma once

#include "util/Cell.h"
#include "util/Names.h"

namespace G {

class ExtendImage;
struct ChallengePo;

// What the arena's tabs share.
struct ArenaLook {
  struct Reward {
    int itemId = 0, count = 0;
  };

  static Row<ChallengePo> GradeOf(int score);  // at least the lowest
  static void Badge(const Ref<ExtendImage>& emblem, const Ref<ExtendImage>& stars,
                    const ChallengePo& grade);  // stars may be none
  static Reward RewardOf(Cell itemAndCount);
};

}  // namespace G
