/*
 * Component that takes effect and camera-shake requests by index.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class Hero_Create : public Component {
 public:
  void PlayEffect(int /*index*/) {}
  void PlayCameraShake(int /*index*/) {}
};

}  // namespace G
