/*
 * Covers the screen with a colour whose alpha a tween drives; DebugGui draws it and removes the
 * component at 0.
 */
#include "ui/effects/FadeInOut.h"

#include "engine/device/Gui.h"
#include "engine/device/Screen.h"
#include "engine/scene/SceneNode.h"

namespace G {

void FadeInOut::DebugGui() {
  if (alpha <= 0) return Destroy(RefTo(this));
  const Vector2 screen = Screen::Size();
  engine::Gui::Picture({0, 0, screen.x, screen.y}, {color.r, color.g, color.b, std::min(alpha, 1.0f)});
}

void FadeInOut::Fade(float from, float to, float time) {
  // Two tweens must not write alpha at once.
  fade_.Kill();
  alpha = from;
  fade_ = Tween::Value([this] { return alpha; }, [this](float value) { alpha = value; }, to, time,
                       {.ease = Ease::Linear, .target = RefTo(this)});
}

void FadeInOut::fadeIn(float time) {
  fadeDir = -1;
  Fade(1, 0, time);
}

void FadeInOut::fadeOut(float time) {
  fadeDir = 1;
  // Starts just above 0, because DebugGui takes 0 for a finished fade.
  Fade(0.01f, 1, time);
}

}  // namespace G
