#include "engine/draw/SceneView.h"
#include "engine/motion/Animator.h"
#include "engine/space/Camera.h"
#include "engine/space/Renderer.h"
#include "tests/EngineTest.h"

namespace engine::sceneviewtest {

// A camera at the origin looks ahead over black.
class SceneViewTest : public EngineTest {
 protected:
  static constexpr int kWidth = 64, kHeight = 48;

  SceneViewTest() {
    WriteFile("content/resources/red.json", Cube("#ff0000"));
    WriteFile("content/resources/blue.json", Cube("#0000ff"));
    camera_->clearMode = 2;
  }

  static std::string Cube(const std::string& color) {
    return R"({"solids": [{"at": [0, -1, 0], "size": [2, 2, 2], "color": ")" + color + R"("}]})";
  }
  static Ref<Renderer> Show(const std::string& figure, Vector3 at) {
    const auto renderer = SceneNode::Make(figure)->Add<Renderer>();
    renderer->figure = figure;
    renderer->Node().Transform().SetPosition(at);
    return renderer;
  }
  // "red", "blue" and the like by what outweighs, at a place from 0 to 1 from the bottom left.
  std::string ColorAt(float x, float y) const {
    const std::uint32_t* pixels = SceneView::Draw(*camera_, kWidth, kHeight);
    const int column = static_cast<int>(x * kWidth), row = static_cast<int>((1 - y) * kHeight);
    const std::uint32_t pixel = pixels[row * kWidth + column];
    const int red = pixel >> 16 & 255, green = pixel >> 8 & 255, blue = pixel & 255;
    if (std::max({red, green, blue}) < 40) return "black";
    return red > green && red > blue ? "red" : green > blue ? "green" : "blue";
  }

  const Ref<Camera> camera_ = SceneNode::Make("Eye")->Add<Camera>();
};

TEST_F(SceneViewTest, WhatIsNearHidesWhatIsBehind) {
  const auto red = Show("red", {0, 0, 6}), blue = Show("blue", {0.5f, 0, 12});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "red");
  EXPECT_EQ(ColorAt(0.05f, 0.5f), "black");
  red->Node().Transform().SetPosition({0, 0, 18});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "blue");
  blue->SetEnabled(false);
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "red");
  red->Node().SetLayer(5);
  camera_->cullingMask = ~(1 << 5);
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "black");
}

TEST_F(SceneViewTest, NothingBehindTheCameraIsDrawn) {
  const auto red = Show("red", {0, 0, -6});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "black");
  // One that it stands in is cut where it begins to see.
  red->Node().Transform().SetPosition({0, -1.5f, 0});
  EXPECT_EQ(ColorAt(0.5f, 0.03f), "red");
  EXPECT_EQ(ColorAt(0.5f, 0.9f), "black");
}

TEST_F(SceneViewTest, AMarkLiesOnTheGroundBelowItsBearer) {
  WriteFile("content/resources/ring.json", R"({"marks": [{"shape": "disc", "color": "#00ff00", "radius": 2.5}]})");
  camera_->Node().Transform().SetPosition({0, 5, -5});
  camera_->Node().Transform().SetEuler({45, 0, 0});
  Show("ring", {0, -1, 0});
  Show("red", {0, 0, 0});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "red");
  EXPECT_EQ(ColorAt(0.5f, 0.22f), "green");
  EXPECT_EQ(ColorAt(0.5f, 0.02f), "black");
}

TEST_F(SceneViewTest, JointsMoveWithTheStateAndCarryWhatHangsOnThem) {
  WriteFile("content/resources/arm.json", R"({
    "joints": [{"name": "arm", "node": "Hand"}],
    "motions": [{"states": ["up"], "move": {"arm": [[0, 0, 0, 0], [1, 0, 6, 0]]}}, {"move": {"arm": [[0, -3]]}}]})");
  const auto arm = Show("arm", {0, -3, 12});
  const auto animator = arm->Node().Add<Animator>();
  animator->Script("up", {.length = 1});
  const auto held = Show("red", {});
  held->Node().SetParent(SceneNode::Make("Hand", RefTo(&arm->Node())), false);
  EXPECT_EQ(ColorAt(0.3f, 0.3f), "red");
  EXPECT_EQ(ColorAt(0.5f, 0.72f), "black");
  animator->controller = new AnimatorController;
  animator->Play("up", 0, 1);
  animator->Advance(0);
  EXPECT_EQ(ColorAt(0.5f, 0.72f), "red");
}

}  // namespace engine::sceneviewtest
