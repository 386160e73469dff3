#pragma once

#include "engine/scene/Binder.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Destroys its node after a time that the template sets.
class DelayDestroy : public Component {
 public:
  float delayTime = 0;

  void ExecuteDestroy() { engine::Destroy(RefTo(&Node())); }

 protected:
  void Fields(Binder& b) override {
    b.Field(delayTime, "delayTime");
    b.Op("ExecuteDestroy", &DelayDestroy::ExecuteDestroy);
  }
  void Started() override { CallLater("ExecuteDestroy", delayTime); }
};

}  // namespace G
