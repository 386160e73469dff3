/*
 * Shows a pet's model in a picture by way of RenderTextureKit and lets a finger turn it.
 * SetPetView keeps the pet and resource ids, and Model() uses them to look up the same rendered
 * object later. A press fetches that object, a drag turns it, and the click that ends a drag is
 * reported as handled.
 */
#include "features/pets/widgets/PetModelView.h"

#include "engine/scene/Binder.h"
#include "engine/widgets/TextureImage.h"
#include "features/pets/NewPetController.h"
#include "features/pets/PetProxy.h"
#include "ui/images/RenderTextureKit.h"

namespace G {

void PetModelView::Fields(Binder& b) { b.Part(picture_, ""); }

void PetModelView::SetPetView(int petID, int clearFlag, bool isFlyDown) {
  const auto shown = PetProxy::Instance().FindPet(petID);
  if (!shown) return;
  petId = petID;
  resourceId = shown->modelId;
  const PetCameraParam& view = shown->listCameraPosition;
  Node().Transform().SetLocalPosition({0, isFlyDown ? -view.uiHeight : 0, 0});
  // The model may already exist and have been turned, so it goes back to the starting pose.
  if (const auto model = Model()) model->Transform().SetLocalEuler(kPose);
  const CameraSettingParams camera{.FieldOfView = 110,
                                   .mode = CameraSettingParams::kOrthographic,
                                   .size = view.size,
                                   .LocalPosition = view.position,
                                   .LocalEulerAngles = view.rotation};
  RenderTextureKit::GetInstance()->SetHorseModelTexture(NewPetController::heroId(), petId, std::to_string(resourceId),
                                                        kSize, camera, {.LocalEulerAngles = kPose}, picture_,
                                                        clearFlag);
  // Drops the node of the pet shown before, so that the next press looks up the new one.
  pet = {};
}

bool PetModelView::PointerEvent(PointerKind kind, PointerData& data) {
  // The model may still be loading, so a press that finds none leaves this empty and the next
  // press tries again.
  if (kind == PointerKind::Down && !pet) pet = Model();
  if (kind == PointerKind::Drag && pet) pet->Transform().Turn({0, -data.delta.x, 0});
  // Up leaves the flag alone, because the Click still has to read it.
  if (kind == PointerKind::Down || kind == PointerKind::Drag) dragged_ = kind == PointerKind::Drag;
  // Whoever lets go of a turned pet doesn't mean the button that it stands on.
  if (kind == PointerKind::Click) return dragged_;
  return kind == PointerKind::Down || kind == PointerKind::Drag || kind == PointerKind::Up;
}

Ref<SceneNode> PetModelView::Model() const {
  const auto rig = RenderTextureKit::GetInstance()->GetRoleRenderObject(NewPetController::heroId(),
                                                                        std::to_string(resourceId), kSize, petId);
  return rig ? rig->m_GO : nullptr;
}

}  // namespace G
