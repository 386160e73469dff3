#pragma once

#include "engine/core/Math.h"
#include "util/Names.h"

namespace G {

// What comes by itself and lies over everything, in the order in which it chooses its place.
enum class Floating { Announcement, Broadcast, Level, Power, Tips };

// Says where each of them belongs, given all that is open: it hides no word, button or picture of what the player uses,
// nor the bar of a boss. Each has a few places, the best one first, and stays where it is as long as that is free.
class Floats {
 public:
  // To be asked in each frame in which it is seen: what it may fill, from the middle of the screen.
  static Rect AreaOf(Floating kind, const SceneNode& plate, Vector2 size);
  // Lays a node there, smaller where there is little room for its plate, which is the node itself or lies in its
  // middle.
  static void Put(Floating kind, SceneNode& node, const SceneNode& plate);
  static void Put(Floating kind, SceneNode& plate) { Put(kind, plate, plate); }
  // What comes next begins at the best place again.
  static void Renew(Floating kind);
};

}  // namespace G
