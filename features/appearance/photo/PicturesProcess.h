#pragma once

#include "engine/core/Math.h"
#include "util/Singleton.h"

namespace G {

// Makes textures and pictures of encoded bytes, and resizes them. Bytes that are no picture give a blank one.
class PicturesProcess : public Singleton<PicturesProcess> {
 public:
  Delegate<const Ref<Sprite>&> getSprite;

  static Ref<Texture> BttetoPic(std::string_view base64);
  static Ref<Texture> BttetoPicByByte(std::string_view bytes);
  static Ref<Sprite> BttetoSpriteByByte(std::string_view bytes);  // none, with a tip, when there are no bytes
  void successCallback(std::string_view data) const;

  // Copies in proportion whose shorter side is `targetWidth` when they lie, and `targetHeight` when they stand.
  static Ref<Texture> ScaleTexture(const Ref<Texture>& texture, int targetWidth, int targetHeight);
  static Ref<Sprite> ScaleTexture(const Ref<Sprite>& sprite, int targetWidth, int targetHeight);
  static std::string ScaleTextureSmall(const Ref<Texture>& texture, int targetWidth, int targetHeight);  // as PNG

 private:
  static Ref<Texture> Resample(const Texture& source, Vector2 size, int targetWidth, int targetHeight);
};

}  // namespace G
