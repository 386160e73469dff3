#pragma once

#include "util/Names.h"

namespace G {

// The geometry of battles. Yaws are radians, 0 along +z and turning toward +x. A shape stands on its position, and so
// does a target, whose bounds are the size of its renderer; no shape hits what is wholly above or below it.
struct GeometryCheckHelper {
  // On the ground.
  static void Rotate(float& x, float& z, float angle);
  static float CrossProduct(float x0, float y0, float x1, float y1) { return x0 * y1 - y0 * x1; }
  static float Distance(float x1, float y1, float x2, float y2);
  static float DistanceSqr(float x1, float y1, float x2, float y2);
  static float DistanceSqr(Vector3 a, Vector3 b) { return DistanceSqr(a.x, a.z, b.x, b.z); }
  // A segment without length touches every point.
  static float PointToLineSegmentDistance(float x, float y, float x1, float y1, float x2, float y2);

  static bool CheckRectangleCollision(Vector3 selfPos, float selfOri, Vector3 selfBound, Vector3 targetPos,
                                      float targetOri, Vector3 targetBound);
  // A target counts as round: for a cylinder its radius is half its lesser width, for ring and fan all of it.
  static bool CheckCylinderCollision(Vector3 selfPos, float selfRadius, float selfHeight, Vector3 targetPos,
                                     Vector3 targetBounding);
  static bool CheckRingCollision(Vector3 selfPos, float selfInnerRadius, float selfHeight, float selfOutRadius,
                                 Vector3 targetPos, Vector3 targetBounding);
  // `angle` is the whole opening, in degrees.
  static bool CheckFanCollision(Vector3 selfPos, float selfOrientation, float HitRadius, float HitDefHeight,
                                float angle, Vector3 targetPos, Vector3 targetBounding);

  // Where a circle covers the most of them, at height 0. The first one when no two are near enough.
  static Vector3 GetCenterOfCoverMuchPoses(const std::vector<Vector3>& posList, float radius);

  // Lines for developers. Angles are degrees.
  static void DrawRect(const std::array<Vector2, 4>& corners, float y, Color colour, float duration);
  static void DrawCircle(Vector3 pos, float radius, int lineNum, Color colour, float duration);
  static void DrawFan(Vector3 pos, float leftAngle, float rightAngle, float radius, int lineNum, Color colour,
                      float duration);
};

}  // namespace G
