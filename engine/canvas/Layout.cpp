/*
 * Gathers the layout and mesh work of a frame in shared lists and does it in Step. Touch and
 * Redraw only add to the lists. Step fits the canvases, then arranges the touched nodes, and
 * builds meshes last, because a new size marks graphics dirty again. Now arranges one rectangle
 * and all below it at once, without waiting for Step.
 */
#include "engine/canvas/Layout.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/LayoutHint.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/SceneNode.h"

namespace engine {

struct LayoutWork {
  std::vector<Ref<SceneNode>> touched;
  std::vector<Ref<Graphic>> redrawn;
  // Plain pointers, so a canvas has to be taken out through Follow before it goes.
  std::vector<Canvas*> canvases;
};

static LayoutWork layoutWork;

void Layout::Follow(Canvas& canvas, bool on) {
  if (on) {
    layoutWork.canvases.push_back(&canvas);
    canvas.Fit();
  } else {
    std::erase(layoutWork.canvases, &canvas);
  }
}

const std::vector<Canvas*>& Layout::Canvases() { return layoutWork.canvases; }

void Layout::Redraw(Graphic& graphic) { layoutWork.redrawn.emplace_back(&graphic); }

void Layout::Touch(const SceneNode& node) {
  // Climbs through parents that have arrangers, without a gap, to the highest one, since a new
  // wish below can change the size of each group on the way. touched_ then keeps that node from
  // being listed twice.
  const SceneNode* top = &node;
  while (top->parent_ && top->parent_->rect_ && top->parent_->rect_->arrangers_ > 0) top = top->parent_;
  if (!top->rect_ || top->rect_->arrangers_ == 0 || top->rect_->touched_) return;
  top->rect_->touched_ = true;
  layoutWork.touched.emplace_back(const_cast<SceneNode*>(top));
}

// The order in which sizes depend on each other isn't known beforehand, so it runs until none changes.
void Layout::Now(UiRect* rect) {
  if (!rect) return;
  for (int pass = 0; pass < kMostPasses; ++pass) {
    // Each pass does width before height, as a height may depend on the width just given. It ends
    // with the first pass that leaves resizes_ as it was, or after kMostPasses if the groups never
    // agree.
    const auto before = UiRect::resizes_;
    for (const int axis : {0, 1}) Arrange(rect->Node(), axis);
    if (UiRect::resizes_ == before) break;
  }
}

LayoutSize Layout::Wants(const SceneNode& node, int axis) {
  LayoutSize all, first;
  for (const auto& component : node.components_) {
    if (!component->Class().widget || !component->IsEnabled() || !component->Alive()) continue;
    const LayoutSize one = static_cast<Widget&>(*component).Wants(axis);
    if (dynamic_cast<LayoutHint*>(component.get())) {
      first = one;
    } else {
      // The widgets share one rectangle, so the largest wish counts and not the sum.
      all = {std::max(all.min, one.min), std::max(all.preferred, one.preferred), std::max(all.flexible, one.flexible)};
    }
  }
  // A hint of 0 or more wins even when it is smaller: a preferred 50 beats the 80 of a text beside
  // it, while -1 leaves the 80. The preferred size is then raised to the minimum if it lies below.
  const auto choose = [](float hint, float rest) { return std::max(hint >= 0 ? hint : rest, 0.0f); };
  const float min = choose(first.min, all.min);
  return {min, std::max(min, choose(first.preferred, all.preferred)), choose(first.flexible, all.flexible)};
}

void Layout::Arrange(SceneNode& node, int axis) {
  for (std::size_t i = 0; i < node.components_.size(); ++i) {
    Component& component = *node.components_[i];
    if (!component.Class().widget || !component.IsEnabled() || !component.Alive()) continue;
    auto& widget = static_cast<Widget&>(component);
    if (widget.Arranges()) FrameHooks::Run(widget, "Arrange", [&] { widget.Arrange(axis); });
  }
  // Children come after the widgets of the node itself, so that a group further down works with
  // the size it was just given.
  for (std::size_t i = 0; i < node.children_.size(); ++i) {
    SceneNode& child = *node.children_[i];
    if (child.active_ && child.rect_) Arrange(child, axis);
  }
}

void Layout::Step() {
  auto& work = layoutWork;
  for (std::size_t i = 0; i < work.canvases.size(); ++i) work.canvases[i]->Fit();
  // What is touched by the layout itself joins the list and has its turn.
  for (std::size_t i = 0; i < work.touched.size(); ++i) {
    // A copy, because Now can add to the list and move its storage.
    const Ref<SceneNode> node = work.touched[i];
    if (!node) continue;
    // Past the limit nodes are no longer arranged, but their mark is still taken off below;
    // otherwise Touch would turn them away in later frames.
    if (i < kMostTouched && node->ActiveInScene()) Now(node->Rect());
    node->Rect()->touched_ = false;
  }
  work.touched.clear();
  for (std::size_t i = 0; i < work.redrawn.size(); ++i) {
    const Ref<Graphic> graphic = work.redrawn[i];
    if (!graphic) continue;
    // Taken off before the build, so that a graphic can be listed again from then on.
    graphic->listed_ = false;
    if (graphic->dirty_ && graphic->IsLive()) graphic->BuildMesh();
  }
  work.redrawn.clear();
}

void Layout::Clear() { layoutWork = {}; }

}  // namespace engine
