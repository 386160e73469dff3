#pragma once

#include "config/SceneDeployEntitiesPo.h"
#include "config/records/ScenePo.h"
#include "engine/scene/Component.h"

namespace G {

class SceneController : public Component {
 public:
  static Ref<SceneController> Instance() { return {}; }
  static void autoFindRoad(int /*findType*/, int /*sceneId*/, int /*monsterId*/, Vector3 /*targetPos*/) {}
  static void loadSceneFinished() {}
  static void clearSceneAllRes() {}
  static std::string_view GetCurCameraView() { return {}; }
  // At a logout: the scene's record, the path under way, and every teleport that is loading, parked or unanswered.
  static void ForgetScene() { curScenePo = {}; }
  // The hero and the bar above it; false without a hero.
  static bool RenameHero(const std::string& /*name*/) { return false; }
  static inline Row<ScenePo> curScenePo;
  static inline bool loadingFinished = false;
  static inline Ptr<SceneDeployEntitiesPo> sceneDeployEntitiesPo;
};

}  // namespace G
