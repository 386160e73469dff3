#pragma once

#include "util/RateGate.h"
#include "world/camera/RotateCamera.h"

namespace G {

class BuildingTransparent;
class HpDangerEffect;
class Timer;

enum class CameraCtrlType { rotate, thirdPerson };

// Holds the scene's camera, which is its child "rotateCamera", and moves it after all else in a frame.
class CameraController : public Component {
 public:
  static inline Ref<CameraController> instance;  // none outside of a scene
  static inline double cameraDegree = 0;         // the bearing from the hero to the camera
  static void PublishBearing(const SceneNode& hero, const SceneNode& camera);

  Ref<RotateCamera> rotateCamera;
  CameraCtrlType cameraType = CameraCtrlType::rotate;
  float farDistance = CameraInfoType::distanceNear();  // of the far state

  const Ref<Camera>& getCurCamera() const { return currCamera; }
  static void EnableCamera(bool value);
  // The camera stands still until it has one.
  void setTarget(const Ref<SceneNode>& target);
  void setCameraLockStat(bool isLock) { SetEnabled(!isLock); }
  void OnEnterScene() { rotateCamera->OnEnterScene(); }
  // Hands the view to the scene's path rig, if it has one.
  void switchThirdPersonCamera();

  float getDistance() const { return distance; }
  void setDistance(float value);
  void thirdParamsSets();               // during bullet time, that distance is the camera's
  void setCameraDistance(float value);  // a new far distance, approached at once
  void setCameraDistanceState(CameraDistanceType state) { rotateCamera->setCameraDistanceState(state); }
  void resetCameraAngle() { setCameraDistanceState(CameraDistanceType::far); }
  void stopCameraAngle();

  // The pulse of the screen at low health.
  void CheckIfShowDangerEffect();
  void DoCureEffect();

  void captureCamera();  // into the persistent folder
  // The effects themselves show nothing here; these end the timers that would have ended them.
  static void stopRadialBlur(const Ptr<Timer>& timer);
  static void stopMotionBlur(const Ptr<Timer>& timer) { stopRadialBlur(timer); }

 protected:
  void Created() override;
  void Started() override;
  void LateFrame() override;

 private:
  static constexpr float HPDangerValue = 0.3f;  // of the full health

  Routine EnableAfterFrame();
  void checkCameraAngle();
  HpDangerEffect& InitHpdangerEffect();

  Ref<Camera> currCamera;
  Ref<BuildingTransparent> buildingTransparent;
  Ref<HpDangerEffect> hpDangerEffect;
  float distance = CameraInfoType::distanceNear();
  RateGate checkTime;
};

}  // namespace G
