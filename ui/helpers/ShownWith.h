#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Lists.h"

namespace G {

// The parts of that class that show with the node, from itself down, also while its window is covered or its page not
// chosen: what news change there must be right when it is seen again.
template <class T>
std::vector<Ref<T>> ShownWith(const SceneNode& node) {
  return Where(node.AllBelow<T>(true), [&](const Ref<T>& part) {
    const SceneNode* above = &part->Node();
    while (above != &node && above->Active()) above = &*above->Parent();
    return above == &node;
  });
}

}  // namespace G
