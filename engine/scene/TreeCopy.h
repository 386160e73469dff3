#pragma once

namespace engine {

class SceneNode;

// Copies a subtree outside of every scene; no hook has run when it comes back.
class TreeCopy {
 public:
  static SceneNode& Make(const SceneNode& source);
};

}  // namespace engine
