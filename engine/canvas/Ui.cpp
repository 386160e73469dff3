#include "engine/canvas/Ui.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/UiRect.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"

namespace engine {

static constexpr int kUiFinger = -2;  // no other pointer has this number

// Puts the finger on the middle of a node.
static void PointAt(const SceneNode& node, PointerData& pointer) {
  const auto canvas = Canvas::Of(node);
  pointer.camera = canvas ? canvas->Camera() : nullptr;
  const UiRect* rect = node.Rect();
  const Vector3 place = node.Transform().ToWorld(rect ? rect->Area().Center() : Vector2());
  pointer.position = pointer.camera ? Vector2(pointer.camera->WorldToScreen(place)) : Vector2(place);
}

static bool CoversAll(const Graphic& graphic, const Canvas& canvas) {
  const Rect area = graphic.Box().Area();
  const Rect wide{area.x - 1, area.y - 1, area.width + 2, area.height + 2};
  const auto corners = canvas.Box().Corners();
  return std::all_of(corners.begin(), corners.end(),
                     [&](const Vector3& corner) { return wide.Contains(graphic.Node().Transform().ToLocal(corner)); });
}

bool Ui::CanTouch(const Ref<SceneNode>& node) {
  if (!node || !node->ActiveInScene() || !FadeGroup::TakesTouches(*node)) return false;
  // Pictures that wait for their sprite are switched off, yet count: the player touches them a moment later.
  const auto own = node->AllBelow<Graphic>();
  const auto catches = [](const Ref<Graphic>& graphic) { return graphic->catchesTouches; };
  if (!own.empty() && std::none_of(own.begin(), own.end(), catches)) return false;

  const auto canvas = Canvas::Of(*node);
  const auto root = canvas ? canvas->Root() : nullptr;
  if (!root) return true;
  PointerData pointer;
  PointAt(*node, pointer);
  const auto drawn = Raycaster::AllDrawn(root->Node(), node.Get());
  const auto itself = std::find_if(drawn.begin(), drawn.end(), [&](const auto& one) { return one.node == node.Get(); });
  return std::none_of(itself, drawn.end(), [&](const Raycaster::Drawn& one) {
    return one.graphic && !one.node->IsBelow(*node) && Raycaster::Catches(*one.graphic, pointer) &&
           CoversAll(*one.graphic, *root);
  });
}

bool Ui::Press(const Ref<SceneNode>& node) {
  if (!CanTouch(node)) return false;
  auto& finger = EventSystem::Finger(kUiFinger);
  PointAt(*node, finger.data);
  EventSystem::Press(finger, node);
  return true;
}

bool Ui::Release(const Ref<SceneNode>& node) {
  auto& finger = EventSystem::Finger(kUiFinger);
  if (!finger.down) return false;
  if (node) PointAt(*node, finger.data);
  EventSystem::Release(finger, node);
  EventSystem::Enter(finger, {});
  return true;
}

bool Ui::Click(const Ref<SceneNode>& node) { return Press(node) && Release(node); }

bool Ui::Drag(const Ref<SceneNode>& node, Vector2 by) {
  if (!Press(node)) return false;
  auto& finger = EventSystem::Finger(kUiFinger);
  // Two steps, as the first one only begins the drag of some widgets.
  for (const float part : {0.5f, 0.5f}) {
    finger.data.delta = by * part;
    finger.data.position += finger.data.delta;
    EventSystem::Move(finger, node);
  }
  EventSystem::Release(finger, node, false);
  EventSystem::Enter(finger, {});
  return true;
}

}  // namespace engine
