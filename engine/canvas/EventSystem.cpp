/*
 * Turns mouse and touch input into events for the nodes of the scene, and keeps track of the
 * selected node. In each Step, Look moves a pointer and finds the front node under it, then Press,
 * Move and Release decide which events follow. Tell gives an event to one node, Raise climbs from
 * a node to the first that handles it. Handlers may change the scene in the middle of this, so
 * what is needed afterwards is read or stored before they run.
 */
#include "engine/canvas/EventSystem.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/scene/EachAbove.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/SceneNode.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Control.h"
#include "engine/widgets/ScrollView.h"

namespace engine {

struct EventSystem::State {
  Ref<SceneNode> selected;
  bool selecting = false;
  std::vector<Raycaster*> raycasters;
  // Held by pointer, so that a Pointer& stays valid when the vector grows.
  std::vector<std::unique_ptr<Pointer>> pointers;
};

EventSystem::State EventSystem::state_;

Ref<SceneNode> EventSystem::Selected() { return state_.selected ? state_.selected : nullptr; }
bool EventSystem::Selecting() { return state_.selecting; }

void EventSystem::Select(const Ref<SceneNode>& node) {
  // A handler of Select or Deselect that calls Select again is ignored, which keeps the two events
  // from nesting.
  if (state_.selecting || node == state_.selected) return;
  state_.selecting = true;
  PointerData data;
  // Exchanged before anybody is told, so Selected() already gives the new node inside the
  // handlers.
  const auto old = std::exchange(state_.selected, node);
  if (old) Tell(*old, PointerKind::Deselect, data);
  if (node) Tell(*node, PointerKind::Select, data);
  state_.selecting = false;
}

bool EventSystem::Tell(SceneNode& node, PointerKind kind, PointerData& data) {
  if (!node.ActiveInScene()) return false;
  bool handled = false;
  // Goes by index and asks for the size each time, because a handler may add components and so
  // move the vector. All live components are told, even after one has handled the event.
  for (std::size_t i = 0; i < node.components_.size(); ++i) {
    Component& component = *node.components_[i];
    if (!component.Alive() || !component.IsLive()) continue;
    FrameHooks::Run(component, "PointerEvent", [&] { handled |= component.PointerEvent(kind, data); });
  }
  return handled;
}

Ref<SceneNode> EventSystem::Raise(const Ref<SceneNode>& node, PointerKind kind, PointerData& data) {
  if (!node || !node->ActiveInScene()) return {};
  for (Ref<SceneNode> at = node; at;) {
    // Read before the node is told, as its handler may move or destroy it.
    const auto above = at->Parent();
    if (Tell(*at, kind, data)) return at;
    at = above;
  }
  return {};
}

bool EventSystem::InFront(const SceneNode& a, const SceneNode& b) {
  // What lies below a node is drawn over it. IsBelow counts a node as below itself, and for equal
  // nodes the answer must be false, as std::sort requires.
  if (a.IsBelow(b)) return &a != &b;
  if (b.IsBelow(a)) return false;
  // The branches that part below the node they share.
  const SceneNode *one = &a, *other = &b;
  while (one->parent_ && !b.IsBelow(*one->parent_)) one = one->parent_;
  while (other->parent_ && !a.IsBelow(*other->parent_)) other = other->parent_;
  // Under a shared parent the later child is in front: a node under child 1 beats one under child
  // 0, however deep both are. Without a shared parent both climbs end at roots, and the ids
  // decide.
  return one->parent_ ? one->Index() > other->Index() : one->Id() > other->Id();
}

std::vector<Ref<SceneNode>> EventSystem::HitList(const PointerData& pointer) {
  std::vector<std::pair<int, Ref<SceneNode>>> hits;
  for (const Raycaster* raycaster : state_.raycasters) {
    for (auto& node : raycaster->HitList(pointer)) {
      const auto canvas = Canvas::Of(*node);
      hits.emplace_back(canvas ? canvas->Order() : 0, std::move(node));
    }
  }
  // Sorts front to back: the order of the canvas counts first, the place in the tree only among
  // equals.
  std::sort(hits.begin(), hits.end(), [](const auto& a, const auto& b) {
    return a.first != b.first ? a.first > b.first : InFront(*a.second, *b.second);
  });
  std::vector<Ref<SceneNode>> nodes;
  for (auto& [order, node] : hits) nodes.push_back(std::move(node));
  return nodes;
}

// Finds a scroll view that lies in front of the hit node at this place but was not hit itself. It
// serves drags and wheel turns that nothing from the hit node upwards has taken.
Ref<SceneNode> EventSystem::ScrollAt(const Ref<SceneNode>& hit, Vector2 at, const PointerData& data) {
  if (!hit) return {};
  const auto order = [](const SceneNode& node) {
    const auto canvas = Canvas::Of(node);
    return canvas ? canvas->Order() : 0;
  };
  Ref<SceneNode> front;
  for (const auto& view : hit->Root()->AllBelow<ScrollView>()) {
    SceneNode& node = view->Node();
    const auto holds = [&](const ScrollView& one) { return one.Box().Contains(at, data.camera.Get()); };
    // Each view must beat the best one so far, or the hit node at first, so the loop ends with the
    // frontmost.
    if (view->IsLive() && order(node) == order(*hit) && InFront(node, front ? *front : *hit) &&
        EachAbove<ScrollView>(node, holds)) {
      front = RefTo(&node);
    }
  }
  return front;
}

// A node stays entered while the pointer is over something below it. The whole line is kept: its end may be destroyed.
void EventSystem::Enter(Pointer& pointer, const Ref<SceneNode>& node) {
  std::vector<Ref<SceneNode>> now;
  for (Ref<SceneNode> at = node; at; at = at->Parent()) now.push_back(at);
  // Going from B to C, both below A, tells B of the exit and C of the entry; A is in both lines
  // and hears nothing.
  const auto old = std::exchange(pointer.entered, now);
  const auto tell = [&](const auto& nodes, const auto& others, PointerKind kind) {
    for (const auto& at : nodes) {
      if (at && std::find(others.begin(), others.end(), at) == others.end()) Tell(*at, kind, pointer.data);
    }
  };
  tell(old, now, PointerKind::Exit);
  tell(now, old, PointerKind::Enter);
}

void EventSystem::Press(Pointer& pointer, const Ref<SceneNode>& hit) {
  PointerData& data = pointer.data;
  data.pressPosition = data.position;
  data.delta = {};
  data.hit = hit;
  data.pressed = data.dragged = {};
  pointer.start = hit;
  // A click is possible until another node takes over the drag, and a pull until the first attempt
  // to begin one.
  pointer.down = pointer.clicks = pointer.pulls = true;
  Enter(pointer, hit);
  // The node that handled the press, which may be one above the hit; it is the one to get the Up.
  data.pressed = Raise(hit, PointerKind::Down, data);
  // A press beside the selected control lets go of it.
  const auto selected = Selected();
  if (selected && !(hit && hit->IsBelow(*selected))) Select({});
}

void EventSystem::Move(Pointer& pointer, const Ref<SceneNode>& hit) {
  PointerData& data = pointer.data;
  data.hit = hit;
  Enter(pointer, hit);
  if (!pointer.down) return;
  // Once a drag has begun, its node gets all further moves, wherever the pointer is.
  if (data.dragged) {
    Tell(*data.dragged, PointerKind::Drag, data);
    return;
  }
  if (!pointer.pulls || Distance(data.position, data.pressPosition) < kPull) return;
  // There is one attempt for each press: if nobody takes the drag now, later moves do not ask
  // again.
  pointer.pulls = false;
  const auto pull = [&](Ref<SceneNode> at) {
    while (at && !data.dragged) {
      const auto above = at->Parent();
      const bool begins = Tell(*at, PointerKind::BeginDrag, data);
      // Drag stands first in the condition, so that it is also sent when BeginDrag was handled.
      // Handling either one is enough to take the drag.
      if (Tell(*at, PointerKind::Drag, data) || begins) data.dragged = at;
      at = above;
    }
  };
  pull(pointer.start);
  // A pressed node that does not drag keeps its press; a scroll view is looked for just when
  // nobody took it.
  if (!data.dragged && !data.pressed) pull(ScrollAt(pointer.start, data.pressPosition, data));
  // What is dragged by another node, as a row by its list, is no longer pressed.
  if (!data.dragged || data.dragged == data.pressed) return;
  pointer.clicks = false;
  // Emptied before the Up is sent, so Release does not send a second one.
  if (const auto pressed = std::exchange(data.pressed, {})) Tell(*pressed, PointerKind::Up, data);
}

void EventSystem::Release(Pointer& pointer, const Ref<SceneNode>& hit, bool clicks) {
  PointerData& data = pointer.data;
  data.hit = hit;
  pointer.down = false;
  const auto pressed = data.pressed;
  if (pressed) Tell(*pressed, PointerKind::Up, data);
  if (clicks && pointer.clicks && hit) {
    if (hit == pointer.start) {
      Raise(hit, PointerKind::Click, data);
    } else if (pressed && hit->IsBelow(*pressed)) {
      // Pressed on one part of a control and released on another, as from its picture to its
      // label: the control itself gets the click.
      Raise(pressed, PointerKind::Click, data);
    }
  }
  if (const auto dragged = data.dragged) {
    // The target hears of the drop before the dragged node hears of the end, so the drag is still
    // in place when it looks.
    Raise(hit, PointerKind::Drop, data);
    // Tested again, because the handler of the drop may have destroyed the node.
    if (dragged) Tell(*dragged, PointerKind::EndDrag, data);
  }
  data.pressed = data.dragged = {};
}

EventSystem::Pointer& EventSystem::Finger(int finger) {
  for (const auto& pointer : state_.pointers) {
    if (pointer->data.finger == finger) return *pointer;
  }
  auto& added = *state_.pointers.emplace_back(std::make_unique<Pointer>());
  added.data.finger = finger;
  return added;
}

Ref<SceneNode> EventSystem::Look(Pointer& pointer, Vector2 position) {
  PointerData& data = pointer.data;
  data.delta = position - data.position;
  data.position = position;
  const auto hits = HitList(data);
  if (hits.empty()) return {};
  const auto canvas = Canvas::Of(*hits.front());
  // Stays the same while the pointer is down, so a drag that passes over another canvas keeps the
  // camera it began with.
  if (!pointer.down) data.camera = canvas ? canvas->Camera() : nullptr;
  return hits.front();
}

void EventSystem::StepMouse() {
  const Vector2 at = Input::Pointer();
  Pointer& mouse = Finger(kMouse);
  const bool moved = !Same(at, mouse.data.position), pressed = Input::MousePressed(0);
  const bool released = Input::MouseReleased(0), turned = Input::Wheel() != 0;
  // Without news the costly search for hits is left out.
  if (!moved && !pressed && !released && !turned) return;
  const auto hit = Look(mouse, at);
  // The press comes before the release, so that both within one frame still make a click. Press
  // enters the node itself, which is why a move in the same frame is skipped.
  if (pressed) Press(mouse, hit);
  if (moved && !pressed) Move(mouse, hit);
  if (released) Release(mouse, hit);
  if (turned) {
    mouse.data.scroll = {0, Input::Wheel()};
    // The line of the hit node comes first; a scroll view in front of it is asked if nobody there
    // handles the wheel.
    if (!Raise(hit, PointerKind::Scroll, mouse.data))
      Raise(ScrollAt(hit, at, mouse.data), PointerKind::Scroll, mouse.data);
  }
}

void EventSystem::Step() {
  if (const auto selected = Selected()) {
    PointerData data;
    Tell(*selected, PointerKind::UpdateSelected, data);
  }
  for (const TouchPoint& touch : Input::Touches()) {
    if (touch.phase == TouchPhase::Stationary) continue;
    Pointer& pointer = Finger(touch.finger);
    const auto hit = Look(pointer, touch.position);
    if (touch.phase == TouchPhase::Began) {
      Press(pointer, hit);
    } else {
      // A touch that ends is moved first as well, so the drag reaches its last position before the
      // release.
      Move(pointer, hit);
    }
    if (touch.phase != TouchPhase::Ended && touch.phase != TouchPhase::Canceled) continue;
    // A cancelled touch still gets its Up and the end of its drag, but no click.
    Release(pointer, hit, touch.phase == TouchPhase::Ended);
    Enter(pointer, {});
    // A lifted finger leaves nothing behind to hover, so its pointer goes after the exits were
    // told; the reference is invalid from here on. The mouse keeps its pointer.
    std::erase_if(state_.pointers, [&](const auto& known) { return known.get() == &pointer; });
  }
  if (Input::HasMouse()) StepMouse();
}

// Forgets selection, pointers and raycasters without telling any node.
void EventSystem::Clear() { state_ = {}; }

// The list holds plain pointers, so a raycaster has to be taken off before it is destroyed.
void EventSystem::Follow(Raycaster& raycaster, bool on) {
  if (on) {
    state_.raycasters.push_back(&raycaster);
  } else {
    std::erase(state_.raycasters, &raycaster);
  }
}

}  // namespace engine
