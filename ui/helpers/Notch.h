#pragma once

#include "util/Names.h"

namespace G {

// Wide screens have a notch at their left edge, of which windows keep clear. Other screens leave all as it is.
struct Notch {
  static constexpr float kWidth = 55;

  static float Width();                                               // 0 without one
  static void MovePast(std::initializer_list<Ref<SceneNode>> parts);  // by its width
};

}  // namespace G
