/*
 * Two short-lived camera effects, a move with aim and a change of the field of view, each of which
 * destroys itself when done.
 */
#include "world/camera/CameraMoveLook.h"

#include "engine/space/Camera.h"
#include "util/TweenUtil.h"

namespace G {

void CameraMoveLook::Started() {
  const auto end = [self = RefTo(this)] { Destroy(self); };
  if (shot_.pos == Vector3::Zero) {
    After(this, shot_.time, end);
  } else {
    TweenUtil::moveTo(&Camera::Main()->Node(), shot_.pos, shot_.time, shot_.ease, end);
  }
}

void CameraMoveLook::Frame() {
  // Read anew each frame, so a moving object is followed.
  Node().Transform().LookAt(shot_.lookObj ? shot_.lookObj->Transform().Position() : shot_.lookPos);
}

void CameraViewChange::Started() { viewValue = fieldOfView > Camera::Main()->fieldOfView ? 1 : -1; }

void CameraViewChange::Frame() {
  const auto camera = Camera::Main();
  // The sign from the start shows when the angle is reached or passed: from 60.5 to 45 it steps by
  // -1 down to 44.5 and ends there.
  if ((fieldOfView - camera->fieldOfView) * viewValue <= 0) return Destroy(RefTo(this));
  camera->fieldOfView += viewValue;
}

}  // namespace G
