/*
 * Names nine points of a rectangle as fractions of its size, with y growing upwards.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct UIAnchor {
  static constexpr Vector2 UpperLeft{0, 1}, UpperCenter{0.5f, 1}, UpperRight{1, 1};
  static constexpr Vector2 MiddleLeft{0, 0.5f}, MiddleCenter{0.5f, 0.5f}, MiddleRight{1, 0.5f};
  static constexpr Vector2 LowerLeft{0, 0}, LowerCenter{0.5f, 0}, LowerRight{1, 0};
};

}  // namespace G
