/*
 * Gives layout groups their common steps: Items collects the children that take part with the
 * sizes they want, and Put writes a place and a size back on one axis. In between, a subclass
 * works out distances from the left or top edge, using the padding and Share.
 */
#include "engine/canvas/LayoutGroup.h"

#include "engine/canvas/Layout.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"

namespace engine {

void LayoutGroup::Fields(Binder& b) {
  b.Field(padding, "padding");
  b.Field(alignment, "alignment");
}

void LayoutGroup::Changed() { Layout::Touch(Node()); }

std::vector<LayoutGroup::Item> LayoutGroup::Items(int axis) const {
  std::vector<Item> items;
  for (const auto& child : Node().Children()) {
    UiRect* rect = child->Rect();
    if (!child->Active() || !rect) continue;
    const auto hint = child->Get<LayoutHint>();
    if (hint && hint->IsEnabled() && hint->Ignore()) continue;
    items.push_back({rect, Layout::Wants(*child, axis)});
  }
  return items;
}

float LayoutGroup::Share(int axis) const {
  const int anchor = static_cast<int>(alignment);
  // The anchors count in rows of three: value 5 gives 5 % 3 = 2, so 1 across, and 5 / 3 = 1, so
  // 0.5 down. The division by 3 must stay one of whole numbers.
  return static_cast<float>(axis == 0 ? anchor % 3 : anchor / 3) / 2;
}

void LayoutGroup::Put(UiRect& rect, int axis, float at, std::optional<float> size) {
  Vector2 low = rect.AnchorMin(), high = rect.AnchorMax(), length = rect.Size(), place = rect.Anchored();
  if (size) (axis == 0 ? length.x : length.y) = *size;
  // Anchored at the top left corner, so that the place follows from the pivot alone.
  if (axis == 0) {
    low.x = high.x = 0;
    place.x = at + length.x * rect.Pivot().x;
  } else {
    low.y = high.y = 1;
    // Up is positive, so going down from the top edge is negative: at 20, with height 40 and pivot
    // 0.5, the place is -40.
    place.y = -at - length.y * (1 - rect.Pivot().y);
  }
  rect.Set(low, high, place, length);
}

}  // namespace engine
