#pragma once

#include "config/SceneDeployEntitiesPo.h"
#include "config/records/ScenePo.h"

namespace G {

class SceneController {
 public:
  static void loadSceneFinished() {}
  static void clearSceneAllRes() {}
  static std::string_view GetCurCameraView() { return {}; }
  static inline Row<ScenePo> curScenePo;
  static inline bool loadingFinished = false;
  static inline Ptr<SceneDeployEntitiesPo> sceneDeployEntitiesPo;
};

}  // namespace G
