#pragma once

#include <functional>

#include "engine/scene/Component.h"
#include "util/Singleton.h"

namespace G {

// Hosts the delayed actions of the fight. The main scene carries it.
class TweenEffectController : public Component, public Placed<TweenEffectController> {
 public:
  // Runs the action here after the seconds. For another host: engine::After.
  RoutineHandle DelayToInvokeDo(std::function<void()> action, float delaySeconds) {
    return engine::After(RefTo(this), delaySeconds, std::move(action));
  }
  // Let a floating number, or the hint of a buff, fly off. The points are those of the interface.
  void doDisplayMove(const Ref<SceneNode>& display, Vector3 startPos, Vector3 endPos, int type, float time);
  void doBuffMove(const Ref<SceneNode>& display, Vector3 startPos, Vector3 endPos, int type);
  // The item's icon flies to the bag when its turn has come.
  void addFlyIconList(int itemId);
};

}  // namespace G
