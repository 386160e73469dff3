/*
 * Sets children one after the other along the axis along_ and fits each to the box on the other
 * axis. WantsOf turns the control and expand switches into sizes, and both Wants and Arrange build
 * on it, so what is asked for and what is given out agree. Along the line, children shrink from
 * preferred towards minimum when room is short, and share what is left by their flexible parts.
 */
#include "engine/canvas/LineLayout.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Binder.h"

namespace engine {

void LineLayout::Fields(Binder& b) {
  LayoutGroup::Fields(b);
  b.Field(spacing, "spacing");
  b.Field(controlWidth, "controlWidth");
  b.Field(controlHeight, "controlHeight");
  b.Field(expandWidth, "expandWidth");
  b.Field(expandHeight, "expandHeight");
}

static float LengthOf(const UiRect& rect, int axis) { return axis == 0 ? rect.Width() : rect.Height(); }

// A child that the group doesn't size wants what it has.
LayoutSize LineLayout::WantsOf(const Item& item, int axis) const {
  LayoutSize wants = item.wants;
  if (!Controls(axis))
    wants = {.min = LengthOf(*item.rect, axis), .preferred = LengthOf(*item.rect, axis), .flexible = 0};
  // Applies to children the group doesn't size as well: their room grows, and they are aligned
  // within it.
  if (Expands(axis)) wants.flexible = std::max(wants.flexible, 1.0f);
  return wants;
}

LayoutSize LineLayout::Wants(int axis) const {
  const auto items = Items(axis);
  LayoutSize all{0, 0, 0};
  for (const Item& item : items) {
    const LayoutSize one = WantsOf(item, axis);
    if (axis == along_) {
      all = {all.min + one.min, all.preferred + one.preferred, all.flexible + one.flexible};
    } else {
      all = {std::max(all.min, one.min), std::max(all.preferred, one.preferred), std::max(all.flexible, one.flexible)};
    }
  }
  // Three children with a spacing of 10 add 20. The check for empty matters, as size() - 1 has no
  // sign and would wrap round.
  const float gaps = axis == along_ && !items.empty() ? spacing * static_cast<float>(items.size() - 1) : 0;
  return {all.min + gaps + Around(axis), all.preferred + gaps + Around(axis), all.flexible};
}

void LineLayout::Arrange(int axis) {
  const float inner = LengthOf(Box(), axis) - Around(axis), share = Share(axis);
  const auto items = Items(axis);
  const auto put = [&](const Item& item, float at, float room) {
    if (Controls(axis)) return Put(*item.rect, axis, at, room);
    // The child keeps its length and only moves within its room: 60 in a room of 100 at share 0.5
    // starts 20 further on.
    Put(*item.rect, axis, at + (room - LengthOf(*item.rect, axis)) * share, std::nullopt);
  };
  if (axis != along_) {
    for (const Item& item : items) {
      const LayoutSize wants = WantsOf(item, axis);
      // Flexible children fill the inner length, others stop at the preferred one. The minimum
      // holds even if it is more than the box has, and the inner max keeps the upper bound of
      // clamp from falling below the lower.
      const float room =
          std::clamp(inner, wants.min, std::max(wants.min, wants.flexible > 0 ? inner : wants.preferred));
      put(item, Before(axis) + (inner - room) * share, room);
    }
    return;
  }
  const LayoutSize all = Wants(axis);
  const float least = all.min - Around(axis), preferred = all.preferred - Around(axis);
  const float spare = inner - preferred;
  // How far each child gets from minimum to preferred: least 100, preferred 200 and inner 150 give
  // 0.5. When both are equal it is 1, without dividing by zero.
  const float grown = preferred > least ? std::clamp((inner - least) / (preferred - least), 0.0f, 1.0f) : 1;
  // Flexible children use up the spare room, so the line starts at the padding; otherwise the
  // whole line moves, by 30 for a spare 60 at share 0.5. If it is too long and can't shrink, the
  // same sum spreads the overflow: -40 starts it 20 earlier.
  float at = Before(axis) + (all.flexible > 0 && spare > 0 ? 0 : spare * share);
  if (spare < 0 && grown < 1) at = Before(axis);  // the children shrink to fit
  for (const Item& item : items) {
    const LayoutSize wants = WantsOf(item, axis);
    float room = Lerp(wants.min, wants.preferred, grown);
    // A spare 90 between flexible parts 1 and 2 adds 30 and 60.
    if (spare > 0 && all.flexible > 0) room += spare * wants.flexible / all.flexible;
    put(item, at, room);
    at += room + spacing;
  }
}

}  // namespace engine
