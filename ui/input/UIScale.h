#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// Press feedback: shrinks a node a little.
class UIScale : public Component {
 public:
  Ref<SceneNode> ScaleTargetSceneNode;  // none: its own

  // Hands an event on to what else lies under the pointer.
  static void PassEvent(PointerData& eventData, PointerKind kind);

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  std::optional<Vector3> defaultScale;  // since the first press
};

}  // namespace G
