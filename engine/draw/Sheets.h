#pragma once

#include <span>

#include "engine/core/Math.h"

namespace engine {

class Picture;

// Small shapes side by side on a few pictures. When those are full all start anew, and what was kept of them is void.
class Sheets {
 public:
  struct Spot {
    const Picture* picture = nullptr;  // none: nothing to see
    Rect area;                         // pixels, from the top left
  };

  // A white shape: how much of each pixel it covers, row by row from the top.
  static Spot Add(int width, int height, std::span<const std::uint8_t> covered);
  // Another number after each new start.
  static unsigned Age();

  // As long as it lives, full sheets don't start anew: what finds no room stays unseen.
  class Keep {
   public:
    explicit Keep(bool on) { on_ = on; }
    ~Keep() { on_ = false; }
    Keep(const Keep&) = delete;
    static bool On() { return on_; }

   private:
    static inline bool on_ = false;
  };

 private:
  friend class Painter;
  static void Clear();  // its pictures end with it
};

}  // namespace engine
