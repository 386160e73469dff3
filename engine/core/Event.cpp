/*
 * Sends a wired operation to its node, with the argument if there is one.
 */
#include "engine/core/Event.h"

#include "engine/scene/SceneNode.h"

namespace engine {

void WiredCall::Run() const {
  if (!to) return;
  if (arg) {
    to->Send(operation, arg);
  } else {
    to->Send(operation);
  }
}

}  // namespace engine
