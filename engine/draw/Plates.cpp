/*
 * Draws a plate, a rectangle with round corners, a fill and an edge, on the current painter. Draw
 * turns canvas units into whole pixels, fills the straight parts as rectangles and leaves the
 * corners to DrawCorners. That one pastes the four quarters of a white disc or ring, which Disc
 * makes once for each radius and width and keeps in the sheets. The colour comes from the tint at
 * pasting, so plates of all colours share the same discs.
 */
#include "engine/draw/Plates.h"

#include "engine/draw/Painter.h"
#include "engine/draw/Sheets.h"

namespace engine {

// A full disc, or a ring of some width: its quarters are the corners.
static const Sheets::Spot& Disc(int radius, int width) {
  static std::unordered_map<int, Sheets::Spot> discs;
  static unsigned age = 0;
  // Spots are good for one age of the sheets; when it has changed, all that are remembered are
  // dropped.
  if (std::exchange(age, Sheets::Age()) != Sheets::Age()) discs.clear();
  const int key = radius << 8 | width;
  if (const auto found = discs.find(key); found != discs.end()) return found->second;
  const int side = radius * 2;
  std::vector<Texture::Pixel32> pixels;
  pixels.reserve(static_cast<std::size_t>(side) * side);
  // Width 0 puts the inner edge at -1, where no pixel counts as inside it, so nothing is taken out
  // of the disc.
  const float outer = static_cast<float>(radius), inner = width > 0 ? outer - static_cast<float>(width) : -1;
  for (int y = 0; y < side; ++y) {
    for (int x = 0; x < side; ++x) {
      const float away = std::hypot(static_cast<float>(x) + 0.5f - outer, static_cast<float>(y) + 0.5f - outer);
      // The edge fades over one pixel: at radius 10, a pixel whose middle is 9.5 away counts
      // fully, at 10 half, and at 10.5 not at all.
      const auto within = [away](float edge) { return std::clamp(edge - away + 0.5f, 0.0f, 1.0f); };
      pixels.push_back({255, 255, 255, static_cast<std::uint8_t>((within(outer) - within(inner)) * 255)});
    }
  }
  const Sheets::Spot spot = Sheets::Add(side, side, pixels);
  // Add may itself have begun a new age. The older spots are dropped then, and the new one is
  // stored after that.
  if (std::exchange(age, Sheets::Age()) != Sheets::Age()) discs.clear();
  return discs[key] = spot;
}

static void DrawCorners(const Rect& area, float radius, int width, const Color& color) {
  const Sheets::Spot& disc = Disc(static_cast<int>(radius), width);
  if (!disc.picture) return;
  for (const int right : {0, 1}) {
    for (const int top : {0, 1}) {
      // Parts count from the top and targets from the bottom, so the top corners take the disc's
      // upper half, at offset 0.
      const Rect part{disc.area.x + static_cast<float>(right) * radius,
                      disc.area.y + static_cast<float>(1 - top) * radius, radius, radius};
      const Rect into{right ? area.x + area.width - radius : area.x, top ? area.y + area.height - radius : area.y,
                      radius, radius};
      Painter::Current().Paste(*disc.picture, part, into, color);
    }
  }
}

void Plates::Draw(const Plate& plate, const Rect& around, float unit, const Color& tint, float alpha) {
  const float left = std::round(around.x + plate.left * unit), bottom = std::round(around.y + plate.bottom * unit);
  // The size is taken between rounded edges, so plates that share an edge meet on the same pixel.
  Rect area{left, bottom, std::round(around.x + around.width - plate.right * unit) - left,
            std::round(around.y + around.height - plate.top * unit) - bottom};
  // The difference before rounding: 20.4 each way may round to 21 by 20, and the height is then
  // set to 21.
  const float wider = around.width - around.height + (plate.top + plate.bottom - plate.left - plate.right) * unit;
  if (std::abs(wider) < 0.5f) area.height = area.width;  // a disc stays round
  if (area.width <= 0 || area.height <= 0) return;
  const auto tinted = [&](const Color& color) {
    Color result = Scale(color, tint);
    result.a *= alpha;
    return result;
  };
  Painter& painter = Painter::Current();
  // Whole pixels, at most half the shorter side: 15 on a plate of 41 by 20 becomes 10. The limit
  // of 500 keeps a disc within 1000 pixels a side.
  const float radius = std::floor(std::min({std::round(plate.radius * unit), area.width / 2, area.height / 2, 500.0f}));
  if (const Color fill = tinted(plate.fill); fill.a > 0) {
    // The pieces don't overlap, or a translucent fill would be darker there: 100 by 40 with radius
    // 8 gives a band of 100 by 24 and two of 84 by 8.
    painter.Fill({area.x, area.y + radius, area.width, area.height - 2 * radius}, fill);
    if (radius > 0) {
      painter.Fill({area.x + radius, area.y, area.width - 2 * radius, radius}, fill);
      painter.Fill({area.x + radius, area.y + area.height - radius, area.width - 2 * radius, radius}, fill);
      DrawCorners(area, radius, 0, fill);
    }
  }
  const Color edge = tinted(plate.edge);
  if (plate.edgeWidth <= 0 || edge.a <= 0) return;
  const float width = std::min(std::max(std::round(plate.edgeWidth * unit), 1.0f), std::min(area.width, area.height));
  const float corner = std::max(radius, width);  // what the sides leave out at each end
  // The sides stop where these strips begin: on 100 by 40 with radius 0 and width 2, the strips
  // are 100 long and the sides 36.
  painter.Fill({area.x + radius, area.y, area.width - 2 * radius, width}, edge);
  painter.Fill({area.x + radius, area.y + area.height - width, area.width - 2 * radius, width}, edge);
  painter.Fill({area.x, area.y + corner, width, area.height - 2 * corner}, edge);
  painter.Fill({area.x + area.width - width, area.y + corner, width, area.height - 2 * corner}, edge);
  if (radius > 0) DrawCorners(area, radius, static_cast<int>(width), edge);
}

}  // namespace engine
