#pragma once

#include "engine/canvas/UiMesh.h"
#include "engine/scene/Component.h"

namespace engine {

// Changes the mesh of the graphic beside it, each time it is built, while switched on.
class MeshModifier : public Widget {
 public:
  virtual void ModifyMesh(UiMesh& mesh) = 0;

 protected:
  void Turned(bool on) override;
};

}  // namespace engine
