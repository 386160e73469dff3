/*
 * Pins down the conventions of the math types: order and direction of rotations, behaviour at
 * zero, tolerance of comparisons, and interpolation. Most checks turn a known direction and
 * compare the result within a small distance, since different angles or quaternions can mean the
 * same rotation.
 */
#include <gtest/gtest.h>

#include "engine/core/Math.h"

namespace engine {
namespace math_test {

void ExpectNear(const Vector3& a, const Vector3& b) {
  EXPECT_LT(Distance(a, b), 0.001f) << a.x << " " << a.y << " " << a.z;
}

TEST(Math, EulerAnglesTurnAboutZThenXThenY) {
  ExpectNear(Quaternion::Euler(0, 90, 0) * Vector3::Forward, Vector3::Right);
  ExpectNear(Quaternion::Euler(90, 0, 0) * Vector3::Forward, -Vector3::Up);
  // Z turns right into up, then X turns up into forward; in the other order the result would be
  // up.
  ExpectNear(Quaternion::Euler(90, 0, 90) * Vector3::Right, Vector3::Forward);
  // With x at 90 or 270, y and z turn about the same axis; these cases expect the whole turn in y
  // and a z of 0.
  for (Vector3 angles : {Vector3{0, 0, 0}, {30, 200, 10}, {330, 10, 350}, {90, 40, 0}, {270, 300, 0}, {0, 180, 0}}) {
    ExpectNear(Quaternion::Euler(angles).EulerAngles(), angles);
  }
  ExpectNear(Quaternion::Euler(-10, -20, 370).EulerAngles(), {350, 340, 10});
}

TEST(Math, AllZeroRotationTurnsNothing) {
  const Quaternion none{0, 0, 0, 0}, yaw = Quaternion::Euler(0, 40, 0);
  ExpectNear(none * Vector3{1, 2, 3}, {1, 2, 3});
  EXPECT_EQ(none * yaw, yaw);
  EXPECT_EQ(yaw * none, yaw);
  ExpectNear(none.EulerAngles(), {});
  EXPECT_NEAR(Angle(none, yaw), 40, 0.001);
}

TEST(Math, LooksAndTurnsBetweenDirections) {
  const Vector3 ways[] = {{0, 0, 1}, {0, 0, -1}, {1, 0, 0}, {1, 2, 3}, {-1, -5, 0.1f}, {0, 1, 0}, {0, -1, 0}};
  for (const Vector3& to : ways) {
    const Quaternion look = LookRotation(to * 3);
    ExpectNear(look * Vector3::Forward, Normalized(to));
    // Straight up or down there is no heading, so the upright check is left out.
    if (to.x != 0 || to.z != 0) {
      EXPECT_NEAR((look * Vector3::Right).y, 0, 0.001);
      EXPECT_GT((look * Vector3::Up).y, 0);
    }
    for (const Vector3& from : ways) ExpectNear(FromTo(from, to) * Normalized(from), Normalized(to));
  }
  EXPECT_EQ(LookRotation({}), Quaternion{});
  // The short way from 350 to 30 is 40 degrees, and a quarter of it ends at 0.
  EXPECT_NEAR(Angle(Slerp(Quaternion::Euler(0, 350, 0), Quaternion::Euler(0, 30, 0), 0.25f), Quaternion{}), 0, 0.01);
  // Length and direction blend separately: 2 and 4 give 3, halfway between the axes.
  ExpectNear(Slerp(Vector3{2, 0, 0}, {0, 0, 4}, 0.5f), Vector3{3, 0, 3} / std::sqrt(2.0f));
}

TEST(Math, EqualForgivesRoundingButKeysDoNot) {
  const Vector3 a{1, 2, 3}, b{1, 2, 3.000001f};
  EXPECT_TRUE(a == b);
  EXPECT_FALSE(Same(a, b));
  EXPECT_NE(std::hash<Vector3>()(a), std::hash<Vector3>()(b));
  // Zero and minus zero compare equal, so their hashes must agree.
  EXPECT_EQ(std::hash<Vector3>()({0, 0, 0}), std::hash<Vector3>()({-0.0f, 0, 0}));
  EXPECT_FALSE(a == (Vector3{1, 2, 3.0001f}));
  EXPECT_TRUE(Same(Normalized(Vector3{}), {}));
}

TEST(Math, MatrixGoesThereAndBack) {
  const Matrix place = Matrix::Place({1, 2, 3}, Quaternion::Euler(10, 20, 30), {2, 1, 0.5f});
  ExpectNear(place.Inverse().Point(place.Point({4, 5, 6})), {4, 5, 6});
  ExpectNear((place * place.Inverse()).Point({4, 5, 6}), {4, 5, 6});
  // The empty scale is zero and can't be inverted; the result is the origin instead of a division
  // by zero.
  ExpectNear(Matrix::Place({1, 0, 0}, {}, {}).Inverse().Point({4, 5, 6}), {});
}

TEST(Math, SmoothDampArrivesWithoutPassing) {
  float at = 0, speed = 0;
  for (int i = 0; i < 90; ++i) {
    // The speed is carried from call to call; 90 steps make three seconds, ten times the smoothing
    // time.
    const float next = SmoothDamp(at, 10, speed, 0.3f, 1 / 30.0f);
    EXPECT_GE(next, at);
    EXPECT_LE(next, 10);
    at = next;
  }
  EXPECT_NEAR(at, 10, 0.01);
}

TEST(Math, CurveIsLinearBetweenKeysAndHeldOutside) {
  // The keys are given out of order on purpose: 1.5 lies halfway between 0 and 10 only once they
  // are sorted.
  const Curve curve{{2, 10}, {1, 0}, {4, 20}};
  const std::pair<float, float> cases[] = {{0, 0}, {1, 0}, {1.5f, 5}, {2, 10}, {3, 15}, {9, 20}};
  for (auto [time, value] : cases) EXPECT_FLOAT_EQ(curve.At(time), value) << time;
  EXPECT_EQ(Curve().At(1), 0);
}

}  // namespace math_test
}  // namespace engine
