/*
 * One shared instance that reports 0 for both the photo and the pop in use, and leaves an image
 * passed to it unchanged.
 */
#pragma once

#include "framework/GameProxy.h"
#include "ui/images/ExtendImage.h"

namespace G {

class DecorateOverProxy : public GameProxy {
 public:
  static void SetDecoPhotoIconMySelf(const Ref<ExtendImage>& /*eImg*/, bool /*isSetNativeSize*/, Image::Type /*type*/) {
  }
  static DecorateOverProxy& Instance() {
    static DecorateOverProxy instance;
    return instance;
  }
  int CurDecoIngPhotoId() const { return 0; }
  int CurDecoIngPopId() const { return 0; }
};

}  // namespace G
