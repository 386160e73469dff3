#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

// A panel that a window shows over itself. A tap on it hides it, and so does the back key, before it closes the window.
struct GoesByTap : Component {
  static void Add(const Ref<SceneNode>& panel);
  static void Add(const Ref<Component>& panel) { Add(RefTo(&panel->Node())); }
};

}  // namespace G
