#pragma once

#include "util/Names.h"

namespace G {

class BatController {
 public:
  void Update(float /*deltaTime*/) {}
  void ClearAllBuffEffect() {}
  void OnRunStop(bool /*sync*/) {}
  bool MoveToPoint(Vector3 /*destination*/, bool /*castMove*/) { return true; }
};

}  // namespace G
