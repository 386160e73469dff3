/*
 * Holds a yaw, a pitch and a distance, and builds the camera's place around the target from them
 * in update. Fingers, the right mouse button and the wheel change these values, or set goals that
 * Turn and changeCameraDistance approach at a fixed speed. Turn works before Place, so angles show
 * in the same update, while a new distance or look height shows in the next. The distance state
 * decides whether a swipe may change the pitch and how low it may go. A second, independent camera
 * at the end turns its own node by the mouse.
 */
#include "world/camera/RotateCamera.h"

#include "config/records/ResourcePo.h"
#include "config/records/SystemParamPo.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"
#include "engine/space/Records.h"
#include "features/appearance/DressViewProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "ui/UIManager.h"
#include "ui/helpers/UIHelper.h"
#include "util/Text.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/camera/BulletTime.h"
#include "world/camera/CameraController.h"
#include "world/camera/MutiTouch.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/combat/BattleProxy.h"
#include "world/scene/SceneFunction.h"
#include "world/story/StoryMgr.h"

namespace G {

void RotateCamera::Created() {
  MutiTouchController::InitTouches();
  OnEnterScene();
}

void RotateCamera::OnEnterScene() {
  constexpr int kOpeningMap = 91007;
  const auto scene = SceneController::curScenePo;
  if (!scene) return;
  // A hero of level 1 on the opening map gets the view from the system parameter instead of the
  // scene's own.
  if (scene->mapScence == kOpeningMap && MyRole().level == 1) {
    init(Param(SystemParamType::Player_Start_Camera).Text());
  } else {
    init(SceneController::GetCurCameraView());
  }
}

void RotateCamera::init(std::string_view cameraInitView) {
  std::vector<std::optional<int>> angles;
  text::EachPiece(cameraInitView, '|', [&](std::string_view piece) { angles.push_back(text::TryInt(piece)); });
  // Checked before anything changes, so text that doesn't parse leaves the view as it was. Pieces
  // after the second are ignored.
  if (angles.size() < 2 || !angles.at(0) || !angles.at(1)) return;
  // A turn still under way would overwrite the new angles in the next update.
  isChangeCameraX = isChangeCameraY = isResetCameraAngle = false;
  x = initX = static_cast<float>(*angles.at(0));
  y = initY = static_cast<float>(*angles.at(1));
  // Written to the node at once, because Turn starts from the node's angles and not from x and y.
  Node().Transform().SetEuler({y, x, 0});

  const auto settings = Facade::Proxy<SettingProxy>();
  if (!settings) return;
  distance = settings->SettingModel->blViewSight ? CameraInfoType::distanceFar() : CameraInfoType::distanceNear();
  CameraController::instance->farDistance = distance;
  // A goal left over would pull the distance away from the one just set. TakeState then switches
  // the state without starting a new glide.
  targetDistance.reset();
  if (distanceState != CameraDistanceType::far) TakeState(CameraDistanceType::far);
}

// The release of a finger that has slipped is no tap, whether it turns the view or not.
static void NoticeSlips() {
  constexpr float kSlip = 0.02f;  // of the screen's height
  const auto slipped = [limit = Screen::Size().y * kSlip](const MutiTouch& touch) {
    // Measured in a straight line from where the touch began: on a screen 1080 high, more than
    // 21.6 pixels is a slip.
    return touch.isActive && Length(touch.position - touch.start) > limit;
  };
  const auto scene = SceneController::Instance();
  if (scene && std::ranges::any_of(MutiTouchController::touches, slipped)) scene->rayIsMove = false;
}

void RotateCamera::update() {
  // Comes first, since NoticeSlips and TurnByTouch both read the touches of this frame.
  MutiTouchController::UpdateTouches();
  NoticeSlips();
  // In the frame that chooses a finger the rest is skipped, so the camera neither turns nor moves
  // nor zooms until the next update.
  if (!target || TurnByTouch()) return;
  Turn();
  Place();
  FollowMountAndWheel();
  changeCameraDistance();
  // The stick keeps its old bearing while the view swings back.
  if (!isChangeCameraX || isResetCameraAngle) CameraController::PublishBearing(*target, Node());
}

bool RotateCamera::TurnByTouch() {
  if (BattleProxy::inBattle()) {
    const auto settings = Facade::Proxy<SettingProxy>();
    if (settings && !settings->SettingModel->bHorizontal) {
      // Forgets the finger, so that after the battle one has to be chosen anew by a fresh swipe.
      rotateIndex.reset();
      return false;
    }
  }
  if (SceneForbids(SceneFunction::CameraTurn)) return false;
  // The starting values -1 and 0 mean "not read yet"; the parameter is read again on later calls
  // until both are usable.
  if (minMove < 0 || baseRotateSpeed <= 0) ReadTouchFactors();
  // While the mouse pulls, fingers are not looked at.
  if (PullsByMouse()) return false;
  const MutiTouch* touch = rotateIndex ? MutiTouchController::GetTouchByTouchId(*rotateIndex) : nullptr;
  if (!touch) return ChooseFinger();

  TurnBy(Swipe(touch->deltaPosition));
  return false;
}

void RotateCamera::TurnBy(Vector2 swipe) {
  const Vector2 turn = swipe * baseRotateSpeed;
  x += turn.x;
  // In the far state a swipe leaves the pitch alone. Otherwise a positive vertical swipe lowers
  // it, down to the limit of the state: 38 with a turn of -5 would be 43 and stops at 40.
  if (distanceState != CameraDistanceType::far) y = ClampAngle(y - turn.y, yMinLimit, yMaxLimit);
  // Otherwise Turn would overwrite the swiped yaw in this same update. A pitch turn under way goes
  // on and wins over the swipe.
  isChangeCameraX = false;
}

// The right button turns the view, while the left one may do something else.
bool RotateCamera::PullsByMouse() {
  const Vector2 at = Input::Pointer();
  // A press over a window doesn't start a pull, and moving off the window with the button held
  // doesn't either.
  if (Input::MousePressed(Input::kRightButton) && !UIHelper::IsCovered(Input::Pointer())) mouse = at;
  if (!Input::MouseHeld(Input::kRightButton)) mouse.reset();
  if (!mouse) return false;
  // Stores the new position and takes the way from the old one. In the frame of the press both are
  // the same, so nothing turns yet.
  const Vector2 way = at - *std::exchange(mouse, at);
  if (way != Vector2()) TurnBy(Swipe(way));
  return true;
}

bool RotateCamera::ChooseFinger() {
  rotateIndex.reset();
  for (const MutiTouch& touch : MutiTouchController::touches) {
    if (!touch.isActive || touch.isStartFormUI) continue;
    const Vector2 swipe = Swipe(touch.deltaPosition);
    // The pitch is fixed in the far state, so there a vertical swipe doesn't count towards
    // choosing a finger.
    if ((distanceState == CameraDistanceType::far ? std::abs(swipe.x) : Length(swipe)) <= minMove) continue;
    // The swipe that chooses the finger isn't applied; turning starts with its movement in the
    // next update.
    rotateIndex = touch.fingerId;
    return true;
  }
  return false;
}

// Comes to 3.75 per pixel across and 1.8 per pixel up or down, so 4 pixels sideways give 15. The
// least swipe is compared with this result, not with pixels.
Vector2 RotateCamera::Swipe(Vector2 pixels) { return Scale(pixels, {touchSpeedX, touchSpeedY}) * 0.02f; }

void RotateCamera::ReadTouchFactors() {
  constexpr int kTouchFactors = 581;  // "least swipe|turn per swipe"
  const std::string factors = Param(kTouchFactors).Text();
  const auto bar = factors.find('|');
  if (bar == factors.npos) return;
  minMove = text::Float(factors.substr(0, bar), minMove);
  baseRotateSpeed = text::Float(factors.substr(bar + 1), baseRotateSpeed);
}

// Takes off one full turn at most: 370 becomes 10 before the limits apply. The lower limit must
// not exceed the upper one, as std::clamp requires.
float RotateCamera::ClampAngle(float angle, float min, float max) {
  if (angle < -360) angle += 360;
  if (angle > 360) angle -= 360;
  return std::clamp(angle, min, max);
}

void RotateCamera::setCameraAngle(Vector3 angle) {
  speedX = kYawSpeed;
  targetAngle = angle;
  isChangeCameraX = isChangeCameraY = true;
  // Marks this as a turn to a view of its own, which stopCameraAngle leaves running.
  isResetCameraAngle = false;
}

void RotateCamera::setCameraAngleX(Vector3 angle, float speed) {
  speedX = speed;
  // The pitch goal stays, so a pitch turn already under way still ends where it was meant to.
  targetAngle.y = angle.y;
  isChangeCameraX = isResetCameraAngle = true;
}

void RotateCamera::stopCameraAngle() {
  if (isResetCameraAngle) isChangeCameraX = isResetCameraAngle = false;
}

void RotateCamera::Turn() {
  // Answers whether the turn goes on.
  const auto step = [](float& angle, float from, float goal, float speed) {
    // The gap is signed and taken the shorter way. At 380 degrees a second and frames of 0.02
    // seconds a step is 7.6, so from 10 to 350 the yaw goes 2.4, -5.2 and then exactly 350.
    const float gap = AngleBetween(from, goal), most = speed * Clock::DeltaTime();
    const bool goesOn = std::abs(gap) > most;
    angle = goesOn ? from + std::copysign(most, gap) : goal;
    return goesOn;
  };
  if (!isChangeCameraX && !isChangeCameraY) return;
  const Vector3 now = Node().Transform().Euler();
  if (isChangeCameraX && !step(x, now.y, targetAngle.y, speedX)) isChangeCameraX = isResetCameraAngle = false;
  if (isChangeCameraY) isChangeCameraY = step(y, now.x, targetAngle.x, kPitchSpeed);
}

void RotateCamera::Place() {
  constexpr float kRise = 0.04f;  // the closer the camera, the higher it looks
  // With a far distance of 10 and a distance of 2 this adds 0.32 to the look height.
  const float height = roleLookY + (CameraController::instance->farDistance - distance) * kRise;
  const Vector3 rolePos = target->Transform().Position() + Vector3::Up * height;
  const Quaternion rotation = Quaternion::Euler(y, x, 0);
  Node().Transform().SetRotation(rotation);
  // Steps back from the look point along the view direction, which keeps that point in the middle
  // of the picture.
  Node().Transform().SetPosition(rolePos + rotation * Vector3{0, 0, -distance});
}

void RotateCamera::FollowMountAndWheel() {
  constexpr float kMountLookHeight = 1.3f;
  const auto scene = SceneController::Instance();
  if (!scene || !scene->bulletTime || scene->bulletTime->isPlaying) return;
  // Set afresh each time, so that the height falls back after dismounting.
  roleLookY = kLookHeight;
  if (HeroRides() && scene->hero->horse) {
    const auto mount = scene->hero->horse->resourcePo;
    // The record counts in tenths: 14 gives 1.4.
    roleLookY = mount ? static_cast<float>(mount->cameraHeight) * 0.1f : kMountLookHeight;
  }
  if (Input::Wheel() != 0 && !UIHelper::IsCovered(Input::Pointer())) ZoomByWheel(Input::Wheel() > 0);
}

// The wheel goes through the far state in steps, so that one can fight from close by, before it leaves it.
void RotateCamera::ZoomByWheel(bool zoomIn) {
  constexpr float kStep = 3, kClosest = 6;
  if (distanceState != CameraDistanceType::far) return zoomCamera(zoomIn);
  if (SceneForbids(SceneFunction::Zoom)) return;
  // Counts from the goal of a running glide, so quick notches add up: from 12 they lead to 9 and
  // then 6. The smaller of the two lower bounds keeps the clamp valid when the far distance is
  // under 6.
  const float now = targetDistance.value_or(distance), farthest = CameraController::instance->farDistance;
  const float next = std::clamp(now + (zoomIn ? -kStep : kStep), std::min(kClosest, farthest), farthest);
  // At the closest step, zooming in leaves the far state, but setCameraDistanceState ignores that
  // until the glide has ended.
  next != now ? StartDistanceChange(next) : zoomCamera(zoomIn);
}

void RotateCamera::zoomCamera(bool zoomIn) {
  using enum CameraDistanceType;
  if (SceneForbids(SceneFunction::Zoom)) return;
  const auto dress = Facade::Proxy<DressViewProxy>();
  if (HeroRides() && dress && !dress->CheckIfCanChangeZoom()) return;
  if (zoomIn) {
    // Zooming in goes straight to near, while zooming out passes through medium.
    if (distanceState != near) setCameraDistanceState(near);
  } else if (distanceState != far) {
    setCameraDistanceState(distanceState == near ? medium : far);
  }
}

void RotateCamera::LeaveCloseUp() {
  // Must come first, since setCameraDistanceState does nothing while a goal is set.
  targetDistance.reset();
  if (distanceState != CameraDistanceType::far) setCameraDistanceState(CameraDistanceType::far);
}

void RotateCamera::setCameraDistanceState(CameraDistanceType state) {
  using enum CameraDistanceType;
  if (targetDistance) return;
  switch (state) {
    case near:
      yMinLimit = -30;
      targetDistance = HeroRides() ? 2.5f : 2.0f;
      break;
    case medium:
      yMinLimit = -15;
      targetDistance = 4.0f;
      setCameraAngle({0, Node().Transform().Euler().y, 0});
      break;
    case far:
      targetDistance = CameraController::instance->farDistance;
      resetCameraAngle();
      break;
  }
  // Has to run before TakeState, which replaces the old state tested here. It also overrides the
  // angle that the medium case has just set.
  if (state != far && distanceState == far) FaceTarget();
  TakeState(state);
}

// The names over the heads are for the far state. After a story they come back by themselves.
void RotateCamera::TakeState(CameraDistanceType state) {
  const bool isFar = state == CameraDistanceType::far;
  UIManager::GetCanvasLayer(CanvasLayerOption::Dynamic)->Node().SetActive(isFar && !StoryMgr::isPlayingCG);
  if (const auto scene = SceneController::Instance()) scene->setHaloFlareState(!isFar);
  distanceState = state;
}

void RotateCamera::FaceTarget() {
  // A hero who faces 90 is viewed at a yaw of 270, so the camera sees the face.
  if (target) setCameraAngle({0, WrapAngle(target->Transform().Euler().y + 180), 0});
}

void RotateCamera::changeCameraDistance() {
  if (!targetDistance) return;
  const float gap = *targetDistance - distance, step = kZoomSpeed * Clock::DeltaTime();
  if (std::abs(gap) > step) {
    distance += std::copysign(step, gap);
  } else {
    // The goal is emptied before the notices go out, so a state change asked for in answer to them
    // isn't ignored.
    distance = *std::exchange(targetDistance, std::nullopt);
    if (distanceState == CameraDistanceType::near) Facade::SendNotification(NotificationConstant::ON_ZOOMIN_CAMERA);
    Facade::SendNotification(NotificationConstant::CAMREA_DISTANCE_CHANGE);
  }
  CameraController::instance->setDistance(distance);
}

bool RotateCamera::HeroRides() {
  const auto hero = SceneController::CurrentHero();
  return hero && hero->isRidingHorse;
}

void FirstPersonCamera::Fields(Binder& b) {
  b.Field(sensitivityX, "sensitivityX");
  b.Field(sensitivityY, "sensitivityY");
  b.Field(minimumY, "minimumY");
  b.Field(maximumY, "maximumY");
}

void FirstPersonCamera::Created() {
  if (const auto body = Node().Get<RigidBody>()) body->freezeRotation = true;
}

void FirstPersonCamera::Frame() {
  Transform& place = Node().Transform();
  // The pitch is summed in its own field and limited there, while the yaw adds to the node's own
  // angle without limits.
  rotationY = std::clamp(rotationY + Input::Axis("Mouse Y") * sensitivityY, minimumY, maximumY);
  place.SetLocalEuler({-rotationY, place.LocalEuler().y + Input::Axis("Mouse X") * sensitivityX, 0});
}

}  // namespace G
