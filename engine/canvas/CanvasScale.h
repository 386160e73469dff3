#pragma once

#include "engine/core/Math.h"
#include "engine/scene/Component.h"

namespace engine {

// Keeps windows made for one screen size in proportion on all others.
class CanvasScale : public Component {
 public:
  Vector2 reference{1136, 640};
  float match = 1;  // 0 keeps the width of the reference, 1 its height while the width fits

  float Factor() const;  // pixels of the screen for one unit

 protected:
  void Fields(Binder& b) override;
};

}  // namespace engine
