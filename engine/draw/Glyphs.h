#pragma once

#include "engine/draw/Sheets.h"

namespace engine {

// Characters as shapes, each drawn once for every size in use.
class Glyphs {
 public:
  struct Glyph {
    Sheets::Spot spot;
    int left = 0, bottom = 0;  // of the shape in the character's cell, in pixels
  };

  // At a size in pixels. It holds until the sheets start anew. Its spot is late when it can't be drawn yet.
  static const Glyph& Find(char32_t character, int size, bool bold);
};

}  // namespace engine
