#pragma once

namespace engine {

class Camera;

// Draws canvases into what the painter has begun: those before a camera, or without one those that lie on the screen.
class CanvasPainter {
 public:
  static void Draw(const Camera* camera);
};

}  // namespace engine
