/*
 * Keeps a fixed set of touch slots up to date from the engine's touch list, and in debug builds
 * shows them as points on a canvas. InitTouches gives the slots their ids and has to run before
 * UpdateTouches. A slot is a place in the list, not a finger, so UpdateTouch looks up the finger's
 * earlier record to carry its start over.
 */
#include "world/camera/MutiTouch.h"

#include "engine/Engine.h"
#include "engine/device/Screen.h"
#include "ui/helpers/UIHelper.h"
#include "ui/images/CircleImage.h"
#include "util/BuildingConfig.h"

namespace G {

void MutiTouch::UpdateTouch() {
  lastActive = isActive;
  lastTouchPhase = touchPhase;
  if (id >= std::ssize(Input::Touches())) {
    isActive = isStartFormUI = false;
    return;
  }
  const TouchPoint& touch = Input::Touches().at(id);
  // Here, or in a later slot.
  const MutiTouch* before =
      touch.phase == TouchPhase::Began ? nullptr : MutiTouchController::GetTouchByTouchId(touch.finger);
  isStartFormUI = before && before->isStartFormUI;
  start = before ? before->start : touch.position;
  isActive = true;
  touchPhase = touch.phase;
  position = touch.position;
  deltaPosition = touch.delta;
  fingerId = touch.finger;
  // Comes last, when the slot already holds the new touch, and runs only for a touch without an
  // earlier record.
  if (!before) UIHelper::CheckRaycastGuiElementListMutiTouch(*this);
}

// The first key wins if both are held.
int MutiTouch::GetAxis(int code1, int code2) { return Input::KeyHeld(code1) ? -1 : Input::KeyHeld(code2) ? 1 : 0; }

void MutiTouchController::InitTouches() {
  if (std::exchange(isInit, true)) return;
  // Lets the slots be set up again after a reset.
  AtReset([] { isInit = false; });
  const Vector2 centre{static_cast<float>(Screen::Width() / 2), static_cast<float>(Screen::Height() / 2)};
  for (int i = 0; i < kSlots; ++i) touches.at(i) = {.id = i, .position = centre};
}

void MutiTouchController::UpdateTouches() {
  for (auto& touch : touches) touch.UpdateTouch();
}

const MutiTouch* MutiTouchController::GetTouchByTouchId(int fingerId) {
  for (const auto& touch : touches) {
    if (touch.isActive && touch.fingerId == fingerId) return &touch;
  }
  return nullptr;
}

void MutiTouchPoint::Fields(Binder& b) { b.Part(img, ""); }

// One point for each slot, so that Frame can use a touch's id as the index.
void MutiTouchCanvas::Fields(Binder& b) { b.Parts(mutiTouchPoints, "Point{0}", 0, MutiTouchController::kSlots - 1); }

void MutiTouchCanvas::Created() {
  if (!BuildingConfig::isDebug) return Node().SetActive(false);
  Node().KeepAcrossScenes();
  MutiTouchController::InitTouches();
}

void MutiTouchCanvas::Frame() {
  if (!BuildingConfig::isDebug) return;
  for (const auto& touch : MutiTouchController::touches) {
    const auto& point = mutiTouchPoints.at(touch.id);
    point->img->SetEnabled(touch.isActive);
    point->Node().Transform().SetPosition(touch.position);
  }
}

}  // namespace G
