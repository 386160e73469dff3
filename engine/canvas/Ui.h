#pragma once

#include "engine/scene/SceneNode.h"

namespace engine {

// A finger on a node, whatever the layout. All act at once, and answer false when a player couldn't touch the node: it
// is inactive, takes no touches, or something in front covers the whole canvas.
class Ui {
 public:
  static bool Click(const Ref<SceneNode>& node);
  static bool Press(const Ref<SceneNode>& node);
  static bool Release(const Ref<SceneNode>& node);
  static bool Drag(const Ref<SceneNode>& node, Vector2 by);  // press, move by pixels, release

  template <class C>
  requires std::derived_from<C, Component>
  static bool Click(const Ref<C>& widget) { return widget && Click(Ref<SceneNode>(&widget->Node())); }

 private:
  static bool CanTouch(const Ref<SceneNode>& node);
};

}  // namespace engine
