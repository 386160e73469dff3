#include "ui/previews/BoxEffect.h"

#include "engine/canvas/UiRect.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/space/Camera.h"
#include "engine/widgets/TextureImage.h"
#include "ui/effects/UiEffect.h"
#include "ui/images/SceneNodeRenderTexture.h"
#include "ui/previews/GRender.h"

namespace G {

Ref<SceneNode> BoxEffect::GetQualityRawImage() {
  if (!qualityRawImage) InitBoxEffect();
  if (!qualityRawImage) return {};
  const auto copy = SceneNode::Copy(RefTo(&qualityRawImage->Node()));
  SetRawImageQuality(copy);
  return copy;
}

// The effect plays in the lower left quarter of the texture.
void BoxEffect::SetRawImageQuality(const Ref<SceneNode>& img) {
  img->Get<TextureImage>()->SetUv({0.1f, 0.1f, 0.3f, 0.3f});
}

void BoxEffect::InitBoxEffect() {
  constexpr Vector3 effectInitPos{0, 2000, 0};
  const auto utility = World::Find("Utility");
  if (!utility) return;
  const auto root = SceneNode::Make("BoxEffect", utility);
  const auto add = [&](std::string_view name, Vector3 place) {
    const auto node = SceneNode::Make(name, root);
    node->Transform().SetLocalPosition(place);
    return node;
  };
  UiEffect(add("BoxEffect", effectInitPos + Vector3{-70, -70, 0}), "Q_MainIcon_05", {}, false,
           CanvasLayerOption::CachePool);

  const auto camera = add("GRender_WhiteCamera", effectInitPos + Vector3{0, 0, -10})->Add<Camera>();
  camera->Node().Transform().SetLocalScale({});
  camera->clearMode = CameraSettingParams::kSolidColour;
  camera->cullingMask = LayerMask({"UI_Effect"});
  camera->orthographic = true;
  camera->size = 140;

  qualityRawImage = add("RawImage", {0, -2000, 0})->Add<TextureImage>();
  GRender::CreateGRender(camera, qualityRawImage, 256, "GRenderShaderM");
  qualityRawImage->catchesTouches = false;
  qualityRawImage->Node().Rect()->SetSize({110, 110});
}

}  // namespace G
