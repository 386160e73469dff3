/*
 * Component that carries a reference to an effect node; startAnimation leaves it untouched.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class WingEffect : public Component {
 public:
  Ref<SceneNode> effect;
  void startAnimation(float /*interval*/) {}
};

}  // namespace G
