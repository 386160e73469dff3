#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// The stick of the action stage: tells the direction in which a finger has moved since it came down.
class SimpleJoystick : public Component {
 public:
  std::function<void(Vector2)> OnDragEvent;
  std::function<void()> OnUpEvent;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace G
