#pragma once

#include "util/Names.h"

namespace G {

// The glow of a box that can be opened. It plays once, far from all windows, and any number of pictures show it.
class BoxEffect {
 public:
  // A new node with such a picture. None before the main scene is there.
  static Ref<SceneNode> GetQualityRawImage();
  static void SetRawImageQuality(const Ref<SceneNode>& img);

 private:
  static void InitBoxEffect();

  static inline Ref<TextureImage> qualityRawImage;
};

}  // namespace G
