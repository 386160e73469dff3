#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace engine {
class ScrollView;
}

namespace G {

// Pulls the content of a scroll view up and down with a finger that began inside this rectangle.
class ScrollControl : public Component {
 public:
  Ref<ScrollView> rect;

  void StopControl() { Switch(false); }
  void ResetControl() { Switch(true); }

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  void Switch(bool on);

  Vector2 lastPos;
  bool isControl = true, isPointerDown = false;
};

}  // namespace G
