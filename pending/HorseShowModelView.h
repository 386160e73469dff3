#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class HorseShowModelView : public Component {
 public:
  void SetHorseView(int /*horseId*/, int /*clearFlag*/) {}
};

}  // namespace G
