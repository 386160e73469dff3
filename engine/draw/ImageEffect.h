#pragma once

#include <cstdint>
#include <span>

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Changes the picture of the camera above it, as a glass before the lens would. Several add up.
class ImageEffect : public Component {
 public:
  // In this order.
  float bulge = 0;    // what stands in the middle gets wider, up to 0.45; below 0, down to -0.5, narrower
  float glow = 0;     // what is bright shines into what is around it; below 0 it stands out instead
  float outline = 0;  // dark, between what is of another brightness
  float saturation = 1, contrast = 1, light = 0;
  int shades = 0;  // that are left of each colour; 0: all
  Color tint = Color::White;
  float rim = 0;  // how much darker it gets towards the corners; below 0 paler
  float grain = 0;
  int scratches = 0;

  static std::span<ImageEffect* const> Live();  // all that are switched on

  // Rows of pixels from the top: alpha, red, green and blue from the highest byte.
  void Apply(std::span<std::uint32_t> pixels, std::size_t width) const;

 protected:
  void Fields(Binder& b) override;
  void Enabled() override;
  void Disabled() override;

 private:
  using Pixels = std::span<std::uint32_t>;

  void Bend(Pixels pixels, std::size_t width) const;
  void Shine(Pixels pixels, std::size_t width) const;
  void Draw(Pixels pixels, std::size_t width) const;
  void Develop(Pixels pixels) const;
  void Age(Pixels pixels, std::size_t width) const;
};

}  // namespace engine
