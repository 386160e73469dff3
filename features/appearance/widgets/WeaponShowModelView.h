#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

struct ResourcePo;

// A weapon of one or two parts before a camera of its own, which the player can turn in its picture.
class WeaponShowModelView : public Component {
 public:
  Ref<SceneNode> modelObj, weaponPos0, weaponPos1;
  Ref<TextureImage> modelRawImage;
  Ref<Camera> modelCamera;

  void InitPanel();
  void showObjectModel(int resId);
  void ClearAllModel();  // also the parts that are on their way

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  void ArrangeFor(int parts);
  void MoveCamera(float away) const;
  const Ref<SceneNode>& MountOf(int index) const { return index == 1 ? weaponPos1 : weaponPos0; }
  void LoadPart(const ResourcePo& part, int index);
  void Arrive(const Ref<SceneNode>& part, int index);

  static constexpr float kAway = 1.5f;  // of the camera

  Ref<SceneNode> _objectModel, secondImage_;
  std::vector<Ref<SceneNode>> _weaponPartModels;
  Vector3 place_;  // of the stage, in the world
  int requests_ = 0;
  int _showModelCount = 0;  // frames until the picture is shown, whatever has come
};

}  // namespace G
