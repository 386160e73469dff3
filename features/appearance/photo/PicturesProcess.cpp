/*
 * Decodes pictures from bytes into textures and sprites, and scales them by sampling into a new
 * texture. The ways in from Base64, raw bytes and the callback all meet in `BttetoPicByByte`, as
 * both kinds of scaling meet in `Resample`.
 */
#include "features/appearance/photo/PicturesProcess.h"

#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/core/Base64.h"
#include "ui/dialogs/PopTips.h"
#include "util/Numbers.h"

namespace G {

Ref<Texture> PicturesProcess::BttetoPic(std::string_view base64) { return BttetoPicByByte(Base64::Decode(base64)); }

Ref<Texture> PicturesProcess::BttetoPicByByte(std::string_view bytes) {
  const auto texture = Texture::Make(600, 400);
  texture->LoadPng(bytes);
  return texture;
}

Ref<Sprite> PicturesProcess::BttetoSpriteByByte(std::string_view bytes) {
  if (!bytes.empty()) return Sprite::Make(BttetoPicByByte(bytes));
  Tip(21800120);
  return {};
}

void PicturesProcess::successCallback(std::string_view data) const { getSprite(Sprite::Make(BttetoPicByByte(data))); }

Ref<Texture> PicturesProcess::ScaleTexture(const Ref<Texture>& texture, int targetWidth, int targetHeight) {
  const Vector2 size{static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
  return Resample(*texture, size, targetWidth, targetHeight);
}

Ref<Sprite> PicturesProcess::ScaleTexture(const Ref<Sprite>& sprite, int targetWidth, int targetHeight) {
  if (!sprite) return {};
  return Sprite::Make(Resample(*sprite->Source(), sprite->Size(), targetWidth, targetHeight));
}

std::string PicturesProcess::ScaleTextureSmall(const Ref<Texture>& texture, int targetWidth, int targetHeight) {
  return ScaleTexture(texture, targetWidth, targetHeight)->Png();
}

Ref<Texture> PicturesProcess::Resample(const Texture& source, Vector2 size, int targetWidth, int targetHeight) {
  // One factor for both sides keeps the proportions. 800 by 400 with a `targetWidth` of 200 gives
  // 400 / 200 = 2, so a copy of 400 by 200; 400 by 800 with a `targetHeight` of 100 gives 4, so
  // 100 by 200. A square counts as standing.
  const float shrink = size.x > size.y ? size.y / targetWidth : size.x / targetHeight;
  const int width = ToInt(size.x / shrink), height = ToInt(size.y / shrink);
  const auto copy = Texture::Make(width, height);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      // The place is a fraction from 0 to just under 1, so the copy need not match the source in
      // size; the cast keeps the division from being one of integers.
      copy->SetPixel(x, y, source.Sample(static_cast<float>(x) / width, static_cast<float>(y) / height));
    }
  }
  return copy;
}

}  // namespace G
