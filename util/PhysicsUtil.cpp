/*
 * Casts rays against a single layer and reports whether, or where, they hit; all queries go
 * through PhysicsUtilHit.
 */
#include "util/PhysicsUtil.h"

#include "engine/space/Physics.h"

namespace G {

static std::optional<engine::RayHit> PhysicsUtilHit(Vector3 from, Vector3 direction, float length, int layer) {
  // The ray takes a bit mask, so layer 8 becomes 1 << 8 = 256. Masking with 31 keeps the shift
  // within the 32 bits.
  return engine::Physics::Ray(from, direction, length, static_cast<int>(1u << (layer & 31)));
}

bool PhysicsUtil::rastToGround(Vector3 targetPos, float maxDistance, int layer) {
  return rayToCollide(targetPos, {0, -1, 0}, maxDistance, layer);
}

bool PhysicsUtil::rayToCollide(Vector3 targetPos, Vector3 direction, float maxDistance, int layer) {
  return PhysicsUtilHit(targetPos, direction, maxDistance, layer).has_value();
}

Vector3 PhysicsUtil::getPointByRayToGround(Vector3 targetPos, Vector3 direction, int maxDistance, int layer) {
  const auto hit = PhysicsUtilHit(targetPos, direction, static_cast<float>(maxDistance), layer);
  return hit ? hit->point : Vector3();
}

}  // namespace G
