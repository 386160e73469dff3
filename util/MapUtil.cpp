/*
 * Computes distances, directions and places for things on the ground, mostly from x and z alone.
 * getAnglePosByIndex chains getDegree and getTargetVectorByAngle, which share the same compass
 * angles, and isInRect rests on the sign of Multiply. Nothing is stored between calls.
 */
#include "util/MapUtil.h"

#include "engine/scene/Transform.h"
#include "engine/space/Physics.h"

namespace G {

double MapUtil::getRange(double x1, double z1, double x2, double z2) { return std::hypot(x1 - x2, z1 - z2); }

double MapUtil::getDegree(double x1, double y1, double x2, double y2) {
  const double dx = x2 - x1, dy = y2 - y1;
  if (dx == 0 && dy == 0) return 90;
  // The arguments are swapped against the usual order, which puts 0 on the second axis and 90 on
  // the first. A step to (-1, 0) gives -90 and so 270.
  const double degrees = std::atan2(dx, dy) * 180 / std::numbers::pi;
  return degrees < 0 ? degrees + 360 : degrees;
}

Vector3 MapUtil::getTargetVectorByAngle(Vector3 form, float angle, float range) {
  return form + Quaternion::Euler(0, angle, 0) * Vector3{0, 0, range};
}

Vector3 MapUtil::getAnglePosByIndex(Vector3 roleVec, Vector3 targetVec, int index, float range) {
  // 0, 20, -20, 40, -40 … up to 180 to each side.
  const int side = index > 0 && index < 19 ? (index + 1) / 2 * (index % 2 == 1 ? 20 : -20) : 0;
  // Measured from target to role, so index 0 lies on the line to the role. The sum may pass 360,
  // which doesn't matter for a rotation: 350 + 40 turns like 30.
  const double angle = getDegree(targetVec.x, targetVec.z, roleVec.x, roleVec.z) + side;
  return getTargetVectorByAngle(targetVec, static_cast<float>(angle), range);
}

Vector3 MapUtil::getNearVector(Vector3 from, Vector3 target, float distance) {
  return target + engine::Normalized(from - target) * distance;
}

float MapUtil::getAngle(const engine::Transform& trans, Vector3 targetPos) {
  return engine::Angle(trans.Forward(), targetPos - trans.Position());
}

bool MapUtil::isInAngel(int angelRange, double skillerDirector, double toTargetDircector) {
  const auto wrap = [](double angle) {
    if (angle < 0) angle += 360;
    return angle > 359 ? angle - 360 : angle;
  };
  const int half = angelRange / 2;
  const double low = wrap(skillerDirector - half), high = wrap(skillerDirector + half), to = wrap(toTargetDircector);
  // With direction 10 and range 60 the borders are 340 and 40. As low is above high, the sector
  // crosses 0, and 350 passes by the first test, 20 by the second.
  return low < high ? low <= to && to <= high : to >= low || to <= high;
}

float MapUtil::Multiply(float p1x, float p1y, float p2x, float p2y, float p0x, float p0y) {
  return (p1x - p0x) * (p2y - p0y) - (p2x - p0x) * (p1y - p0y);
}

bool MapUtil::isInRect(Vector3 point, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3) {
  const auto side = [&](Vector3 a, Vector3 b) { return Multiply(point.x, point.z, a.x, a.z, b.x, b.z); };
  // Opposite edges are taken in the same direction, so a point between them has different signs.
  // For the square (0,0), (0,2), (2,2), (2,0) the point (1,1) gives -2 and 2, while (3,1) gives -6
  // and -2 and is out.
  return side(v0, v1) * side(v3, v2) <= 0 && side(v2, v1) * side(v3, v0) <= 0;
}

float MapUtil::SampleHeight(Vector3 point) {
  // The ray starts 20 above the point, so ground that lies higher than that isn't found.
  const auto hit = engine::Physics::Ray({point.x, point.y + 20, point.z}, {0, -1, 0});
  return hit ? hit->point.y : -1;
}

std::vector<Vector3> MapUtil::getItemPosList(int distance, Vector3 point) {
  std::vector<Vector3> places;
  const float x0 = std::trunc(point.x - static_cast<float>(distance - 1)), z0 = std::trunc(point.z);
  for (int row = 0; row <= 2 * distance - 2; ++row) {
    // Rows widen up to the middle and narrow again: distance 3 gives 1, 3, 5, 3 and 1 places, 13
    // in all. A distance below 1 gives none.
    const int width = row < distance ? row : 2 * distance - 2 - row;
    const float x = x0 + static_cast<float>(row);
    for (int i = 0; i <= width; ++i) {
      places.push_back({x, point.y, z0 - static_cast<float>(i)});
      if (i > 0) places.push_back({x, point.y, z0 + static_cast<float>(i)});
    }
  }
  return places;
}

float MapUtil::getTreasureDist(int itemNum) {
  if (itemNum == 1) return 1;
  return itemNum < 4 ? 2 : static_cast<float>(itemNum) * 0.5f;
}

bool MapUtil::isPositionOutRadius(Vector2 anchor, Vector2 pos, float radius) {
  return engine::Distance(anchor, pos) > radius;
}

}  // namespace G
