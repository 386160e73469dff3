/*
 * Checks a renderer's bounds, its materials, the shapes it can make and the drawing hooks of
 * components. The last test steps the engine with a camera in the scene and counts the calls of
 * each hook.
 */
#include "engine/assets/Material.h"
#include "engine/device/Gui.h"
#include "engine/space/Camera.h"
#include "engine/space/Physics.h"
#include "engine/space/Renderer.h"
#include "tests/EngineTest.h"

namespace engine::renderertest {

class RendererTest : public EngineTest {};

TEST_F(RendererTest, BoundsEncloseTheTurnedShape) {
  const auto renderer = SceneNode::Make("Model")->Add<Renderer>();
  Transform& place = renderer->Node().Transform();
  // Bounds are a middle and half sizes: the shape is 1 by 2 by 1 and stands on its origin.
  EXPECT_EQ(renderer->WorldBounds(), (Bounds{{0, 1, 0}, {0.5f, 1, 0.5f}}));
  place.SetPosition({5, 0, 0});
  place.SetLocalScale({4, 1, 2});
  place.SetEuler({0, 90, 0});
  // Scaling gives half sizes 2, 1, 1; the quarter turn swaps x and z, so the box around it has 1,
  // 1, 2.
  EXPECT_EQ(renderer->WorldBounds(), (Bounds{{5, 1, 0}, {1, 1, 2}}));
}

TEST_F(RendererTest, MaterialsBecomeItsOwnAtTheFirstCall) {
  const auto shared = Material::Make({});
  const auto renderer = SceneNode::Make("Model")->Add<Renderer>();
  renderer->SetMaterials({shared});
  EXPECT_EQ(renderer->SharedMaterials().at(0), shared);
  const auto own = renderer->Materials().at(0);
  own->Set("_Alpha", 0.5f);
  EXPECT_FALSE(shared->Has("_Alpha"));
  EXPECT_EQ(renderer->Materials().at(0), own);
}

TEST_F(RendererTest, ShapesCanBeHit) {
  Renderer::MakeShape("plane");
  EXPECT_TRUE(Physics::Ray({4, 10, 4}, {0, -1, 0}));
  EXPECT_FALSE(Physics::Ray({6, 10, 4}, {0, -1, 0}));
}

TEST_F(RendererTest, TheHooksOfDrawingRunWithoutAPicture) {
  struct Surface : Component {
    int seen = 0, passes = 0, pressed = 0;
    void WillDraw(const Ref<Camera>&) override { ++seen; }
    void DrawPass() override { ++passes; }
    void DebugGui() override { pressed += Gui::Button({0, 0, 80, 20}, "Export"); }
  };
  const auto node = SceneNode::Make("Surface");
  const auto surface = node->Add<Surface>();
  const auto camera = SceneNode::Make("Eye")->Add<Camera>();
  engine_.Step();
  EXPECT_EQ(surface->seen, 1);
  EXPECT_EQ(surface->passes, 1);
  EXPECT_EQ(Gui::Calls().size(), 1u);
  // The camera now sees only layer 5, so WillDraw stops at 1. DrawPass doesn't depend on that and
  // goes on: one frame from Step and three from Run make 4. The press counts in one of those
  // frames only.
  camera->cullingMask = 1 << 5;
  Gui::Press("Export");
  engine_.Run(0.1f);
  EXPECT_EQ(surface->seen, 1);
  EXPECT_EQ(surface->passes, 4);
  EXPECT_EQ(surface->pressed, 1);
}

}  // namespace engine::renderertest
