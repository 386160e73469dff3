#pragma once

#include "util/Names.h"

namespace G {

struct ScenePo;

class SceneController {
 public:
  static void loadSceneFinished() {}
  static inline Row<ScenePo> curScenePo;
};

}  // namespace G
