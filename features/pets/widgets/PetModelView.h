#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

// On a picture: shows a pet's model, which a finger turns. Pictures of the same pet share the model.
class PetModelView : public Component {
 public:
  // `clearFlag` is the group that the model is released with. An unknown pet changes nothing.
  void SetPetView(int petID, int clearFlag, bool isFlyDown);

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

 private:
  static constexpr Vector2 kSize{400, 400};
  static constexpr Vector3 kPose{0, 25, 0};

  Ref<SceneNode> Model() const;  // none while it loads

  Ref<TextureImage> picture_;
  Ref<SceneNode> pet;     // the model that is being turned
  bool dragged_ = false;  // since the last press
  int petId = 0, resourceId = 0;
};

}  // namespace G
