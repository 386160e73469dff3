#pragma once

#include "engine/scene/SceneNode.h"

namespace engine {

// What was destroyed in this frame and waits for its last hooks, and what is to be destroyed after a while.
class Graves {
 public:
  static void End(SceneNode& tree);
  static void End(Component& component);
  static void RunHooks(SceneNode& tree);
  static void Later(const Ref<SceneNode>& node, float seconds);
  // At the end of the frame: the hooks, then the memory.
  static void Bury();
  static void Clear();

 private:
  static void RunHooks(Component& component);
};

}  // namespace engine
