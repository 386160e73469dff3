#pragma once

#include "engine/draw/Landscape.h"

namespace engine {

struct Eye;
class Raster;

// Draws the sky, the far hills, and the level ground with its tiles and areas.
class LandPainter {
 public:
  static void Draw(const Eye& eye, const Landscape::View& view, Raster& raster);
};

}  // namespace engine
