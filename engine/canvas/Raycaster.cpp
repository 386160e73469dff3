/*
 * Finds the graphics below its node that a pointer touches, front first. AllDrawn lists them in
 * drawing order with the help of Collect, and HitList runs through that list backwards and puts
 * each one to Hits. A hit has to pass the rectangle, the graphic's own test, the fade groups, and
 * the masks and scroll views around it.
 */
#include "engine/canvas/Raycaster.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/EachAbove.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/ScrollBar.h"
#include "engine/widgets/ScrollView.h"

namespace engine {

void Raycaster::Turned(bool on) { EventSystem::Follow(*this, on); }

void Raycaster::Collect(SceneNode& node, int order, const SceneNode* marked, std::vector<Drawn>& all) {
  // A sorting order other than 0 holds for all below, until another canvas sets its own; 0 keeps
  // the one from above.
  if (const auto canvas = node.Get<Canvas>(); canvas && canvas->sortingOrder != 0) order = canvas->sortingOrder;
  const auto graphic = node.Get<Graphic>();
  const bool drawn = graphic && graphic->IsLive();
  // The marked node is listed even when it draws nothing, then with a null graphic, so a caller
  // that passes one has to check for that.
  if (drawn || &node == marked) all.push_back({&node, drawn ? graphic.Get() : nullptr, order});
  for (SceneNode* child : node.children_) {
    if (!child->active_) continue;
    // Without a marked node, a child with its own enabled Raycaster is left out with all below it,
    // as that one answers for them. With a marked node the whole tree is listed.
    const auto other = marked ? nullptr : child->Get<Raycaster>();
    if (!other || !other->IsEnabled()) Collect(*child, order, marked, all);
  }
}

std::vector<Raycaster::Drawn> Raycaster::AllDrawn(SceneNode& top, const SceneNode* marked) {
  std::vector<Drawn> all;
  const auto canvas = Canvas::Of(top);
  // Collect looks only at the active flags of children, so whether the top itself is active in the
  // scene is settled here.
  if (top.ActiveInScene()) Collect(top, canvas ? canvas->Order() : 0, marked, all);
  // The sort must be stable: within one order the sequence of the tree stays, with parents before
  // children and later siblings in front.
  std::stable_sort(all.begin(), all.end(), [](const Drawn& a, const Drawn& b) { return a.order < b.order; });
  return all;
}

bool Raycaster::Catches(const Graphic& graphic, const PointerData& pointer) {
  return graphic.catchesTouches && graphic.HitTest(pointer.position, pointer.camera.Get()) &&
         FadeGroup::TakesTouches(graphic.Node());
}

bool Raycaster::Hits(const Graphic& graphic, const PointerData& pointer) {
  const Camera* camera = pointer.camera.Get();
  const Vector3 scale = graphic.Node().Transform().WorldScale();
  // Scaled to nothing on one axis, it has no area to touch.
  if (scale.x == 0 || scale.y == 0) return false;
  if (!graphic.Box().Contains(pointer.position, camera) || !Catches(graphic, pointer)) return false;
  // What a mask cuts off or a scroll view has moved out of sight can't be touched.
  const auto holds = [&](const Widget& part) { return part.Box().Contains(pointer.position, camera); };
  return EachAbove<Mask>(graphic.Node(), [&](const Mask& mask) { return !mask.IsLive() || holds(mask); }) &&
         EachAbove<ScrollView>(graphic.Node(), [&](const ScrollView& view) {
           // Only what lies below the viewport, or below the view itself if it has none, moves
           // with the scrolling. A graphic beside the viewport isn't held to the rectangle of the
           // view.
           const SceneNode& moved = view.viewport ? *view.viewport : view.Node();
           return !graphic.Node().IsBelow(moved) || holds(view);
         });
}

std::vector<Ref<SceneNode>> Raycaster::HitList(const PointerData& pointer) const {
  // Works on a copy, since the camera has to be the one of this canvas while the caller's data
  // stays as it is.
  PointerData seen = pointer;
  const auto canvas = Canvas::Of(Node());
  seen.camera = canvas ? canvas->Camera() : nullptr;
  const auto drawn = AllDrawn(Node());
  std::vector<Ref<SceneNode>> hits;
  // What is drawn last lies in front, so going backwards gives the front node first.
  for (auto at = drawn.rbegin(); at != drawn.rend(); ++at) {
    if (Hits(*at->graphic, seen)) hits.emplace_back(&at->graphic->Node());
  }
  return hits;
}

}  // namespace engine
