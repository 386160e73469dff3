#pragma once

#include "engine/scene/Clock.h"
#include "ui/dialogs/PopTips.h"
#include "ui/input/DoubleTap.h"
#include "util/Names.h"

namespace G {

// What was chosen has given way to the next by itself. No press was aimed at that one yet, and whoever taps on in haste
// still hasn't seen it.
class GaveWay {
 public:
  void Note() { until_ = Clock::RealTime() + kDoubleTap + kToLook; }  // `Haste` may take the first press after it
  bool Refuses() {
    if (Clock::RealTime() >= until_) return false;
    until_ = Clock::RealTime() + kToLook;
    Tip(22500103);
    return true;
  }

 private:
  float until_ = 0;
};

}  // namespace G
