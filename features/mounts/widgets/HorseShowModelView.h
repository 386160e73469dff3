#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// On a picture: shows a mount's model, which a finger turns.
class HorseShowModelView : public Component {
 public:
  // `clearFlag` is the group that the model is released with. An unknown mount changes nothing.
  void SetHorseView(int horseId, int clearFlag);

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

  Vector2 size_{400, 400};

 private:
  Ref<TextureImage> picture_;
  int horseId_ = 0, resourceId = 0;
};

// The large one of the mount window.
class HorseModelView : public HorseShowModelView {
 public:
  HorseModelView() { size_ = {700, 700}; }
};

}  // namespace G
