#pragma once

#include "engine/scene/SceneNode.h"

namespace engine {

// A finger on the middle of a node, or near a corner, once the lists that hold it show it. All act at once, and answer
// false when a player couldn't touch the node: it is hidden, outside the screen, behind others, or takes no touches.
class Ui {
 public:
  static bool Click(const Ref<SceneNode>& node);
  static bool Press(const Ref<SceneNode>& node);
  static bool Release(const Ref<SceneNode>& node);
  static bool Drag(const Ref<SceneNode>& node, Vector2 by);  // press, move by pixels, release
  static Ref<SceneNode> Touch(const SceneNode& node);        // what a finger there meets in front

  template <class C>
  requires std::derived_from<C, Component>
  static bool Click(const Ref<C>& widget) { return widget && Click(Ref<SceneNode>(&widget->Node())); }
};

}  // namespace engine
