/*
 * Scrolls a list vertically by the first touch, for fingers that the scroll view isn't following
 * itself. Frame remembers the last position and moves the content by the difference.
 */
#include "ui/input/ScrollControl.h"

#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/widgets/ScrollView.h"
#include "ui/UIManager.h"

namespace G {

void ScrollControl::Fields(Binder& b) { b.Field(rect, "rect"); }

void ScrollControl::Switch(bool on) {
  isControl = on;
  // A finger that is already down has to be lifted and put down again before it scrolls.
  isPointerDown = false;
}

void ScrollControl::Frame() {
  const auto& touches = Input::Touches();
  if (!isControl || touches.empty()) return;
  const auto& touch = touches.front();
  if (touch.phase == TouchPhase::Began) {
    isPointerDown = Node().NeedRect().Contains(Input::Pointer(), UIManager::uiCamera().Get());
    lastPos = touch.position;
  }
  if (touch.phase == TouchPhase::Ended) isPointerDown = false;
  if (!isPointerDown || touch.position == lastPos) return;
  if (rect->IsDragged()) {  // it follows the finger by itself
    // Kept up to date so that the content doesn't jump when the scroll view lets go.
    lastPos = touch.position;
    return;
  }
  auto& content = rect->content->NeedRect();
  const auto local = [&](Vector2 point) { return Node().NeedRect().ToLocal(point, UIManager::uiCamera().Get()); };
  // Both points are converted to this rectangle's units first: from 40 to 55 raises the content by
  // 15.
  if (const auto from = local(lastPos), to = local(touch.position); from && to) {
    content.SetAnchored(content.Anchored() + Vector2{0, to->y - from->y});
  }
  lastPos = touch.position;
}

}  // namespace G
