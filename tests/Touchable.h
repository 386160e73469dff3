#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Raycaster.h"
#include "engine/widgets/Image.h"

// Gives a widget that a test has made alone what a finger needs: a canvas, and something to touch.
inline engine::Ref<engine::SceneNode> Touchable(const engine::Ref<engine::SceneNode>& node) {
  if (!engine::Canvas::Of(*node)) {
    const auto canvas = engine::SceneNode::Make("Canvas");
    canvas->Add<engine::Raycaster>();
    canvas->Add<engine::Canvas>()->sortingOrder = 10000;  // before all windows
    node->SetParent(canvas, false);
  }
  if (!node->Get<engine::Graphic>()) node->Add<engine::Image>();
  return node;
}
