#pragma once

#include "util/Names.h"

namespace G {

// The glows of equipment icons: eight effects on a grid, of whose one picture each icon shows a cell.
// An effect's name ends in the digit of its quality.
class EquipCellEffect {
 public:
  static bool HasEffect(std::string_view effectName) { return QualityOf(effectName).has_value(); }
  // A new image without a parent; none while the stage can't be built.
  static Ref<TextureImage> GetQualityRawImage(std::string_view effectName);
  static void SetRawImageQuality(TextureImage& image, std::string_view effectName);

 private:
  static constexpr Vector3 effectInitPos{0, 2000, 0};
  static constexpr int kQualities = 8, kGrid = 3;

  static std::optional<int> QualityOf(std::string_view effectName);
  static void InitItemEffect();

  static inline Ref<TextureImage> qualityRawImage;
};

}  // namespace G
