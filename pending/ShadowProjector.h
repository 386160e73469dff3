/*
 * Carries a target node and a shadow factor, which is 0.45 until changed.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class ShadowProjector : public Component {
 public:
  Ref<SceneNode> _target;
  float shadowfactor = 0.45f;
};

}  // namespace G
