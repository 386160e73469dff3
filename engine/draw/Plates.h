#pragma once

#include "engine/draw/Look.h"

namespace engine {

// Draws rectangles with round corners and edges.
class Plates {
 public:
  // Into a rectangle of pixels, with so many pixels for a unit of the canvas.
  static void Draw(const Plate& plate, const Rect& area, float unit, const Color& tint, float alpha);
};

}  // namespace engine
