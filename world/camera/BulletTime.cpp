/*
 * Runs a timed slow motion: play sets the time scale and starts a timer, Frame shortens the camera
 * distance step by step, and stop undoes both.
 */
#include "world/camera/BulletTime.h"

#include "engine/scene/Clock.h"
#include "util/TimerController.h"
#include "world/camera/CameraController.h"

namespace G {

void BulletTime::play(float duration, float timeScale, float zoomSpeed) {
  if (std::exchange(isPlaying, true)) return;
  // Fixed once for the whole play and read before time is slowed.
  zoomStep = Clock::DeltaTime() * zoomSpeed;
  Clock::SetTimeScale(timeScale);
  timer = TimerController::getInstance().createTimer(duration, 1);
  timer->addTimerCompleteEventListener([self = RefTo(this)](Timer&) {
    if (self) self->stop();
  });
  timer->start();
}

void BulletTime::Frame() {
  const auto camera = CameraController::instance;
  if (!isPlaying || !camera) return;
  const float closer = camera->getDistance() - zoomStep;
  // A step that would pass the limit is dropped: with a step of 2 the distance goes 10, 8, 6 and
  // stays there, as 4 is below 5.
  if (closer >= kNearest) camera->setDistance(std::min(closer, oldDistance));
}

void BulletTime::stop() {
  if (timer) TimerController::getInstance().deleteTimer(std::exchange(timer, {}));
  Clock::SetTimeScale(1);
  if (const auto camera = CameraController::instance; camera && isPlaying) {
    camera->setDistance(oldDistance);
    // Works only while isPlaying is true, so the flag is cleared after it.
    camera->thirdParamsSets();
  }
  isPlaying = false;
}

}  // namespace G
