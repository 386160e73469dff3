/*
 * Measures how far two colours stand apart in lightness, and shifts one until it can be read on
 * the other. Readable asks Contrast about each mix, and Contrast weighs both colours with
 * PaletteLight.
 */
#include "ui/look/Palette.h"

namespace G::palette {

static float PaletteLight(const engine::Color& color) {
  const auto linear = [](float part) {
    return part <= 0.04045f ? part / 12.92f : std::pow((part + 0.055f) / 1.055f, 2.4f);
  };
  return 0.2126f * linear(color.r) + 0.7152f * linear(color.g) + 0.0722f * linear(color.b);
}

float Contrast(const engine::Color& one, const engine::Color& other) {
  const float a = PaletteLight(one) + 0.05f, b = PaletteLight(other) + 0.05f;
  return std::max(a, b) / std::min(a, b);
}

engine::Color Readable(const engine::Color& color, const engine::Color& ground) {
  constexpr float kEnough = 4, kGrey = 0.2f;
  if (Contrast(color, ground) >= kEnough) return color;
  engine::Color end = Contrast(kInk, ground) > Contrast(kCream, ground) ? kInk : kCream;
  end.a = color.a;
  const auto [least, most] = std::minmax({color.r, color.g, color.b});
  if (most - least < kGrey) return end;
  engine::Color shown = end;
  // Goes by tenths towards ink or cream and stops at the first mix with enough contrast, to keep
  // as much of the hue as it can. If none has enough, the last mix stays.
  for (float part = 0.1f; part < 1; part += 0.1f) {
    shown = engine::Lerp(color, end, part);
    if (Contrast(shown, ground) >= kEnough) break;
  }
  return shown;
}

}  // namespace G::palette
