/*
 * Makes a fresh root node for each kind on entering a scene, and gives null for a kind out of
 * range.
 */
#include "world/scene/SceneItemRootController.h"

namespace G {

void SceneItemRootController::OnEnterScene() {
  // kNames must keep the order of SceneItemRootType, whose value is the index: Sound is 3.
  std::ranges::transform(kNames, roots.begin(), [](const char* name) { return SceneNode::Make(name); });
}

Ref<SceneNode> SceneItemRootController::getRootByType(SceneItemRootType rootType) {
  const auto index = static_cast<std::size_t>(rootType);
  return index < roots.size() ? roots.at(index) : nullptr;
}

}  // namespace G
