/*
 * Turns a finger or the keyboard into the events onMoveStart, onMove and onMoveEnd, and draws the
 * push with the thumb. PointerEvent leads to Press, Drag and Release, while Hold and keyBoardMove
 * repeat the push from frame to frame. Finger and keys have a flag each but share the thumb and
 * Release, which clears both flags. Before init there is no thumb, and pointer events are
 * declined.
 */
#include "hud/main/TouchAreaController.h"

#include "config/define/NoviceTrigger.h"
#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Image.h"
#include "features/quests/QuestNotes.h"
#include "framework/Note.h"

namespace G {

void TouchAreaController::Fields(Binder& b) {
  b.Field(touchRadius, "touchRadius");
  b.Field(thumbRadius, "thumbRadius");
}

void TouchAreaController::init(const Ref<Camera>& uiCam, const Ref<SceneNode>& tranTouch,
                               const Ref<SceneNode>& tranThumb, const Ref<SceneNode>& tranBG1,
                               const Ref<SceneNode>& tranBG2) {
  uiCamera = uiCam;
  touch = tranTouch;
  thumb = tranThumb;
  bg1 = tranBG1;
  bg2 = tranBG2;
  imgTouch = touch->Get<Image>();
  imgThumb = thumb->Get<Image>();
  setAlpha();
  // The thumb stops where its edge meets that of the ring: (178 - 66) / 2 = 56 with the default
  // widths. The fields must have their final values by now, as this is not worked out again.
  innerRadius = (touchRadius - thumbRadius) / 2;
}

bool TouchAreaController::PointerEvent(PointerKind kind, PointerData& data) {
  if (!thumb) return false;
  switch (kind) {
    case PointerKind::Down:
      Press(data.position);
      return true;
    case PointerKind::Drag:
      if (isPointerDown) Drag(data.position);
      return true;
    case PointerKind::Up:
      Release();
      return true;
    default:
      return false;
  }
}

// A finger that loses the stick has let go of it, or the hero would run on.
void TouchAreaController::Disabled() {
  // Release raises onMoveEnd, so it is kept for a move that has begun. Otherwise the stick is just
  // put back, which also works before init because Rest and Fade skip empty references.
  if (isPointerDown || isKeyDown) return Release();
  Rest();
}

void TouchAreaController::Press(Vector2 at) {
  // A press outside both areas starts a move too, but the thumb stays where it is until the first
  // drag.
  if (isInBG(at)) moveTouch(at);
  resetAlpha();
  isPointerDown = true;
  onMoveStart.Raise();
  NoteSender::SendNotification(NotificationConstant::START_DO_NOVICE, NoviceTrigger::OnMoveToPos1);
}

void TouchAreaController::Drag(Vector2 to) {
  moveTouch(to);
  onMove.Raise(Offset());
}

void TouchAreaController::Hold() {
  if (isPointerDown && Offset() != Vector2()) onMove.Raise(Offset());
}

Vector2 TouchAreaController::Offset() const {
  const Vector3 push = thumb->Transform().Position() - touch->Transform().Position();
  return {push.x, push.y};
}

void TouchAreaController::Release() {
  // Cleared before onMoveEnd, so a listener that disables this component doesn't cause a second
  // end.
  isPointerDown = isKeyDown = false;
  Rest();
  onMoveEnd.Raise();
}

void TouchAreaController::Rest() {
  setAlpha();
  for (const auto& part : {touch, thumb}) {
    if (part) part->Transform().SetLocalPosition({});
  }
}

bool TouchAreaController::isInBG(Vector2 pressedPos) const {
  return bg1->Rect()->Contains(pressedPos, uiCamera.Get()) || bg2->Rect()->Contains(pressedPos, uiCamera.Get());
}

void TouchAreaController::moveTouch(Vector2 pos) {
  const Vector3 finger = uiCamera->ScreenToWorld({pos.x, pos.y, 0});
  thumb->Transform().SetPosition({finger.x, finger.y, 0});
  fixThumb();
}

void TouchAreaController::fixThumb() {
  const Vector2 centre = touch->Rect()->Anchored(), at = thumb->Rect()->Anchored();
  // Beyond the limit the direction is kept and the length cut: 80 to the right of the centre
  // becomes 56.
  if (Distance(at, centre) > innerRadius) thumb->Rect()->SetAnchored(centre + Normalized(at - centre) * innerRadius);
}

void TouchAreaController::Fade(float alpha) {
  for (const auto& image : {imgTouch, imgThumb}) {
    if (image) image->CrossFade(alpha, 0.01f);
  }
}

void TouchAreaController::keyBoardMove() {
  struct Way {
    int letter, arrow;
    Vector2 push;
  };
  // Of two opposite ones the first holds.
  static constexpr std::array<Way, 4> kWays{{{'w', Input::kUp, {0, 1}},
                                             {'s', Input::kDown, {0, -1}},
                                             {'a', Input::kLeft, {-1, 0}},
                                             {'d', Input::kRight, {1, 0}}}};
  Vector2 push;
  bool pressed = false;
  for (const auto& [letter, arrow, way] : kWays) {
    pressed = pressed || Input::KeyPressed(letter) || Input::KeyPressed(arrow);
    const bool held = Input::KeyHeld(letter) || Input::KeyHeld(arrow);
    // Looks at the push along the key's own axis. With W and S held, W has set y to 1 and S is
    // skipped; with W and D the result is {1, 1}.
    if (held && (way.x != 0 ? push.x : push.y) == 0) push += way;
  }
  if (push == Vector2() || (isCovered && isCovered())) {
    if (isKeyDown) Release();
  } else if (pressed || !isKeyDown) {
    // The first frame only starts the move, and pushes follow from the next one. Another key
    // pressed on the way raises onMoveStart again without an end in between.
    isKeyDown = true;
    resetAlpha();
    onMoveStart.Raise();
  } else {
    keyBoardMove(push);
    // Listeners get the raw sum, so a diagonal is longer than 1. Only the thumb's place is
    // normalized.
    onMove.Raise(push);
  }
}

void TouchAreaController::keyBoardMove(Vector2 vec) {
  thumb->Transform().SetLocalPosition(Normalized(Vector3{vec.x, vec.y, 0}) * innerRadius);
}

}  // namespace G
