#pragma once

#include "engine/core/Math.h"
#include "util/Names.h"

namespace G {

// Of a text's characters alone, in its own space: the box may be far larger, or too small.
Rect InkOf(Text& text);
// On the canvas of all windows, upright.
Rect OnCanvas(const SceneNode& node, const Rect& own);
Rect Common(const Rect& a, const Rect& b);

}  // namespace G
