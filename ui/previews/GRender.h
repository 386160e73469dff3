#pragma once

#include "util/Names.h"

namespace G {

// Lets a picture show what a camera sees without its background: that is drawn twice, over white and over black.
struct GRender {
  // Where a stage can stand, far below the ground. All stages share a layer, so each camera would see those around it.
  static Vector3 NextPlace();
  // Puts the camera of a stage that no layout has arranged before the model's face.
  static void Face(const Camera& camera, Vector3 from);
  // Nothing happens when a camera below the same parent has been set up.
  static void CreateGRender(const Ref<Camera>& camera, const Ref<TextureImage>& rawImage, int size,
                            std::string_view ShaderName);
};

}  // namespace G
