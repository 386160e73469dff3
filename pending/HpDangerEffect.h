/*
 * Component with start and stop calls for the danger effect, and a start for the cure effect.
 */
#pragma once

#include "util/Names.h"

namespace G {

class HpDangerEffect : public Component {
 public:
  void StartDoEffect() {}
  void StopDoEffect() {}
  void StartDoCureEffect() {}
};

}  // namespace G
