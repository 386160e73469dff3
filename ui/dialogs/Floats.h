#pragma once

#include "engine/core/Math.h"
#include "util/Names.h"

namespace G {

// What comes by itself and lies over everything.
enum class Floating { Announcement, Broadcast, Level, Power, Tips };

// Each of them has its place, and leaves it only where it would hide a button or the title of a window: for the next
// free one above or below.
class Floats {
 public:
  // Lays a node at its place, or aside. To be asked in each frame in which it is seen.
  static void Put(Floating kind, SceneNode& node, Vector2 place);
  // How far up or down an area of the canvas has to give way. The same holds.
  static float Aside(Floating kind, const Rect& home);
};

}  // namespace G
