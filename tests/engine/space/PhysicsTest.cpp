/*
 * Checks what a ray hits among box, sphere and capsule colliders. Each test places its bodies with
 * Add; Down then drops a vertical ray from height 10 and turns a miss into -1, while rays along z
 * test sides and canvas rectangles.
 */
#include "engine/canvas/UiRect.h"
#include "engine/space/Collider.h"
#include "engine/space/Physics.h"
#include "tests/EngineTest.h"

namespace engine::physicstest {

class PhysicsTest : public EngineTest {
 protected:
  template <class C>
  static Ref<C> Add(Vector3 at, int layer = 0) {
    const auto node = SceneNode::Make("Body");
    node->Transform().SetPosition(at);
    node->SetLayer(layer);
    return node->Add<C>();
  }
  // How far down from 10 above, or -1.
  static float Down(float x, float z, int mask = -1) {
    // The direction has length 2, yet the distance comes back in world units: flat ground at
    // height 0 is 10 away, not 5.
    const auto hit = Physics::Ray({x, 10, z}, {0, -2, 0}, 100, mask);
    return hit ? hit->distance : -1;
  }
};

TEST_F(PhysicsTest, ARayFindsTheSurfaceOfEachShape) {
  const auto box = Add<BoxCollider>({0, 0, 0});
  box->size = {2, 0, 2};  // flat ground
  // Scaling makes the ground 4 by 2, and the turn lays its long side along z. So z = 1.9 is a hit
  // and x = 1.9 a miss.
  box->Node().Transform().SetLocalScale({2, 1, 1});
  box->Node().Transform().SetEuler({0, 90, 0});
  Add<SphereCollider>({10, 0, 0})->radius = 2;
  const auto capsule = Add<CapsuleCollider>({20, 0, 0});
  capsule->height = 4;
  capsule->radius = 1;
  // The sphere's top is 10 - 2 = 8 away; 1.2 off its middle the surface is at 1.6, hence 8.4. The
  // capsule's height of 4 includes its caps, so its top is at 2.
  const std::tuple<float, float, float> cases[] = {{0, 0, 10},       {0, 1.9f, 10},  {1.9f, 0, -1}, {10, 0, 8},
                                                   {11.2f, 0, 8.4f}, {12.1f, 0, -1}, {20, 0, 8},    {20.6f, 0, 8.2f}};
  for (auto [x, z, distance] : cases) EXPECT_NEAR(Down(x, z), distance, 0.001f) << x << " " << z;

  const auto side = Physics::Ray({20, 0.5f, -5}, Vector3::Forward);
  ASSERT_TRUE(side);
  EXPECT_EQ(side->point, (Vector3{20, 0.5f, -1}));
  EXPECT_EQ(side->node, RefTo(&capsule->Node()));
  EXPECT_FALSE(Physics::Ray({20, 0, 0}, Vector3::Up)) << "from inside";
  EXPECT_FALSE(Physics::Ray({20, 0, 0}, {}));
}

TEST_F(PhysicsTest, LayersLengthAndStateDecideWhatIsHit) {
  const auto ground = Add<BoxCollider>({0, 0, 0}, 8), roof = Add<BoxCollider>({0, 5, 0}, 9);
  EXPECT_FLOAT_EQ(Down(0, 0), 4.5f);
  EXPECT_FLOAT_EQ(Down(0, 0, 1 << 8), 9.5f);
  EXPECT_EQ(Down(0, 0, 1 << 10), -1);
  // A ray of length 4 ends at height 6, just above the roof's top at 5.5.
  EXPECT_FALSE(Physics::Ray({0, 10, 0}, {0, -1, 0}, 4));
  const auto all = Physics::RayAll({0, 10, 0}, {0, -1, 0});
  ASSERT_EQ(all.size(), 2u);
  EXPECT_EQ(all[1].node, RefTo(&ground->Node()));
  roof->SetEnabled(false);
  EXPECT_FLOAT_EQ(Down(0, 0), 9.5f);
  Destroy(RefTo(&ground->Node()));
  EXPECT_EQ(Down(0, 0), -1);
}

TEST_F(PhysicsTest, ABoxOnACanvasTakesItsRectangle) {
  const auto box = Add<BoxCollider>({0, 0, 0});
  box->Node().NeedRect().SetSize({60, 20});
  EXPECT_TRUE(Physics::Ray({29, 9, -5}, Vector3::Forward));
  EXPECT_FALSE(Physics::Ray({31, 9, -5}, Vector3::Forward));
}

}  // namespace engine::physicstest
