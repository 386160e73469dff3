/*
 * Makes the glint images and lays them over quality frames. One shared picture is built from the
 * four effects at the first need and copied for each overlay, and the UV rectangle picks the
 * quality. `FrameOverlays` keeps its copy through later fills, so a refill sets the quarter, scale
 * and visibility anew instead of making another image.
 */
#include "features/items/widgets/ItemCellEffect.h"

#include "engine/widgets/TextureImage.h"
#include "features/equipment/widgets/EquipCellEffect.h"
#include "features/items/widgets/ItemLook.h"
#include "ui/effects/EffectStage.h"
#include "ui/helpers/Rows.h"

namespace G {

Ref<TextureImage> ItemCellEffect::GetQualityRawImage(int quality) {
  // As long as the stage yields no image, the next call tries to build it again.
  if (!qualityRawImage) InitItemEffect();
  const auto image = SceneNode::Copy(qualityRawImage);
  if (image) SetRawImageQuality(*image, quality);
  return image;
}

void ItemCellEffect::SetRawImageQuality(TextureImage& image, int quality) {
  const auto quarter = std::ranges::find(kQuarters, quality, &Quarter::quality);
  // Quality 5, for example, gets the rectangle {0.6, 0.1, 0.3, 0.3}. A quality without a quarter
  // leaves the image as it was.
  if (quarter != std::end(kQuarters)) image.SetUv({quarter->uv.x, quarter->uv.y, 0.3f, 0.3f});
}

void ItemCellEffect::InitItemEffect() {
  EffectStage stage{.name = "ItemIconEffect", .origin = effectInitPos};
  for (const Quarter& quarter : kQuarters) stage.effects.push_back({quarter.quality, quarter.effect, quarter.corner});
  qualityRawImage = stage.Build();
}

void FrameOverlays::ShowQuality(int quality, const Component& frame, float scale) {
  if (quality < ItemCellEffect::kLowest) return ShowPart(qualityRawImage, false);
  quality = ItemQualityUtil::OfFrame(quality);
  if (!qualityRawImage) qualityRawImage = ItemCellEffect::GetQualityRawImage(quality);
  if (!qualityRawImage) return;
  // A kept image may still show the quarter of the last item, so it is set here even when the
  // image isn't new.
  ItemCellEffect::SetRawImageQuality(*qualityRawImage, quality);
  Place(*qualityRawImage, frame, scale);
}

void FrameOverlays::ShowEquip(std::string_view effectName, const Component& frame, float scale) {
  if (!EquipCellEffect::HasEffect(effectName)) return ShowPart(equipRawImage, false);
  if (!equipRawImage) equipRawImage = EquipCellEffect::GetQualityRawImage(effectName);
  if (!equipRawImage) return;
  EquipCellEffect::SetRawImageQuality(*equipRawImage, effectName);
  Place(*equipRawImage, frame, scale);
}

void FrameOverlays::Hide() const {
  ShowPart(qualityRawImage, false);
  ShowPart(equipRawImage, false);
}

void FrameOverlays::Fields(Binder& b) {
  b.State(qualityRawImage);
  b.State(equipRawImage);
}

void FrameOverlays::Place(const TextureImage& overlay, const Component& frame, float scale) {
  SceneNode& node = overlay.Node();
  // The parent, layer and position are set once. An overlay that already has a parent, such as one
  // copied along with its cell, stays where it is.
  if (!node.Parent()) {
    node.SetParent(RefTo(&frame.Node()), false);
    node.SetLayer(frame.Node().Layer());
    node.Transform().SetLocalPosition({});
  }
  node.Transform().SetLocalScale({scale, scale, scale});
  node.SetActive(true);
}

}  // namespace G
