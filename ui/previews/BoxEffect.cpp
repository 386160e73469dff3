/*
 * Builds one offscreen stage for the effect on first use and hands out copies of its picture. The
 * original stays in qualityRawImage for later calls, so callers own only their copy.
 */
#include "ui/previews/BoxEffect.h"

#include "engine/scene/SceneNode.h"
#include "engine/widgets/TextureImage.h"
#include "ui/effects/EffectStage.h"

namespace G {

Ref<SceneNode> BoxEffect::GetQualityRawImage() {
  if (!qualityRawImage) InitBoxEffect();
  // Build can give nothing; the ref then stays empty and the next call tries again.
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
  const EffectStage stage{.name = "BoxEffect",
                          .origin = {0, 2000, 0},
                          .effects = {{.file = "Q_MainIcon_05", .at = {-70, -70, 0}}},
                          .pictureSize = 110,
                          .cameraScale = {}};
  qualityRawImage = stage.Build();
}

}  // namespace G
