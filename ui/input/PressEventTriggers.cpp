/*
 * Turns press and release into a visible change of a button and into events. The base class tracks
 * the press and leaves the look to Pressed and Released, which its subclasses fill in. While the
 * pointer is down, Frame raises onLongPress again and again once the threshold has passed. Several
 * subclasses raise the same event on release too, so there a short tap also reaches its handlers.
 */
#include "ui/input/PressEventTriggers.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Clock.h"
#include "engine/scene/SceneNode.h"

namespace G {

void PressEventTrigger::Fields(Binder& b) {
  b.Field(durationThreshold, "durationThreshold");
  b.Field(onLongPress, "onLongPress");
}

void PressEventTrigger::Frame() {
  // With a threshold of 0.1, a press at 5.0 fires in each frame later than 5.1 until the pointer
  // goes up or leaves.
  if (isPointerDown && Clock::Time() - timePressStarted > durationThreshold) onLongPress.Raise();
}

bool PressEventTrigger::PointerEvent(PointerKind kind, PointerData&) {
  switch (kind) {
    case PointerKind::Down:
      timePressStarted = Clock::Time();
      isPointerDown = true;
      Pressed();
      return true;
    case PointerKind::Up:
      isPointerDown = false;
      Released();
      return true;
    case PointerKind::Exit:
      // Leaving only stops the repetition. Released waits for Up, so the pressed look stays until
      // then.
      isPointerDown = false;
      return true;
    default:
      return false;
  }
}

void PressEventTrigger::SetOwnScale(float scale) const { Node().Transform().SetLocalScale({scale, scale, scale}); }

void LongPressEventTrigger::Fields(Binder& b) {
  PressEventTrigger::Fields(b);
  b.Field(onLeave, "onLeave");
  b.Field(onStart, "onStart");
}

void LongPressEventTrigger::Pressed() {
  held_ = true;
  onStart.Raise();
}

void LongPressEventTrigger::Released() {
  held_ = false;
  onLeave.Raise();
}

// What the press began has to end, though the release will never come.
void LongPressEventTrigger::Disabled() {
  PressEventTrigger::Disabled();
  // held_ outlasts Exit, which clears isPointerDown, and so tells whether onLeave is still due.
  if (held_) Released();
}

void ButtonPressEventTrigger::SetChildScale(float scale) const {
  for (const auto& child : Node().Children()) child->Transform().SetLocalScale({scale, scale, scale});
}

void ButtonPressEventTrigger::Released() {
  onLongPress.Raise();
  SetChildScale(1);
}

void ButtonPressEventParentTrigger::Released() {
  onLongPress.Raise();
  SetOwnScale(1);
}

void BtnShrinkTrigger::Fields(Binder& b) {
  PressEventTrigger::Fields(b);
  b.Field(onPointerUp, "onPointerUp");
}

void BtnShrinkTrigger::Released() {
  onPointerUp.Raise();
  SetOwnScale(1);
}

void BtnInCornerPress::Fields(Binder& b) {
  PressEventTrigger::Fields(b);
  b.Field(corner, "corner");
  b.Field(moveX, "moveX");
  b.Field(moveY, "moveY");
}

void BtnInCornerPress::Created() { startPos = Node().Rect()->Anchored(); }

void BtnInCornerPress::Pressed() {
  if (corner < 1 || corner > 4) return;
  const bool left = corner == 1 || corner == 4, top = corner <= 2;
  // Counted from startPos and not from the present place, so repeated presses don't add up. With
  // moves of 2, corner 1 shifts by (-2, 2) and corner 3 by (2, -2).
  Node().Rect()->SetAnchored(startPos + Vector2{left ? -moveX : moveX, top ? moveY : -moveY});
}

void BtnInCornerPress::Released() {
  onLongPress.Raise();
  Node().Rect()->SetAnchored(startPos);
}

}  // namespace G
