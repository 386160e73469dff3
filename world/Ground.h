#pragma once

#include "util/Names.h"

namespace G {

// Layers of the nodes of a map.
struct SceneLayer {
  static constexpr int Ground = 8, Blocked = 9, Character = 10, Monster = 13;
};

inline constexpr float kSkyHeight = 150;  // no ground lies this far above anybody
inline constexpr float kRayReach = 300;
inline constexpr float kHundredth = 0.01f;  // the unit of lengths on the wire and in tables

constexpr float FromHundredths(int value) { return static_cast<float>(value) / 100; }
constexpr Vector3 FromHundredths(int x, int y, int z) {
  return {FromHundredths(x), FromHundredths(y), FromHundredths(z)};
}
// Its three numbers for a `Request`, cut toward zero.
std::vector<int> ToHundredths(Vector3 place);

// The first ground that a ray meets on its way down from above a point.
std::optional<Vector3> GroundBelow(Vector3 at, float above = kSkyHeight, float reach = kRayReach);
// Whatever their heights.
float GroundDistance(Vector3 a, Vector3 b);

std::string PlaceText(Vector3 place);  // for the log

}  // namespace G
