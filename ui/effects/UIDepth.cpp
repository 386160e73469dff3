/*
 * Applies one sorting order when the node starts: to its own canvas for UI, otherwise to the
 * renderers found below it.
 */
#include "ui/effects/UIDepth.h"

#include "engine/canvas/Canvas.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Renderer.h"

namespace G {

void UIDepth::Fields(Binder& b) {
  b.Field(order, "order");
  b.Field(isUI, "isUI");
}

void UIDepth::Started() {
  if (isUI) {
    Node().GetOrAdd<engine::Canvas>()->sortingOrder = order;
    return;
  }
  for (const auto& renderer : Node().AllBelow<Renderer>()) renderer->sortingOrder = order;
}

}  // namespace G
