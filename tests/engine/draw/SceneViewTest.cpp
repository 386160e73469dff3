/*
 * Sets figures described in JSON before a camera and checks the picture that SceneView makes of
 * them by the colour at chosen places. Show builds a node with a renderer for a figure, and
 * ColorAt draws the scene anew and names the strongest colour, so the tests don't depend on exact
 * shading. Other tests ask whether a film is drawn at all, or look into the camera's target. The
 * last one turns to the project's own content and looks up the figures named there.
 */
#include "engine/assets/Assets.h"
#include "engine/assets/Texture.h"
#include "engine/core/Files.h"
#include "engine/draw/Figure.h"
#include "engine/draw/ImageEffect.h"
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
    // The solid is placed by the middle of its bottom, so at -1 with a height of 2 the cube has
    // its centre on the node.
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
    // Rows of the buffer run from the top while y runs from the bottom, hence 1 - y: the place
    // (0.5, 0.25) is column 32, row 36. With x = 1 or y = 0 the index would leave the picture.
    const int column = static_cast<int>(x * kWidth), row = static_cast<int>((1 - y) * kHeight);
    const std::uint32_t pixel = pixels[row * kWidth + column];
    const int red = pixel >> 16 & 255, green = pixel >> 8 & 255, blue = pixel & 255;
    // Below 40 of 255 in every channel counts as black, so a dark shade of a colour needs at least
    // that much to be named.
    if (std::max({red, green, blue}) < 40) return "black";
    return red > green && red > blue ? "red" : green > blue ? "green" : "blue";
  }

  const Ref<Camera> camera_ = SceneNode::Make("Eye")->Add<Camera>();
};

TEST_F(SceneViewTest, WhatIsNearHidesWhatIsBehind) {
  const auto red = Show("red", {0, 0, 6}), blue = Show("blue", {0.5f, 0, 12});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "red");
  EXPECT_EQ(ColorAt(0.05f, 0.5f), "black");
  // From 6 to 18 ahead, which puts it behind the blue one at 12.
  red->Node().Transform().SetPosition({0, 0, 18});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "blue");
  blue->SetEnabled(false);
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "red");
  red->Node().SetLayer(5);
  // Clears bit 5 alone, so the camera leaves out layer 5 and keeps the others.
  camera_->cullingMask = ~(1 << 5);
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "black");
}

TEST_F(SceneViewTest, NothingBehindTheCameraIsDrawn) {
  const auto red = Show("red", {0, 0, -6});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "black");
  // One that it stands in is cut where it begins to see.
  red->Node().Transform().SetPosition({0, -1.5f, 0});
  // The cube reaches from 1 behind the camera to 1 ahead, with its top half a unit below the eye,
  // so it shows at the lower edge and not above.
  EXPECT_EQ(ColorAt(0.5f, 0.03f), "red");
  EXPECT_EQ(ColorAt(0.5f, 0.9f), "black");
}

TEST_F(SceneViewTest, AMarkLiesOnTheGroundBelowItsBearer) {
  WriteFile("content/resources/ring.json", R"({"marks": [{"shape": "disc", "color": "#00ff00", "radius": 2.5}]})");
  camera_->Node().Transform().SetPosition({0, 5, -5});
  // From 5 up and 5 back, a pitch of 45 degrees aims at the origin, the centre of the red cube.
  camera_->Node().Transform().SetEuler({45, 0, 0});
  Show("ring", {0, -1, 0});
  Show("red", {0, 0, 0});
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "red");
  // The disc reaches 2.5 from the middle and the cube only 1, so green shows in front of the cube
  // and black beyond the disc.
  EXPECT_EQ(ColorAt(0.5f, 0.22f), "green");
  EXPECT_EQ(ColorAt(0.5f, 0.02f), "black");
}

TEST_F(SceneViewTest, JointsMoveWithTheStateAndCarryWhatHangsOnThem) {
  WriteFile("content/resources/arm.json", R"({
    "joints": [{"name": "arm", "node": "Hand"}],
    "motions": [{"states": ["up"], "move": {"arm": [[0, 0, 0, 0], [1, 0, 6, 0]]}}, {"move": {"arm": [[0, -3]]}}]})");
  // A key is a time followed by an offset. Without a state the joint stands 3 to the left, at (-3,
  // -3, 12); at the end of "up" it is 6 above the node, at (0, 3, 12).
  const auto arm = Show("arm", {0, -3, 12});
  const auto animator = arm->Node().Add<Animator>();
  animator->Script("up", {.length = 1});
  const auto held = Show("red", {});
  // The cube was made at the origin, and false lets it keep that as its place within the hand, so
  // it moves with the joint.
  held->Node().SetParent(SceneNode::Make("Hand", RefTo(&arm->Node())), false);
  EXPECT_EQ(ColorAt(0.3f, 0.3f), "red");
  EXPECT_EQ(ColorAt(0.5f, 0.72f), "black");
  animator->controller = new AnimatorController;
  animator->Play("up", 0, 1);
  // Play went straight to the end of the state; this applies it without letting time pass.
  animator->Advance(0);
  EXPECT_EQ(ColorAt(0.5f, 0.72f), "red");
}

