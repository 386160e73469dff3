#include "engine/Control.h"

#include "engine/Binder.h"
#include "engine/EventSystem.h"
#include "engine/FadeGroup.h"
#include "engine/Graphic.h"

namespace engine {

void Control::Fields(Binder& b) {
  b.Field(interactable, "interactable");
  b.Field(graphic, "graphic");
}

bool Control::IsInteractable() const { return interactable && FadeGroup::IsInteractable(Node()); }

// A control that can't be used still takes the touch, or it would work what lies behind.
bool Control::PointerEvent(PointerKind kind, PointerData&) {
  if (kind == PointerKind::Down && IsInteractable()) EventSystem::Select(RefTo(&Node()));
  return kind == PointerKind::Down || kind == PointerKind::Up || kind == PointerKind::Click;
}

}  // namespace engine
