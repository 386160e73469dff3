// The part of Player that rides. The server decides; the rider then hangs on a bone of a mount that walks for it.
#include "config/define/AnimationType.h"
#include "config/helpers/StringUtil.h"
#include "config/records/DressPo.h"
#include "config/records/ResourcePo.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "engine/space/NavAgent.h"
#include "features/appearance/DressViewProxy.h"
#include "features/mounts/HorseProxy.h"
#include "framework/Facade.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "resource/bundles/AssetProxy.h"
#include "ui/dialogs/PopTips.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/DebugUtil.h"
#include "util/Text.h"
#include "world/camera/CameraController.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/BatController.h"
#include "world/scene/SceneItemRootController.h"

namespace G {

// What the player wishes.

static constexpr int kRidingNoMountTip = 21800024;

void Player::UpOrDownHorse(bool bol) {
  if (!bol) {
    if (isRidingHorse) RequestDisMountMyHorse();
    return;
  }
  const auto dresses = Facade::Proxy<DressViewProxy>();
  const int look = dresses ? dresses->getHorse() : 0;
  if (look == 0) return Tip(kRidingNoMountTip);
  if (!dresses->isChooseOnHorse) return Tip(21800025);
  characterVo->horseResourceId = dresses->getDressByID(look)->po->resourceId;
  if (!isRidingHorse) RequestMountMyHorse();
}

void Player::RequestMountMyHorse() {
  const int mount = HorseProxy::Instance().GetLastHorseId();
  if (mount == 0) return Tip(kRidingNoMountTip);
  // The goal is kept because the answer comes later. Zero stands for no walk to take up again.
  oldTargetPoint = isMove ? targetPoint : Vector3::Zero;
  HorseProxy::Instance().RequestGetOn(mount);
}

void Player::RequestDisMountMyHorse() {
  oldTargetPoint = horse && horse->isMove ? horse->targetPoint : Vector3::Zero;
  HorseProxy::Instance().RequestGetOff();
}

// Getting on.

void Player::AddHorse() {
  const CharacterVo& vo = *characterVo;
  if (vo.horseResourceId == 0) return;
  // The old mount goes first. This also raises horseOrder_, which LoadHorse then captures, so the
  // order of the two calls matters.
  ClearHorse();
  // Set before the mount has loaded, so a weapon that arrives meanwhile is hidden. StayOnFoot
  // takes it back if the load fails.
  isRidingHorse = true;
  // A skin goes before the mount's own look.
  const int resourceId = vo.horseSkinResourcesId > 0 ? vo.horseSkinResourcesId : vo.horseResourceId;
  const auto ready = [this](Row<ResourcePo> resource) {
    horse->resourcePo = resource;
    const Vector3 bone = Node().Parent()->Transform().WorldScale();
    // Undoes the scale of the bone, so that the rider keeps its size: under a bone of scale 2 it
    // gets 0.5, which makes 1 in the world.
    Node().Transform().SetLocalScale({1 / bone.x, 1 / bone.y, 1 / bone.z});
    // The goal is copied before RunStop ends the rider's own walk, then handed on: other players'
    // mounts run straight to it, while the hero looks for a road in the next frame.
    const Vector3 goal = targetPoint;
    if (goal == Vector3::Zero) return;
    RunStop(false);
    if (!As<Hero>()) return horse->RunToPoint(goal);
    if (Node().ActiveInScene()) StartRoutine(IERunToPoint(goal));
  };
  LoadHorse(resourceId, ready, [this] { StayOnFoot(); });
}

void Player::AddHorseModel(int resourceId) {
  isShowHorse = true;
  ClearHorse();
  RunStop(false);
  if (!AssetProxy::getResourcePo(resourceId)) return;
  Node().SetParent(SceneItemRootController::getRootByType(SceneItemRootType::Player));
  // Only the heading stays: a rider tilted to (10, 90, 5) on its bone stands at (0, 90, 0).
  Node().Transform().SetLocalEuler({0, Node().Transform().LocalEuler().y, 0});
  LoadHorse(
      resourceId, [this](Row<ResourcePo>) { WalkOn(oldTargetPoint); }, [] {});
}

// `ready` runs with the rider in the saddle. A mount that comes after the next change is dropped.
void Player::LoadHorse(int resourceId, std::function<void(Row<ResourcePo>)> ready, std::function<void()> failed) {
  const auto resource = AssetProxy::getResourcePo(resourceId);
  if (!resource) return failed();
  ridingType = text::Int(resource->horseRide, 0);
  const Transform& place = Node().Transform();
  // Count and heading are those at the time of the request. If the count was 7 then and is 8 on
  // arrival, the mount belongs to an earlier wish and is disposed of, with neither ready nor
  // failed being called.
  const auto arrived = [=, this, order = horseOrder_, direction = place.LocalEuler().y](const Ref<Horse>& mount) {
    if (order != horseOrder_) {
      if (mount) mount->Dispose();
      return;
    }
    if (!mount) return failed();
    characterVo->direct = direction;
    SitOn(mount, *resource);
    // This comes before CheckWingPos, since AddHorse stores the resource here that the wings take
    // their scale from.
    ready(resource);
    mount->SetSpeed(moveSpeed);
    CheckWingPos();
  };
  // A position of zero counts as not placed yet, and the record's is used.
  SceneNodeFactory::createHorse(characterVo, resourceId, Position() == Vector3::Zero ? characterVo->pos : Position(),
                                place.Rotation(), this, arrived);
}

void Player::SitOn(const Ref<Horse>& mount, const ResourcePo& resource) {
  constexpr Vector3 kUsualSeat{-0.18f, -0.42f, 0};
  // EndJump puts the role on the ground, so it has to come before the mount takes over that
  // position.
  if (IsJump()) {
    EndJump();
    ChangeStatus(CharacterStatusType::IDLE);
  }
  Tween::KillAll(&Node());  // a blow's glide would go on beside the saddle
  if (movableComp) movableComp->stop();
  const auto bone = SceneNodeUtil::findChildByName(&mount->Node(), resource.bonePath.Text());
  // The mount walks from now on, and the rider's own agent would pull it off the saddle.
  if (navMeshAgent) navMeshAgent->SetEnabled(false);
  horse = mount;
  if (Position() != Vector3::Zero) mount->SetPosition(Position());  // the rider may have moved on while it loaded
  // Heading and position are copied before the rider is hung on the bone, after which both follow
  // the mount.
  mount->SetYaw(Node().Transform().Euler().y);
  Node().SetParent(bone ? bone : RefTo(&mount->Node()));
  Node().Transform().SetLocalPosition(
      resource.horsePos.Empty() ? kUsualSeat : StringUtil::getVector3ByString(resource.horsePos, '|'));
  if (characterInfoBar) characterInfoBar->SetHorseNameHeight(resource.horseNameHeight);
  if (!visibel) mount->SetVisibel(false);
  Node().SetActive(true);
  ShowOrHideWeapon(false);
  if (const auto battle = BatCtrl()) battle->HideBuffEffects(true);
  DrawCameraTo(*mount);
}

// Getting off.

void Player::RemoveHorse() {
  // The record must have lost its mount already; otherwise the call changes nothing.
  if (characterVo->horseResourceId != 0) return;
  ClearHorse();
  StayOnFoot();
}

void Player::RemoveHorseModel() {
  isShowHorse = false;
  ClearHorse();
  StandUp(oldTargetPoint);
}

void Player::ClearHorse() {
  // Raised even when there is no mount, so that one still loading is dropped when it comes.
  ++horseOrder_;
  ridingType = 0;
  if (!horse) return;
  if (!horse->FindPath) targetPoint = {};  // that ride has ended, or was broken off
  if (const auto root = SceneItemRootController::getRootByType(SceneItemRootType::Player)) {
    // The rider leaves the mount's node before the mount is disposed of, and stands where the
    // mount stood, not at the height of the saddle.
    Node().SetParent(root);
    SetPosition(horse->Position());
  }
  if (horse->targetHero && audioSource) {
    audioSource->Stop();
    audioSource->loop = false;
  }
  horse->targetHero = {};
  // The field is emptied before Dispose runs, so Body already answers with the player itself.
  std::exchange(horse, {})->Dispose();
  if (const auto battle = BatCtrl()) battle->HideBuffEffects(false);
}

void Player::StayOnFoot() {
  // Must come before StandUp, where ShowOrHideWeapon(true) does nothing for a rider.
  isRidingHorse = false;
  StandUp(targetPoint);
}

void Player::StandUp(Vector3 goal) {
  ResetRealPoint();
  // The server may let it down only after an emote or a rest has begun, which goes on.
  const bool poses = animator && currentStatus() == CharacterStatusType::PLAY_ANIMATION;
  // The pose is read before the reset below wipes it from the animator, and is begun again once
  // the riding parameters are cleared.
  const int pose = poses ? animator->Int(AnimationType::PARAMETERS_MOVESUBTYPE) : CharacterAnimationSubType::NULL_;
  if (animator) {
    animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, CharacterAnimationSubType::NULL_);
    animator->SetBool(AnimationType::PARAMETERS_RIDINGIDLE, false);
    animator->SetBool(AnimationType::PARAMETERS_RIDINGRUN, false);
    animator->SetBool(AnimationType::PARAMETERS_RIDINGSPECIALIDLE, false);
    animator->SetInt(AnimationType::PARAMETERS_RIDINGTYPE, 0);
  }
  ShowOrHideWeapon(true);
  if (pose != CharacterAnimationSubType::NULL_) ChangeStatus(CharacterStatusType::PLAY_ANIMATION, true, pose);
  DrawCameraTo(*this);
  WalkOn(goal);
  // The mount is gone by now, so the wings are made again on the body at scale 1.
  CheckWingPos();
}

// These two concern the hero alone.

void Player::DrawCameraTo(const Character& target) {
  if (As<Hero>() && CameraController::instance) CameraController::instance->setTarget(&target.Node());
}

void Player::WalkOn(Vector3 goal) {
  if (As<Hero>() && goal != Vector3::Zero) FindRoad(goal);
}

void Hero::ShowHorseOnly(bool value) {
  // The part switched off is the first child of the mount's first child. Where either is missing
  // nothing happens.
  if (!horse || horse->Node().ChildCount() == 0) return;
  const auto model = horse->Node().Child(0);
  if (model->ChildCount() > 0) model->Child(0)->SetActive(!value);
}

}  // namespace G
