#pragma once

#include "engine/motion/AnimatorController.h"

namespace G {

// On the state of the asset that floats the numbers of a blow: each swells, and rises on a way of its own, so that
// several over one head can be read.
class NumberRise : public engine::StateHook {
 public:
  void Fields(engine::JsonFields& f) override {
    f("rise", rise);
    f("spread", spread);
    f("swell", swell);
  }
  void Entered(engine::Animator& animator) override;

 private:
  float rise = 0, swell = 1;  // the first in units of the interface
  int spread = 0;             // to each side at most
};

}  // namespace G
