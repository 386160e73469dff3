#pragma once

#include "engine/core/Math.h"

namespace engine {

// How a text's mesh tells which character a corner belongs to, so that whoever changes the mesh needn't know: the whole
// parts of the texture coordinates name character, size and weight, the halves behind them the place in its cell.
struct GlyphMark {
  char32_t character = 0;  // 0: nothing to draw
  float size = 0;
  bool bold = false;

  Vector2 At(float u, float v) const {
    return {static_cast<float>(character) + u / 2, std::floor(size) * 2 + static_cast<float>(bold) + v / 2};
  }
  static GlyphMark Of(Vector2 uv) {
    const int style = static_cast<int>(uv.y);
    return {static_cast<char32_t>(uv.x), static_cast<float>(style / 2), style % 2 == 1};
  }
  static Vector2 Place(Vector2 uv) { return {(uv.x - std::floor(uv.x)) * 2, (uv.y - std::floor(uv.y)) * 2}; }
};

}  // namespace engine
