#pragma once

#include "ui/BaseUIView.h"

namespace G {

class CharacterInfoLayer : public BaseUIView {
 public:
  static Ref<CharacterInfoLayer> GetInfoLayer() { return {}; }
  Ref<SceneNode> headInfoLayer, hurtNumberLayer, buffLayer;
};

}  // namespace G
