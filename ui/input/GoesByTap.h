#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// A panel that a window shows over itself. A tap on it hides it, and so does the back key, before it closes the window.
struct GoesByTap : Component {
  std::function<bool()> leave;  // for the back key, where more than the node has to go; false when nothing lies open

  bool Leave();
  static void Add(const Ref<SceneNode>& panel);
  static void Add(const Ref<Component>& panel) { Add(RefTo(&panel->Node())); }
};

}  // namespace G
