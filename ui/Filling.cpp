/*
 * Stores on a node what fills it, to be run once more.
 */
#include "ui/Filling.h"

#include "engine/scene/SceneNode.h"

namespace G {

void Filling::Remember(SceneNode& view, std::function<void()> fill) {
  auto filling = view.Get<Filling>();
  if (!filling) filling = view.Add<Filling>();
  filling->fill_ = std::move(fill);
}

bool Filling::Again(const SceneNode& view) {
  const auto filling = view.Get<Filling>();
  if (!filling) return false;
  // A copy, since `fill` may call `Remember`, which would replace the function while it runs.
  const auto fill = filling->fill_;  // which may bring another
  fill();
  return true;
}

}  // namespace G
