#pragma once

#include "engine/core/Math.h"

namespace engine {

// The device's screen in pixels. The resolution in use may differ from the device's own.
class Screen {
 public:
  static int Width() { return width_; }
  static int Height() { return height_; }
  static Vector2 Size() { return {static_cast<float>(width_), static_cast<float>(height_)}; }
  static void SetResolution(int width, int height) {
    width_ = std::max(width, 1);
    height_ = std::max(height, 1);
  }

 private:
  static inline int width_ = 1280, height_ = 720;
};

}  // namespace engine
