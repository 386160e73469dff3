/*
 * Accepts ticks and the end of battle and does nothing on either.
 */
#pragma once

#include "util/Names.h"

namespace G {

class ActController {
 public:
  void TickAction(float /*deltaTime*/) {}
  void OnExitBattleState() {}
};

}  // namespace G
