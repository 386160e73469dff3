/*
 * Follows a widget with a hole in a drawn cover. Each frame turns the widget's world corners into
 * the mask's own space and asks for a new mesh only if the hole has moved or changed size.
 */
#include "features/quests/guide/GuideHighlightMask.h"

#include "engine/canvas/UiRect.h"
#include "features/quests/guide/WorldRect.h"

namespace G {

// The widget may lie anywhere below other parts.
void GuideHighlightMask::Frame() {
  if (!arrow) return;
  const Rect aim = WorldRectOf(*arrow);
  const Vector2 low = Node().Transform().ToLocal(aim.Min()), high = Node().Transform().ToLocal(aim.Max());
  if ((low + high) / 2 == center && high - low == size) return;
  center = (low + high) / 2;
  size = high - low;
  SetVerticesDirty();
}

void GuideHighlightMask::OnPopulateMesh(UiMesh& toFill) {
  const Rect area = Node().Rect()->Area();
  const Vector2 low = area.Min(), high = area.Max(), holeLow = center - size / 2, holeHigh = center + size / 2;
  // Four bands that don't overlap, so a translucent colour stays even. In an area from -400,-300
  // to 400,300 with a hole from 50,-50 to 150,50, the left band ends at x 50 and the right one
  // starts at 150, both at full height.
  const auto band = [&](Vector2 from, Vector2 to) {
    toFill.AddQuad({from.x, from.y, to.x - from.x, to.y - from.y}, {}, GetColor());
  };
  toFill.Clear();
  band(low, {holeLow.x, high.y});
  band({holeLow.x, holeHigh.y}, {holeHigh.x, high.y});
  band({holeHigh.x, low.y}, high);
  band({holeLow.x, low.y}, {holeHigh.x, holeLow.y});
}

bool GuideHighlightMask::HitTest(Vector2 screen, const Camera* camera) const {
  return !arrow || !arrow->Rect()->Contains(screen, camera);
}

}  // namespace G
