/*
 * Turns the begin, move and end of a drag into the numbers 1, 2 and 3 for the listeners of
 * onDragHandler; other pointer events return false and raise nothing.
 */
#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Tells the phases of a drag on its node.
class DragEvent : public Component {
 public:
  static constexpr int kBegin = 1, kMove = 2, kEnd = 3;

  Event<int> onDragHandler;

 protected:
  bool PointerEvent(PointerKind kind, PointerData&) override {
    if (kind != PointerKind::BeginDrag && kind != PointerKind::Drag && kind != PointerKind::EndDrag) return false;
    onDragHandler.Raise(kind == PointerKind::BeginDrag ? kBegin : kind == PointerKind::Drag ? kMove : kEnd);
    return true;
  }
};

}  // namespace G
