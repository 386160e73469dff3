#pragma once

namespace G {

// Distances of the camera.
struct CameraInfoType {
  static constexpr float DISTANCE_NEAR = 15;
  static constexpr float DISTANCE_FAR = 17;

  // Those of the current scene, if there is one.
  static float distanceNear();
  static float distanceFar();
};

}  // namespace G
