/*
 * Draws with the painter directly, without a canvas, and reads the pixels back. One test fixes
 * which way points, texture coordinates and clips run, the other stretches a large picture over a
 * larger screen. Drawing lies between Begin and End, and Read comes before End and gives its
 * texture the size of the screen.
 */
#include "engine/assets/Texture.h"
#include "engine/draw/Painter.h"
#include "tests/EngineTest.h"

namespace engine::paintertest {

class Painting : public EngineTest {};

TEST_F(Painting, PointsRunFromTheBottomLeftInPicturesToo) {
  Painter& painter = Painter::Current();
  const Color red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1};
  const auto picture = Texture::Make(20, 20, red);
  for (int i = 0; i < 100; ++i) picture->SetPixel(i % 10, i / 10, green);  // bottom left
  painter.Begin(40, 20);
  painter.Clear(Color::Black);
  painter.Fill({0, 0, 10, 5}, blue);
  const Painter::Vertex corners[] = {{{20, 10}, Color::White, {0, 0}},
                                     {{20, 20}, Color::White, {0, 1}},
                                     {{30, 20}, Color::White, {1, 1}},
                                     {{30, 10}, Color::White, {1, 0}}};
  painter.Triangles(corners, std::array{0, 1, 2, 2, 3, 0}, painter.PictureOf(*picture));
  painter.Clip(Rect{30, 0, 5, 5});
  // White at half opacity over black gives 0.5, but only within the clip from (30, 0) to (35, 5).
  painter.Fill({0, 0, 40, 20}, {1, 1, 1, 0.5f});
  const auto seen = Texture::Make(1, 1);
  painter.Read(*seen);
  painter.End();
  ASSERT_EQ(seen->Width(), 40);
  // The places lie on both sides of the edges: blue ends before x = 10 and y = 5, so (9, 4) is in
  // while (10, 4) and (9, 5) show the cleared ground. The picture's green quarter shrinks to 5 by
  // 5 pixels from (20, 10), so (21, 11) is green and (21, 18) red.
  const struct {
    int x, y;
    Color color;
  } places[] = {{9, 4, blue},  {10, 4, {}},  {9, 5, {}},  {21, 11, green}, {21, 18, red},
                {28, 11, red}, {19, 15, {}}, {29, 4, {}}, {35, 4, {}},     {30, 5, {}}};
  for (const auto& each : places) EXPECT_EQ(seen->Pixel(each.x, each.y), each.color) << each.x << ", " << each.y;
  EXPECT_NEAR(seen->Pixel(30, 4).r, 0.5f, 0.01f);
}

TEST_F(Painting, APictureFillsTheScreen) {
  Painter& painter = Painter::Current();
  const auto picture = Texture::Make(1136, 640, {1, 0, 0});
  painter.Begin(1280, 720);
  painter.Clear(Color::Black);
  const Painter::Vertex corners[] = {{{0, 0}, Color::White, {0, 0}},
                                     {{0, 720}, Color::White, {0, 1}},
                                     {{1280, 720}, Color::White, {1, 1}},
                                     {{1280, 0}, Color::White, {1, 0}}};
  picture->SetPixel(0, 0, {0, 1, 0});  // a plain colour is no picture
  painter.Triangles(corners, std::array{0, 1, 2, 2, 3, 0}, painter.PictureOf(*picture));
  const auto seen = Texture::Make(1, 1);
  painter.Read(*seen);
  painter.End();
  // The bottom left corner is not among the places, since the one green pixel lies there.
  for (const auto& [x, y] : {std::pair(10, 710), {1270, 710}, {1270, 10}, {640, 200}}) {
    EXPECT_EQ(seen->Pixel(x, y), (Color{1, 0, 0})) << x << ", " << y;
  }
}

}  // namespace engine::paintertest
