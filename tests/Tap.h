#pragma once

#include "engine/Engine.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "ui/UIManager.h"

// By a finger on the screen, whose haste the client sees through. `Press` means each of its presses.
inline void Tap(engine::Vector2 at) {
  constexpr float kHeld = 0.05f;
  for (const auto phase : {engine::TouchPhase::Began, engine::TouchPhase::Ended}) {
    engine::Input::Touch(0, phase, at.x, at.y);
    engine::Engine::Current().Step(kHeld);
  }
}
inline engine::Vector2 PlaceOf(const engine::Ref<engine::Component>& widget) {
  const auto corners = widget->Node().Rect()->Corners();
  return engine::Vector2(G::UIManager::uiCamera()->WorldToScreen((corners[0] + corners[2]) / 2));
}
inline void Tap(const engine::Ref<engine::Component>& widget) { Tap(PlaceOf(widget)); }
