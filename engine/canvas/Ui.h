#pragma once

#include "engine/scene/SceneNode.h"

namespace engine {

// A finger on the middle of a node, or near a corner, once the lists that hold it show it. All act at once, and answer
// false when a player couldn't touch the node: it is hidden, outside the screen, behind others, or takes no touches.
class Ui {
 public:
  static constexpr int kFinger = -2;  // no other pointer has this number

  static bool Click(const Ref<SceneNode>& node);
  static bool Press(const Ref<SceneNode>& node, int finger = kFinger);
  static bool Release(const Ref<SceneNode>& node, int finger = kFinger);  // without a node: beside everything
  static bool Drag(const Ref<SceneNode>& node, Vector2 by);               // press, move by pixels, release
  // What a finger there meets in front.
  static Ref<SceneNode> Touch(const SceneNode& node, int finger = kFinger);

  template <class C>
  requires std::derived_from<C, Component>
  static bool Click(const Ref<C>& widget) { return widget && Click(Ref<SceneNode>(&widget->Node())); }
};

}  // namespace engine
