/*
 * Shrinks a target on Down and restores it on Up, always from a stored scale and never from the
 * present one, so repeated presses can't make it drift.
 */
#include "ui/input/UIScale.h"

#include "engine/canvas/EventSystem.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/widgets/WuXueIcon.h"

namespace G {

void UIScale::Fields(Binder& b) { b.Field(ScaleTargetSceneNode, "ScaleTargetSceneNode"); }

bool UIScale::PointerEvent(PointerKind kind, PointerData&) {
  if (kind != PointerKind::Down && kind != PointerKind::Up) return false;
  // Read before the first change, as later the node may already be shrunk.
  if (!defaultScale) defaultScale = Node().Transform().LocalScale();
  const auto target = ScaleTargetSceneNode ? ScaleTargetSceneNode : RefTo(&Node());
  // Subtracted, not multiplied: a scale of 1 becomes 0.95, and Up takes away 0.
  const float less = kind == PointerKind::Down ? 0.05f : 0;
  const auto flat = [&](Vector3 scale) { return Vector3{scale.x - less, scale.y - less, 0}; };
  if (const auto item = target->Get<ItemIconCell>()) {
    target->Transform().SetLocalScale(flat(item->defaultCellScale));
  } else if (const auto art = target->Get<WuXueIcon>()) {
    target->Transform().SetLocalScale(flat(art->defaultCellScale));
  } else {
    target->Transform().SetLocalScale(*defaultScale - Vector3{less, less, less});
  }
  return true;
}

void UIScale::PassEvent(PointerData& eventData, PointerKind kind) {
  // Kept before the loop, so that the comparison holds whatever the handlers do to eventData. The
  // first hit is left out of the round.
  const auto first = eventData.hit;
  for (const auto& hit : EventSystem::HitList(eventData)) {
    if (hit && !(hit == first)) EventSystem::Raise(hit, kind, eventData);
  }
}

}  // namespace G
