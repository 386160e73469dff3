#pragma once

#include "util/Names.h"

namespace G {

// On a camera: dissolves the buildings for just as long as they are in the way of its target, which the map names.
class CameraDissolution : public Component {
 protected:
  void Fields(Binder& b) override;
  void Frame() override;

 private:
  static void Dissolve(Material& material);

  Ref<SceneNode> targetObject;
  float height = 1;                                                    // of the point looked at
  std::map<Ref<Renderer>, std::vector<Ref<Material>>> transparentDic;  // with the materials to give back
};

}  // namespace G
