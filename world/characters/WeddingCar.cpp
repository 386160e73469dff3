/*
 * Runs one actor of a wedding procession and, for the ids in kCars, puts a rider on it. Started
 * picks the row and asks for the rider's model; RideHorse then seats the rider and asks for its
 * moves, while PlayRideHorse waits until both are there. Rows with isFocus also turn the camera
 * and the hero towards the car, which Frame keeps up and ReSet undoes when the car is disabled.
 * Without a row car_ stays null and the actor just walks.
 */
#include "world/characters/WeddingCar.h"

#include "config/define/CameraInfoType.h"
#include "config/define/RoleType.h"
#include "config/records/NewMonsterPo.h"
#include "engine/motion/Animator.h"
#include "engine/space/Camera.h"
#include "features/role/NewClanType.h"
#include "resource/bundles/AssetProxy.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "util/RateGate.h"
#include "world/camera/CameraController.h"
#include "world/characters/CharacterVo.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"

namespace G {

void WeddingCar::Started() {
  NPC::Started();
  StartDemonstration();
  if (characterVo->state == RoleType::STATE_MOVE && characterVo->targetPos != Vector3::Zero)
    RunToPoint(characterVo->targetPos);
  // Has to come before the two starts below, or it would end them as well.
  StopRoutines();
  if (car_) {
    StartRoutine(HorseRun());
    StartRoutine(PlayRideHorse());
  }
  UpdateCamPos();
}

void WeddingCar::Frame() {
  constexpr int kFramesBetweenPaths = 10;
  NPC::Frame();
  const auto scene = SceneController::Instance();
  if (!follow || !car_ || !car_->isFocus || !scene) return;
  // Set again on each frame while the hero follows, until ReSet turns it back to true.
  scene->rayIsMove = false;
  if (scene->hero && EveryNth(kFramesBetweenPaths)) scene->hero->FindRoad(Position());
}

void WeddingCar::StartDemonstration() {
  // The last column counts only in rows with isFocus, because only those reach TakeFocus.
  static constexpr Car kCars[] = {
      {RoleType::WEDDING_HORSE_LIN_XIAO, 140105, true, 1.6f, "RidingRun", 1, false},
      {RoleType::WEDDING_HORSE_TANG_MEN, 151569, true, 1, "ridingweddingcar", 2, true},
      {RoleType::WEDDING_HORSE__YIN_FENG, 140105, true, 1.6f, "RidingRun", 4, false},
      {RoleType::WEDDING_HORSE__DING_CHAN, 140305, true, 1.6f, "RidingRun", 4, false},
      {RoleType::WEDDING_HORSE__TIAN_XIU, 140205, false, 1, "ridingweddingcar", 5, true},
      {RoleType::WEDDING_HORSE__WU_LIN, 140402, false, 1, "ridingweddingcar", 6, true},
  };
  const auto car = std::ranges::find(kCars, monsterPo->id, &Car::id);
  if (car == std::end(kCars)) return;
  // Set before the load, since the callback leads to RideHorse, which reads car_.
  car_ = car;
  AssetProxy::LoadAssetAsyncById(car_->rider, WhenAlive(RefTo(this), [this](const Ref<Object>& asset) {
                                   if (const Ref<SceneNode> model = dynamic_cast<SceneNode*>(asset.Get()))
                                     RideHorse(model);
                                 }));
}

void WeddingCar::RideHorse(const Ref<SceneNode>& model) {
  player = SceneNode::Copy(model, RefTo(&Node()));
  player->Transform().SetRotation(Node().Transform().Rotation());
  player->Transform().SetLocalPosition({0, car_->riderHeight, 0});
  if (car_->isFocus) TakeFocus();
  player->SetActive(true);
  LoadAnimator();
}

void WeddingCar::LoadAnimator() {
  AssetProxy::LoadAssetAsyncById(
      NewClanType::GetClanAnimatorId(car_->clan), WhenAlive(RefTo(this), [this](const Ref<Object>& asset) {
        // If this load fails the field stays null, PlayRideHorse goes on waiting, and the rider
        // keeps the moves it has.
        animatorOverride = dynamic_cast<AnimatorController*>(asset.Get());
        if (!animatorOverride)
          DebugUtil::log(Format("玩家职业的动画控制器加载失败 clanId:{0}", characterVo->clanId), DebugUtil::INFO);
      }));
}

void WeddingCar::TakeFocus() {
  const auto hero = SceneController::CurrentHero();
  if (car_->teleports && hero && SceneController::curMapUid != 0) {
    // teleport is given hundredths: a car at (12.5, 0, 3) sends (1250, 0, 300).
    const Vector3 at = Position() * 100;
    hero->teleport(SceneController::curMapUid, at.x, at.y, at.z);
  }
  SetPlayerFollower();
  if (const auto camera = CameraController::instance) {
    camera->setTarget(RefTo(&Node()));
    camera->setCameraDistance(CameraInfoType::distanceFar());
  }
}

// Places the camera once, from Started. An unrotated car at (10, 0, 20) puts the eye at (10, 5,
// 12). LookAt follows the move because the direction depends on where the eye stands.
void WeddingCar::UpdateCamPos() const {
  constexpr Vector3 kAboveAndBehind{0, 5, -8};
  const auto camera = Camera::Main();
  if (!camera) return;
  auto& eye = camera->Node().Transform();
  eye.SetPosition(Position() + Node().Transform().Rotation() * kAboveAndBehind);
  eye.LookAt(Position());
}

void WeddingCar::ReSet() {
  const auto scene = SceneController::Instance();
  if (!scene) return;
  follow = false;
  scene->rayIsMove = true;
  const auto camera = CameraController::instance;
  if (!camera) return;
  if (scene->hero) camera->setTarget(RefTo(&scene->hero->Node()));
  camera->setCameraDistance(CameraInfoType::distanceNear());
}

// Polls because the animator may not exist yet when Started launches this.
Routine WeddingCar::HorseRun() {
  while (!animator) co_await Seconds(kRetry);
  animator->SetBool("Run", true);
}

// car_ needs no check after the wait: only RideHorse sets player, and it runs only once a row is
// chosen.
Routine WeddingCar::PlayerRideRun() {
  while (!player || !player->Get<Animator>()) co_await Seconds(kRetry);
  player->Get<Animator>()->SetBool(car_->ridingFlag, true);
}

Routine WeddingCar::PlayRideHorse() {
  while (!player || !player->ActiveInScene() || !animatorOverride) co_await NextFrame();
  const auto rider = player->Get<Animator>();
  // The controller goes in first, so that the riding flag is set on the new one.
  rider->controller = animatorOverride;
  rider->SetBool(car_->ridingFlag, true);
}

}  // namespace G
