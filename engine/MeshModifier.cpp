/*
 * Each call to Turned marks the vertices of the node's Graphic, if any, dirty.
 */
#include "engine/MeshModifier.h"

#include "engine/Graphic.h"
#include "engine/SceneNode.h"

namespace engine {

void MeshModifier::Turned(bool) {
  if (const auto graphic = Node().Get<Graphic>()) graphic->SetVerticesDirty();
}

}  // namespace engine
