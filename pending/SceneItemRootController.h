/*
 * OnEnterScene makes one root node per item type and getRootByType hands them out, so it has to
 * run first: until then the Refs are empty. Each further call replaces all the roots, so a Ref
 * kept from before points at an old node.
 */
#pragma once

#include "engine/scene/SceneNode.h"
#include "util/Names.h"

namespace G {

enum class SceneItemRootType { Monster, Player, Particle, Sound, Item, NpcSpeeker };

class SceneItemRootController {
 public:
  static void OnEnterScene() {
    for (auto& root : roots) root = SceneNode::Make("Root");
  }
  static Ref<SceneNode> getRootByType(SceneItemRootType rootType) { return roots.at(static_cast<int>(rootType)); }

 private:
  // Indexed by SceneItemRootType, whose values run from Monster = 0 to NpcSpeeker = 5. A seventh
  // type needs a larger array, or at() throws.
  static inline std::array<Ref<SceneNode>, 6> roots;
};

}  // namespace G
