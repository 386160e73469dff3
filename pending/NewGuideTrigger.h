/*
 * Component carrying a guide id and a call to register itself.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class NewGuideTrigger : public Component {
 public:
  int guideId = 0;
  void RegisterSelf() {}
};

}  // namespace G
