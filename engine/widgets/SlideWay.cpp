/*
 * Converts between a share from 0 to 1 and a place along a rectangle, in four directions. Shares
 * are worked out from the left or the bottom and mirrored for the two opposite ways.
 */
#include "engine/widgets/SlideWay.h"

#include "engine/canvas/PointerEvent.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"

namespace engine {

std::optional<float> PlaceOnTrack(const SceneNode& track, SlideWay way, const PointerData& pointer) {
  const UiRect* rect = track.Rect();
  const auto local = rect ? rect->ToLocal(pointer.position, pointer.camera.Get()) : std::nullopt;
  if (!local) return std::nullopt;
  const Rect area = rect->Area();
  const bool across = way == SlideWay::LeftToRight || way == SlideWay::RightToLeft;
  const float length = across ? area.width : area.height;
  // Also keeps the division below from a length of zero.
  if (length <= 0) return std::nullopt;
  const float part = std::clamp((across ? local->x - area.x : local->y - area.y) / length, 0.0f, 1.0f);
  return way == SlideWay::RightToLeft || way == SlideWay::TopToBottom ? 1 - part : part;
}

void StretchAlong(SceneNode& node, SlideWay way, float from, float to) {
  UiRect* rect = node.Rect();
  if (!rect) return;
  // Mirrored, the ends swap too, so that from stays the smaller one: 0.2 to 0.5 becomes 0.5 to
  // 0.8.
  if (way == SlideWay::RightToLeft || way == SlideWay::TopToBottom) from = 1 - std::exchange(to, 1 - from);
  Vector2 min = rect->AnchorMin(), max = rect->AnchorMax();
  const bool across = way == SlideWay::LeftToRight || way == SlideWay::RightToLeft;
  (across ? min.x : min.y) = from;
  (across ? max.x : max.y) = to;
  rect->SetAnchors(min, max);
}

}  // namespace engine
