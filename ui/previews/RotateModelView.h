#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// On a model's picture: tells its window of the finger, for it to turn the model.
class RotateModelView : public Component {
 public:
  std::function<void(const PointerData&data)> onDragStartHandler, onDragEndHandler, onDragHandler;

 protected:
  bool PointerEvent(PointerKind kind, PointerData& data) override;
};

}  // namespace G
