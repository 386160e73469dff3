/*
 * Checks the search for ways over flat areas and the two components that walk. NavArea nodes lay
 * out the ground or, when blocked, cut holes into it, and Nav answers from the areas as they
 * stand, so a test can add or move one between two questions. Path() turns an answer into text
 * with rounded corners; the walkers are checked by their place after a set time.
 */
#include "engine/motion/RouteWalker.h"
#include "engine/space/Nav.h"
#include "engine/space/NavAgent.h"
#include "tests/EngineTest.h"

namespace engine::navtest {

class NavTest : public EngineTest {
 protected:
  // Ground of 20 by 20 at height 1, and an island beyond a gap.
  NavTest() {
    Add({0, 1, 0}, {20, 20});
    Add({30, 1, 0}, {10, 10});
  }
  static Ref<NavArea> Add(Vector3 at, Vector2 size, bool blocked = false) {
    const auto node = SceneNode::Make("Area");
    node->Transform().SetPosition(at);
    const auto area = node->Add<NavArea>();
    area->size = size;
    area->blocked = blocked;
    return area;
  }
  static std::string Path(Vector3 from, Vector3 to) {
    NavPath path;
    if (!Nav::Path(from, to, path)) return "none";
    std::string text;
    for (const Vector3& corner : path.corners) {
      // The ways must stay at the height of the ground, which the text does not show.
      EXPECT_EQ(corner.y, 1);
      text += std::to_string(std::lround(corner.x)) + "," + std::to_string(std::lround(corner.z)) + " ";
    }
    return text + (path.complete ? "complete" : "partial");
  }
};

TEST_F(NavTest, APathTurnsAtTheCornersOfWhatIsInItsWay) {
  EXPECT_EQ(Path({-8, 1, 0}, {8, 1, 0}), "-8,0 8,0 complete");
  const auto wall = Add({0, 1, 1}, {2, 6}, true);  // x -1 to 1, z -2 to 4
  // The way round the south end at -2 is shorter than the one round the north end at 4.
  EXPECT_EQ(Path({-8, 1, 0}, {8, 1, 0}), "-8,0 -1,-2 1,-2 8,0 complete");
  EXPECT_EQ(Path({-8, 1, 6}, {8, 1, 6}), "-8,6 8,6 complete");
  EXPECT_EQ(Path({-1, 1, 4}, {-1, 1, -2}), "-1,4 -1,-2 complete") << "along the wall";
  // Reaches from z -10 to -2, from the edge of the ground to the wall, so only the north end is
  // left.
  Add({0, 1, -6}, {2, 8}, true);  // closes the south
  EXPECT_EQ(Path({-8, 1, 0}, {8, 1, 0}), "-8,0 -1,4 1,4 8,0 complete");
  wall->Node().Transform().SetPosition({0, 1, 7});  // leaves a gap between -2 and 4
  EXPECT_EQ(Path({-8, 1, 0}, {8, 1, 0}), "-8,0 8,0 complete");
}

TEST_F(NavTest, WhatCannotBeReachedEndsAtTheNearestPoint) {
  // The ground ends at x 10 and the island begins at 25, so the way stops at the near side of the
  // gap.
  EXPECT_EQ(Path({0, 1, 0}, {30, 1, 0}), "0,0 10,0 partial");
  EXPECT_EQ(Path({0, 1, 0}, {0, 1, 50}), "0,0 0,10 partial");
  // A goal off the ground is replaced by the nearest point, but a start this far off gives no path
  // at all.
  EXPECT_EQ(Path({50, 1, 0}, {0, 1, 0}), "none");
}

TEST_F(NavTest, PointsEdgesAndRays) {
  Add({0, 1, 0}, {2, 2}, true);
  EXPECT_EQ(Nav::Nearest({12, 1, 3}, 5), (Vector3{10, 1, 3}));
  // The ground is 2 away from this point, more than the allowed 1.
  EXPECT_EQ(Nav::Nearest({12, 1, 3}, 1), std::nullopt);
  EXPECT_EQ(Nav::Ray({-5, 1, 0.5f}, {5, 1, 0.5f}), (Vector3{-1, 1, 0.5f}));
  EXPECT_EQ(Nav::Ray({-5, 1, 5}, {5, 1, 5}), std::nullopt);
  const auto edge = Nav::Edge({2.5f, 1, 0});
  ASSERT_TRUE(edge);
  EXPECT_EQ(edge->point, (Vector3{1, 1, 0}));
  EXPECT_EQ(edge->normal, Vector3::Right);
  // The side of the hole at x 1 is 1.5 away, nearer than the outer edge at 10. The normal points
  // away from the hole, onto the ground.
  EXPECT_FLOAT_EQ(edge->distance, 1.5f);
}

TEST_F(NavTest, AnAgentWalksItsNodeWhileEnabled) {
  Add({0, 1, 1}, {2, 6}, true);
  const auto agent = SceneNode::Make("Npc")->Add<NavAgent>();
  Transform& place = agent->Node().Transform();
  place.SetPosition({-4, 1, -2});
  agent->speed = 4;
  ASSERT_TRUE(agent->SetDestination({1, 1, 2}));
  engine_.Run(1);
  // At speed 4 one second covers the four units from x -4 to 0, along the south end of the wall
  // and not yet round it.
  EXPECT_LT(Distance(place.Position(), {0, 1, -2}), 0.01f);
  EXPECT_NEAR(place.Euler().y, 90, 0.01);
  // A step in which no time passes must not count as an arrival and drop the path.
  Clock::SetTimeScale(0);
  engine_.Step();
  Clock::SetTimeScale(1);
  EXPECT_TRUE(agent->HasPath());
  agent->SetEnabled(false);
  engine_.Run(1);
  // While disabled the agent stands still but keeps its path, and goes on from here once enabled.
  EXPECT_LT(Distance(place.Position(), {0, 1, -2}), 0.01f);
  agent->SetEnabled(true);
  engine_.Run(2);
  EXPECT_EQ(place.Position(), (Vector3{1, 1, 2}));
  EXPECT_FALSE(agent->HasPath());
}

TEST_F(NavTest, ARouteIsWalkedRoundAndRound) {
  const auto route = SceneNode::Make("Way");
  for (Vector3 at : {Vector3{0, 0, 0}, {4, 0, 0}, {4, 0, 4}, {0, 0, 4}}) {
    SceneNode::Make("Point", route)->Transform().SetPosition(at);
  }
  const auto walker = SceneNode::Make("Npc")->Add<RouteWalker>();
  Transform& place = walker->Node().Transform();
  place.SetPosition({0, 0, -4});
  walker->speed = 4;
  EXPECT_FALSE(walker->Follow("Missing", true));
  ASSERT_TRUE(walker->Follow("Way", true));
  // The start and all sides are four units long, one second each at speed 4. After the fourth
  // point the walk leads back to the first.
  const Vector3 stops[] = {{0, 0, 0}, {4, 0, 0}, {4, 0, 4}, {0, 0, 4}, {0, 0, 0}, {4, 0, 0}};
  for (const Vector3& stop : stops) {
    engine_.Run(1);
    EXPECT_LT(Distance(place.Position(), stop), 0.01f) << stop.x << " " << stop.z;
  }
  // Without the round the walk ends at the last point, and nine seconds are more than it needs.
  ASSERT_TRUE(walker->Follow("Way", false));
  engine_.Run(9);
  EXPECT_EQ(place.Position(), (Vector3{0, 0, 4}));
  EXPECT_FALSE(walker->IsWalking());
}

}  // namespace engine::navtest
