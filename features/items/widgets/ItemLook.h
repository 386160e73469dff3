#pragma once

#include "util/Names.h"

namespace G {

class ExtendImage;
struct NewItemPo;

// An item's picture, the big one of a resource, in the frame of its quality. Either image may be none; each is hidden
// until its sprite comes.
void ItemLook(const Ref<Image>& icon, const Ref<Image>& frame, Row<NewItemPo> po, bool native = false);

// The small picture alone, as beside a price.
void ItemIcon(const Ref<ExtendImage>& image, int itemId, bool native = false);

// The sprites and names of qualities.
class ItemQualityUtil {
 public:
  static constexpr char kFrameAtlas[] = "QualityIcon";

  // Frames and their overlays end before the qualities do.
  static int OfFrame(int quality) { return std::min(quality, kHighest); }
  static std::string FrameSprite(int quality) { return "quality_icon_" + std::to_string(OfFrame(quality)); }

  // Both are empty for a quality that has none.
  static std::string GetQualitySpriteNameByItemQuality(int itemQuality);
  static Str GetQualityDescByItemQuality(int itemQuality);

 private:
  static constexpr int kGolden = 6, kHighest = 7;
};

}  // namespace G
