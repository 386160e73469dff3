/*
 * Runs a small stage whose camera feeds a picture in a window. InitPanel comes first; then a show
 * method empties the stage through Expect and starts a load, and the callback places the model,
 * arms it where needed and reveals the picture. Loads may finish in any order, so a request number
 * decides which model is kept. A mirror request delays the reveal by a countdown in Frame.
 */
#include "ui/previews/RoleShowModelView.h"

#include "config/helpers/StringUtil.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/TextureImage.h"
#include "features/role/NewClanType.h"
#include "ui/helpers/Util_NAD.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/previews/GRender.h"
#include "util/Text.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/effects/Shadows.h"

namespace G {

// "0|0.2|0|0.5" gives position (0, 0.2, 0) and scale 0.5. Seven or more fields put angles before
// the scale. Other counts, five and six included, get the default, and an unreadable field becomes
// 0.
static ModelObjectSettingParams MonsterPlacement(Cell modelParameter) {
  std::vector<float> n;
  for (const auto& field : StringUtil::SplitOften1(modelParameter.Text())) n.push_back(text::Float(field, 0));
  if (n.size() == 4) return {{n.at(0), n.at(1), n.at(2)}, {}, Vector3::One * n.at(3)};
  if (n.size() >= 7) return {{n.at(0), n.at(1), n.at(2)}, {n.at(3), n.at(4), n.at(5)}, Vector3::One * n.at(6)};
  return {{0, 0.35f, 0}, {}, Vector3::One * 0.4f};
}

void RoleShowModelView::Fields(Binder& b) {
  b.Part(modelObj, "ModelObject");
  b.PartIfAny(modelRawImage, "Mask/ModelRawImage");
  b.Part(modelRawImage, "ModelRawImage");  // where there is no mask
  b.PartIfAny(shadowsObj, "ModelObject/Shadows");
  b.Part(modelCamera, "ModelObject/ModelCamera");
  b.Field(initPos, "initPos");
}

void RoleShowModelView::InitPanel() {
  // The place is kept in initPos because WaitAndShowMirror puts the stage back there.
  if (initPos == Vector3::Zero) initPos = GRender::NextPlace();
  modelObj->Transform().SetPosition(initPos);
  modelCamera->cullingMask = LayerMask({RenderTextureKit::kLayer});
  GRender::Face(*modelCamera, {0, 1, 2.3f});
  hideModelRawImage();
  const auto turn = [this](const PointerData& pointer) {
    if (_roleModel) _roleModel->Transform().Turn({0, -pointer.delta.x, 0});
  };
  // Assigning the whole list means that a repeated call doesn't add a second turn to each drag.
  modelRawImage->Node().GetOrAdd<PointerTrigger>()->entries = {{PointerKind::Drag, WhenAlive(RefTo(this), turn)}};
}

void RoleShowModelView::showRoleModal(const Ptr<ModelVariable>& mv) {
  SetUpPicture();
  const auto arrived = Expect([this, mv] { CreateModal(*mv); });
  SceneNodeFactory::createUIRole(
      mv, [arrived](const Ptr<ModelVariable>& built) { arrived(built->Model); }, RefTo(this));
}

void RoleShowModelView::showMonsterModel(int modelId, Cell modelParameter) {
  SetUpPicture();
  const auto place = [this, placement = MonsterPlacement(modelParameter)] {
    placement.Place(*_roleModel);
    Reveal(false);
  };
  SceneNodeFactory::creatTemplate(modelId, Expect(place));
}

void RoleShowModelView::showTorvinModal(int modelAvatar, int weaponAvatar, bool showMirror) {
  const auto place = [=, this] {
    Arm(weaponAvatar);
    Transform& eye = modelCamera->Node().Transform();
    const Vector3 from = eye.LocalPosition();
    // World angles and a world position make the view independent of how the stage was turned. A
    // camera at local (0, 1, 2.3) goes to 1 above and 2.3 before the stage, looking along +z, and
    // the model is turned by 180 to face it.
    eye.SetEuler({});
    eye.SetPosition(modelObj->Transform().Position() + Vector3{0, from.y, -std::abs(from.z)});
    ModelObjectSettingParams{.LocalPosition = {0, 0.05f, 0}}.Place(*_roleModel);
    _roleModel->Transform().SetEuler({0, 180, 0});
    Reveal(showMirror);
    ani = _roleModel->Get<Animator>();
  };
  SceneNodeFactory::creatTemplate(modelAvatar, Expect(place));
}

void RoleShowModelView::hideModelRawImage() { modelRawImage->Node().SetActive(false); }

void RoleShowModelView::Frame() {
  // The count acts only on reaching 0, so the mirror step runs once for each request.
  if (_showModelCount > 0 && --_showModelCount == 0) WaitAndShowMirror();
  if (ani) ani->SetBool("Idle2", true);
}

RoleShowModelView::Arrived RoleShowModelView::Expect(std::function<void()> place) {
  Destroy(_roleModel);
  // A countdown left from the last model would reveal the picture before the new one is there.
  _showModelCount = 0;
  return [self = RefTo(this), request = ++requests_, place = std::move(place)](const Ref<SceneNode>& model) {
    // If request 2 is made while 1 still loads, requests_ is 2 when model 1 arrives, so that model
    // is destroyed. The same happens once the view is gone.
    if (!self || request != self->requests_) return Destroy(model);
    // place works on _roleModel, so the model is stored, parented and put on the camera's layer
    // first.
    self->_roleModel = model;
    model->SetParent(self->modelObj);
    RenderTextureKit::SetLayer(model);
    place();
  };
}

void RoleShowModelView::SetUpPicture() {
  // The picture stays hidden until the model has arrived.
  hideModelRawImage();
  GRender::CreateGRender(modelCamera, modelRawImage, 1024, "GRenderShader");
}

void RoleShowModelView::CreateModal(const ModelVariable& mv) {
  constexpr int kUnanimatedAvatar = 70067;
  Arm(mv.WeaponAvatar);
  // The stage turns first; the model's yaw is then relative to it.
  if (mv.setParentRotation) RenderTextureKit::FaceSceneCamera(*modelObj);
  ModelObjectSettingParams{.LocalEulerAngles = {0, mv.rotation, 0}}.Place(*_roleModel);
  if (shadowsObj) {
    shadowsObj->SetActive(mv.ShowShadows);
    const auto plane = shadowsObj->Below<DynamicShadows>(true);
    if (plane && mv.ShowShadows) plane->target = _roleModel;
  }
  Reveal(mv.ShowMirror);
  if (mv.ModelAvatar != kUnanimatedAvatar) {
    Util_NAD::bindAnimationController(_roleModel, NewClanType::GetClanAnimPath(mv.CareerId));
  }
  Destroy(_roleModel->Below<DetailSwitcher>(true));  // the finest mesh stays
}

void RoleShowModelView::Arm(int weaponAvatar) {
  // The weapon may arrive after the model's layer was set, and the camera draws only that layer,
  // so it is set again. The callback holds the model itself, since _roleModel may be another one
  // by then.
  Util_NAD::bindWeapon(_roleModel, weaponAvatar, [model = _roleModel] { RenderTextureKit::SetLayer(model); });
}

void RoleShowModelView::Reveal(bool showMirror) {
  constexpr int kMirrorFrames = 40;
  if (showMirror) {
    // The picture stays hidden for these frames, about two thirds of a second at 60 frames a
    // second.
    _showModelCount = kMirrorFrames;
  } else {
    modelRawImage->Node().SetActive(true);
  }
}

void RoleShowModelView::WaitAndShowMirror() {
  Reveal(false);
  modelObj->Transform().SetPosition(initPos);
  // Any turn made during the wait is replaced by the usual angle.
  if (_roleModel) _roleModel->Transform().SetLocalEuler({0, RenderTextureKit::DefaultRoleModelRotationY, 0});
}

}  // namespace G
