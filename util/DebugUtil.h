#pragma once

#include "util/Cell.h"

namespace G {

// The game's own diagnostic lines. Silent unless the build is for debugging.
class DebugUtil {
 public:
  static constexpr int ERROR = 0, WARNING = 1, INFO = 2;  // levels
  static constexpr int CONSOLE = 0, RUNTIME = 1;          // targets

  static inline int target = CONSOLE;

  static void log(Cell str, int aType);
};

}  // namespace G
