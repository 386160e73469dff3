/*
 * Puts an item's picture and quality frame on images and turns a quality number into its sprite
 * name or text.
 */
#include "features/items/widgets/ItemLook.h"

#include "config/StaticGroup.h"
#include "config/define/CommonEnum.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "ui/Widgets.h"
#include "ui/images/ExtendImage.h"

namespace G {

void ItemLook(const Ref<Image>& icon, const Ref<Image>& frame, Row<NewItemPo> po, bool native) {
  const Cell sprite = po->type == CommonEnum::ItemType::Resource ? po->bigIcon : po->icon;
  if (icon) ShowSprite(icon, po->atlas.Text(), sprite.Text(), native);
  // A quality above 7 still gets a frame, as FrameSprite caps it: 9 gives quality_icon_7.
  if (frame) ShowSprite(frame, ItemQualityUtil::kFrameAtlas, ItemQualityUtil::FrameSprite(po->quality), native);
}

void ItemIcon(const Ref<ExtendImage>& image, int itemId, bool native) {
  const auto item = Find<NewItemPo>(itemId);
  image->SetSprite(item->atlas.Text(), item->icon.Text(), native);
}

std::string ItemQualityUtil::GetQualitySpriteNameByItemQuality(int itemQuality) {
  if (itemQuality < 1 || itemQuality > kHighest) return "";
  // Qualities 6 and 7 share a sprite: 3 gives item_quality_3, while 7 gives item_quality_6.
  return Format("item_quality_{0}", std::min(itemQuality, kGolden));
}

Str ItemQualityUtil::GetQualityDescByItemQuality(int itemQuality) {
  // Zero has a text of its own, so it is caught before ColorUtil is asked.
  if (itemQuality == 0) return KLocalization::GetLocalString(21800034);
  return itemQuality > kHighest ? Str("") : ColorUtil::GetQualityDescByItemQuality(itemQuality);
}

}  // namespace G
