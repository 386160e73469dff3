/*
 * Paints sky, hills and flat ground for one eye into a raster. `Draw` first works out how hazy the
 * ground is at each row and where the horizon lies, then paints from back to front: sky, hills,
 * the light field, dark tiles and the areas. Ground colours go through `RowsOf`, which mixes in
 * the haze by row, so field, tiles and areas fade alike with distance. An eye at or below the
 * ground gets sky and hills alone.
 */
#include "engine/draw/LandPainter.h"

#include "engine/draw/Eye.h"

namespace engine {
namespace {

class LandWork {
 public:
  LandWork(const Eye& eye, const Landscape::View& view, Raster& raster) : eye_(eye), view_(view), raster_(raster) {}

  void Draw() {
    const int height = raster_.Height();
    // How far the ground is at a row; nothing leans, so it is the same all along.
    const Vector3 ahead = eye_.turn * Vector3::Forward, up = eye_.turn * Vector3::Up;
    hazes_.assign(static_cast<std::size_t>(height), Landscape::View::kMostHaze);
    int horizon = 0;
    for (int y = 0; y < height; ++y) {
      const float rise = (eye_.center.y - static_cast<float>(y) - 0.5f) / eye_.scale;
      const float fall = -(ahead.y + up.y * rise);
      if (fall <= 0.001f || eye_.at.y <= 0) {
        horizon = y + 1;
      } else {
        // Height over fall is how far a ray goes whose part ahead is 1; the root corrects for the
        // ray's length. A level eye 2 above the ground, at a `rise` of -0.1, has a fall of 0.1: 20
        // times about 1.005.
        hazes_[static_cast<std::size_t>(y)] = view_.Haze(eye_.at.y / fall * std::sqrt(1 + rise * rise));
      }
    }
    for (int y = 0; y < horizon; ++y) {
      // The full sky colour is reached at 1 / 2.2 of the picture's height above the horizon: 200
      // rows up when there are 440.
      const float share = static_cast<float>(horizon - y) / static_cast<float>(height) * 2.2f;
      raster_.Rows(y, y + 1, raster_.Pack(Lerp(view_.haze, view_.sky, std::min(share, 1.0f))));
    }
    DrawHills(horizon);
    const auto& field = RowsOf(view_.light);
    // Covers the row by which the hills reach below the horizon, so it comes after them.
    for (int y = horizon; y < height; ++y) raster_.Rows(y, y + 1, field[static_cast<std::size_t>(y)]);
    if (eye_.at.y <= 0) return;
    DrawTiles();
    for (const Landscape::Area& area : view_.areas) DrawGround(area.outline, area.color);
  }

 private:
  // A colour of the ground, hazier row by row.
  const std::vector<std::uint32_t>& RowsOf(const Color& color) {
    for (const auto& [known, rows] : rows_) {
      if (Same(known, color)) return rows;
    }
    // A new entry can move the others, so a returned reference holds just until a call with a new
    // colour.
    auto& rows = rows_.emplace_back(color, std::vector<std::uint32_t>()).second;
    rows.reserve(hazes_.size());
    for (const float haze : hazes_) rows.push_back(raster_.Pack(Lerp(color, view_.haze, haze)));
    return rows;
  }

  void DrawHills(int horizon) {
    constexpr int kSteps = 48;
    if (horizon <= 0) return;
    const float yaw = std::atan2((eye_.turn * Vector3::Forward).x, (eye_.turn * Vector3::Forward).z);
    const float foot = static_cast<float>(horizon) + 1, wide = static_cast<float>(raster_.Width());
    for (const int range : {0, 1}) {
      const auto top = [&](float x) {
        const float bearing = yaw + std::atan((x - eye_.center.x) / eye_.scale), n = static_cast<float>(range);
        const float wave =
            std::sin(bearing * 5 + n * 2) + 0.6f * std::sin(bearing * 11 + n * 5) + 0.3f * std::sin(bearing * 23 + n);
        // The wave lies within 1.9 either way. In the second, lower range 0.06 - 0.0665 would fall
        // below 0, so 0.01 keeps a strip.
        return foot - eye_.scale * std::max(0.1f - 0.04f * n + 0.035f * wave, 0.01f);
      };
      const Color color = Lerp(view_.hills, view_.haze, range == 0 ? 0.6f : 0.3f);
      for (int i = 0; i < kSteps; ++i) {
        const float from = wide * static_cast<float>(i) / kSteps, to = wide * static_cast<float>(i + 1) / kSteps;
        // A pixel of overlap keeps gaps from showing between strips.
        const std::array<Vector2, 4> strip{{{from, foot}, {to + 1, foot}, {to + 1, top(to + 1)}, {from, top(from)}}};
        raster_.Flat(strip, color);
      }
    }
  }

  void DrawTiles() {
    constexpr float kSight = 70;
    const float tile = view_.tile;
    const Rect& ground = view_.ground;
    const Vector3 ahead = eye_.turn * Vector3::Forward;
    // The middle of the tiles lies 42 ahead of the eye, so they go farther forward than back.
    const Vector2 middle = Vector2{eye_.at.x, eye_.at.z} + Normalized(Vector2{ahead.x, ahead.z}) * (kSight * 0.6f);
    const Vector2 from = ground.Min(), to = ground.Max();
    const auto tileAt = [&](float at, float low, float high) {
      // `floor` rather than the cast alone, which would turn -0.5 into 0.
      return static_cast<int>(std::floor(std::clamp(at, low, high) / tile));
    };
    const int left = tileAt(middle.x - kSight, from.x, to.x), right = tileAt(middle.x + kSight, from.x, to.x);
    const int low = tileAt(middle.y - kSight, from.y, to.y), high = tileAt(middle.y + kSight, from.y, to.y);
    for (int z = low; z < high; ++z) {
      for (int x = left; x < right; ++x) {
        // Compared with 0, since the remainder is -1 for odd sums below 0.
        if ((x + z) % 2 != 0) continue;
        const float fromX = static_cast<float>(x) * tile, fromZ = static_cast<float>(z) * tile;
        const std::array<Vector2, 4> square{
            {{fromX, fromZ}, {fromX, fromZ + tile}, {fromX + tile, fromZ + tile}, {fromX + tile, fromZ}}};
        DrawGround(square, view_.dark);
      }
    }
  }

  void DrawGround(std::span<const Vector2> outline, const Color& color) {
    points_.clear();
    for (const Vector2& point : outline) points_.push_back(eye_.world.Point({point.x, 0, point.y}));
    if (eye_.Project(points_, flat_)) raster_.Flat(flat_, RowsOf(color));
  }

  const Eye& eye_;
  const Landscape::View& view_;
  Raster& raster_;
  std::vector<float> hazes_;  // by row
  std::vector<std::pair<Color, std::vector<std::uint32_t>>> rows_;
  std::vector<Vector3> points_;
  std::vector<Vector2> flat_;
};

}  // namespace

void LandPainter::Draw(const Eye& eye, const Landscape::View& view, Raster& raster) {
  LandWork(eye, view, raster).Draw();
}

}  // namespace engine
