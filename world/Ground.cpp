/*
 * Converts scene positions to wire units and log text, and measures them against the ground.
 */
#include "world/Ground.h"

#include "engine/space/Physics.h"
#include "util/Format.h"
#include "util/MapUtil.h"
#include "util/Numbers.h"

namespace G {

std::vector<int> ToHundredths(Vector3 place) {
  return {ToInt(place.x * 100), ToInt(place.y * 100), ToInt(place.z * 100)};
}

std::optional<Vector3> GroundBelow(Vector3 at, float above, float reach) {
  // The mask has one bit, 1 << 8 = 256, so other layers are ignored. By default the ray ends 300 -
  // 150 = 150 below the point.
  const auto hit = Physics::Ray(at + Vector3::Up * above, -Vector3::Up, reach, 1 << SceneLayer::Ground);
  return hit ? std::optional(hit->point) : std::nullopt;
}

float GroundDistance(Vector3 a, Vector3 b) { return static_cast<float>(MapUtil::getRange(a.x, a.z, b.x, b.z)); }

std::string PlaceText(Vector3 place) { return Format("({0:0.0}, {1:0.0}, {2:0.0})", place.x, place.y, place.z); }

}  // namespace G
