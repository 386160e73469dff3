/*
 * Draws widgets the whole way from canvas to captured screen and judges the result by its pixels.
 * Put places a widget; Around steps the engine, captures the screen and returns the box around the
 * pixels that pass a test, in the same coordinates that Put takes for children of the canvas. The
 * look of widgets comes from static hooks in Dresser, shared by the whole process, so the fixture
 * swaps in plain ones and later restores them. Tests that need another look set their own hook
 * before they draw.
 */
#include "engine/assets/Material.h"
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Device.h"
#include "engine/draw/Look.h"
#include "engine/draw/Painter.h"
#include "engine/draw/Sheets.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/Text.h"
#include "engine/widgets/TextureImage.h"
#include "tests/EngineTest.h"

namespace engine::canvastest {

constexpr Color kRed{1, 0, 0}, kGreen{0, 1, 0}, kBlue{0, 0, 1};

// A canvas on the screen itself: a unit is a pixel, and (0, 0) its middle.
class Canvases : public EngineTest {
 protected:
  Canvases() : EngineTest({.screen = {200, 100}}), canvas_(SceneNode::Make("Canvas")) {
    canvas_->Add<Canvas>();
    Dresser::ink = nullptr;
    // A Text gets no plate, so only its characters leave pixels. Other graphics get a white plate,
    // which takes on the widget's own colour and can be found by it exactly.
    Dresser::dress = [](const Graphic& graphic) -> Look {
      return dynamic_cast<const Text*>(&graphic) ? Look() : Look{.plates = {{.fill = Color::White}}};
    };
  }
  ~Canvases() override { std::tie(Dresser::dress, Dresser::ink) = theme_; }

  template <class T>
  Ref<T> Put(const Ref<SceneNode>& parent, const Rect& area, Color color) {
    const auto widget = SceneNode::Make("Widget", parent)->Add<T>();
    widget->Box().SetSizeDelta(area.Size());
    // A box is placed by its middle: the area {10, -20, 40, 40} has its centre at (30, 0).
    widget->Box().SetAnchored(area.Center());
    widget->SetColor(color);
    return widget;
  }
  // The smallest rectangle around all pixels that the test holds for, from the middle of the screen.
  Rect Around(const std::function<bool(const Color&)>& test) {
    engine_.Step();
    const auto screen = Device::Capture();
    // The box starts inside out. If no pixel passes, its width is 0 - 200, so a test for a width
    // above 0 asks whether anything was seen.
    int left = screen->Width(), right = 0, low = screen->Height(), high = 0;
    for (int y = 0; y < screen->Height(); ++y) {
      for (int x = 0; x < screen->Width(); ++x) {
        if (!test(screen->Pixel(x, y))) continue;
        // Right and upper edges lie one past the last pixel, so a single pixel has the width 1.
        left = std::min(left, x), right = std::max(right, x + 1);
        low = std::min(low, y), high = std::max(high, y + 1);
      }
    }
    // Half of the 200 by 100 screen is taken off to move the origin from the corner to the middle:
    // column 110 becomes 10.
    return {static_cast<float>(left - 100), static_cast<float>(low - 50), static_cast<float>(right - left),
            static_cast<float>(high - low)};
  }
  Rect AreaOf(Color color) {
    return Around([color](const Color& pixel) { return pixel == color; });
  }

  Ref<SceneNode> canvas_;

