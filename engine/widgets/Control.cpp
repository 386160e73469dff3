#include "engine/widgets/Control.h"

#include "engine/canvas/EventSystem.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/scene/Binder.h"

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
