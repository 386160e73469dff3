#pragma once

#include "engine/canvas/UiRect.h"
#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// Upright, whichever way the widget is turned.
inline Rect WorldRectOf(const SceneNode& widget) {
  const auto corners = widget.Rect()->Corners();
  const Vector3 low = Least(corners.at(0), corners.at(2)), high = Most(corners.at(0), corners.at(2));
  return {low.x, low.y, high.x - low.x, high.y - low.y};
}

}  // namespace G
