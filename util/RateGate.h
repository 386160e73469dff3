#pragma once

#include <optional>

#include "engine/scene/Clock.h"
#include "util/Numbers.h"

namespace G {

// Lets something happen at most once in a span of game time.
class RateGate {
 public:
  // Answers true when more than `seconds` have passed since it last did, or just as much when not strict.
  bool Pass(float seconds, bool strict = true) {
    const float now = Clock::Time();
    if (last_ && (strict ? now - *last_ <= seconds : now - *last_ < seconds)) return false;
    last_ = now;
    return true;
  }

 private:
  std::optional<float> last_;
};

// True in every n-th frame.
inline bool EveryNth(int n, int phase = 0) { return Mod(Clock::FrameCount(), n) == phase; }

}  // namespace G
