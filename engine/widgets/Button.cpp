/*
 * Raises its event for a click while the button can be used, then leaves the answer to Control.
 */
#include "engine/widgets/Button.h"

#include "engine/scene/Binder.h"

namespace engine {

void Button::Fields(Binder& b) {
  Control::Fields(b);
  b.Field(clicked, "clicked");
}

bool Button::PointerEvent(PointerKind kind, PointerData& data) {
  if (kind == PointerKind::Click && IsInteractable()) clicked.Raise();
  return Control::PointerEvent(kind, data);
}

}  // namespace engine
