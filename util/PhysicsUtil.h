#pragma once

#include "util/Names.h"

namespace G {

// Rays against the colliders of one layer, given by its number. The ground is 8, blocked areas are 9.
struct PhysicsUtil {
  static bool rastToGround(Vector3 targetPos, float maxDistance, int layer);  // straight down
  static bool rayToCollide(Vector3 targetPos, Vector3 direction, float maxDistance, int layer);
  static bool rayToCollideByLine(Vector3 targetPos, Vector3 direction, float maxDistance, int layer) {
    return rayToCollide(targetPos, direction, maxDistance, layer);
  }
  // The zero vector when nothing is hit.
  static Vector3 getPointByRayToGround(Vector3 targetPos, Vector3 direction, int maxDistance, int layer);
};

}  // namespace G
