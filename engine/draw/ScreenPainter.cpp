/*
 * Composes the picture in a fixed order, each step painting over the one before. The whole screen
 * is cleared once, then come the cameras without a target by rising depth, the canvas pass without
 * a camera, and the Gui pictures on top.
 */
#include "engine/draw/ScreenPainter.h"

#include "engine/core/Output.h"
#include "engine/device/Gui.h"
#include "engine/device/Screen.h"
#include "engine/draw/CanvasPainter.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SceneView.h"
#include "engine/space/Camera.h"

namespace engine {

void ScreenPainter::Draw(const Camera& camera) {
  Guard("drawing", [&] { SceneView::Paint(camera); });
  CanvasPainter::Draw(&camera);
}

// Their areas count from the top.
static void DrawPictures() {
  Painter& painter = Painter::Current();
  const Vector2 size = painter.Size(), scale{size.x / Screen::Size().x, size.y / Screen::Size().y};
  for (const Gui::Call& call : Gui::Calls()) {
    if (call.tint.a <= 0) continue;
    const Vector2 at = Scale(call.area.Min(), scale), room = Scale(call.area.Size(), scale);
    // Fill counts from the bottom, so y is turned over: in a painter 600 high, a picture 20 high
    // at 10 from the top goes to 600 - 10 - 20 = 570.
    painter.Fill({at.x, size.y - at.y - room.y, room.x, room.y}, call.tint);
  }
}

// One above the other: only the first one clears.
void ScreenPainter::Draw() {
  auto cameras = Camera::All();
  std::erase_if(cameras, [](const Ref<Camera>& camera) { return camera->target != nullptr; });
  // Stable, so that cameras of equal depth keep their order from one frame to the next as long as
  // the list does.
  std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& camera) { return camera->depth; });
  Painter::Current().Clear(cameras.empty() ? Color::Black : cameras.front()->background);
  for (const auto& camera : cameras) Draw(*camera);
  CanvasPainter::Draw(nullptr);
  DrawPictures();
}

}  // namespace engine
