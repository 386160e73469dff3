/*
 * Hands the press, drag and release of a pointer to three replaceable callbacks, and returns true
 * for those events even when no callback is set.
 */
#include "ui/previews/RotateModelView.h"

namespace G {

bool RotateModelView::PointerEvent(PointerKind kind, PointerData& data) {
  const auto tell = [&](const auto handler) {  // a copy: the handler may set another
    if (handler) handler(data);
    return true;
  };
  switch (kind) {
    case PointerKind::Down:
      return tell(onDragStartHandler);
    case PointerKind::Drag:
      return tell(onDragHandler);
    case PointerKind::Up:
      return tell(onDragEndHandler);
    default:
      return false;
  }
}

}  // namespace G
