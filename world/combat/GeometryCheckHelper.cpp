/*
 * Decides which targets a hit shape reaches, picks a centre for an area over many positions, and
 * draws outlines. Each hit test joins an overlap in height with a test of its own shape:
 * rectangles compare edges with corners, while cylinder, ring and fan take the target as round and
 * compare distances. `HitShape` holds the parts they share. Nothing is kept between calls, so the
 * calls need no order.
 */
#include "world/combat/GeometryCheckHelper.h"

#include "engine/space/Records.h"
#include "util/DebugUtil.h"
#include "util/Format.h"

namespace G {

namespace {

// The parts of the hit tests. A `Vector2` holds x and z.
struct HitShape {
  // Both ranges are closed, so touching counts: with `selfPos.y` 0 and `height` 2 a target
  // standing at 2 is hit, one at 2.1 is not.
  static bool SharesHeight(Vector3 selfPos, float height, Vector3 targetPos, Vector3 targetBound) {
    return targetPos.y <= selfPos.y + height && selfPos.y <= targetPos.y + targetBound.y;
  }

  static float LesserWidth(Vector3 bound) { return std::min(bound.x, bound.z); }

  struct Rectangle {
    std::array<Vector2, 4> corners;  // clockwise
    Vector2 reach;                   // from its middle along the world's axes

    Rectangle(Vector3 pos, float yaw, Vector3 bound) {
      // Two neighbouring corners are enough to turn; the other two are their opposites through the
      // middle.
      Vector2 a{-bound.x / 2, -bound.z / 2}, b{-bound.x / 2, bound.z / 2};
      GeometryCheckHelper::Rotate(a.x, a.y, yaw);
      GeometryCheckHelper::Rotate(b.x, b.y, yaw);
      const Vector2 middle{pos.x, pos.z};
      corners = {middle - a, middle - b, middle + a, middle + b};
      // Half the size of the upright box around the turned shape: a square of 2 by 2 at 45 degrees
      // reaches 1.41 along both axes instead of 1.
      reach = Most(Most(a, -a), Most(b, -b));
    }

    // With clockwise corners the inside lies to the right of each edge, where the cross product is
    // negative. A corner exactly on the line doesn't count.
    bool HasCornerRightOf(Vector2 from, Vector2 to) const {
      return std::ranges::any_of(corners, [&](Vector2 corner) {
        return GeometryCheckHelper::CrossProduct(to.x - from.x, to.y - from.y, corner.x - from.x, corner.y - from.y) <
               0;
      });
    }
  };

  // The positions that one circle covers: the pair that it was placed by, and those inside.
  struct Cover {
    int count = 0;
    Bounds box;

    static Cover Of(const std::vector<Vector3>& positions, std::size_t i, std::size_t j, Vector3 centre, float radius) {
      // The box starts as a point at one of the pair; starting at the origin would stretch it
      // toward there.
      Cover cover{.box = {positions.at(i), {}}};
      for (std::size_t k = 0; k < positions.size(); ++k) {
        // The pair counts without a look at its distance, any other position only when strictly
        // nearer than `radius`.
        if (k != i && k != j && Distance(positions.at(k), centre) >= radius) continue;
        ++cover.count;
        cover.box.Include(positions.at(k));
      }
      return cover;
    }
  };

  static Vector3 OnCircle(Vector3 centre, float radius, float degrees) {
    return centre + Quaternion::Euler(0, degrees, 0) * Vector3::Forward * radius;
  }

