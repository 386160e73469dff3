/*
 * Fills convex shapes row by row in pixels and nearness values that belong to the caller. Solid,
 * Flat, Clear and Shade all go through Scan, which turns the corners into edges and hands each
 * covered row to a callback, with its span and a function for the share of a rim pixel. The
 * callback decides about colour and depth. Of these only Solid records nearness; Clear and Shade
 * just compare with it, and Flat ignores it. The order of calls therefore matters: a solid drawn
 * after something translucent paints over it, even from behind.
 */
#include "engine/draw/Raster.h"

namespace engine {
namespace {

// How a shape covers one row: pixels from `first` to `last`, wholly between `inner` and `innerLast`.
struct RowCover {
  // All ends are inclusive. If no pixel is wholly covered, Scan sets inner to last + 1 and
  // innerLast to last, so the first rim takes the whole row and the second is empty.
  int first, last, inner, innerLast;
};

struct RasterEdge {
  float a, b, c;  // a x + b y + c is the distance from the edge, inside above 0
  // 1 / a, or 0 for an edge too level to cross a row at a useful place.
  float perA;
  float soft;  // half the width of its blur
};

// Rounds to Blend's parts of 256: 0.5 gives 128, and 1 gives 256, which replaces the old colour
// entirely.
inline std::uint32_t Share(float part) { return static_cast<std::uint32_t>(part * 256 + 0.5f); }

constexpr int kMostCorners = 36;

}  // namespace

// Keeps the address and the reference: both must outlive the raster, and the pixels must not move
// meanwhile.
Raster::Raster(std::uint32_t* pixels, int width, int height, std::vector<float>& depths)
    : pixels_(pixels), width_(width), height_(height), depths_(depths) {}

std::uint32_t Raster::Pack(const Color& color) {
  const auto byte = [](float part) { return static_cast<std::uint32_t>(std::clamp(part, 0.0f, 1.0f) * 255 + 0.5f); };
  return byte(color.a) << 24 | byte(color.r) << 16 | byte(color.g) << 8 | byte(color.b);
}

void Raster::Rows(int from, int to, std::uint32_t color) {
  for (int y = std::max(from, 0); y < std::min(to, height_); ++y) std::fill_n(pixels_ + y * width_, width_, color);
}

// Calls `row` with its number, what is covered of it, and the cover of the pixels at the rim.
template <class Row>
void Raster::Scan(std::span<const Vector2> shape, unsigned joined, Row&& row) {
  const int corners = static_cast<int>(shape.size());
  if (corners < 3 || corners > kMostCorners) return;
  float area = 0;
  Vector2 low = shape[0], high = shape[0];
  for (int i = 0; i < corners; ++i) {
    const Vector2 p = shape[i], q = shape[i + 1 == corners ? 0 : i + 1];
    // Adds up to twice the signed area. Its sign tells which way the corners run, so either order
    // will do.
    area += p.x * q.y - q.x * p.y;
    low = {std::min(low.x, p.x), std::min(low.y, p.y)};
    high = {std::max(high.x, p.x), std::max(high.y, p.y)};
  }
  constexpr float margin = 0.5f;
  if (high.x < -margin || high.y < -margin || low.x > width_ + margin || low.y > height_ + margin) return;
  if (!(std::abs(area) >= 0.02f)) return;  // nor one that is no number

  std::array<RasterEdge, kMostCorners> edges;
  int count = 0;
  const float inwards = area > 0 ? 1 : -1;
  for (int i = 0; i < corners; ++i) {
    const Vector2 p = shape[i], q = shape[i + 1 == corners ? 0 : i + 1];
    const float dx = q.x - p.x, dy = q.y - p.y, length = std::sqrt(dx * dx + dy * dy);
    // An edge without length has no direction. Its number is still used up, so the bits of
    // `joined` keep to the shape's own points.
    if (length < 1e-4f) continue;
    const float a = -dy / length * inwards, b = dx / length * inwards;
    // The same for both faces at an edge, or pixels on it would be left out.
    const Vector2 from = p.x < q.x || (p.x == q.x && p.y < q.y) ? p : q;
    // Shifted in 64 bits because i can reach 35, more than a 32-bit number allows.
    edges[count++] = {a, b, -a * from.x - b * from.y, std::abs(a) < 1e-5f ? 0 : 1 / a,
                      std::uint64_t{joined} >> i & 1 ? 0 : 0.5f};
  }

  // Limited to the picture while still a float, since converting a float beyond the range of int
  // is undefined.
  const int top = static_cast<int>(std::max(std::floor(low.y - margin), 0.0f));
  const int bottom = static_cast<int>(std::min(std::floor(high.y + margin), static_cast<float>(height_ - 1)));
  const float left = std::max(low.x - margin, 0.0f), right = std::min(high.x + margin, static_cast<float>(width_));
  for (int y = top; y <= bottom; ++y) {
    const float yc = static_cast<float>(y) + 0.5f;
    float from = left, to = right, innerFrom = left, innerTo = right;
    for (int i = 0; i < count; ++i) {
      const RasterEdge& edge = edges[i];
      const float at = edge.b * yc + edge.c;
      if (edge.perA == 0) {
        // A level edge is equally far from the whole row: the row is either outside, and `from`
        // passes `to`, or in the blur, and has no inner pixels.
        if (at < -edge.soft) from = right + 1;
        if (at < edge.soft) innerFrom = right + 1;
        continue;
      }
      // `half` takes the sign of a, so the same sums serve left and right edges. A soft left edge
      // at x = 10.2 gives 9.7 and 10.7: pixel 10 is rim, 11 the first inner one.
      const float zero = -at * edge.perA, half = edge.soft * edge.perA;
      if (edge.a > 0) {
        from = std::max(from, zero - half);
        innerFrom = std::max(innerFrom, zero + half);
      } else {
        to = std::min(to, zero - half);
        innerTo = std::min(innerTo, zero + half);
      }
    }
    if (from >= to) continue;
    // A pixel counts by its centre.
    RowCover cover{static_cast<int>(std::ceil(from - 0.5f)), static_cast<int>(std::floor(to - 0.5f)), 0, 0};
    cover.first = std::max(cover.first, 0);
    cover.last = std::min(cover.last, width_ - 1);
    // A nearly level edge may cross the row very far away, so the inner limits are held near the
    // shape before they become ints.
    cover.inner = std::max(cover.first, static_cast<int>(std::ceil(std::min(innerFrom, right + 2) - 0.5f)));
    cover.innerLast = std::min(cover.last, static_cast<int>(std::floor(std::max(innerTo, left - 2) - 0.5f)));
    if (cover.inner > cover.innerLast) cover.inner = cover.last + 1, cover.innerLast = cover.last;
    row(y, cover, [&](int x) {
      const float xc = static_cast<float>(x) + 0.5f;
      float share = 1;
      for (int i = 0; i < count; ++i) {
        // Each soft edge takes what the centre lacks to lie half a pixel inside it. With an edge
        // at x = 10.2, pixel 10 lies 0.3 inside and keeps 0.8. Several edges together can bring
        // this below 0, so callers check.
        if (edges[i].soft > 0) share -= std::max(0.5f - (edges[i].a * xc + edges[i].b * yc + edges[i].c), 0.0f);
      }
      return share;
    });
  }
}

void Raster::Solid(std::span<const Vector2> shape, Color color, const Plane& plane, unsigned joined) {
  const std::uint32_t packed = Pack(color);
  // A steep face must not come nearer at its rim than it is.
  float most = 0;
  for (const Vector2& corner : shape) most = std::max(most, plane.At(corner.x, corner.y));
  Scan(shape, joined, [&](int y, const RowCover& cover, auto&& shareAt) {
    std::uint32_t* const __restrict pixels = pixels_ + y * width_;
    float* const __restrict depths = depths_.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(width_);
    const float start = plane.atOrigin + plane.byY * (static_cast<float>(y) + 0.5f) + plane.byX * 0.5f;
    const auto rim = [&](int from, int to) {
      for (int x = from; x < to; ++x) {
        const float near = std::min(start + plane.byX * static_cast<float>(x), most), share = shareAt(x);
        if (near <= depths[x] || share <= 0) continue;
        pixels[x] = Blend(pixels[x], packed, Share(share));
        if (share > 0.9f) depths[x] = near;  // else the next solid could not close the seam
      }
    };
    rim(cover.first, cover.inner);
    for (int x = cover.inner; x <= cover.innerLast; ++x) {
      // Equal nearness changes nothing: of two faces at the same place the one drawn first stays.
      const float near = std::min(start + plane.byX * static_cast<float>(x), most), there = depths[x];
      const std::uint32_t old = pixels[x];
      depths[x] = near > there ? near : there;
      pixels[x] = near > there ? packed : old;
    }
    rim(cover.innerLast + 1, cover.last + 1);
  });
}

void Raster::Flat(std::span<const Vector2> shape, Color color) {
  // Packed opaque, with the alpha used as the share instead, so the picture's own alpha rises
  // towards 255 and does not sink to the colour's.
  const std::uint32_t packed = Pack({color.r, color.g, color.b, 1});
  Scan(shape, 0, [&](int y, const RowCover& cover, auto&& shareAt) {
    std::uint32_t* const pixels = pixels_ + y * width_;
    const std::uint32_t whole = Share(color.a);
    const auto rim = [&](int from, int to) {
      for (int x = from; x < to; ++x) {
        if (const float share = shareAt(x); share > 0) pixels[x] = Blend(pixels[x], packed, Share(share * color.a));
      }
    };
    rim(cover.first, cover.inner);
    for (int x = cover.inner; x <= cover.innerLast; ++x) pixels[x] = Blend(pixels[x], packed, whole);
    rim(cover.innerLast + 1, cover.last + 1);
  });
}

void Raster::Flat(std::span<const Vector2> shape, std::span<const std::uint32_t> colors) {
  Scan(shape, 0, [&](int y, const RowCover& cover, auto&& shareAt) {
    std::uint32_t* const pixels = pixels_ + y * width_;
    // Goes by the picture's row, not the shape's, so `colors` must reach down to the last visible
    // row of the shape.
    const std::uint32_t color = colors[static_cast<std::size_t>(y)];
    const auto rim = [&](int from, int to) {
      for (int x = from; x < to; ++x) {
        if (const float share = shareAt(x); share > 0) pixels[x] = Blend(pixels[x], color, Share(share));
      }
    };
    rim(cover.first, cover.inner);
    if (cover.innerLast >= cover.inner) std::fill(pixels + cover.inner, pixels + cover.innerLast + 1, color);
    rim(cover.innerLast + 1, cover.last + 1);
  });
}

void Raster::Clear(std::span<const Vector2> shape, Color color, const Plane& plane) {
  const std::uint32_t packed = Pack({color.r, color.g, color.b, 1});
  Scan(shape, 0, [&](int y, const RowCover& cover, auto&& shareAt) {
    std::uint32_t* const pixels = pixels_ + y * width_;
    const float* const depths = depths_.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(width_);
    const float start = plane.atOrigin + plane.byY * (static_cast<float>(y) + 0.5f) + plane.byX * 0.5f;
    for (int x = cover.first; x <= cover.last; ++x) {
      const bool rim = x < cover.inner || x > cover.innerLast;
      const float share = rim ? shareAt(x) : 1;
      if (share <= 0 || start + plane.byX * static_cast<float>(x) <= depths[x]) continue;
      pixels[x] = Blend(pixels[x], packed, Share(share * color.a));
    }
  });
}

// The ground is as far away all along a row, since no camera leans to the side.
template <class Cover>
void Raster::Shade(std::span<const Vector2> shape, Color color, const std::array<Plane, 3>& uvw, float nearest,
                   Cover&& cover) {
  const std::uint32_t packed = Pack({color.r, color.g, color.b, 1});
  const float most = color.a * 256;
  Scan(shape, 0, [&](int y, const RowCover& row, auto&&) {
    const float yc = static_cast<float>(y) + 0.5f, middle = static_cast<float>(row.first + row.last + 1) / 2;
    // One w, taken at the middle of the span, serves the whole row: x = 12 for pixels 10 to 13.
    // After a single division u and v grow by even steps.
    const float over = uvw[2].At(middle, yc);
    if (!(over > 1e-6f)) return;  // no ground there, but sky
    const float by = 1 / over;
    const float u = uvw[0].At(0.5f, yc) * by, v = uvw[1].At(0.5f, yc) * by;
    const float uByX = uvw[0].byX * by, vByX = uvw[1].byX * by;
    std::uint32_t* const __restrict pixels = pixels_ + y * width_;
    const float* const __restrict depths =
        depths_.data() + static_cast<std::size_t>(y) * static_cast<std::size_t>(width_);
    for (int x = row.first; x <= row.last; ++x) {
      const float at = static_cast<float>(x);
      // With `nearest` at 0 a solid of any nearness hides the mark; at the largest float none
      // does.
      const float share = depths[x] > nearest ? 0 : cover(u + uByX * at, v + vByX * at);
      pixels[x] = Blend(pixels[x], packed, static_cast<std::uint32_t>(static_cast<int>(share * most)));
    }
  });
}

void Raster::Draw(Mark mark, std::span<const Vector2> shape, Color color, const std::array<Plane, 3>& uvw, float pixel,
                  bool shines) {
  constexpr float kFill = 0.4f, kEdge = 0.04f;  // of what has an edge
  const float perPixel = 1 / pixel;
  const auto part = [](float share) { return share < 0 ? 0 : share > 1 ? 1 : share; };
  // Makes a distance in the mark's units a ramp one `pixel` wide about the edge: with `pixel`
  // 0.02, a point 0.005 inside gets 0.75.
  const auto sharp = [=](float inside) { return part(inside * perPixel + 0.5f); };
  const auto from = [](float u, float v) { return std::sqrt(u * u + v * v); };
  const float nearest = shines ? std::numeric_limits<float>::max() : 0;
  const auto shade = [&](auto&& cover) { Shade(shape, color, uvw, nearest, cover); };
  switch (mark) {
    case Mark::Shadow:
      // Full up to a radius of about 0.45, where 1 - r * r is 0.8, then thinner until nothing is
      // left at 1.
      return shade([=](float u, float v) { return part((1 - u * u - v * v) * 1.25f); });
    case Mark::Disc:
      return shade([=](float u, float v) { return sharp(1 - from(u, v)); });
    case Mark::Ring:
      return shade([=](float u, float v) { return sharp(0.06f - std::abs(from(u, v) - 0.93f)); });
    case Mark::Rim:
      // The width is counted in pixels, about 2.4 across, so the line stays fine however large the
      // mark is.
      return shade([=](float u, float v) { return sharp(pixel * 1.2f - std::abs(from(u, v) - 0.985f)); });
    case Mark::Fan:
      return shade([=](float u, float v) {
        // v - |u| is above 0 within 45 degrees of straight ahead; 0.7, about 1 / sqrt(2), turns it
        // into the distance from the straight sides.
        const float inside = std::min(1 - from(u, v), (v - std::abs(u)) * 0.7f);
        return sharp(inside) * (inside < kEdge ? 1 : kFill);
      });
    case Mark::Strip:
      return shade([=](float u, float v) {
        const float inside = std::min({v, 1 - v, 0.5f - std::abs(u)});
        return sharp(inside) * (inside < kEdge ? 1 : kFill);
      });
  }
}

}  // namespace engine
