#pragma once

#include <string>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

class Graphic;
class Sprite;

// A rectangle with round corners, an edge and a fill.
struct Plate {
  Color fill = Color::Clear, edge = Color::Clear;
  float edgeWidth = 0, radius = 0;  // in units of the canvas
  // How far it stays inside the graphic's rectangle at each side; less than 0: it reaches out.
  float left = 0, bottom = 0, right = 0, top = 0;
};

// What a graphic looks like that has no real picture: plates from the back to the front, then characters on them.
struct Look {
  std::vector<Plate> plates;
  std::string glyph;
  Color ink = Color::White;
  float glyphSize = 0;          // in units; 0: as large as fits
  Vector2 glyphAt{0.5f, 0.5f};  // its middle, in the rectangle from 0 to 1
  Color halo = Color::Clear;    // around all characters, those of a text too: for what stands before the scene
};

// Set by who knows what the graphics stand for; both are asked when a graphic's mesh was built anew, not each frame.
// The graphic's own colour tints the look as it would tint a picture.
struct Dresser {
  static inline Look (*dress)(const Graphic&) = nullptr;  // none: plain rectangles
  static inline Color (*ink)(const Graphic& text, Color asked) = nullptr;
  // Those of most texts before the scene: software takes several times as long to colour characters while it paints, so
  // they are kept in these.
  static inline Color halo = Color::Clear, pale = Color::Clear;
  // Told when an image shows another sprite, whether anybody looks or not.
  static inline void (*changed)(const Sprite& before, const Sprite& now) = nullptr;
};

}  // namespace engine
