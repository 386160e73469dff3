#pragma once

#include <vector>

#include "util/Names.h"

namespace engine {
class Transform;
}

namespace G {

// Geometry on the ground, the plane of x and z. Directions are compass angles in degrees: 0 is +z, 90 is +x.
struct MapUtil {
  static double getRange(double x1, double z1, double x2, double z2);
  // The direction from the first point to the second, below 360; 90 when they are the same.
  static double getDegree(double x1, double y1, double x2, double y2);
  static Vector3 getTargetVectorByAngle(Vector3 form, float angle, float range);
  // The place of a follower around a target: the first between target and role, the next ones fan out to both sides.
  static Vector3 getAnglePosByIndex(Vector3 roleVec, Vector3 targetVec, int index, float range);
  // The point on the way from target to `from` at a distance from target.
  static Vector3 getNearVector(Vector3 from, Vector3 target, float distance);
  // Between where a transform looks and a point, 0 to 180.
  static float getAngle(const engine::Transform& trans, Vector3 targetPos);
  static bool isInAngel(int angelRange, double skillerDirector, double toTargetDircector);
  // The cross product of p1 and p2 as seen from p0.
  static float Multiply(float p1x, float p1y, float p2x, float p2y, float p0x, float p0y);
  // Corners in order; edges belong to it.
  static bool isInRect(Vector3 point, Vector3 v0, Vector3 v1, Vector3 v2, Vector3 v3);
  // The height of the ground there, or -1.
  static float SampleHeight(Vector3 point);

  // Places for dropped items: whole coordinates in a diamond around the point.
  static std::vector<Vector3> getItemPosList(int distance, Vector3 point);
  static float getTreasureDist(int itemNum);
  static bool isPositionOutRadius(Vector2 anchor, Vector2 pos, float radius);
};

}  // namespace G
