/*
 * Changes a picture in place and keeps a list of the effects that are switched on. `Apply` runs
 * its steps on the same pixels, so each works on what the one before left: bending, glow,
 * outlines, colours, and last the rim, grain and scratches, which tint and contrast of the same
 * effect thus don't alter. `Shine`, `Draw` and `Age` change colours through `Brighten`, which
 * leaves alpha alone.
 */
#include "engine/draw/ImageEffect.h"

#include <random>

#include "engine/draw/Raster.h"
#include "engine/scene/Binder.h"

namespace engine {
namespace {

std::vector<ImageEffect*> liveEffects;

int PartOf(std::uint32_t pixel, int shift) { return static_cast<int>(pixel >> shift & 255); }

// Up to 255.
int Brightness(std::uint32_t pixel) {
  return (PartOf(pixel, 16) * 77 + PartOf(pixel, 8) * 150 + PartOf(pixel, 0) * 29) >> 8;
}

void Brighten(std::uint32_t& pixel, float more) {
  const int whole = static_cast<int>(more);
  const auto part = [&](int shift) {
    return static_cast<std::uint32_t>(std::clamp(PartOf(pixel, shift) + whole, 0, 255)) << shift;
  };
  pixel = (pixel & 0xff000000) | part(16) | part(8) | part(0);
}

// Each value runs on into the one `step` after it, there and back.
void Soften(std::span<float> values, std::size_t step) {
  constexpr float kOn = 0.75f;
  // Works in place, so a value reaches far: a 100 at the start with zeros after it gives 75, then
  // 56.25. The second loop does the same backwards. `values` has to hold at least `step` of them.
  for (std::size_t i = step; i < values.size(); ++i) values[i] += (values[i - step] - values[i]) * kOn;
  for (std::size_t i = values.size() - step; i-- > 0;) values[i] += (values[i + step] - values[i]) * kOn;
}

}  // namespace

void ImageEffect::Fields(Binder& b) {
  b.Field(bulge, "bulge");
  b.Field(glow, "glow");
  b.Field(outline, "outline");
  b.Field(saturation, "saturation");
  b.Field(contrast, "contrast");
  b.Field(light, "light");
  b.Field(shades, "shades");
  b.Field(tint, "tint");
  b.Field(rim, "rim");
  b.Field(grain, "grain");
  b.Field(scratches, "scratches");
}

std::span<ImageEffect* const> ImageEffect::Live() { return liveEffects; }
void ImageEffect::Enabled() { liveEffects.push_back(this); }
void ImageEffect::Disabled() { std::erase(liveEffects, this); }

void ImageEffect::Apply(Pixels pixels, std::size_t width) const {
  if (bulge != 0) Bend(pixels, width);
  if (glow != 0) Shine(pixels, width);
  if (outline != 0) Draw(pixels, width);
  Develop(pixels);
  if (rim != 0 || grain != 0 || scratches != 0) Age(pixels, width);
}

// Sideways alone, as a mirror does that is bent like a barrel.
void ImageEffect::Bend(Pixels pixels, std::size_t width) const {
  std::vector<float> from(width);
  for (std::size_t x = 0; x < width; ++x) {
    const float side = (static_cast<float>(x) + 0.5f) / static_cast<float>(width) * 2 - 1;
    // The edges stay where they are. With a `bulge` of 0.4 a pixel at side 0.5 shows what was at
    // 0.35, so the middle spreads. At the edge the slope is 1 + 2 * bulge, which comes down to 0
    // at -0.5; below that the picture would fold back.
    const float at = (side * (1 - bulge * (1 - side * side)) + 1) / 2 * static_cast<float>(width) - 0.5f;
    from[x] = std::clamp(at, 0.0f, static_cast<float>(width - 1));
  }
  std::vector<std::uint32_t> old(width);
  for (std::size_t row = 0; row < pixels.size(); row += width) {
    const auto line = pixels.subspan(row, width);
    std::ranges::copy(line, old.begin());
    for (std::size_t x = 0; x < width; ++x) {
      const auto left = static_cast<std::size_t>(from[x]);
      const auto share = static_cast<std::uint32_t>((from[x] - static_cast<float>(left)) * 256);
      line[x] = Raster::Blend(old[left], old[std::min(left + 1, width - 1)], share);
    }
  }
}

void ImageEffect::Shine(Pixels pixels, std::size_t width) const {
  constexpr std::size_t kStep = 4;  // nobody sees a finer one
  const std::size_t columns = (width + kStep - 1) / kStep;
  std::vector<float> around;
  for (std::size_t row = 0; row < pixels.size(); row += kStep * width) {
    for (std::size_t x = 0; x < width; x += kStep) around.push_back(static_cast<float>(Brightness(pixels[row + x])));
    Soften(std::span(around).last(columns), 1);
  }
  // The samples lie row after row, so a step of `columns` softens downwards.
  Soften(around, columns);
  for (std::size_t i = 0; i < pixels.size(); ++i) {
    // Finds the sample for a pixel: a width of 10 makes 3 columns, and pixel 57, at x 7 in row 5,
    // takes 1 * 3 + 1 = 4.
    const float there = around[i / width / kStep * columns + i % width / kStep];
    Brighten(pixels[i], glow * (glow > 0 ? there * there / 255 : there - static_cast<float>(Brightness(pixels[i]))));
  }
}

// Each line is two pixels wide. What lies behind has been drawn already, so it compares with what lies ahead.
void ImageEffect::Draw(Pixels pixels, std::size_t width) const {
  constexpr std::size_t kWide = 2;
  for (std::size_t i = 0; i + kWide * width < pixels.size(); ++i) {
    const int here = Brightness(pixels[i]);
    const int edge =
        std::abs(Brightness(pixels[i + kWide]) - here) + std::abs(Brightness(pixels[i + kWide * width]) - here);
    Brighten(pixels[i], -outline * static_cast<float>(edge));
  }
}

void ImageEffect::Develop(Pixels pixels) const {
  std::array<std::array<std::uint32_t, 256>, 3> developed;  // by colour, from blue
  const std::array tints{tint.b, tint.g, tint.r};
  for (int value = 0; value < 256; ++value) {
    float part = std::clamp((static_cast<float>(value) / 255 - 0.5f) * contrast + 0.5f + light, 0.0f, 1.0f);
    // With 3 shades, 0.3 becomes round(0.6) / 2 = 0.5.
    if (shades > 1) part = std::round(part * static_cast<float>(shades - 1)) / static_cast<float>(shades - 1);
    for (std::size_t i = 0; i < tints.size(); ++i) {
      // Shifted to its place already, so that a pixel is put together with `|` alone.
      developed[i][value] = static_cast<std::uint32_t>(std::clamp(part * tints[i], 0.0f, 1.0f) * 255 + 0.5f) << 8 * i;
    }
  }
  const int full = static_cast<int>(saturation * 256);
  for (std::uint32_t& pixel : pixels) {
    const int grey = Brightness(pixel);
    std::uint32_t now = pixel & 0xff000000;
    for (int i = 0; i < 3; ++i) {
      // A `full` of 0 leaves the grey, 256 the colour itself; at 128 a part of 200 over a grey of
      // 100 becomes 150. Above 256 the result can leave the table, hence the clamp.
      now |= developed[i][std::clamp(grey + (PartOf(pixel, 8 * i) - grey) * full / 256, 0, 255)];
    }
    pixel = now;
  }
}

void ImageEffect::Age(Pixels pixels, std::size_t width) const {
  constexpr float kFull = 255, kScratch = 50;
  const std::size_t height = pixels.size() / width;
  std::minstd_rand chance;                                  // the same on each picture
  const auto from = [](std::size_t at, std::size_t size) {  // the middle, squared
    const float side = (static_cast<float>(at) + 0.5f) / static_cast<float>(size) * 2 - 1;
    // At most a half each way, so the sum nears 1 in a corner and 0.5 at the middle of a side,
    // which squared darkens a quarter as much.
    return side * side / 2;
  };
  for (std::size_t y = 0; y < height; ++y) {
    for (std::size_t x = 0; x < width; ++x) {
      const float corner = from(x, width) + from(y, height);
      // Drawn even without grain, so for a given size the scratches fall on the same places
      // whatever its amount.
      const float speck = static_cast<float>(chance() >> 8 & 255) / kFull - 0.5f;
      Brighten(pixels[y * width + x], (grain * speck - rim * corner * corner) * kFull);
    }
  }
  for (int i = 0; i < scratches; ++i) {
    const std::size_t x = chance() % width;
    for (std::size_t y = chance() % height; y < height; ++y) Brighten(pixels[y * width + x], kScratch);
  }
}

}  // namespace engine
