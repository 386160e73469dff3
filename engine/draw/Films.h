#pragma once

#include <memory>

#include "engine/core/Math.h"

namespace engine {

class Picture;
class Texture;

// What cameras draw into textures, for the windows that show it: as large as it is seen, and drawn anew only when
// something has moved.
class Films {
 public:
  struct Film {
    std::unique_ptr<Picture> picture;  // none: nothing to see
    Rect part;                         // with something on it: pixels from the picture's top left
  };

  // So many pixels wide. None when no camera draws into the texture.
  static const Film* Find(const Texture& texture, int width, bool grey);
  // Alpha, red, green and blue from the highest byte.
  static std::uint32_t Grey(std::uint32_t pixel);

 private:
  friend class Painter;
  struct Roll;
  static void Age(int mostUnused);  // a frame has ended
  static void Clear();              // the pictures end with their painter
};

}  // namespace engine
