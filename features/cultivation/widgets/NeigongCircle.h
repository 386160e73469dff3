#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// A dial that turns while it is held, and completes once.
class NeigongCircle : public Component {
 public:
  std::function<void()> OnComplete;
  int rotationZ = 120;      // degrees at which it completes
  float rotationSpeed = 0;  // degrees a frame

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;
  void Frame() override;

 private:
  Ref<Image> mImg;
  bool isPressing = false;
};

}  // namespace G
