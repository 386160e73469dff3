/*
 * State of one touch: whether it is active, where it is and whether it began on the UI.
 */
#pragma once

#include "util/Names.h"

namespace G {

struct MutiTouch {
  bool isActive = false;
  Vector2 position;
  bool isStartFormUI = false;
};

}  // namespace G
