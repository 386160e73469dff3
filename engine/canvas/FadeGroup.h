#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Fades and locks all that lies below its node.
class FadeGroup : public Widget {
 public:
  float alpha = 1;
  bool interactable = true;
  bool blocksTouches = true;  // off: touches pass through
  bool ignoreParents = false;

  // What the groups from the node up make of it.
  static float AlphaAt(const SceneNode& node);
  static bool IsInteractable(const SceneNode& node);
  static bool TakesTouches(const SceneNode& node);

 protected:
  void Fields(Binder& b) override;
};

}  // namespace engine
