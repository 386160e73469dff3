/*
 * Builds a small stage under the "Utility" node: effects are placed around origin, a camera there
 * films them, and Build returns the image that shows the result. Effects, camera and image share
 * one root node, so destroying it ends them together.
 */
#include "ui/effects/EffectStage.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "ui/effects/UiEffect.h"
#include "ui/previews/GRender.h"

namespace G {

Ref<TextureImage> EffectStage::Build() const {
  const auto utility = World::Find("Utility");
  if (!utility) return {};
  const auto root = SceneNode::Make(name, utility);
  for (const Effect& effect : effects) AddEffect(effect, root);
  return CreateCamera(root);
}

void EffectStage::AddEffect(const Effect& effect, const Ref<SceneNode>& root) const {
  // On a stage named "Fire", number 0 gives "Fire" and number 2 gives "Fire2".
  const auto node = SceneNode::Make(effect.number == 0 ? name : name + std::to_string(effect.number), root);
  node->Transform().SetLocalPosition(origin + effect.at);
  node->Transform().SetLocalScale(Vector3::One * effect.scale);
  UiEffect(node, effect.file, {}, false, CanvasLayerOption::CachePool);
}

Ref<TextureImage> EffectStage::CreateCamera(const Ref<SceneNode>& root) const {
  constexpr int kSolidColor = 2;
  const auto camera = SceneNode::Make("GRender_WhiteCamera", root)->Add<Camera>();
  // Stands back along z, so that effects at the origin lie in front of it.
  camera->Node().Transform().SetLocalPosition(origin + Vector3{0, 0, -cameraDistance});
  camera->Node().Transform().SetLocalScale(cameraScale);
  camera->clearMode = kSolidColor;
  // Leaves out whatever is on other layers, even if it stands within the view.
  camera->cullingMask = LayerMask({"UI_Effect"});
  camera->orthographic = true;
  camera->size = 140;

  const auto picture = SceneNode::Make("RawImage", root)->Add<TextureImage>();
  picture->Node().Transform().SetLocalPosition({0, -2000, 0});
  GRender::CreateGRender(camera, picture, textureSize, shader);
  picture->catchesTouches = false;
  picture->Box().SetSizeDelta({pictureSize, pictureSize});
  return picture;
}

}  // namespace G
