/*
 * Turns an index or an element into an offset of the content and glides there at an even speed; a
 * new move ends the one before.
 */
#include "ui/lists/DynamicInfinityListRenderer.h"

#include "engine/canvas/UiRect.h"

namespace G {

void DynamicInfinityListRenderer::LocateRenderItemAtIndex(int index, float delay) {
  const int count = Count();
  if (index < 0 || index >= count) throw Fault(Fault::Kind::Index, "Locate Index Error " + std::to_string(index));
  // With 20 elements on 9 rows the index stops at 13.
  const int top = std::max(std::min(index, count + 2 - static_cast<int>(mList_items.size())), 0);
  const float to = static_cast<float>(top / std::max(lanes, 1)) * Step().y;
  move_.Kill();
  move_ = Tween::Anchored(RefTo(&Node()), Axis::Y, to, delay, {.ease = Ease::Linear});
}

void DynamicInfinityListRenderer::LocateRenderItemAtTarget(const Any& target, float delay) {
  int index = 0;
  while (index < Count() && !(At(index) == target)) ++index;
  // An element not in the list becomes -1, so that the index version raises.
  LocateRenderItemAtIndex(index < Count() ? index : -1, delay);
}

void DynamicHorizontalListRenderer::Locate2Left() { Content().SetAnchored({0, Content().Anchored().y}); }

}  // namespace G
