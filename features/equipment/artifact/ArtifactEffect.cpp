/*
 * Builds the artifact's effect image on the first request and gives each caller its own copy.
 */
#include "features/equipment/artifact/ArtifactEffect.h"

#include "engine/widgets/TextureImage.h"
#include "ui/effects/EffectStage.h"

namespace G {

Ref<TextureImage> ArtifactEffect::GetQualityRawImage() {
  // A failed build leaves the reference empty, so the next call tries again.
  if (!qualityRawImage) InitBoxEffect();
  const auto image = SceneNode::Copy(qualityRawImage);
  // Set on the copy alone, so the stored image keeps its own crop.
  if (image) image->SetUv({0.1f, 0.3f, 0.8f, 0.8f});
  return image;
}

void ArtifactEffect::InitBoxEffect() {
  const EffectStage stage{.name = "ArtifactEffect",
                          .origin = {1000, 2000, 200},
                          .effects = {{.file = "ling_effect_fazhen", .scale = 2.5f}},
                          .textureSize = 1024,
                          .pictureSize = 500,
                          .cameraScale = {},
                          .cameraDistance = 200};
  qualityRawImage = stage.Build();
}

}  // namespace G
