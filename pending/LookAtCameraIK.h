/*
 * Component that takes look-at requests: start with a position, resume, or stop.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class LookAtCameraIK : public Component {
 public:
  void startLookAtIK(Vector3 /*lookPos*/) {}
  void resumeLookAtIK() {}
  void stopLookAtIK() {}
};

}  // namespace G
