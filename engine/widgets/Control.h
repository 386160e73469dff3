#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/core/Event.h"
#include "engine/scene/Component.h"

namespace engine {

class Graphic;

// Base of the widgets that a player uses. A press selects them.
class Control : public Widget {
 public:
  bool interactable = true;
  Ref<Graphic> graphic;  // that shows its state

  // Also when no fade group above forbids it.
  bool IsInteractable() const;

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace engine
