#pragma once

#include "util/Names.h"

namespace G {

// The glints of the qualities 4 to 7: four effects, of whose one picture each frame shows a quarter.
class ItemCellEffect {
 public:
  static constexpr int kLowest = 4;

  // A new image without a parent; none while the stage can't be built.
  static Ref<TextureImage> GetQualityRawImage(int quality);
  static void SetRawImageQuality(TextureImage& image, int quality);

 private:
  struct Quarter {
    int quality;
    const char* effect;
    Vector3 corner;
    Vector2 uv;
  };
  static constexpr Vector3 effectInitPos{0, 1000, 0};
  static constexpr Quarter kQuarters[] = {
      {4, "ICON_zi", {-70, -70, 0}, {0.1f, 0.1f}},
      {5, "ICON_huang", {70, -70, 0}, {0.6f, 0.1f}},
      {6, "ICON_hong", {-70, 70, 0}, {0.1f, 0.6f}},
      {7, "ICON_cai", {70, 70, 0}, {0.6f, 0.6f}},
  };

  static void InitItemEffect();

  static inline Ref<TextureImage> qualityRawImage;
};

// The two overlays of one quality frame. Each is made at its first need, then only shown, hidden or retargeted.
class FrameOverlays {
 public:
  Ref<TextureImage> qualityRawImage, equipRawImage;

  // Hidden below quality 4, and for a name without an effect.
  void ShowQuality(int quality, const Component& frame, float scale);
  void ShowEquip(std::string_view effectName, const Component& frame, float scale);
  void Hide() const;
  // A copy of the owner takes over the copies of the overlays.
  void Fields(Binder& b);

 private:
  static void Place(const TextureImage& overlay, const Component& frame, float scale);
};

}  // namespace G
