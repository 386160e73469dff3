#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "util/Singleton.h"

namespace G {

// Lives as long as the process and hosts the routines of all modules, which thus run on while their windows are closed.
// It also drives the data models that want a call in every frame. The main scene carries it.
class RenderTextureKit : public Component, public Placed<RenderTextureKit> {
 public:
  static Ref<RenderTextureKit> GetInstance() { return Instance(); }

  RoutineHandle DoDelayAction(std::function<void()> action, float delaySecs);

 protected:
  void Frame() override;
};

}  // namespace G
