#pragma once

#include "util/Names.h"

namespace G {

class ExtendImage;
struct ChallengePo;

// What the arena's tabs share.
struct ArenaLook {
  static Row<ChallengePo> GradeOf(int score);  // at least the lowest
  static void Badge(const Ref<ExtendImage>& emblem, const Ref<ExtendImage>& stars,
                    const ChallengePo& grade);  // stars may be none
};

}  // namespace G