  // Those chords of a circle that lie wholly in a sweep.
  static void DrawChords(Vector3 pos, float radius, int lineNum, float from, float sweep, Color colour,
                         float duration) {
    for (int i = 0; i < lineNum; ++i) {
      const float step = 360.f / lineNum, start = i * step;
      // A chord counts only if its end is in the sweep too. With 12 lines, `from` 350 and `sweep`
      // 40, the chord from 0 to 30 ends at 40 and is drawn; the next would end at 70.
      if (sweep < 360 && WrapAngle(start - from) + step > sweep) continue;
      DrawDebugLine(OnCircle(pos, radius, start), OnCircle(pos, radius, start + step), colour, duration);
    }
  }
};

}  // namespace

void GeometryCheckHelper::Rotate(float& x, float& z, float angle) {
  // The old x is kept because z needs it after x is overwritten. A quarter turn takes (0, 1) to
  // (1, 0), from +z to +x.
  const float cos = std::cos(angle), sin = std::sin(angle), oldX = x;
  x = oldX * cos + z * sin;
  z = z * cos - oldX * sin;
}

float GeometryCheckHelper::Distance(float x1, float y1, float x2, float y2) {
  return std::sqrt(DistanceSqr(x1, y1, x2, y2));
}

float GeometryCheckHelper::DistanceSqr(float x1, float y1, float x2, float y2) {
  const Vector2 gap{x1 - x2, y1 - y2};
  return Dot(gap, gap);
}

float GeometryCheckHelper::PointToLineSegmentDistance(float x, float y, float x1, float y1, float x2, float y2) {
  const Vector2 point{x, y}, from{x1, y1}, to{x2, y2};
  const float lengthSqr = DistanceSqr(x1, y1, x2, y2);
  if (lengthSqr == 0) return 0;
  // The quotient is the share of the way at which the point's foot lies: on a segment from 0 to 10
  // along x, a point at x 4 gives 40 / 100 = 0.4. Beyond an end it leaves the range 0 to 1, which
  // is left to `Lerp`.
  return engine::Distance(point, Lerp(from, to, Dot(point - from, to - from) / lengthSqr));
}

bool GeometryCheckHelper::CheckRectangleCollision(Vector3 selfPos, float selfOri, Vector3 selfBound, Vector3 targetPos,
                                                  float targetOri, Vector3 targetBound) {
  if (!HitShape::SharesHeight(selfPos, selfBound.y, targetPos, targetBound)) return false;
  const HitShape::Rectangle self(selfPos, selfOri, selfBound), target(targetPos, targetOri, targetBound);
  const Vector2 reach = self.reach + target.reach;
  if (std::abs(selfPos.x - targetPos.x) > reach.x || std::abs(selfPos.z - targetPos.z) > reach.y) return false;
  // Starting from the last corner makes the first edge the one that closes the outline. A single
  // edge with no target corner on its inner side separates the two and ends the search.
  Vector2 from = self.corners.back();
  for (const Vector2 to : self.corners) {
    if (!target.HasCornerRightOf(std::exchange(from, to), to)) return false;
  }
  return true;
}

bool GeometryCheckHelper::CheckCylinderCollision(Vector3 selfPos, float selfRadius, float selfHeight, Vector3 targetPos,
                                                 Vector3 targetBounding) {
  return HitShape::SharesHeight(selfPos, selfHeight, targetPos, targetBounding) &&
         std::sqrt(DistanceSqr(selfPos, targetPos)) < selfRadius + HitShape::LesserWidth(targetBounding) / 2;
}

bool GeometryCheckHelper::CheckRingCollision(Vector3 selfPos, float selfInnerRadius, float selfHeight,
                                             float selfOutRadius, Vector3 targetPos, Vector3 targetBounding) {
  // The size widens the band on both sides: radii 3 and 5 with a size of 1 hit at distances from 2
  // to 6.
  const float size = HitShape::LesserWidth(targetBounding), distance = engine::Distance(selfPos, targetPos);
  return HitShape::SharesHeight(selfPos, selfHeight, targetPos, targetBounding) && distance + size >= selfInnerRadius &&
         distance - size <= selfOutRadius;
}

bool GeometryCheckHelper::CheckFanCollision(Vector3 selfPos, float selfOrientation, float HitRadius, float HitDefHeight,
                                            float angle, Vector3 targetPos, Vector3 targetBounding) {
  if (!HitShape::SharesHeight(selfPos, HitDefHeight, targetPos, targetBounding)) return false;
  float ahead = targetPos.z - selfPos.z, aside = targetPos.x - selfPos.x;
  // Passing z as the first coordinate reverses the turn, from the world into the caster's view: at
  // a yaw of a quarter turn, a target 3 along +x becomes 3 ahead and 0 aside.
  Rotate(ahead, aside, selfOrientation);
  const float size = HitShape::LesserWidth(targetBounding), distance = Distance(0, 0, ahead, aside);
  if (distance > size + HitRadius) return false;
  const float half = angle / 2 * kRadians;
  // Asking first for an overlap with the caster's own position also keeps a distance of 0 out of
  // the division.
  if (distance <= size || ahead / distance >= std::cos(half)) return true;
  // Of the two edges, the one on the target's side is the nearer.
  const float edgeAhead = HitRadius * std::cos(half), edgeAside = HitRadius * std::sin(half);
  // Outside the opening a target can still touch an edge. With 60 degrees and radius 10, one at
  // distance 5 and 40 degrees aside is 5 * sin(10°) = 0.87 from the edge, so a size of 1 is hit.
  return size >= PointToLineSegmentDistance(ahead, std::abs(aside), 0, 0, edgeAhead, edgeAside);
}

Vector3 GeometryCheckHelper::GetCenterOfCoverMuchPoses(const std::vector<Vector3>& posList, float radius) {
  HitShape::Cover best{.count = 1, .box = {}};
  // Each circle is tested against all positions, so the cost grows with the cube of their number:
  // 10 positions make up to 90 circles and 900 tests.
  for (std::size_t i = 0; i < posList.size(); ++i) {
    for (std::size_t j = i + 1; j < posList.size(); ++j) {
      const Vector3 a = posList.at(i), b = posList.at(j);
      if (engine::Distance(a, b) >= 2 * radius) continue;
      for (const float turn : {90.f, -90.f}) {
        const Vector3 centre = (a + b) / 2 + Quaternion::Euler(0, turn, 0) * Normalized(b - a) * radius;
        const auto cover = HitShape::Cover::Of(posList, i, j, centre, radius);
        if (cover.count > best.count) best = cover;
      }
    }
  }
  DebugUtil::log(Format("maxCount::{0}", best.count), DebugUtil::INFO);
  // The answer is the middle of the box around the covered positions, not the circle's centre. A
  // count still at 1 means that no pair was near enough, since any circle counts its pair.
  if (best.count > 1) return {best.box.center.x, 0, best.box.center.z};
  return posList.empty() ? Vector3::Zero : posList.front();
}

void GeometryCheckHelper::DrawRect(const std::array<Vector2, 4>& corners, float y, Color colour, float duration) {
  Vector2 from = corners.back();
  for (const Vector2 to : corners) {
    DrawDebugLine({from.x, y, from.y}, {to.x, y, to.y}, colour, duration);
    from = to;
  }
}

void GeometryCheckHelper::DrawCircle(Vector3 pos, float radius, int lineNum, Color colour, float duration) {
  HitShape::DrawChords(pos, radius, lineNum, 0, 360, colour, duration);
}

void GeometryCheckHelper::DrawFan(Vector3 pos, float leftAngle, float rightAngle, float radius, int lineNum,
                                  Color colour, float duration) {
  // The arc has whole chords only, so a gap may remain between its ends and the exact edges drawn
  // below.
  HitShape::DrawChords(pos, radius, lineNum, leftAngle, WrapAngle(rightAngle - leftAngle), colour, duration);
  for (const float edge : {leftAngle, rightAngle}) {
    DrawDebugLine(pos, HitShape::OnCircle(pos, radius, edge), colour, duration);
  }
}

}  // namespace G
