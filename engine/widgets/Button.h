/*
 * A control that turns a player's click into an event for listeners.
 */
#pragma once

#include "engine/widgets/Control.h"

namespace engine {

class Button : public Control {
 public:
  Event<> clicked;

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace engine
