#pragma once

#include "engine/core/Math.h"

namespace G::palette {

constexpr engine::Color Hex(unsigned rgb, float alpha = 1) {
  const auto part = [rgb](int shift) { return static_cast<float>(rgb >> shift & 0xFF) / 255; };
  return {part(16), part(8), part(0), alpha};
}

inline constexpr engine::Color kInk = Hex(0x3A302A);     // lines, titles, text
inline constexpr engine::Color kPaper = Hex(0xF2E9D6);   // panels
inline constexpr engine::Color kPale = Hex(0xE6DAC0);    // lists, buttons
inline constexpr engine::Color kBright = Hex(0xFFF8E8);  // what is chosen, and fields to write into
inline constexpr engine::Color kShaded = Hex(0xCDBF9F);  // grooves, and lines on pale paper
inline constexpr engine::Color kSeal = Hex(0xA3342C);
inline constexpr engine::Color kGold = Hex(0xB98D3E);
inline constexpr engine::Color kNight = Hex(0x2D2723);  // below icons, and over the scene
inline constexpr engine::Color kCream = Hex(0xFFF4DF);  // text on dark
inline constexpr engine::Color kTitle = Hex(0xF0DDB0);
inline constexpr engine::Color kGain = Hex(0x4F8A45);

// By its name in the files below "Look/"; none for another.
constexpr std::optional<engine::Color> Named(std::string_view name) {
  constexpr std::pair<std::string_view, engine::Color> colours[] = {
      {"ink", kInk},   {"paper", kPaper}, {"pale", kPale},   {"bright", kBright}, {"shaded", kShaded}, {"seal", kSeal},
      {"gold", kGold}, {"night", kNight}, {"cream", kCream}, {"title", kTitle},   {"gain", kGain}};
  for (const auto& [known, colour] : colours) {
    if (known == name) return colour;
  }
  return {};
}

// Of things, from 1 up. What lies beyond shows the nearest.
constexpr engine::Color Quality(int quality) {
  constexpr unsigned colours[] = {0x8A8F8C, 0x5F8F52, 0x4B7FAE, 0x8A57A8, 0xC9822B, 0xB5372F};
  return Hex(colours[std::clamp(quality, 1, 6) - 1]);
}

// From 1, none, to 21, black on white.
float Contrast(const engine::Color& one, const engine::Color& other);
// The same colour, darker or lighter where it couldn't be read on that ground. Greys turn into ink or cream.
engine::Color Readable(const engine::Color& color, const engine::Color& ground);

}  // namespace G::palette
