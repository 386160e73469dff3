#include "world/camera/CameraDissolution.h"
#include "world/camera/CameraMoveLook.h"
#include "world/camera/MutiTouch.h"
#include "world/camera/RotateCamera.h"

namespace G {

void RegisterCamera() {
  Register<CameraDissolution>("CameraDissolution");
  Register<CameraViewChange>("CameraViewChange");
  Register<FirstPersonCamera>("FirstPersonCamera");
  Register<MutiTouchCanvas>("MutiTouchCanvas");
  Register<MutiTouchPoint>("MutiTouchPoint");
}

}  // namespace G
