#pragma once

#include "config/define/CameraInfoType.h"
#include "util/Names.h"

namespace G {

struct MutiTouch;

enum class CameraDistanceType { far, medium, near };

// Circles the hero at a yaw, a pitch and a distance. A finger on the scene turns it. CameraController drives it.
class RotateCamera : public Component {
 public:
  float x = 0, y = 0;  // yaw and pitch
  float distance = CameraInfoType::distanceNear();
  bool isResetCameraAngle = false;  // the yaw turns after the hero's path

  // "yaw|pitch", at the distance that the settings ask for. Anything else is ignored.
  void init(std::string_view cameraInitView);
  void OnEnterScene();
  void setTarget(const Ref<SceneNode>& orbited) { target = orbited; }
  void update();

  CameraDistanceType getDistanceState() const { return distanceState; }
  void setCameraDistanceState(CameraDistanceType state);  // ignored while the distance changes
  void zoomCamera(bool zoomIn);                           // where the scene and the mount allow it
  void LeaveCloseUp();
  void StartDistanceChange(float goal) { targetDistance = goal; }

  // Turns take the shorter way. Angles are pitch, yaw and roll.
  void resetCameraAngle() { setCameraAngle({initY, initX, 0}); }
  void setCameraAngle(Vector3 angle);
  void setCameraAngleX(Vector3 angle, float speed);  // the yaw alone, in degrees a second
  void stopCameraAngle();                            // after the path; one to a view of its own goes on

  static float ClampAngle(float angle, float min, float max);

 protected:
  void Created() override;

 private:
  static constexpr float kYawSpeed = 380, kPitchSpeed = 100;  // degrees a second
  static constexpr float kZoomSpeed = 20;                     // units a second
  static constexpr float touchSpeedX = 187.5f, touchSpeedY = 90;
  static constexpr float yMaxLimit = 40;
  static constexpr float kLookHeight = 0.9f;

  bool TurnByTouch();  // true when a finger has only just been chosen
  bool ChooseFinger();
  bool PullsByMouse();
  void TurnBy(Vector2 swipe);
  static Vector2 Swipe(Vector2 pixels);
  void ReadTouchFactors();
  void Turn();
  void Place();
  void FollowMountAndWheel();
  void ZoomByWheel(bool zoomIn);
  void TakeState(CameraDistanceType state);
  void changeCameraDistance();
  void FaceTarget();
  static bool HeroRides();

  Ref<SceneNode> target;
  float initX = 350, initY = 35;
  float yMinLimit = 0;
  float roleLookY = kLookHeight;  // above the target's feet

  CameraDistanceType distanceState = CameraDistanceType::far;
  std::optional<float> targetDistance;  // while the distance changes

  Vector3 targetAngle;
  bool isChangeCameraX = false, isChangeCameraY = false;
  float speedX = kYawSpeed;

  std::optional<int> rotateIndex;  // the finger that turns
  std::optional<Vector2> mouse;    // where it was, while its right button turns
  float minMove = -1, baseRotateSpeed = 0;
};

// Looks where the mouse moves.
class FirstPersonCamera : public Component {
 protected:
  void Fields(Binder& b) override;
  void Created() override;
  void Frame() override;

 private:
  float sensitivityX = 10, sensitivityY = 10;
  float minimumY = -60, maximumY = 60;
  float rotationY = 0;
};

}  // namespace G
