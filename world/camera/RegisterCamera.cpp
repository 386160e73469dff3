/*
 * Registers the camera components by type in one call; a new component here needs its own line.
 */
#include "world/camera/CameraDissolution.h"
#include "world/camera/CameraMoveLook.h"
#include "world/camera/MutiTouch.h"
#include "world/camera/RotateCamera.h"

namespace G {

void RegisterCamera() {
  Register<CameraDissolution>();
  Register<CameraViewChange>();
  Register<FirstPersonCamera>();
  Register<MutiTouchCanvas>();
  Register<MutiTouchPoint>();
}

}  // namespace G
