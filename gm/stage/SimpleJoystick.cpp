/*
 * Reports a drag as the direction from the press point to the finger, without its length, and a
 * release as a bare call.
 */
#include "gm/stage/SimpleJoystick.h"

#include "engine/canvas/PointerEvent.h"

namespace G {

bool SimpleJoystick::PointerEvent(PointerKind kind, PointerData& data) {
  switch (kind) {
    case PointerKind::Down:
      return true;  // to get the release
    case PointerKind::Drag:
      if (OnDragEvent) OnDragEvent(Normalized(data.position - data.pressPosition));
      return true;
    case PointerKind::Up:
      if (OnUpEvent) OnUpEvent();
      return true;
    default:
      return false;
  }
}

}  // namespace G
