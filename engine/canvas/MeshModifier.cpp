/*
 * Marks the graphic beside it dirty when switched on or off, so that its mesh is built again with
 * or without the change.
 */
#include "engine/canvas/MeshModifier.h"

#include "engine/canvas/Graphic.h"
#include "engine/scene/SceneNode.h"

namespace engine {

void MeshModifier::Turned(bool) {
  if (const auto graphic = Node().Get<Graphic>()) graphic->SetVerticesDirty();
}

}  // namespace engine
