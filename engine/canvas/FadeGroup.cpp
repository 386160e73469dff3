#include "engine/canvas/FadeGroup.h"

#include "engine/scene/Binder.h"

namespace engine {

void FadeGroup::Fields(Binder& b) {
  b.Field(alpha, "alpha");
  b.Field(interactable, "interactable");
  b.Field(blocksTouches, "blocksTouches");
  b.Field(ignoreParents, "ignoreParents");
}

// Visits the groups that hold for a node until one answers false.
template <class Visit>
static bool EachFadeGroup(const SceneNode& node, Visit&& visit) {
  for (auto at = node.Above<FadeGroup>(); at;) {
    if (at->IsEnabled()) {
      if (!visit(*at)) return false;
      if (at->ignoreParents) break;
    }
    const auto above = at->Node().Parent();
    at = above ? above->Above<FadeGroup>() : nullptr;
  }
  return true;
}

float FadeGroup::AlphaAt(const SceneNode& node) {
  float alpha = 1;
  EachFadeGroup(node, [&](const FadeGroup& group) {
    alpha *= group.alpha;
    return true;
  });
  return alpha;
}

bool FadeGroup::IsInteractable(const SceneNode& node) {
  return EachFadeGroup(node, [](const FadeGroup& group) { return group.interactable; });
}

bool FadeGroup::TakesTouches(const SceneNode& node) {
  return EachFadeGroup(node, [](const FadeGroup& group) { return group.blocksTouches; });
}

}  // namespace engine
