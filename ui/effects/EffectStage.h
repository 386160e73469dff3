#pragma once

#include "util/Names.h"

namespace G {

// A corner of the scene where effects play once for all who show them: one camera films them into one picture.
class EffectStage {
 public:
  struct Effect {
    int number = 0;    // ends the name of its node, unless it is 0
    std::string file;  // of the folder "ui"
    Vector3 at;        // from the stage's origin; the camera sees 140 to each side
    float scale = 1;
  };

  std::string name;
  Vector3 origin;
  std::vector<Effect> effects;
  int textureSize = 256;
  std::string shader = "GRenderShaderM";
  float pictureSize = 64;
  Vector3 cameraScale = Vector3::One;
  float cameraDistance = 10;

  // Under "Utility". Answers the picture, for its users to copy; none while there is no such node.
  Ref<TextureImage> Build() const;

 private:
  void AddEffect(const Effect& effect, const Ref<SceneNode>& root) const;
  Ref<TextureImage> CreateCamera(const Ref<SceneNode>& root) const;
};

}  // namespace G
