#include "engine/draw/ScreenPainter.h"

#include "engine/core/Output.h"
#include "engine/draw/CanvasPainter.h"
#include "engine/draw/Painter.h"
#include "engine/draw/SceneView.h"
#include "engine/space/Camera.h"

namespace engine {

void ScreenPainter::Draw(const Camera& camera) {
  Guard("drawing", [&] { SceneView::Paint(camera); });
  CanvasPainter::Draw(&camera);
}

// One above the other: only the first one clears.
void ScreenPainter::Draw() {
  auto cameras = Camera::All();
  std::erase_if(cameras, [](const Ref<Camera>& camera) { return camera->target != nullptr; });
  std::ranges::stable_sort(cameras, {}, [](const Ref<Camera>& camera) { return camera->depth; });
  Painter::Current().Clear(cameras.empty() ? Color::Black : cameras.front()->background);
  for (const auto& camera : cameras) Draw(*camera);
  CanvasPainter::Draw(nullptr);
}

}  // namespace engine
