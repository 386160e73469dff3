/*
 * Tests rays against one flat list of registered colliders. Both queries go through Each, which
 * walks the list and hands every hit to a callback: Ray keeps the nearest, RayAll collects and
 * sorts. The list holds plain pointers, so a collider has to leave it before it is destroyed.
 */
#include "engine/space/Physics.h"

#include "engine/scene/SceneNode.h"
#include "engine/space/Collider.h"

namespace engine {

static std::vector<Collider*> liveColliders;

void Physics::Join(Collider& collider) { liveColliders.push_back(&collider); }
void Physics::Leave(Collider& collider) { std::erase(liveColliders, &collider); }

template <class Found>
void Physics::Each(const Vector3& direction, int mask, const Vector3& from, Found&& found) {
  // A direction without length gives no way, and so no hits.
  const Vector3 way = Normalized(direction);
  if (way == Vector3::Zero) return;
  for (Collider* collider : liveColliders) {
    // Layer 3 passes if bit 3 of the mask is set, as in 8.
    if (!collider->Alive() || !(mask >> (collider->Node().Layer() & 31) & 1)) continue;
    if (const auto distance = collider->Hit(from, way)) found(*collider, *distance, way);
  }
}

std::optional<RayHit> Physics::Ray(const Vector3& from, const Vector3& direction, float length, int mask) {
  Collider* nearest = nullptr;
  Vector3 point;
  // Each hit shortens the length for those after it: with hits at 7, 9 and 4, 7 is taken, 9
  // refused and 4 wins.
  Each(direction, mask, from, [&](Collider& collider, float distance, const Vector3& way) {
    if (distance > length) return;
    nearest = &collider;
    length = distance;
    point = from + way * distance;
  });
  if (!nearest) return {};
  return RayHit{point, &nearest->Node(), length};
}

std::vector<RayHit> Physics::RayAll(const Vector3& from, const Vector3& direction, float length, int mask) {
  std::vector<RayHit> hits;
  Each(direction, mask, from, [&](Collider& collider, float distance, const Vector3& way) {
    if (distance <= length) hits.push_back({from + way * distance, &collider.Node(), distance});
  });
  // Stable, so that hits at equal distance stay in the order in which their colliders joined.
  std::stable_sort(hits.begin(), hits.end(), [](const RayHit& a, const RayHit& b) { return a.distance < b.distance; });
  return hits;
}

}  // namespace engine
