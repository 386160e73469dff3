/*
 * Shows a weapon's parts through a camera whose picture goes to a widget. showObjectModel clears
 * the last weapon, puts camera and mounts back, asks for each part and sets up the picture. The
 * parts come later through Arrive, and the picture is shown with the one on the first mount or
 * when the countdown in Frame ends. The request number ties each part to the weapon it was asked
 * for.
 */
#include "features/appearance/widgets/WeaponShowModelView.h"

#include "config/records/ResourcePo.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/scene/Binder.h"
#include "engine/scene/Layers.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "ui/BaseUIView.h"
#include "ui/helpers/Rows.h"
#include "ui/images/RenderTextureKit.h"
#include "ui/previews/GRender.h"
#include "util/Text.h"
#include "world/characters/SceneNodeFactory.h"

namespace G {

void WeaponShowModelView::Fields(Binder& b) {
  b.Part(modelObj, "ModelObject_W");
  b.Part(_objectModel, "ModelObject_W/weapon");
  b.Part(weaponPos0, "ModelObject_W/weapon/weaponPoss/weaponPos0");
  b.Part(weaponPos1, "ModelObject_W/weapon/weaponPoss/weaponPos1");
  b.Part(modelCamera, "ModelObject_W/ModelCamera");
  b.PartIfAny(modelRawImage, "Mask/ModelRawImage");
  b.Part(modelRawImage, "ModelRawImage");  // where there is no mask
  b.PartIfAny(secondImage_, "ModelRawImage2");
}

void WeaponShowModelView::InitPanel() {
  // The place is taken once and kept, since InitPanel runs again for later weapons and would
  // otherwise use up a new place each time.
  if (place_ == Vector3::Zero) place_ = GRender::NextPlace();
  modelObj->Transform().SetPosition(place_);
  _objectModel->Transform().SetLocalEuler({0, 90, 0});  // a blade is seen from its side
  modelCamera->cullingMask = LayerMask({RenderTextureKit::kLayer});
  GRender::Face(*modelCamera, {0, 0, kAway});
  HideParts(modelRawImage, secondImage_);
  const auto turn = [this](const PointerData& pointer) {
    if (!_weaponPartModels.empty()) _objectModel->Transform().Turn({0, -pointer.delta.x, 0});
  };
  // Replacing the whole list keeps it at one drag entry however often InitPanel runs.
  modelRawImage->Node().GetOrAdd<PointerTrigger>()->entries = {{PointerKind::Drag, WhenAlive(RefTo(this), turn)}};
}

void WeaponShowModelView::showObjectModel(int resId) {
  constexpr int kMostFrames = 20;
  ClearAllModel();
  const auto parts = SceneNodeFactory::PartsOfWeapon(resId);
  ArrangeFor(static_cast<int>(parts.size()));
  for (int index = 0; const auto part : parts) LoadPart(*part, index++);
  // Frame shows the picture on its twentieth call from here, even if no part has come by then.
  _showModelCount = kMostFrames;
  GRender::CreateGRender(modelCamera, modelRawImage, 1024, "GRenderShader");
}

// The last weapon may have moved the camera and the mounts. Two parts lie crossed.
void WeaponShowModelView::ArrangeFor(int parts) {
  constexpr float kHalfABlade = -0.4f;
  // A single part stays at pitch 0; two get -20 and 20, so 40 lies between them.
  const float spread = parts > 1 ? 20 : 0;
  MoveCamera(kAway);
  for (const auto& [mount, pitch] : {std::pair{weaponPos0, -spread}, {weaponPos1, spread}}) {
    mount->Transform().SetLocalPosition({0, 0, kHalfABlade});
    mount->Transform().SetLocalEuler({pitch, 0, 0});
  }
}

void WeaponShowModelView::MoveCamera(float away) const {
  auto& camera = modelCamera->Node().Transform();
  camera.SetLocalPosition({camera.LocalPosition().x, camera.LocalPosition().y, away});
}

void WeaponShowModelView::ClearAllModel() {
  // Parts on their way carry the old number and are destroyed on arrival instead of joining the
  // next weapon.
  ++requests_;
  for (const auto& part : std::exchange(_weaponPartModels, {})) Destroy(part);
  HideParts(modelRawImage, secondImage_);
}

void WeaponShowModelView::LoadPart(const ResourcePo& part, int index) {
  // Runs after ArrangeFor, so the numbers of the part win over the defaults, and text that is no
  // number keeps them.
  if (const auto height = text::TryFloat(part.appearanceCameraHeight)) MoveCamera(*height);
  if (const auto distance = text::TryFloat(part.appearanceCameraDistance)) {
    MountOf(index)->Transform().SetLocalPosition({0, 0, *distance});
  }
  const auto arrive = [self = RefTo(this), request = requests_](const Ref<SceneNode>& model, int place) {
    if (!self || request != self->requests_) return Destroy(model);
    self->Arrive(model, place);
  };
  SceneNodeFactory::createWeapon(part.id, index, arrive);
}

void WeaponShowModelView::Arrive(const Ref<SceneNode>& part, int index) {
  BaseUIView::setParent(part, MountOf(index));
  RenderTextureKit::SetLayer(part);
  _weaponPartModels.push_back(part);
  // The second mount alone doesn't open the picture.
  if (MountOf(index) == weaponPos0) ShowPart(modelRawImage, true);
}

void WeaponShowModelView::Frame() {
  // Zero means that the countdown is over, so the lines below run once for each weapon.
  if (_showModelCount == 0 || --_showModelCount > 0) return;
  ShowPart(modelRawImage, true);
  modelObj->Transform().SetPosition(place_);
}

}  // namespace G
