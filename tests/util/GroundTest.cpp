#include "engine/space/Collider.h"
#include "tests/EngineTest.h"
#include "util/MapUtil.h"
#include "util/MathC.h"
#include "util/PhysicsUtil.h"
#include "util/TweenUtil.h"

namespace G::groundtest {

TEST(Ground, DirectionsAreCompassAngles) {
  const struct {
    double x, y, degrees;
  } cases[] = {{0, 1, 0}, {1, 0, 90}, {0, -1, 180}, {-1, 0, 270}, {0, 0, 90}, {-1, 1, 315}};
  for (const auto& c : cases) EXPECT_NEAR(MapUtil::getDegree(0, 0, c.x, c.y), c.degrees, 1e-9);
  EXPECT_EQ(MapUtil::getTargetVectorByAngle({1, 2, 3}, 90, 2), (Vector3{3, 2, 3}));
}

TEST(Ground, SectorsMayCrossNorth) {
  EXPECT_TRUE(MapUtil::isInAngel(90, 350, 30));
  EXPECT_FALSE(MapUtil::isInAngel(90, 10, 100));
  EXPECT_TRUE(MapUtil::isInAngel(0, 10, 200));
  EXPECT_TRUE(MapUtil::isInAngel(360, 10, 200));
}

TEST(Ground, FollowersFanOutAroundTheTarget) {
  const Vector3 role{0, 0, 10}, target;
  const struct {
    int index;
    float degrees;
  } cases[] = {{0, 0}, {1, 20}, {2, -20}, {5, 60}, {18, -180}, {19, 0}};
  for (const auto& c : cases) {
    EXPECT_EQ(MapUtil::getAnglePosByIndex(role, target, c.index, 2),
              MapUtil::getTargetVectorByAngle(target, c.degrees, 2))
        << c.index;
  }
  EXPECT_EQ(MapUtil::getNearVector(role, target, 3), (Vector3{0, 0, 3}));
}

TEST(Ground, RectanglesHoldTheirEdges) {
  const auto inside = [](float x, float z) {
    return MapUtil::isInRect({x, 9, z}, {0, 0, 0}, {4, 0, 0}, {4, 0, 2}, {0, 0, 2});
  };
  EXPECT_TRUE(inside(1, 1));
  EXPECT_TRUE(inside(4, 2));
  EXPECT_FALSE(inside(5, 1));
  EXPECT_FALSE(inside(1, -1));
}

TEST(Ground, DroppedItemsLieInADiamond) {
  const std::vector<Vector3> places{{9, 1, 5}, {10, 1, 5}, {10, 1, 4}, {10, 1, 6}, {11, 1, 5}};
  EXPECT_EQ(MapUtil::getItemPosList(2, {10.7f, 1, 5.2f}), places);
  EXPECT_EQ(MapUtil::getItemPosList(3, {}).size(), 13u);
  EXPECT_TRUE(MapUtil::getItemPosList(0, {}).empty());
}

TEST(Numbers, Helpers) {
  EXPECT_EQ(MathC::findNum(12345, 3), 3);
  EXPECT_EQ(MathC::findNum(12345, 1), 5);
  EXPECT_EQ(MathC::findNum(7, 2), 0);
  EXPECT_EQ(MathC::findNum(7, 0), 0);
  EXPECT_EQ(MathC::divNumbers(0, 100).back(), 100);
  EXPECT_EQ(MathC::divNumbers(0, 10), std::vector<int>(26));
}

class GroundRays : public EngineTest {};

TEST_F(GroundRays, HitOnlyTheirLayer) {
  const auto floor = SceneNode::Make("Floor");
  floor->SetLayer(8);
  const auto box = floor->Add<engine::BoxCollider>();
  box->size = {100, 2, 100};
  EXPECT_TRUE(PhysicsUtil::rastToGround({3, 10, 3}, 300, 8));
  EXPECT_FALSE(PhysicsUtil::rastToGround({3, 10, 3}, 5, 8));
  EXPECT_FALSE(PhysicsUtil::rayToCollideByLine({3, 10, 3}, {0, -1, 0}, 300, 9));
  EXPECT_EQ(PhysicsUtil::getPointByRayToGround({3, 10, 3}, {0, -1, 0}, 300, 8), (Vector3{3, 1, 3}));
  EXPECT_EQ(PhysicsUtil::getPointByRayToGround({3, 10, 3}, {0, 1, 0}, 300, 8), Vector3());
  EXPECT_FLOAT_EQ(MapUtil::SampleHeight({3, 0, 3}), 1);
  EXPECT_FLOAT_EQ(MapUtil::SampleHeight({300, 0, 3}), -1);
}

TEST_F(GroundRays, MotionsReachTheirGoalAndTell) {
  const auto node = SceneNode::Make("Node");
  int done = 0;
  const auto count = [&] { ++done; };
  TweenUtil::moveTo(node, {1, 2, 3}, 0.5f, engine::Ease::Linear, count);
  TweenUtil::scaleTo(node, {2, 2, 2}, 0.5f);
  TweenUtil::rotateTo(node, {0, 90, 0}, 0.5f, count);
  engine_.Run(1);
  EXPECT_EQ(done, 2);
  EXPECT_EQ(node->Transform().Position(), (Vector3{1, 2, 3}));
  EXPECT_EQ(node->Transform().LocalScale(), (Vector3{2, 2, 2}));
  EXPECT_NEAR(node->Transform().Euler().y, 90, 0.01);
  TweenUtil::lookTo(node, {1, 2, 9}, 0.5f, engine::Ease::Linear, count);
  TweenUtil::movePath(node, {{5, 2, 3}, {5, 2, 9}}, 1, TweenUtil::PathType::Linear, engine::Ease::Linear, count, 0);
  engine_.Run(2);
  EXPECT_EQ(done, 4);
  EXPECT_EQ(node->Transform().Position(), (Vector3{5, 2, 9}));
}

}  // namespace G::groundtest
