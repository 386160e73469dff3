#pragma once

#include "engine/core/Math.h"
#include "util/Cell.h"
#include "util/Names.h"

namespace G {

// The game's own diagnostic lines. Silent unless the build is for debugging.
class DebugUtil {
 public:
  static constexpr int ERROR = 0, WARNING = 1, INFO = 2;  // levels
  static constexpr int CONSOLE = 0, RUNTIME = 1;          // targets

  static inline int target = CONSOLE;

  static void log(Cell str, int aType);
  static void drawRay(const Vector3& start, const Vector3& dir, const Color& color, float duration);
};

}  // namespace G
