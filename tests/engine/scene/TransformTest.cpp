/*
 * Checks the arithmetic of places: transforms under moved, turned and scaled parents, rectangles
 * between anchors, and a camera's way from world to screen and back. Each test sets values by hand
 * and compares what is derived from them, mostly again after a parent or a canvas has changed.
 */
#include "engine/canvas/UiRect.h"
#include "engine/space/Camera.h"
#include "tests/EngineTest.h"

namespace engine::transformtest {

using Transforms = EngineTest;

TEST_F(Transforms, WorldValuesFollowTheParents) {
  const auto outer = SceneNode::Make("Outer"), inner = SceneNode::Make("Inner", outer);
  inner->Transform().SetLocalPosition({0, 0, 1});
  EXPECT_EQ(inner->Transform().Position(), (Vector3{0, 0, 1}));
  outer->Transform().SetPosition({10, 0, 0});
  outer->Transform().SetEuler({0, 90, 0});
  outer->Transform().SetLocalScale({2, 2, 2});
  // The turn by 90 degrees takes the child's z to the world's x, and the scale doubles it: 10 + 2
  // * 1 = 12.
  EXPECT_EQ(inner->Transform().Position(), (Vector3{12, 0, 0}));
  EXPECT_EQ(inner->Transform().ToLocal({12, 0, 0}), Vector3());
  inner->SetParent(nullptr);
  EXPECT_EQ(inner->Transform().LocalPosition(), (Vector3{12, 0, 0}));
  EXPECT_EQ(inner->Transform().Forward(), (Vector3{1, 0, 0}));
  outer->Transform().SetLocalScale({});  // a flattened parent is legal
  inner->SetParent(outer);
  // A scale of zero cannot be undone, so the child cannot keep its world place and falls onto its
  // parent.
  EXPECT_EQ(inner->Transform().Position(), outer->Transform().Position());
}

TEST_F(Transforms, RectsKeepTheirPlaceBetweenAnchors) {
  const auto canvas = SceneNode::Make("Canvas");
  canvas->NeedRect().SetSizeDelta({400, 200});
  const auto node = SceneNode::Make("Part", canvas);
  UiRect& rect = *node->Rect();
  rect.SetAnchors({1, 0}, {1, 1});
  rect.SetPivot({1, 0.5f});
  rect.SetAnchored({-10, 0});
  rect.SetSizeDelta({50, -20});
  EXPECT_EQ(rect.Size(), (Vector2{50, 180}));
  // The canvas reaches from -200 to 200. The anchor is its right edge and the pivot the right edge
  // of the part, hence 200 - 10 = 190. The height is 200 - 20 = 180.
  EXPECT_EQ(node->Transform().LocalPosition(), (Vector3{190, 0, 0}));
  EXPECT_EQ(Vector2(rect.Corners().at(0)), (Vector2{140, -90}));
  canvas->Rect()->SetSizeDelta({600, 300});
  EXPECT_EQ(rect.Height(), 280);
  EXPECT_EQ(node->Transform().LocalPosition().x, 290);
  node->Transform().SetLocalPosition({0, 5, 3});
  // The right edge now lies at 300, so a local x of 0 is 300 to the left of the anchor.
  EXPECT_EQ(rect.Anchored3D(), (Vector3{-300, 5, 3}));
  EXPECT_TRUE(rect.Contains({-20, 100}));
  EXPECT_FALSE(rect.Contains({20, 100}));
}

TEST_F(Transforms, AChangedSizeMayBringNewSiblings) {
  struct Filler : Component {
    void RectChanged() override {
      for (int i = 0; i < 20; ++i) SceneNode::Make("More", Node().Parent());
    }
  };
  const auto panel = SceneNode::Make("Panel");
  panel->NeedRect();
  for (int i = 0; i < 2; ++i) {
    const auto child = SceneNode::Make("Child", panel);
    child->Rect()->SetAnchors({0, 0}, {1, 1});
    child->Add<Filler>();
  }
  panel->Rect()->SetSize({300, 200});
  // Each of the two children hears of the change once and adds 20: 2 + 2 * 20. The list grows
  // while the panel is still going through it.
  EXPECT_EQ(panel->ChildCount(), 42);
  EXPECT_EQ(panel->Child(1)->Rect()->Width(), 400);
}

TEST_F(Transforms, CamerasTurnPointsBothWays) {
  const auto node = SceneNode::Make("Camera");
  node->SetTag("MainCamera");
  const auto camera = node->Add<Camera>();
  EXPECT_EQ(Camera::Main(), camera);
  node->Transform().SetPosition({0, 0, -10});
  for (const bool orthographic : {false, true}) {
    camera->orthographic = orthographic;
    // The origin lies straight ahead, so it falls on the middle of the screen. The third value is
    // the distance from the camera, which ScreenToWorld() needs to find the way back.
    EXPECT_EQ(camera->WorldToScreen({}), (Vector3{640, 360, 10}));
    const Vector3 world{1.5f, -0.5f, 2};
    EXPECT_LT(Distance(camera->ScreenToWorld(camera->WorldToScreen(world)), world), 0.001f);
    EXPECT_TRUE(camera->Sees({world, {1, 1, 1}}));
    EXPECT_FALSE(camera->Sees({{0, 0, -20}, {1, 1, 1}}));
    EXPECT_FALSE(camera->Sees({{100, 0, 2}, {1, 1, 1}}));
  }
}

}  // namespace engine::transformtest
