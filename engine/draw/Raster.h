#pragma once

#include <cstdint>
#include <span>
#include <vector>

#include "engine/core/Math.h"

namespace engine {

// Fills convex shapes with smooth edges in a picture of 32-bit pixels. Solid ones hide each other by their nearness,
// flat ones lie on whatever is there. Points are pixels from the top left.
class Raster {
 public:
  // Nearness at a pixel: larger is nearer, 0 endlessly far. It runs evenly over a plane that is seen in perspective.
  struct Plane {
    float atOrigin = 0, byX = 0, byY = 0;
    float At(float x, float y) const { return atOrigin + byX * x + byY * y; }
  };

  // Rows of pixels from the top: alpha, red, green and blue from the highest byte. `depths` is the caller's: the
  // nearness at each, 0 where nothing solid is.
  Raster(std::uint32_t* pixels, int width, int height, std::vector<float>& depths);

  int Width() const { return width_; }
  int Height() const { return height_; }
  static std::uint32_t Pack(const Color& color);
  // `share` of 256 is the new colour's.
  static std::uint32_t Blend(std::uint32_t below, std::uint32_t above, std::uint32_t share) {
    constexpr std::uint32_t kPair = 0x00ff00ff;
    const std::uint32_t even = below & kPair, odd = below >> 8 & kPair;
    const std::uint32_t newEven = even + (((above & kPair) - even) * share >> 8);
    const std::uint32_t newOdd = odd + (((above >> 8 & kPair) - odd) * share >> 8);
    return (newEven & kPair) | (newOdd & kPair) << 8;
  }

  void Rows(int from, int to, std::uint32_t color);
  // Bit i of `joined` says that another face that is seen begins at the edge from point i: there it is sharp, so that
  // nothing shines through the seam.
  void Solid(std::span<const Vector2> shape, Color color, const Plane& plane, unsigned joined = 0);
  // With a colour for all, or one for each row.
  void Flat(std::span<const Vector2> shape, Color color);
  void Flat(std::span<const Vector2> shape, std::span<const std::uint32_t> colors);
  // One that lies in the scene behind what is nearer, and hides nothing.
  void Clear(std::span<const Vector2> shape, Color color, const Plane& plane);
  // A mark on level ground: soft all over, whole, a broad or a fine ring, a fan of 90 degrees, or a strip ahead. It
  // runs from -1 to 1 both ways; where a pixel is on it say u / w and v / w. `pixel` is the size of one there. Solids
  // that are there already hide it, or it shines through them.
  enum class Mark { Shadow, Disc, Ring, Rim, Fan, Strip };
  void Draw(Mark mark, std::span<const Vector2> shape, Color color, const std::array<Plane, 3>& uvw, float pixel,
            bool shines);

 private:
  template <class Cover>
  void Shade(std::span<const Vector2> shape, Color color, const std::array<Plane, 3>& uvw, float nearest,
             Cover&& cover);
  template <class Row>
  void Scan(std::span<const Vector2> shape, unsigned joined, Row&& row);

  std::uint32_t* pixels_;
  int width_, height_;
  std::vector<float>& depths_;
};

}  // namespace engine
