/*
 * Passes pointer events on to callbacks and the changes of a toggle to two separate events. The
 * pointer listeners answer true for the kinds they take, even when no callback is set, so adding
 * one to a node already changes which events it claims.
 */
#include "ui/input/UIEventListeners.h"

#include "engine/widgets/Toggle.h"

namespace G {

bool UIEventListenerUtil::PointerEvent(PointerKind kind, PointerData& data) {
  // Pairs each kind with the member that holds its callback. A new callback needs a row here, or
  // its kind falls through to false; BeginDrag has none.
  static constexpr std::pair<PointerKind, Callback UIEventListenerUtil::*> kCallbacks[] = {
      {PointerKind::Click, &UIEventListenerUtil::onClick},
      {PointerKind::Down, &UIEventListenerUtil::onDown},
      {PointerKind::Enter, &UIEventListenerUtil::onEnter},
      {PointerKind::Exit, &UIEventListenerUtil::onExit},
      {PointerKind::Up, &UIEventListenerUtil::onUp},
      {PointerKind::Drag, &UIEventListenerUtil::onDrag},
      {PointerKind::EndDrag, &UIEventListenerUtil::onDragEnd},
      {PointerKind::Drop, &UIEventListenerUtil::onDrop},
      {PointerKind::Scroll, &UIEventListenerUtil::onScroll},
      {PointerKind::Select, &UIEventListenerUtil::onSelect},
      {PointerKind::UpdateSelected, &UIEventListenerUtil::onUpdateSelect},
      {PointerKind::Deselect, &UIEventListenerUtil::onDeSelect},
      {PointerKind::Move, &UIEventListenerUtil::onMove},
  };
  for (const auto& [of, callback] : kCallbacks) {
    if (of != kind) continue;
    // A copy is called, so the callback may replace itself while it runs.
    if (const auto act = this->*callback) act(data);
    return true;
  }
  return false;
}

// Both take the drag itself as well: only what does can be dragged.
bool OnStartDragListener::PointerEvent(PointerKind kind, PointerData&) {
  if (kind == PointerKind::BeginDrag && onBeginDrag) onBeginDrag(RefTo(&Node()));
  return kind == PointerKind::BeginDrag || kind == PointerKind::Drag;
}

bool OnEndDragListener::PointerEvent(PointerKind kind, PointerData&) {
  if (kind == PointerKind::EndDrag && onEndDrag) onEndDrag(RefTo(&Node()));
  return kind == PointerKind::EndDrag || kind == PointerKind::Drag;
}

void ExToggleSelectListener::Fields(Binder& b) {
  b.Field(OnSelect, "OnSelect");
  b.Field(OnUnSelect, "OnUnSelect");
}

void ExToggleSelectListener::Started() {
  // Without a toggle on the same node this does nothing, and neither event is raised.
  if (const auto toggle = Node().Get<Toggle>()) toggle->changed.Add(this, &ExToggleSelectListener::Changed);
}

}  // namespace G
