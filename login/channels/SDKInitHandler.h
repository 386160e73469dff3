#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// For a start scene that goes straight on to the main scene.
class SDKInitHandler : public Component {
 protected:
  void Started() override { StartRoutine(LoadMainScene()); }

 private:
  static Routine LoadMainScene();
};

}  // namespace G