 private:
  // Member initializers run before the constructor's body, so this holds the hooks as they were
  // before the fixture replaced them.
  std::tuple<Look (*)(const Graphic&), Color (*)(const Graphic&, Color)> theme_{Dresser::dress, Dresser::ink};
};

TEST_F(Canvases, CostNothingUntilSomebodyLooks) {
  Put<Image>(canvas_, {0, 0, 10, 10}, kRed);
  engine_.Run(1);
  // A frame alone must not start a painter; the first capture does.
  EXPECT_FALSE(Painter::Started());
  Device::Capture();
  EXPECT_TRUE(Painter::Started());
}

TEST_F(Canvases, LookTheSameInANewPainter) {
  Put<Text>(canvas_, {-80, -30, 160, 60}, kRed)->SetText("国");
  const auto red = [](const Color& pixel) { return pixel.r > 0.5f; };
  const Rect shown = Around(red);
  Painter::UseWindow(nullptr);
  // Without this, two equal but empty boxes would pass.
  EXPECT_GT(shown.width, 0);
  EXPECT_EQ(Around(red), shown);
}

TEST_F(Canvases, AHaloLooksTheSameWhenItsColourIsKept) {
  Dresser::dress = [](const Graphic&) { return Look{.halo = kBlue}; };
  const auto text = Put<Text>(canvas_, {-80, -30, 160, 60}, kRed);
  // Three cases in one text: a character in the widget's own colour, two in another colour, and
  // one at about half opacity (80 of ff).
  text->SetText("国<color=#00ff00>Wi</color><color=#ff000080>水</color>");
  const auto blue = [](const Color& pixel) { return pixel.b > 0.5f && pixel.g < 0.1f; };
  for (const float alpha : {1.0f, 0.5f}) {
    text->SetColor({1, 0, 0, alpha});
    EXPECT_GT(Around(blue).width, 0);
    const auto painted = Device::Capture();
    // The second picture is drawn with these statics set to the text's own halo and colour, by a
    // painter begun after the change. It has to match the first within 0.02 in each channel.
    Dresser::halo = kBlue;
    Dresser::pale = kRed;
    Painter::UseWindow(nullptr);
    engine_.Step();
    const auto kept = Device::Capture();
    // Cleared by hand, since the fixture restores only dress and ink, and before the ASSERT below,
    // which can leave the test early.
    Dresser::halo = Dresser::pale = Color::Clear;
    Painter::UseWindow(nullptr);
    for (int y = 0; y < kept->Height(); ++y) {
      for (int x = 0; x < kept->Width(); ++x) {
        const Color one = painted->Pixel(x, y), other = kept->Pixel(x, y);
        const float apart = std::max({std::abs(one.r - other.r), std::abs(one.g - other.g), std::abs(one.b - other.b)});
        ASSERT_LT(apart, 0.02f) << x << " " << y << " at " << alpha;
      }
    }
  }
}

TEST_F(Canvases, AGraphicThatFailsHidesNoOther) {
  Dresser::dress = [](const Graphic& graphic) {
    if (graphic.GetColor() == kRed) throw Fault("no look");
    return Look{.plates = {{.fill = Color::White}}};
  };
  Put<Image>(canvas_, {-50, -20, 40, 40}, kRed);
  Put<Image>(canvas_, {10, -20, 40, 40}, kGreen);
  EXPECT_EQ(AreaOf(kGreen), (Rect{10, -20, 40, 40}));
  // One report for the one step and capture that AreaOf makes.
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(Canvases, ASignIsSeenThoughTheCornersBelowItFillTheSheets) {
  Dresser::dress = [](const Graphic&) {
    return Look{.plates = {{.fill = kBlue, .radius = 40}}, .glyph = "国", .ink = kRed, .glyphSize = 20};
  };
  Put<Image>(canvas_, {-50, -40, 100, 80}, Color::White);
  for (int sheet = 0; sheet < 11; ++sheet) Sheets::Add(1000, 1000, {});
  Sheets::Add(1000, 960, {});
  // The case is met only if drawing the plate and its sign outgrows the sheets filled above, which
  // a changed age shows afterwards. The sign must be seen in spite of that.
  const unsigned age = Sheets::Age();
  EXPECT_GT(Around([](const Color& pixel) { return pixel.r > 0.5f; }).width, 0);
  EXPECT_NE(Sheets::Age(), age);
}

TEST_F(Canvases, AnArrowTurnsWithItsNodeAndACharacterStaysUpright) {
  const auto text = Put<Text>(canvas_, {-20, -20, 40, 40}, kRed);
  text->SetFontSize(40);
  text->SetAlignment(TextAnchor::MiddleCenter);
  const auto red = [](const Color& pixel) { return pixel.r > 0.5f; };
  const auto shape = [&](const char* sign, float angle) {
    text->SetText(sign);
    text->Node().Transform().SetLocalEuler({0, 0, angle});
    return Around(red);
  };
  const Rect arrow = shape("→", 0), turned = shape("→", 90);
  EXPECT_GT(arrow.width, arrow.height * 1.2f);
  EXPECT_GT(turned.height, turned.width * 1.2f);
  const auto screen = Device::Capture();
  int above = 0, below = 0;
  for (int y = 0; y < screen->Height(); ++y) {
    for (int x = 0; x < screen->Width(); ++x) (y > 50 ? above : below) += red(screen->Pixel(x, y));
  }
  // Turned by 90 degrees the arrow points up, and its head covers more pixels than its shaft, so
  // the upper half of the screen must hold more red.
  EXPECT_GT(above, below * 1.2f) << "its head is up";
  // This character is one flat stroke; if it turned as the arrow does, its box would be tall
  // instead of wide.
  EXPECT_EQ(shape("一", 90), shape("一", 0));
}

TEST_F(Canvases, ADiscStaysAsItIsWhileItTurns) {
  // A radius far beyond the box has to be held to half its side, here 20, which makes the square a
  // disc.
  Dresser::dress = [](const Graphic&) { return Look{.plates = {{.fill = Color::White, .radius = 1000}}}; };
  const auto disc = Put<Image>(canvas_, {-20, -20, 40, 40}, kRed);
  const Rect still = AreaOf(kRed);
  // A square of 40 turned by 45 degrees would span about 56 pixels, while a disc keeps its box.
  for (const float angle : {30, 45, 135}) {
    disc->Node().Transform().SetLocalEuler({0, 0, angle});
    EXPECT_EQ(AreaOf(kRed), still) << angle;
  }
}

TEST_F(Canvases, ATextThatFillsAllSheetsIsDrawnAsFarAsItGoes) {
  const auto text = Put<Text>(canvas_, {-100, -50, 200, 100}, kRed);
  text->SetFontSize(400);
  text->SetAlignment(TextAnchor::LowerLeft);
  std::string all = "国";
  // The three bytes are UTF-8 for U+9F00 to U+9F3F. As the 64 characters all differ, none can
  // share another's place in the sheets.
  for (char i = 0; i < 64; ++i) all += {'\xE9', '\xBC', static_cast<char>(0x80 + i)};
  text->SetText(all);
  text->SetWraps(false);
  EXPECT_GT(Around([](const Color& pixel) { return pixel.r > 0.5f; }).width, 0);
}

TEST_F(Canvases, AModelThatIsFilmedIsAsSharpAndLargeAsItsPictureWhateverTheTexture) {
  WriteFile("content/resources/cube.json",
            R"({"solids": [{"at": [0, -1, 0], "size": [2, 2, 2], "color": "#ff0000"}]})");
  const auto cube = SceneNode::Make("Cube")->Add<Renderer>();
  cube->figure = "cube";
  cube->Node().Transform().SetPosition({0, 1, 5});
  const auto camera = SceneNode::Make("Eye")->Add<Camera>();
  camera->orthographic = true;
  camera->size = 4;
  const auto picture = Put<TextureImage>(canvas_, {-60, -40, 80, 80}, Color::White);
  const auto red = [](const Color& pixel) { return pixel.r > 0.5f; };
  for (const int side : {20, 80, 700}) {
    camera->target = RenderTexture::Take(side, side);
    picture->SetTexture(camera->target);
    // The camera sees 4 units up and down, so 8 units fill 80 pixels and one unit is 10. The cube
    // is 2 wide and stands from height 0 to 2. Around the picture's middle at (-20, 0) that gives
    // x from -30 to -10 and y from 0 to 20, whatever the side of the texture.
    EXPECT_EQ(Around(red), (Rect{-30, 0, 20, 20})) << side;
  }
  camera->target->SetPixels(700, 350, std::vector<Texture::Pixel32>(700 * 350));
  // At twice the width the camera sees 16 units across but still 8 up, so in the square picture a
  // unit is 5 pixels wide and 10 high.
  EXPECT_EQ(Around(red), (Rect{-25, 0, 10, 20})) << "as wide, but of another shape";
  camera->target->SetPixels(700, 700, std::vector<Texture::Pixel32>(700 * 700));
  picture->Node().Transform().SetLocalScale({-1, 1, 1});
  cube->Node().Transform().SetPosition({2, 1, 5});
  // The cube now covers 1 to 3 units right of the camera's middle. Mirrored about x = -20, that is
  // 10 to 30 pixels to the left, from -50 to -30.
  EXPECT_EQ(Around(red), (Rect{-50, 0, 20, 20})) << "mirrored";
}

TEST_F(Canvases, TextsStandWhereTheirMeshesSay) {
  const auto text = Put<Text>(canvas_, {-80, -30, 160, 60}, Color::White);
  text->SetFontSize(20);
  text->SetText("一二<color=#ff0000>国</color><size=40><color=#00ff00>国</color></size>");
  engine_.Step();
  const auto cell = [&](std::size_t place) {
    const auto& corners = text->Mesh().vertices;
    // Each character has four corners in the mesh; number 3 is the lower left one and number 1 the
    // upper right.
    const Vector2 low = corners.at(place * 4 + 3).position, high = corners.at(place * 4 + 1).position;
    return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
  };
  // Places count the tags as well: two characters and the 15 of the first tag put the first 国 at
  // 17, and the tags up to the second put that at 50. A channel that must be 0 keeps the white
  // characters out.
  const struct {
    std::size_t place;
    std::function<bool(const Color&)> seen;
  } characters[] = {{17, [](const Color& c) { return c.r > 0.3f && c.g == 0; }},
                    {50, [](const Color& c) { return c.g > 0.3f && c.r == 0; }}};
  for (const auto& [place, seen] : characters) {
    const Rect mesh = cell(place), ink = Around(seen);
    EXPECT_GT(ink.width, mesh.width * 0.6f);
    EXPECT_GT(ink.height, mesh.height * 0.6f);
    EXPECT_TRUE(ink.x >= mesh.x - 1 && ink.Max().x <= mesh.Max().x + 1) << ink.x << " in " << mesh.x;
    EXPECT_TRUE(ink.y >= mesh.y - 2 && ink.Max().y <= mesh.Max().y + 2) << ink.y << " in " << mesh.y;
  }
}

TEST_F(Canvases, MasksCutWhatLiesBelowThem) {
  const auto mask = Put<Image>(canvas_, {-50, -20, 40, 40}, kBlue);
  mask->Node().Add<Mask>()->showsGraphic = false;
  // Placed from the middle of the mask at (-30, 0), so it runs from x = -30 to 170 and far beyond
  // the mask above and below. Only -30 to -10 lies inside the mask; with the mask off, the edge of
  // the screen cuts it at 100.
  Put<Image>(RefTo(&mask->Node()), {0, -100, 200, 200}, kRed);
  EXPECT_EQ(AreaOf(kRed), (Rect{-30, -20, 20, 40}));
  EXPECT_LE(AreaOf(kBlue).width, 0);
  mask->Node().Get<Mask>()->SetEnabled(false);
  EXPECT_EQ(AreaOf(kRed), (Rect{-30, -50, 130, 100}));
}

TEST_F(Canvases, BordersOfPicturesKeepTheirWidth) {
  const auto picture = Texture::Make(32, 32, kGreen);
  for (int y = 0; y < 32; ++y) {
    for (int x = 0; x < 6; ++x) picture->SetPixel(x, y, kRed);
  }
  const auto image = Put<Image>(canvas_, {-60, -30, 120, 60}, Color::White);
  image->SetSprite(Sprite::Make(picture, {}, {}, {.left = 6}));
  image->SetDrawType(Image::Type::Sliced);
  // Stretched as a whole, the red strip would grow to 6 x 120 / 32 = 22.5 pixels. Sliced, it stays
  // at 6 and the green takes the other 114.
  EXPECT_EQ(AreaOf(kRed), (Rect{-60, -30, 6, 60}));
  EXPECT_EQ(AreaOf(kGreen), (Rect{-54, -30, 114, 60}));
  image->SetMaterial(Material::Make(Shader::Find("Sprites/Gray")));
  // Grey has equal channels, and what was red comes out too dark to pass 0.5, so only the former
  // green is found.
  EXPECT_EQ(Around([](const Color& pixel) { return pixel.g > 0.5f && pixel.r == pixel.g; }), (Rect{-54, -30, 114, 60}));
}

TEST_F(Canvases, WordsOnAButtonFollowItsGreying) {
  // The colour of the words hangs on the parent's material. Nothing on the label itself changes in
  // this test, so its ink has to be asked for again after the button has changed.
  Dresser::ink = [](const Graphic& text, Color) {
    return text.Node().Parent()->Get<Image>()->GetMaterial() ? kRed : kGreen;
  };
  const auto button = Put<Image>(canvas_, {-50, -20, 100, 40}, kBlue);
  button->Node().Add<Button>();
  const auto label = Put<Text>(RefTo(&button->Node()), {-50, -20, 100, 40}, Color::White);
  label->SetFontSize(30);
  label->SetText("国");
  const auto isRed = [](const Color& pixel) { return pixel.r > 0.5f; };
  const auto isGreen = [](const Color& pixel) { return pixel.g > 0.5f; };
  EXPECT_GT(Around(isGreen).width, 0);
  button->SetMaterial(Material::Make(Shader::Find("Sprites/Gray")));
  EXPECT_GT(Around(isRed).width, 0);
  button->SetMaterial({});
  EXPECT_GT(Around(isGreen).width, 0);
}

}  // namespace engine::canvastest
