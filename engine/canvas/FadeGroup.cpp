/*
 * Walks from a node up through its parents and joins the enabled FadeGroups on the way into one
 * answer: a product of alphas, or a yes that a single group can turn into a no. Nothing is kept
 * between calls, so a changed field counts at the next question.
 */
#include "engine/canvas/FadeGroup.h"

#include "engine/scene/Binder.h"
#include "engine/scene/EachAbove.h"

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
  bool all = true;
  EachAbove<FadeGroup>(node, [&](const FadeGroup& group) {
    if (!group.IsEnabled()) return true;
    all = visit(group);
    // The walk ends either on a refusal or at a group with ignoreParents, so the answer is kept in
    // all and not taken from the walk. Such a group still counts itself: 0.5 below another 0.5
    // gives 0.5, not 0.25.
    return all && !group.ignoreParents;
  });
  return all;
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
