/*
 * Takes the camera's near and far distances from the current scene's record on every call, or the
 * constants 15 and 17 without a scene.
 */
#include "config/define/CameraInfoType.h"

#include "config/records/ScenePo.h"
#include "world/scene/SceneController.h"

namespace G {

float CameraInfoType::distanceNear() {
  const auto scene = SceneController::curScenePo;
  return scene ? static_cast<float>(scene->lookDownDistance) : DISTANCE_NEAR;
}

float CameraInfoType::distanceFar() {
  const auto scene = SceneController::curScenePo;
  return scene ? static_cast<float>(scene->lookLongDistance) : DISTANCE_FAR;
}

}  // namespace G
