/*
 * Keeps presses and drags that start off the handle from moving the slider.
 */
#include "ui/widgets/Slider_Nad.h"

#include "engine/canvas/UiRect.h"
#include "engine/space/Camera.h"

namespace G {

bool Slider_Nad::PointerEvent(PointerKind kind, PointerData& data) {
  switch (kind) {
    case PointerKind::Down:
      return true;
    // Judged by where the press began, as the pointer may have left the handle by now.
    case PointerKind::BeginDrag:
      bDrag = handle && handle->NeedRect().Contains(data.pressPosition, data.camera.Get());
      return true;
    case PointerKind::Drag:
      return !bDrag || Slider::PointerEvent(kind, data);
    case PointerKind::EndDrag:
      // The flag is cleared in any case, but only a drag of the handle is reported.
      if (std::exchange(bDrag, false) && onEndDrag) onEndDrag(data);
      return true;
    default:
      return Slider::PointerEvent(kind, data);
  }
}

}  // namespace G
