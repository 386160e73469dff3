#pragma once

#include "engine/Component.h"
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
