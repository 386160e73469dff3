/*
 * Shows a mount, with the hero's id as rider, through the shared RenderTextureKit. SetHorseView
 * looks up the mount and remembers it, then Render asks the kit to fill the picture. A drag finds
 * the same model again through RigOf and turns it. The static functions serve callers without this
 * component.
 */
#include "ui/previews/HorseShowModelView.h"

#include "config/StaticGroup.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "engine/scene/Binder.h"
#include "engine/widgets/TextureImage.h"
#include "ui/images/RenderTextureKit.h"
#include "util/Lists.h"
#include "util/Text.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

static int HorseRiderId() {
  const auto hero = SceneController::CurrentHero();
  // Without a hero the rider id is 0.
  return hero ? hero->characterVo->id : 0;
}

void HorseShowModelView::Fields(Binder& b) {
  b.Part(picture_, "");
  b.Field(size_, "textureSize");
}

void HorseShowModelView::SetHorseView(int horseId, int clearFlag) {
  const auto dress = Find<DressPo>(horseId);
  if (!dress) return;
  mount_ = dress;
  // White leaves the texture's colours as they are; another tint would stain the model.
  picture_->SetColor(Color::White);
  Render(*dress, size_, picture_, clearFlag);
}

CameraSettingParams HorseShowModelView::CameraOf(const DressPo& mount) {
  // The fields are x, y and the orthographic size, while the distance is fixed at 4. The default
  // text gives position (0, 1, 4) and size 1.8, and a missing field counts as 0.
  const auto numbers = StringUtil::SplitOften1(mount.cameraPosition.Empty() ? Cell("0|1|1.8") : mount.cameraPosition);
  const auto number = [&](int n) { return text::Float(At1(numbers, n, ""), 0); };
  return {.FieldOfView = 110,
          .mode = CameraSettingParams::kOrthographic,
          .size = number(3),
          .LocalPosition = {number(1), number(2), 4}};
}

void HorseShowModelView::Render(const DressPo& mount, Vector2 size, const Ref<TextureImage>& picture, int clearFlag) {
  RenderTextureKit::GetInstance()->SetHorseModelTexture(HorseRiderId(), mount.id, std::to_string(mount.resourceId),
                                                        size, CameraOf(mount), {.LocalEulerAngles = {0, 45, 0}},
                                                        picture, clearFlag);
}

Ptr<SceneNodeRenderTexture> HorseShowModelView::RigOf(const DressPo& mount, Vector2 size) {
  // Rider, resource, size and mount have to match what Render passed, or the kit is asked for a
  // different model.
  return RenderTextureKit::GetInstance()->GetRoleRenderObject(HorseRiderId(), std::to_string(mount.resourceId), size,
                                                              mount.id);
}

bool HorseShowModelView::PointerEvent(PointerKind kind, PointerData& data) {
  // Presses and releases are claimed too, though only a drag does anything.
  if (kind != PointerKind::Drag) return kind == PointerKind::Down || kind == PointerKind::Up;
  const auto rig = mount_ ? RigOf(*mount_, size_) : Ptr<SceneNodeRenderTexture>();
  // The model may not be there yet, in which case the drag is claimed without effect. Dragging
  // right by 10 turns it by -10 about the upright axis.
  if (rig && rig->m_GO) rig->m_GO->Transform().Turn({0, -data.delta.x, 0});
  return true;
}

}  // namespace G
