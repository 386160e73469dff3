/*
 * Component that holds a reference to one scene node, empty until target is assigned.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class DynamicShadows : public Component {
 public:
  Ref<SceneNode> target;
};

}  // namespace G
