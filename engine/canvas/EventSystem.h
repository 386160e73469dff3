#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"

namespace engine {

class Raycaster;

// Brings the events of the pointers to the nodes. Scenes carry it as a component, for code that looks for it.
class EventSystem : public Component {
 public:
  static Ref<SceneNode> Selected();
  static void Select(const Ref<SceneNode>& node);
  static bool Selecting();  // while the events of a selection run

  // To all components of the node and, until one handles it, to those above. Answers the node that did.
  static Ref<SceneNode> Raise(const Ref<SceneNode>& node, PointerKind kind, PointerData& data);
  // What lies under a pointer on all canvases, front first.
  static std::vector<Ref<SceneNode>> HitList(const PointerData& pointer);

 private:
  friend class Engine;
  friend class Raycaster;
  friend class Ui;

  // A finger from its press to its release.
  struct Pointer {
    PointerData data;
    Ref<SceneNode> start;                 // the front node under the press
    std::vector<Ref<SceneNode>> entered;  // the front node and those above it
    bool down = false, clicks = false, pulls = false;
  };
  static constexpr float kPull = 10;  // pixels before a press becomes a drag
  static constexpr int kMouse = -1;   // its finger
  struct State;
  static State state_;

  static bool InFront(const SceneNode& a, const SceneNode& b);  // on canvases of the same order
  static bool Tell(SceneNode& node, PointerKind kind, PointerData& data);
  // The scroll view that has nothing to touch there, as between two rows, where a finger reaches what lies behind it.
  static Ref<SceneNode> ScrollAt(const Ref<SceneNode>& hit, Vector2 at, const PointerData& data);
  static void Enter(Pointer& pointer, const Ref<SceneNode>& node);
  static void Press(Pointer& pointer, const Ref<SceneNode>& hit);
  static void Move(Pointer& pointer, const Ref<SceneNode>& hit);
  static void Release(Pointer& pointer, const Ref<SceneNode>& hit, bool clicks = true);
  static Pointer& Finger(int finger);
  // Moves a pointer and answers what is in front there.
  static Ref<SceneNode> Look(Pointer& pointer, Vector2 position);
  static void StepMouse();

  static void Follow(Raycaster& raycaster, bool on);
  static void Step();
  static void Clear();
};

}  // namespace engine
