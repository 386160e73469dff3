#pragma once

#include "engine/scene/Clock.h"
#include "ui/dialogs/PopTips.h"
#include "util/Names.h"

namespace G {

// What was chosen has given way to the next by itself. No press was aimed at that one yet, and whoever taps on in haste
// still hasn't seen it.
class GaveWay {
 public:
  void Note() { at_ = Clock::RealTime(); }
  bool Refuses() {
    constexpr float kToLook = 1;
    if (Clock::RealTime() - at_ >= kToLook) return false;
    Note();
    Tip(22500103);
    return true;
  }

 private:
  float at_ = -10;
};

}  // namespace G
