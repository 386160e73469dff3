/*
 * Loads sprites from atlases asynchronously and decides when the image is switched on. Both
 * SetSprite calls go through Load, which numbers each request so that a late answer can't replace
 * a newer one.
 */
#include "ui/images/ExtendImage.h"

#include "ui/images/SpriteManager.h"

namespace G {

void ExtendImage::Fields(Binder& b) {
  Image::Fields(b);
  b.Field(IsNeedDisable, "IsNeedDisable");
  b.Field(IsNeedEnable, "IsNeedEnable");
}

void ExtendImage::Created() {
  if (IsNeedDisable) SetEnabled(false);
}

void ExtendImage::SetSprite(std::string_view atlasName, std::string_view sprName, bool isSetNativeSize,
                            Type imageType) {
  // Load runs this only after finding the image still there, so `this` is alive.
  Load(atlasName, sprName, [this, isSetNativeSize, imageType] {
    if (isSetNativeSize) NativeSize();
    SetDrawType(imageType);
  });
}

void ExtendImage::SetSprite(std::string_view atlasName, std::string_view sprName, std::function<void()> _callback) {
  Load(atlasName, sprName, std::move(_callback));
}

void ExtendImage::SetShown(bool on) {
  IsNeedEnable = on;
  // Without a sprite the image stays off for now, and the remembered wish lets Load switch it on.
  SetEnabled(on && GetSprite());
}

void ExtendImage::Load(std::string_view atlasName, std::string_view sprName, std::function<void()> shown) {
  SpriteManager::LoadSpriteAsync(
      atlasName, sprName,
      [image = RefTo(this), request = ++requests_, shown = std::move(shown)](const Ref<Sprite>& sprite) {
        // Atlases don't come in the order of the requests.
        if (!image || request < image->answered_) return;
        // If request 2 is answered before 1, this becomes 2 and the late 1 is dropped.
        image->answered_ = request;
        image->Image::SetSprite(sprite);
        // Keeps a Created that runs after this from switching the image off again.
        image->IsNeedDisable = false;
        if (image->IsNeedEnable) image->SetEnabled(true);
        if (shown) shown();
      });
}

}  // namespace G
