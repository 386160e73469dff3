#pragma once

#include "util/Names.h"

namespace G {

// The artifact's effect, filmed once for all windows that show it.
class ArtifactEffect {
 public:
  // A new image without a parent; none while the stage can't be built.
  static Ref<TextureImage> GetQualityRawImage();

 private:
  static void InitBoxEffect();

  static inline Ref<TextureImage> qualityRawImage;
};

}  // namespace G
