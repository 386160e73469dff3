#pragma once

#include "engine/scene/Transform.h"

namespace engine {

// The box along the world's axes around one that is given in a node's space.
inline Bounds BoundsInWorld(const Bounds& shape, const Transform& place) {
  const Vector3 half = Scale(shape.extents, place.WorldScale());
  Vector3 reach;
  for (const Vector3& side : {Vector3{half.x, 0, 0}, Vector3{0, half.y, 0}, Vector3{0, 0, half.z}}) {
    const Vector3 turned = place.Rotation() * side;
    reach += Most(turned, -turned);
  }
  return {place.ToWorld(shape.center), reach};
}

}  // namespace engine
