/*
 * Two windows get the same random scenes, frame after frame, and must end up with equal pixels:
 * one lets its strokes remember the frame before, the other makes them forget it first. A frame
 * runs from Begin over Cover, Clip and Add to End, and only then is the memory read. A second test
 * checks how often the ground is renewed while an opaque stroke lies over much of it.
 */
#include <gtest/gtest.h>

#include <random>

#include "engine/draw/Strokes.h"

namespace engine::strokestest {

// A window's memory, with a picture to paste.
struct Window {
  static constexpr int kWidth = 150, kHeight = 90, kSide = 70;

  // The order counts: members are made as declared, and the renderer needs the memory, the picture
  // the renderer.
  SDL_Surface* memory = SDL_CreateRGBSurfaceWithFormat(0, kWidth, kHeight, 32, SDL_PIXELFORMAT_ARGB8888);
  SDL_Renderer* renderer = SDL_CreateSoftwareRenderer(memory);
  SDL_Texture* picture = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ARGB8888, SDL_TEXTUREACCESS_STATIC, kSide, kSide);
  std::optional<Strokes> strokes{std::in_place};

  Window() {
    std::vector<std::uint32_t> pixels(kSide * kSide);
    // The factor is odd, so the 4,900 pixels all differ in their lower 24 bits and a paste that is
    // off by one pixel shows. Larger products spill into the top byte, which the OR sets to 255
    // anyway.
    for (std::size_t i = 0; i < pixels.size(); ++i) pixels[i] = static_cast<std::uint32_t>(i) * 0x010305 | 0xff000000;
    SDL_UpdateTexture(picture, nullptr, pixels.data(), kSide * 4);
    SDL_SetTextureBlendMode(picture, SDL_BLENDMODE_BLEND);
  }
  ~Window() {
    // The strokes go while their renderer still exists, hence the optional. Destroying the
    // renderer frees the picture with it, and the surface it draws into goes last.
    strokes.reset();
    SDL_DestroyRenderer(renderer);
    SDL_FreeSurface(memory);
  }
  std::vector<std::uint32_t> Pixels() const {
    const auto* const first = static_cast<const std::uint32_t*>(memory->pixels);
    return {first, first + kWidth * kHeight};
  }
};

struct Part {
  bool pastes;
  SDL_FRect to;
  SDL_Color color;
  std::optional<SDL_Rect> clip;
};

// However the frames differ, the window shows what painting all of it would.
TEST(StrokesTest, PaintingWhatDiffersIsAsGoodAsPaintingAll) {
  constexpr int kFrames = 200, kParts = 30;
  std::mt19937 random(7);
  const auto below = [&](int most) { return static_cast<int>(random() % static_cast<unsigned>(most)); };
  const auto made = [&] {
    Part part{below(2) == 0,
              {static_cast<float>(below(140)), static_cast<float>(below(80)), 16, 16},
              {static_cast<Uint8>(below(256)), 90, 200, static_cast<Uint8>(below(3) == 0 ? 255 : 120)},
              {}};
    if (!part.pastes) part.to.w = static_cast<float>(1 + below(120)), part.to.h = static_cast<float>(1 + below(80));
    if (part.pastes && below(2) == 0) part.to = {25.6f, 8.6f, 70.6f, 70.6f};  // 70 pixels
    if (below(4) == 0) part.clip = {below(100), below(60), 40, 30};
    return part;
  };
  std::vector<Part> parts(kParts);
  std::ranges::generate(parts, made);
  std::vector<std::uint32_t> ground(Window::kWidth * Window::kHeight, 0xff204060);
  Window kept, whole;
  for (int frame = 0; frame < kFrames; ++frame) {
    parts.at(static_cast<std::size_t>(below(kParts))) = made();
    if (below(3) == 0) std::swap(parts.at(static_cast<std::size_t>(below(kParts))), parts.back());
    if (below(5) == 0) std::ranges::rotate(parts, parts.begin() + below(kParts));
    ground.at(static_cast<std::size_t>(below(Window::kWidth * Window::kHeight))) ^= 0xffffff;
    for (Window* const window : {&kept, &whole}) {
      Strokes& strokes = *window->strokes;
      if (window == &whole) strokes.Forget();
      strokes.Begin(Window::kWidth, Window::kHeight);
      strokes.Cover(window->renderer, ground.data());
      for (const Part& part : parts) {
        strokes.Clip(part.clip ? &*part.clip : nullptr);
        Strokes::Stroke stroke{.to = part.to, .color = part.color, .solid = part.color.a == 255};
        if (part.pastes) {
          stroke.kind = Strokes::Stroke::Kind::Paste;
          stroke.texture = window->picture;
          // Cutting 70.6 to 70 keeps the source inside the 70 x 70 picture; the small pastes take
          // its top left 16 x 16 pixels.
          stroke.from = {0, 0, static_cast<int>(part.to.w), static_cast<int>(part.to.h)};
        }
        strokes.Add(stroke);
        // Frames 10, 60, 110 and 160 flush after the tenth part, so a frame painted in two goes
        // must look the same too.
        if (frame % 50 == 10 && &part == &parts.at(9)) strokes.Flush(window->renderer);
      }
      strokes.End(window->renderer);
      // SDL may hold drawing commands back; without this the memory could still lack some of them.
      SDL_RenderFlush(window->renderer);
    }
    ASSERT_EQ(kept.Pixels(), whole.Pixels()) << "frame " << frame;
  }
}

// The scene behind a large window is drawn in every third frame only.
TEST(StrokesTest, WhatAWindowHidesIsRenewedMoreSeldom) {
  const std::vector<std::uint32_t> ground(Window::kWidth * Window::kHeight, 0xff204060);
  Window window;
  Strokes& strokes = *window.strokes;
  const auto renewed = [&](const SDL_FRect& hidden) {
    strokes.Begin(Window::kWidth, Window::kHeight);
    const bool again = strokes.CoverAgain();
    if (!again) strokes.Cover(window.renderer, ground.data());
    strokes.Add({.to = hidden, .color = {9, 9, 9, 255}, .solid = true});
    strokes.End(window.renderer);
    return !again;
  };
  std::string frames;
  // The first stroke hides 70 of 90 rows, and the ground is renewed in frames 0, 3 and 6. The
  // first small stroke still gets a dot, since CoverAgain is asked before the frame's own strokes
  // are added and can go only by earlier ones.
  for (int i = 0; i < 7; ++i) frames += renewed({0, 0, 150, 70}) ? 'x' : '.';
  for (int i = 0; i < 4; ++i) frames += renewed({0, 0, 40, 40}) ? 'x' : '.';
  EXPECT_EQ(frames, "x..x..x.xxx");
}

}  // namespace engine::strokestest
