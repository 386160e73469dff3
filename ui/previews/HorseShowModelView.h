#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct DressPo;
class SceneNodeRenderTexture;
struct CameraSettingParams;

// On a picture: shows a mount's model, which a finger turns.
class HorseShowModelView : public Component {
 public:
  // `clearFlag` is the group that the model is released with. An unknown mount changes nothing.
  void SetHorseView(int horseId, int clearFlag);

  // For a picture that another widget looks after.
  static void Render(const DressPo& mount, Vector2 size, const Ref<TextureImage>& picture, int clearFlag);
  static CameraSettingParams CameraOf(const DressPo& mount);
  static Ptr<SceneNodeRenderTexture> RigOf(const DressPo& mount, Vector2 size);  // none until it is there

 protected:
  void Fields(Binder& b) override;
  bool PointerEvent(PointerKind kind, PointerData& data) override;

  Vector2 size_{400, 400};

 private:
  Ref<TextureImage> picture_;
  Row<DressPo> mount_;
};

// The large one of the mount window.
class HorseModelView : public HorseShowModelView {
 public:
  HorseModelView() { size_ = {700, 700}; }
};

}  // namespace G
