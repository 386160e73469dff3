/*
 * Tests the hit shapes of combat with pairs of points just inside and just outside an edge, then
 * the distance to a segment and the best centre for an area. The shapes stand away from the
 * origin, so a check that left out their position would fail.
 */
#include <gtest/gtest.h>

#include "world/combat/GeometryCheckHelper.h"

namespace G {

TEST(GeometryChecks, ShapesHitWhatTheyReach) {
  using Check = GeometryCheckHelper;
  // All stand at one place, are 2 high and look along +x. Targets are given from there.
  constexpr Vector3 kAt{10, 0, -20};
  constexpr float kEast = 90 * kRadians;
  using Shape = std::function<bool(Vector3)>;
  // The lane is centred on its place: it ends at 8 / 2 plus half the target, 4.5, and its side is
  // at 1.5.
  const Shape lane = [&](Vector3 to) {
    return Check::CheckRectangleCollision(kAt, kEast, {2, 2, 8}, to, 0, {1, 1, 1});
  };
  const Shape slanted = [&](Vector3 to) {
    return Check::CheckRectangleCollision(kAt, kEast / 2, {2, 2, 8}, to, 0, {1, 1, 1});
  };
  // The target lies along the lane, so it adds 3 at the end and 0.5 at the side.
  const Shape laneOnLog = [&](Vector3 to) {
    return Check::CheckRectangleCollision(kAt, kEast, {2, 2, 8}, to, kEast, {1, 1, 6});
  };
  // The rim is at 1 + 1 = 2, and touching it is a miss.
  const Shape cylinder = [&](Vector3 to) { return Check::CheckCylinderCollision(kAt, 1, 2, to, {2, 1, 4}); };
  // The target widens the ring by 1 both ways, to 2 and 6. The distance counts height: (1.5, 1.5)
  // is 2.12 away.
  const Shape ring = [&](Vector3 to) { return Check::CheckRingCollision(kAt, 3, 2, 5, to, {4, 1, 1}); };
  // The edges are at 45 degrees with a slack of 0.5. At distance 3, 50 degrees is 0.26 outside and
  // 56 is 0.57.
  const Shape fan = [&](Vector3 to) { return Check::CheckFanCollision(kAt, kEast, 5, 2, 90, to, {0.5f, 1, 3}); };
  const auto off = [](float degrees) { return Quaternion::Euler(0, 90 + degrees, 0) * Vector3{0, 0, 3}; };

  const struct {
    const char* what;
    Shape shape;
    Vector3 hit, miss;
  } cases[] = {
      {"end of a lane", lane, {4.4f, 0, 0}, {4.6f, 0, 0}},
      {"side of a lane", lane, {0, 0, -1.4f}, {0, 0, -1.6f}},
      {"above a lane", lane, {0, 2, 0}, {0, 2.01f, 0}},
      {"left of a slanted lane", slanted, {2, 0, 2}, {-2, 0, 2}},
      {"right of a slanted lane", slanted, {1, 0, -1}, {2, 0, -2}},
      {"a turned target", laneOnLog, {6.9f, 0, 0}, {0, 0, 1.6f}},
      {"rim of a cylinder", cylinder, {0, 1, 1.99f}, {0, 0, 2}},
      {"below a cylinder", cylinder, {0, -1, 0}, {0, -1.01f, 0}},
      {"hole of a ring", ring, {2, 0, 0}, {1.99f, 0, 0}},
      {"rim of a ring", ring, {6, 0, 0}, {6.01f, 0, 0}},
      {"a ring counts heights in", ring, {1.5f, 1.5f, 0}, {4, 2.1f, 0}},
      {"reach of a fan", fan, {5.4f, 0, 0}, {5.6f, 0, 0}},
      {"right edge of a fan", fan, off(50), off(56)},
      {"left edge of a fan", fan, off(-50), off(-56)},
      {"behind a fan", fan, {-0.4f, 0, 0}, {-0.6f, 0, 0}},
      {"above a fan", fan, {3, 2, 0}, {3, 2.1f, 0}},
  };
  for (const auto& [what, shape, hit, miss] : cases) {
    EXPECT_TRUE(shape(kAt + hit)) << what;
    EXPECT_FALSE(shape(kAt + miss)) << what;
  }
}

TEST(GeometryChecks, ASegmentEndsAtItsEnds) {
  EXPECT_FLOAT_EQ(GeometryCheckHelper::PointToLineSegmentDistance(2, 4, 1, 1, 5, 1), 3);
  EXPECT_FLOAT_EQ(GeometryCheckHelper::PointToLineSegmentDistance(8, 5, 1, 1, 5, 1), 5);
  // A segment without length gives 0, though the point is about 8 away.
  EXPECT_FLOAT_EQ(GeometryCheckHelper::PointToLineSegmentDistance(8, 5, 1, 1, 1, 1), 0);
}

TEST(GeometryChecks, AnAreaGoesWhereItCoversTheMost) {
  // Of equal groups the first wins. The fifth point makes the right group the larger, centred
  // between x 10 and 11 and z 0 and 1.9.
  const std::pair<std::vector<Vector3>, Vector3> cases[] = {
      {{}, {}},
      {{{3, 1, 4}, {5, 1, 4}}, {3, 1, 4}},
      {{{0, 1, 0}, {1, 1, 0}}, {0.5f, 0, 0}},
      {{{0, 0, 0}, {1, 0, 0}, {10, 0, 0}, {11, 0, 0}}, {0.5f, 0, 0}},
      {{{0, 0, 0}, {1, 0, 0}, {10, 0, 0}, {11, 0, 0}, {10.5f, 0, 1.9f}}, {10.5f, 0, 0.95f}},
  };
  for (const auto& [positions, centre] : cases) {
    EXPECT_EQ(GeometryCheckHelper::GetCenterOfCoverMuchPoses(positions, 1), centre) << positions.size();
  }
}

}  // namespace G
