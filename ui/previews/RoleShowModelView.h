#pragma once

#include "engine/scene/Component.h"
#include "ui/previews/ModelVariable.h"
#include "util/Cell.h"

namespace G {

// A window's own little stage with one model, which the player can turn in its picture. Shows what was asked for last.
class RoleShowModelView : public Component {
 public:
  Ref<SceneNode> modelObj;  // the stage
  Ref<TextureImage> modelRawImage;
  Ref<SceneNode> shadowsObj;  // not every stage has one
  Ref<Camera> modelCamera;
  Vector3 initPos;  // of the stage, in the world; zero: a place of its own

  void InitPanel();
  void showRoleModal(const Ptr<ModelVariable>& mv);
  // "x|y|z|scale", or "x|y|z|pitch|yaw|roll|scale". With any other text the model stands as most monsters do.
  void showMonsterModel(int modelId, Cell modelParameter);
  // A companion, in the picture that a role or a monster has set up before.
  void showTorvinModal(int modelAvatar, int weaponAvatar, bool showMirror);
  void hideModelRawImage();
  const Ref<SceneNode>& Model() const { return _roleModel; }

 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  using Arrived = std::function<void(const Ref<SceneNode>& model)>;

  // Empties the stage. What it answers takes the model that is loaded next, and lets `place` see to it.
  Arrived Expect(std::function<void()> place);
  void SetUpPicture();
  void CreateModal(const ModelVariable& mv);
  void Arm(int weaponAvatar);
  void Reveal(bool showMirror);
  void WaitAndShowMirror();

  Ref<SceneNode> _roleModel;
  int requests_ = 0;
  int _showModelCount = 0;  // frames until the picture is shown
  Ref<Animator> ani;        // of a companion
};

}  // namespace G
