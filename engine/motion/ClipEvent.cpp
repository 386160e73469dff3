/*
 * Calls the operation named by an event on those components of an active node that have it, and
 * fits the argument to the type it takes. Each call runs through FrameHooks.
 */
#include "engine/motion/ClipEvent.h"

#include "engine/scene/FrameHooks.h"
#include "engine/scene/SceneNode.h"

namespace engine {

void ClipEvent::Raise(SceneNode& node) const {
  if (!node.ActiveInScene()) return;
  for (const auto& component : node.Components()) {
    const Operation* operation = component->Class().Find(*component, call);
    if (!operation) continue;
    const auto takes = [&](const auto&... types) { return operation->takes && ((*operation->takes == types) || ...); };
    Any argument;
    if (takes(typeid(ClipEvent))) {
      argument = *this;
    } else if (takes(typeid(std::string), typeid(Str))) {
      argument = text;
    } else if (takes(typeid(float), typeid(double))) {
      argument = real;
    } else {
      // Also for an operation that takes nothing or some other type.
      argument = number;
    }
    FrameHooks::Run(*component, "clip event", [&] { operation->call(*component, std::span(&argument, 1)); });
  }
}

}  // namespace engine
