#pragma once

#include "framework/GameProxy.h"

namespace G {

class DecorateOverProxy : public GameProxy {
 public:
  static DecorateOverProxy& Instance() {
    static DecorateOverProxy instance;
    return instance;
  }
  int CurDecoIngPhotoId() const { return 0; }
  int CurDecoIngPopId() const { return 0; }
};

}  // namespace G
