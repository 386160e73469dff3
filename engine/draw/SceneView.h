#pragma once

#include <cstdint>

namespace engine {

class Camera;

// What a camera sees of the scene, as a picture in memory: the ground and what lies on it, and all that has a figure.
class SceneView {
 public:
  // The pixels are alpha, red, green, blue from the highest byte, row by row from the top. They stay until the next
  // call.
  static const std::uint32_t* Draw(const Camera& camera, int width, int height);
  // For a window that shows what the camera draws into its texture: none while that is as it was at `seen`, which
  // begins with 0.
  static const std::uint32_t* Film(const Camera& camera, int width, int height, std::uint64_t& seen);
  // The same into what the painter has begun. A camera that has nothing but canvases before it leaves that as it is.
  static void Paint(const Camera& camera);
};

}  // namespace engine
