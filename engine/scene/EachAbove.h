#pragma once

#include "engine/scene/SceneNode.h"

namespace engine {

// Visits the components of a kind on a node and on those above it, the nearest first, until one answers false.
template <class C, class Visit>
bool EachAbove(const SceneNode& node, Visit&& visit) {
  for (auto at = node.Above<C>(); at;) {
    if (!visit(*at)) return false;
    const auto above = at->Node().Parent();
    at = above ? above->template Above<C>() : nullptr;
  }
  return true;
}

}  // namespace engine
