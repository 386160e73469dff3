/*
 * Component that accepts a sprite list; Sprite is only forward-declared because the list holds
 * references to it.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class Sprite;
}

namespace G {

class DynamicEmotionAnimView : public Component {
 public:
  void setSprite(const List<Ref<Sprite>>& /*list*/) {}
};

}  // namespace G
