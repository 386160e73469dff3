/*
 * Draws the glows once into a shared picture and hands out copies whose UV window picks a single
 * glow. The picture is built at the first request; while there is none, each further request tries
 * again. SetRawImageQuality and InitItemEffect both split the quality by kGrid, and the two have
 * to agree.
 */
#include "features/equipment/widgets/EquipCellEffect.h"

#include "engine/widgets/TextureImage.h"
#include "ui/effects/EffectStage.h"

namespace G {

Ref<TextureImage> EquipCellEffect::GetQualityRawImage(std::string_view effectName) {
  if (!qualityRawImage) InitItemEffect();
  const auto image = SceneNode::Copy(qualityRawImage);
  if (image) SetRawImageQuality(*image, effectName);
  return image;
}

void EquipCellEffect::SetRawImageQuality(TextureImage& image, std::string_view effectName) {
  constexpr std::array<float, kGrid> kEdges{0.1f, 0.35f, 0.6f};
  if (const auto quality = QualityOf(effectName)) {
    // Quality 5 gives 5 / 3 = 1 and 5 % 3 = 2, so the window starts at 0.35 and 0.6. Without a
    // usable digit the image keeps its window.
    image.SetUv({kEdges.at(*quality / kGrid), kEdges.at(*quality % kGrid), 0.3f, 0.3f});
  }
}

std::optional<int> EquipCellEffect::QualityOf(std::string_view effectName) {
  const int digit = effectName.empty() ? -1 : effectName.back() - '0';
  if (digit < 0 || digit > kQualities) return {};
  return digit;
}

void EquipCellEffect::InitItemEffect() {
  constexpr float kCell = 70;
  EffectStage stage{.name = "EquipCellEffect",
                    .origin = effectInitPos,
                    .textureSize = 512,
                    .shader = "GRenderShader",
                    .cameraScale = {}};
  for (int quality = 1; quality <= kQualities; ++quality) {
    // The -1 centres the grid on index 1: quality 5 lands at (0, 70), quality 8 at (70, 70).
    const int column = quality / kGrid - 1, row = quality % kGrid - 1;
    stage.effects.push_back({quality, "effect_equip_" + std::to_string(quality), {column * kCell, row * kCell, 0}});
  }
  qualityRawImage = stage.Build();
}

}  // namespace G
