/*
 * Two camera components whose calls have empty bodies.
 */
#pragma once

#include "engine/scene/Component.h"
#include "util/Names.h"

namespace G {

class RotateCamera : public Component {
 public:
  void init(std::string_view /*cameraInitView*/) {}
};

class CameraController : public Component {
 public:
  // Empty until it is assigned, so check it before use.
  static inline Ref<CameraController> instance;
  Ref<RotateCamera> rotateCamera;
  void setCameraDistance(float /*distance*/) {}
  static void EnableCamera(bool) {}
};

}  // namespace G
