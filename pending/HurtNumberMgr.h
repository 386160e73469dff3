#pragma once

#include "ui/images/ExtendImage.h"

namespace G {

class HurtNumberMgr {
 public:
  static Ref<SceneNode> getNumberSprite(int /*type*/, int /*numeric*/, const Ref<SceneNode>& /*parent*/) { return {}; }
  static Ref<ExtendImage> getTypeBitmap(int /*type*/) { return {}; }
  static void clearCache() {}
};

}  // namespace G
