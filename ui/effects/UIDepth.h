#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Sorts an effect, or a part of a window, among what the windows draw.
class UIDepth : public Component {
 public:
  int order = 10;
  bool isUI = false;

 protected:
  void Fields(Binder& b) override;
  void Started() override;
};

}  // namespace G