TEST_F(SceneViewTest, AModelThatIsFilmedForAWindowHasNothingBehindIt) {
  Show("red", {0, 0, 6});
  camera_->background = Color::White;
  camera_->target = RenderTexture::Take(kWidth, kHeight);
  camera_->Render();
  // Clear in spite of the white background, so a widget that shows the film lets what is below it
  // through.
  EXPECT_EQ(camera_->target->Pixel(0, 0).a, 0);
  const Color middle = camera_->target->Pixel(kWidth / 2, kHeight / 2);
  EXPECT_EQ(middle.a, 1);
  EXPECT_GT(middle.r, 0.5f);
}

TEST_F(SceneViewTest, AnEffectChangesThePictureOfTheCameraAboveIt) {
  Show("red", {0, 0, 6});
  const auto below = SceneNode::Make("Filter", RefTo(&camera_->Node()))->Add<ImageEffect>(),
             beside = SceneNode::Make("Filter")->Add<ImageEffect>();
  // The tint takes out all red and leaves the cube black. The effect beside the camera has the
  // same tint and stays enabled, so the red at the end shows that it does not count.
  below->tint = beside->tint = {0, 1, 1};
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "black");
  below->SetEnabled(false);
  EXPECT_EQ(ColorAt(0.5f, 0.5f), "red");
}

TEST_F(SceneViewTest, AFilmIsDrawnAnewOnlyWhenSomethingMoves) {
  const auto red = Show("red", {0, 0, 6});
  camera_->target = RenderTexture::Take(kWidth, kHeight);
  // Film keeps track of the last picture in this number, which must live on from call to call, and
  // gives null while nothing in view has changed.
  std::uint64_t seen = 0;
  const auto draws = [&] { return SceneView::Film(*camera_, kWidth, kHeight, seen) != nullptr; };
  EXPECT_TRUE(draws());
  EXPECT_FALSE(draws());
  Show("blue", {0, 0, -6});  // behind the camera
  EXPECT_FALSE(draws());
  red->Node().Transform().SetEuler({0, 10, 0});
  EXPECT_TRUE(draws());
  camera_->fieldOfView = 50;
  EXPECT_TRUE(draws());
  red->SetEnabled(false);
  EXPECT_TRUE(draws());
  EXPECT_FALSE(draws());
}

// A camera far above or beside the ground, or one that looks along it, finds no place that isn't there.
TEST_F(SceneViewTest, AnyPlaceAndAnyDirectionCanBeDrawn) {
  WriteFile("content/resources/land.json",
            R"({"ground": [0, 0, 40, 40], "areas": [{"color": "#0000ff", "round": [20, 20, 8]}],
                "growth": [{"figure": "ring", "at": [33, 33, 36, 4]}]})");
  WriteFile("content/resources/ring.json", R"({"marks": [{"shape": "shadow", "color": "#00ff00", "radius": 4}]})");
  WriteFile("content/resources/Land.json", R"({"": {"Landscape": {"file": "land"}}})");
  SceneNode::Copy(Assets::Load<SceneNode>("Land"));
  camera_->clearMode = 0;
  // The places lie at the edge of the land, on the ground itself, below it and immensely far away.
  // Only some picture is asked for, whatever it shows.
  for (const Vector3 at : {Vector3{20, 4, 0}, {20, 0, 20}, {20, -5, 20}, {1e9f, 1e9f, -1e9f}}) {
    for (const float pitch : {-90, -20, 0, 10, 45, 90}) {
      camera_->Node().Transform().SetPosition(at);
      camera_->Node().Transform().SetEuler({pitch, 30, 0});
      EXPECT_NE(SceneView::Draw(*camera_, kWidth, kHeight), nullptr);
    }
  }
  camera_->Node().Transform().SetPosition({20, 12, 20});
  camera_->Node().Transform().SetEuler({90, 0, 0});
  // Looking straight down from above (20, 20), the place probed still falls within the blue round
  // of radius 8 about that point.
  EXPECT_EQ(ColorAt(0.3f, 0.5f), "blue");
}

struct SceneContent : EngineTest {
  // Reads the project's files, where the fixture above writes its own.
  SceneContent() : EngineTest({}, Reads::ProjectFiles) {}
};

TEST_F(SceneContent, HasEveryFigureThatItNames) {
  constexpr std::string_view kFolder = "\"Figure/";
  std::set<std::string> named;
  // The path is relative, so the test has to run in the folder that holds content.
  for (const auto& file : std::filesystem::recursive_directory_iterator("content")) {
    if (file.path().extension() != ".json") continue;
    const std::string text = Files::Read(file.path().string()).value_or("");
    for (auto at = text.find(kFolder); at != text.npos; at = text.find(kFolder, at + 1)) {
      // The match begins at the opening quote, so the name starts one later and ends before the
      // next quote. It keeps its folder: "Figure/tree" gives Figure/tree.
      named.insert(text.substr(at + 1, text.find('"', at + 1) - at - 1));
    }
  }
  // A search that finds little or nothing would otherwise pass, as the loop below would have
  // nothing to check.
  EXPECT_GT(named.size(), 40u);
  for (const std::string& figure : named) EXPECT_TRUE(Figure::Find(figure)) << figure;
}

}  // namespace engine::sceneviewtest
