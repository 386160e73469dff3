/*
 * Drives the scene's camera and the effects tied to it. The component starts disabled; setTarget
 * hands the target to the rotating camera and the building fader and then enables it at the end of
 * the frame. From then on LateFrame either updates the rotating camera or, in third person, only
 * publishes the bearing. BulletTime works through setDistance and thirdParamsSets, which carry its
 * distance into the rotating camera.
 */
#include "world/camera/CameraController.h"

#include "engine/assets/Texture.h"
#include "engine/canvas/Canvas.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "framework/Facade.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "hud/headbars/HpDangerEffect.h"
#include "ui/UIManager.h"
#include "ui/helpers/SavePhoto.h"
#include "util/MapUtil.h"
#include "util/TimerController.h"
#include "world/camera/BuildingTransparent.h"
#include "world/camera/BulletTime.h"
#include "world/characters/Hero.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"
#include "world/story/StoryMgr.h"

namespace G {

void CameraController::Created() {
  SetEnabled(false);
  // A second controller stops here, disabled and without a camera, and the first stays the
  // instance.
  if (instance) return;
  instance = this;
  cameraDegree = 0;
  const auto holder = Node().Find("rotateCamera");
  rotateCamera = holder->Add<RotateCamera>();
  currCamera = holder->Get<Camera>();
  buildingTransparent = holder->Add<BuildingTransparent>();
}

void CameraController::Started() { InitHpdangerEffect(); }

void CameraController::LateFrame() {
  if (instance.Get() != this) return;
  if (cameraType == CameraCtrlType::rotate) {
    // Comes before update, so that a distance set during bullet time takes effect in this same
    // frame.
    thirdParamsSets();
    rotateCamera->update();
  } else if (const auto hero = SceneController::CurrentHero()) {
    PublishBearing(hero->Node(), currCamera->Node());
  }
  checkCameraAngle();
}

void CameraController::PublishBearing(const SceneNode& hero, const SceneNode& camera) {
  const Vector3 from = hero.Transform().Position(), to = camera.Transform().Position();
  // Only x and z are passed, so the height of the camera does not matter.
  cameraDegree = MapUtil::getDegree(from.x, from.z, to.x, to.z);
}

// A low camera turns after a hero who walks by itself.
void CameraController::checkCameraAngle() {
  constexpr float kMostPitch = 30, kSeconds = 3, kSpeed = 75;
  const auto hero = SceneController::CurrentHero();
  if (!SceneController::curScenePo || !hero || rotateCamera->y > kMostPitch) return;
  // Walking by itself here means an active path search or being in a dungeon.
  if (!SceneController::autoFindVo && !SceneController::isInDungeon) return;
  if (!checkTime.Pass(kSeconds, false)) return;
  const auto control = Facade::Proxy<RoleControlProxy>();
  const auto mover = hero->Body();
  // The joystick has priority, and a next position of zero is taken as having nowhere to go.
  if ((control && control->isJoyStick) || mover->nextPos == Vector3::Zero) return;
  rotateCamera->setCameraAngleX(LookRotation(mover->nextPos - mover->Position()).EulerAngles(), kSpeed);
}

void CameraController::EnableCamera(bool value) {
  if (instance) instance->currCamera->SetEnabled(value);
}

void CameraController::setTarget(const Ref<SceneNode>& target) {
  rotateCamera->setTarget(target);
  buildingTransparent->targetObject = target;
  StartRoutine(EnableAfterFrame());
}

Routine CameraController::EnableAfterFrame() {
  co_await EndOfFrame();
  // Tested after the wait, so a story that began meanwhile keeps the camera disabled.
  if (!StoryMgr::isPlayingCG) SetEnabled(true);
}

void CameraController::switchThirdPersonCamera() {
  const auto rig = World::Find("Camera Controller");
  const auto hero = SceneController::CurrentHero();
  if (!rig || !hero) return;
  rig->Get<PathFollower>()->player = &hero->Node();
  Transform& place = currCamera->Node().Transform();
  // The rotation has to be set before Forward is read: the position is then that distance behind
  // the hero along the new view, which has him in its middle.
  place.SetEuler({35, 350, 0});
  place.SetPosition(hero->Position() - place.Forward() * distance);
  cameraType = CameraCtrlType::thirdPerson;
}

// Stores the value and moves the hero's bar. The rotating camera takes it over only through
// thirdParamsSets.
void CameraController::setDistance(float value) {
  distance = value;
  const auto hero = SceneController::CurrentHero();
  if (hero && hero->characterInfoBar) hero->characterInfoBar->UpdateBarPos();
}

void CameraController::thirdParamsSets() {
  const auto scene = SceneController::Instance();
  if (scene && scene->bulletTime && scene->bulletTime->isPlaying) rotateCamera->distance = distance;
}

// Changes farDistance and leaves the distance used by bullet time as it is.
void CameraController::setCameraDistance(float value) {
  farDistance = value;
  rotateCamera->LeaveCloseUp();
  rotateCamera->StartDistanceChange(value);
}

void CameraController::stopCameraAngle() {
  if (rotateCamera) rotateCamera->stopCameraAngle();
}

// Created on first need, so callers need not wait for Started. GetOrAdd reuses an effect that is
// already on the layer.
HpDangerEffect& CameraController::InitHpdangerEffect() {
  if (!hpDangerEffect) {
    hpDangerEffect = UIManager::GetCanvasLayer(CanvasLayerOption::UIEffect)->Node().GetOrAdd<HpDangerEffect>();
  }
  return *hpDangerEffect;
}

void CameraController::CheckIfShowDangerEffect() {
  const auto hero = SceneController::CurrentHero();
  if (!hero) return;
  const auto health = static_cast<float>(hero->characterVo->batHp);
  // With a full health of 1000 the pulse runs from 1 to 300 and stops at 301. It also stops at 0,
  // when the hero is dead.
  if (health > 0 && health <= static_cast<float>(hero->characterVo->batHpMax) * HPDangerValue) {
    InitHpdangerEffect().StartDoEffect();
  } else {
    InitHpdangerEffect().StopDoEffect();
  }
}

void CameraController::DoCureEffect() { InitHpdangerEffect().StartDoCureEffect(); }

void CameraController::captureCamera() {
  const auto picture = RenderTexture::Take(Screen::Width(), Screen::Height());
  // The camera draws once into a borrowed texture and gets its former target back at once, or
  // later frames would go there too.
  const auto before = std::exchange(currCamera->target, picture);
  currCamera->Render();
  currCamera->target = before;
  // The pixels have to be read before the texture is given back.
  const std::string png = picture->Png();
  RenderTexture::GiveBack(picture);
  SavePhoto(png);
}

void CameraController::stopRadialBlur(const Ptr<Timer>& timer) {
  if (timer) TimerController::getInstance().deleteTimer(timer);
}

}  // namespace G
