#pragma once

#include "engine/draw/Sheets.h"

namespace engine {

// Characters as shapes, each drawn once for every style in use.
class Glyphs {
 public:
  struct Style {
    int size = 0;  // pixels
    bool bold = false;
    int halo = 0;       // how far one in the colour of `Dresser::halo` reaches around it; 0: none
    bool pale = false;  // in the colour of `Dresser::pale` instead of white
  };
  struct Glyph {
    Sheets::Spot spot;
    int left = 0, bottom = 0;  // of the shape in the character's cell, in pixels
    Rect halo;                 // on the same picture
  };

  // It holds until the sheets start anew. Its spot is late when it can't be drawn yet.
  static const Glyph& Find(char32_t character, const Style& style);
};

}  // namespace engine
