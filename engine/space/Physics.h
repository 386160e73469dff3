#pragma once

#include <limits>
#include <optional>
#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace engine {

class Collider;
class SceneNode;

struct RayHit {
  Vector3 point;
  Ref<SceneNode> node;
  float distance = 0;
};

// Rays against the colliders of all scenes. Nothing moves by itself.
class Physics {
 public:
  static constexpr float kFar = std::numeric_limits<float>::infinity();

  // The nearest hit. The mask has one bit for each layer. A shape around the start is not hit.
  static std::optional<RayHit> Ray(const Vector3& from, const Vector3& direction, float length = kFar, int mask = -1);
  // All hits, nearest first.
  static std::vector<RayHit> RayAll(const Vector3& from, const Vector3& direction, float length = kFar, int mask = -1);

 private:
  friend class Collider;
  static void Join(Collider& collider);
  static void Leave(Collider& collider);
  template <class Found>
  static void Each(const Vector3& direction, int mask, const Vector3& from, Found&& found);
};

}  // namespace engine
