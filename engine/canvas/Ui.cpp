/*
 * Plays a finger on a node by screen position, through the hit test and pointer state of
 * EventSystem, so that a covered node is not pressed. Touch looks for a point where the node is
 * met, Press and Release hand what it finds to the pointer, and Click and Drag build on these.
 */
#include "engine/canvas/Ui.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Screen.h"
#include "engine/scene/EachAbove.h"
#include "engine/space/Camera.h"
#include "engine/widgets/ScrollView.h"

namespace engine {

Ref<SceneNode> Ui::Touch(const SceneNode& node, int finger) {
  const SceneNode* seen = &node;  // of a list's content, what the list shows
  EachAbove<ScrollView>(node, [&](ScrollView& view) {
    // The content may be larger than its view, so its own middle may lie outside; the parent's
    // rectangle is aimed at instead.
    if (view.content.Get() == &node) {
      seen = node.Parent().Get();
    } else if (view.content && node.Rect() && node.IsBelow(*view.content)) {
      // Scrolled before the place is measured below, as this moves the node.
      view.Reveal(*node.Rect());
    }
    return true;
  });
  const auto canvas = Canvas::Of(node);
  const auto camera = canvas ? canvas->Camera() : nullptr;
  const Rect area = seen->Rect() ? seen->Rect()->Area() : Rect();
  const auto meets = [&](Vector2 share) {
    const Vector3 place = seen->Transform().ToWorld(area.Min() + Scale(area.Size(), share));
    const Vector2 at = camera ? camera->WorldToScreen(place) : place;
    const Vector2 onScreen = Most(Least(at, Screen::Size() - Vector2{1, 1}), {1, 1});
    return EventSystem::Look(EventSystem::Finger(finger), onScreen);
  };
  // What lies behind a window is touched beside it.
  constexpr float kNear = 0.03f, kFar = 0.97f;
  for (const Vector2 corner : {Vector2{0.5f, 0.5f}, {kNear, kNear}, {kFar, kNear}, {kNear, kFar}, {kFar, kFar}}) {
    const auto hit = meets(corner);
    if (hit && hit->IsBelow(node)) return hit;
  }
  // No point met the node, so the answer is whatever lies at its middle, if anything; Press turns
  // such a hit down.
  return meets({0.5f, 0.5f});
}

bool Ui::Press(const Ref<SceneNode>& node, int finger) {
  const auto hit = node && node->ActiveInScene() ? Touch(*node, finger) : nullptr;
  if (!hit || !hit->IsBelow(*node)) return false;
  EventSystem::Press(EventSystem::Finger(finger), hit);
  return true;
}

bool Ui::Release(const Ref<SceneNode>& node, int finger) {
  auto& pointer = EventSystem::Finger(finger);
  if (!pointer.down) return false;
  EventSystem::Release(pointer, node ? Touch(*node, finger) : nullptr);
  EventSystem::Enter(pointer, {});
  return true;
}

// The release aims anew, so it meets what lies there after the press has acted.
bool Ui::Click(const Ref<SceneNode>& node) { return Press(node) && Release(node); }

bool Ui::Drag(const Ref<SceneNode>& node, Vector2 by) {
  if (!Press(node)) return false;
  auto& finger = EventSystem::Finger(kFinger);
  // Two steps, as the first one only begins the drag of some widgets.
  for (int i = 0; i < 2; ++i) EventSystem::Move(finger, EventSystem::Look(finger, finger.data.position + by / 2));
  // Let go where the pointer ended, over whatever lies there; the node's own Release would aim at
  // the node again.
  EventSystem::Release(finger, EventSystem::Look(finger, finger.data.position), false);
  EventSystem::Enter(finger, {});
  return true;
}

}  // namespace engine
