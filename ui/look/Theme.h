#pragma once

#include "engine/draw/Look.h"
#include "util/Names.h"

namespace G {

// Dresses all that has no picture file: what a sprite or a part is called, and what it is for, gives it plates or a
// sign, and its text a colour that can be read there.
class Theme {
 public:
  // For all that is drawn, and all templates that are built, from now on.
  static void Install();
  static engine::Look Dress(const Graphic& graphic);
  static Color Ink(const Graphic& text, Color asked);
  // Notes two pictures whose difference nobody sees.
  static void Compare(const Sprite& before, const Sprite& now);
};

}  // namespace G
