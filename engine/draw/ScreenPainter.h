#pragma once

namespace engine {

class Camera;

// Puts together what a camera or the whole screen shows, in what the painter has begun.
class ScreenPainter {
 public:
  static void Draw();
  static void Draw(const Camera& camera);
};

}  // namespace engine
