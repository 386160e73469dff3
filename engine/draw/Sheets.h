#pragma once

#include <span>

#include "engine/assets/Texture.h"

namespace engine {

class Picture;

// Small shapes side by side on a few pictures. When those are full all start anew, and what was kept of them is void
// soon after.
class Sheets {
 public:
  struct Spot {
    const Picture* picture = nullptr;  // none: nothing to see, or with an area no room for now
    Rect area;                         // pixels, from the top left

    bool Late() const { return !picture && area.width > 0; }
  };

  // Row by row from the top.
  static Spot Add(int width, int height, std::span<const Texture::Pixel32> pixels);
  // Whether this frame may still draw a shape of so many pixels. In a window none takes long, whatever it shows.
  static bool Affords(int pixels);
  // Another number after each new start.
  static unsigned Age();
  // Whether what was kept at that age can still be seen.
  static bool Hold(unsigned age);

 private:
  friend class Painter;
  static void Begin(bool window);  // a frame
  static void End(bool window);
  static void Clear();  // its pictures end with it
};

}  // namespace engine
