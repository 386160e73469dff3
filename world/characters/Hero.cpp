/*
 * Runs the local player's role from frame to frame and dresses it up. Created sets up the AI
 * states and the synchronising machine, which Frame later uses unchecked. Frame lets Player go
 * first, then advances a jump path, handles stuns, looks around for scene areas and NPCs at
 * intervals, and plays a fidget after long rest. The remaining methods change its looks, such as
 * disguises, shaders, hand trails and the gaze into the camera; several of them do their last part
 * after a delay.
 */
#include "world/characters/Hero.h"

#include "config/KLocalization.h"
#include "config/define/AnimationType.h"
#include "engine/assets/Material.h"
#include "engine/core/Random.h"
#include "engine/motion/Animator.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/space/Renderer.h"
#include "features/appearance/DressViewProxy.h"
#include "framework/Facade.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/helpers/SceneNodeUtil.h"
#include "util/RateGate.h"
#include "world/botting/BotProxy.h"
#include "world/characters/Horse.h"
#include "world/characters/LookAtCameraIK.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GameCDMgr.h"
#include "world/combat/TweenEffectController.h"
#include "world/control/PlayerSynchrMachine.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterFsm.h"
#include "world/states/MMOSetting.h"

namespace G {

// Quality 0 and missing settings both count as plain, so the extras are left off.
static bool HeroIsDetailed() {
  const auto settings = Facade::Proxy<SettingProxy>();
  return settings && settings->SettingModel->iQuality > 0;
}

void Hero::Fields(Binder& b) {
  Player::Fields(b);
  // CallLater in showOrHideJumpTrailEffect finds the method by this text, so the two must stay the
  // same.
  b.Op("hideJumpTrailEffect", &Hero::hideJumpTrailEffect);
}

void Hero::Created() {
  using Status = AIStatusType;
  Player::Created();
  aiFms = New<CharacterFsm>(*this);
  // The states are registered before the first change of status below, which needs one of them.
  for (const int status :
       {Status::AI_NOTHING, Status::AI_PLAYER_IDLE, Status::AI_PLAYER_FOLLOW, Status::AI_PLAYER_AUTOBATTLE}) {
    aiFms->RegistStatus(status);
  }
  aiFms->ChangeStatus(Status::AI_PLAYER_IDLE);
  synchrMachine = New<PlayerSynchrMachine>(*this);
}

void Hero::Started() {
  Player::Started();
  if (const auto root = Node().Parent(); root && root->Name() == "Player") AdjustRotationByConfig();
  AddDustEffect(MMOSetting::RESID_YANCHEN_PEOPLE);
  addFlowLightEffect();
}

void Hero::Frame() {
  constexpr int kSceneLineFrames = 150, kHearsayFrames = 10;
  Player::Frame();
  // Player::Frame may have destroyed the hero, and nothing after it may touch him then.
  if (hasDestroyed) return;
  if (!IsJump()) jumpNum = 0;  // a blow or death may end a jump without a landing
  checkJumpFindRoad();
  CheckStun();
  if (EveryNth(kSceneLineFrames)) chechHeroInSceneDescArea();
  if (EveryNth(kHearsayFrames)) checkHeroInSceneCloseToNpcArea();
  CheckIdle2();
  if (isMove) synchrMachine->update();
}

// True outside a battle or without a controller; within one, only when no act is moving him and he
// is free to run.
bool Hero::BattleFinish() const {
  const auto battle = BatCtrl();
  return currentStatus() != CharacterStatusType::Battle || !battle || (!battle->MoveInAct(false) && battle->CanRun());
}

// A stun ends its work and its ride.
void Hero::CheckStun() {
  if (!characterWrap || !characterWrap->CanInterruptAct()) {
    thrownOff_ = false;
    return;
  }
  if (GeneralOperationBox::currType != OperationType::None) SceneController::CallOffOperation();
  // The flag lets one dismount request go out per stun instead of one per frame. It is set only
  // while he rides, and falls back once the stun is over.
  if (isRidingHorse && !std::exchange(thrownOff_, true)) RequestDisMountMyHorse();
}

void Hero::chechHeroInSceneDescArea() {
  if (!botProxy) botProxy = Facade::Proxy<BotProxy>();
  if (botProxy) botProxy->validateHeroInSceneDescArea();
}

void Hero::checkHeroInSceneCloseToNpcArea() {
  // The proxy is fetched by chechHeroInSceneDescArea alone, so nothing happens here until that has
  // run once.
  if (botProxy) botProxy->validateHeroInSceneCloseToNpcArea();
}

bool Hero::StandsOnFoot() const {
  return characterVo->type == RoleType::PLAYER && !isRidingHorse && currentStatus() == CharacterStatusType::IDLE;
}

void Hero::CheckIdle2() {
  constexpr float kSoonest = 24, kLatest = 26;
  const float rested = Clock::Time() - idle2Time;
  // A new limit is drawn on each frame, so the fidget comes at some moment between 24 and 26
  // seconds. After 24.5 seconds a draw of 24.3 lets it play and one of 25 doesn't.
  if (rested <= kSoonest || !StandsOnFoot() || rested <= Random::Float(kSoonest, kLatest)) return;
  if (const auto dress = Facade::Proxy<DressViewProxy>(); dress && dress->clickHorse) return;
  // Starts the next wait. The returns above leave the time alone, so a fidget put off by them
  // follows as soon as it may.
  idle2Time = Clock::Time();
  playIdle2();
}

void Hero::playIdle2() {
  if (StandsOnFoot()) PlayAnimation(AnimationType::Idle2, 0.1f);
}

void Hero::meditation(std::function<void(int, int)> finishedAction, float time) {
  GeneralOperationBox::Show(KLocalization::GetLocalString(21800021), OperationType::Work, 0, 0,
                            std::move(finishedAction), time);
  ChangeStatus(CharacterStatusType::PLAY_ANIMATION, false, CharacterAnimationSubType::Meditation);
  const auto standUp = [this] {
    // By then he may have walked off or been hit; only somebody still in the animation is made to
    // stand up.
    if (currentStatus() == CharacterStatusType::PLAY_ANIMATION) ChangeStatus(CharacterStatusType::IDLE);
  };
  After(TweenEffectController::Instance(), time, WhenAlive(RefTo(this), standUp));
}

// Asks for a bottle only when its cooldown is over and he is alive; others decide what comes of
// the notification.
void Hero::checkHeroUseItem() {
  if (GameCDMgr::getInstance().checkGameCD(GameCDMgr::HPBottleCD)) return;
  if (characterVo->batHp <= 0 || currentStatus() == CharacterStatusType::DIE) return;
  Facade::SendNotification(NotificationConstant::USE_HP_BOTTLE);
}

void Hero::SetCamouflageModel(int modelAvatar, int weaponAvatar, int wingAvatar) {
  // Only the first disguise saves the looks. With own model 10 and disguises 20 and then 30, the
  // cache still holds 10; saving again would make 20 his own.
  if (!std::exchange(isCamouflageState, true)) {
    const CharacterVo& own = *characterVo;
    heroModelCache = {own.modelAvatar, own.weaponAvatar, own.wingAvatar};
  }
  UpdateAvatar(modelAvatar, weaponAvatar, wingAvatar, true);
}

void Hero::RecoverModel() {
  // Without a disguise the cache may still hold zeros, which mustn't be put on him.
  if (!std::exchange(isCamouflageState, false)) return;
  UpdateAvatar(heroModelCache.model, heroModelCache.weapon, heroModelCache.wing, false);
}

// Hair and clothes swing.
void Hero::addFlowLightEffect() {
  if (!modelObj || !HeroIsDetailed()) return;
  for (const auto& bone : modelObj->GetAll<SpringBone>()) bone->SetEnabled(true);
}

void Hero::resetHeroMaterial() {
  constexpr std::string_view kShader = "Custom/Avatar";
  if (!HeroIsDetailed()) return;
  SetRoleShader(kShader);
  for (const auto& weapon : {goWeapon, goWeaponLeft}) {
    if (!weapon) continue;
    const auto renderers = weapon->AllBelow<Renderer>();
    // Only the first mesh of a weapon gets the shader; its other renderers, such as those of
    // effects, keep theirs.
    const auto blade = std::ranges::find(renderers, Renderer::Kind::Mesh, [](const auto& one) { return one->kind; });
    if (blade != renderers.end()) (*blade)->OwnMaterial().shader = Shader::Find(kShader);
  }
}

void Hero::addJumpTrailEffect(int resId, int type, std::string_view nodeName) {
  constexpr int kRight = 1, kLeft = 2;
  const auto hand = SceneNodeUtil::findChildByName(&Node(), nodeName);
  if (!hand || (type != kRight && type != kLeft)) return;
  EffectSlot& slot = type == kRight ? handTrailEffect : handTrailEffectLeft;
  // A trail arrives hidden and appears when showOrHideJumpTrailEffect(true) is called.
  slot.Show(resId, hand, {}, [](SceneNode& trail) { trail.SetActive(false); });
}

void Hero::showOrHideJumpTrailEffect(bool bol) {
  constexpr float kLinger = 0.5f;
  if (bol) return ShowTrails(true);
  CallLater("hideJumpTrailEffect", kLinger);
}

void Hero::ShowTrails(bool shown) {
  for (const auto& trail : {handTrailEffect.Get(), handTrailEffectLeft.Get()}) {
    if (trail) trail->SetActive(shown);
  }
}

void Hero::setLookAtCameraIK(int lookState) {
  constexpr int kLook = 1, kTurnBack = 2, kStop = 3;
  if (!LookAtCameraIK) {
    // The component is made at the first look. Turning back or stopping before that has nothing to
    // undo.
    if (lookState > kLook || !animator) return;
    LookAtCameraIK = animator->Node().Add<G::LookAtCameraIK>();
  }
  if (lookState == kStop) {
    LookAtCameraIK->stopLookAtIK();
  } else if (lookState == kTurnBack) {
    LookAtCameraIK->resumeLookAtIK();
  } else if (const auto camera = Camera::Main(); camera && lookState == kLook) {
    // The camera's position is taken once, at this call; to follow a moving camera, call again.
    LookAtCameraIK->startLookAtIK(camera->Node().Transform().Position());
  }
}

void Hero::AdjustRotationByConfig() {
  const auto face = [this](GameCD&) {
    const auto scene = SceneController::curScenePo;
    const auto mover = Body();
    // Checked when the second is over, not at the start: if he has moved off meanwhile, he isn't
    // turned round.
    if (!scene || mover->currentStatus() != CharacterStatusType::IDLE) return;
    mover->SetYaw(static_cast<float>(scene->playerDirection));
  };
  GameCDMgr::getInstance().startDelay(1)->addTimeEndListener(this, TimeEvent(this, face));
}

}  // namespace G
