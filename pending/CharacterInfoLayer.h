#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class CharacterInfoLayer : public Component {
 public:
  static Ref<CharacterInfoLayer> GetInfoLayer() { return {}; }
  Ref<SceneNode> headInfoLayer;
};

}  // namespace G
