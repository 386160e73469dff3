/*
 * Moves a character until it arrives, in one of three ways: steered directly, straight to a point,
 * or along a found path. IsEnter stores the way, Enter starts pose, sound and dust, and Update
 * checks each frame whether the goal is reached. Arrival goes through RunStop, on the hero
 * directly or by way of doFindRoadOver. For the hero, arrival may also lead into another scene,
 * and on a found path a timer may call the mount. Exit takes back sound, dust and timer.
 */
#include "world/states/CharacterMove.h"

#include "config/define/AnimationType.h"
#include "config/records/ResourcePo.h"
#include "config/records/TransmitPo.h"
#include "engine/motion/Animator.h"
#include "engine/motion/AudioSource.h"
#include "engine/space/NavAgent.h"
#include "features/mounts/HorseProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "framework/EmberFacade.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "ui/helpers/SoundUtil.h"
#include "util/TimerController.h"
#include "world/Ground.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/combat/BatController.h"
#include "world/combat/LocalCtrl.h"
#include "world/scene/SceneFunction.h"
#include "world/states/BaseStates.h"
#include "world/states/MMOSetting.h"

namespace G {

// Accepts any way of moving and only stores it; Enter hands it on to the character.
bool CharacterMove::IsEnter(int param) {
  moveType_ = param;
  return true;
}

// Empty for other characters, and for a mount with no rider or whose rider isn't the hero.
Ref<Hero> CharacterMove::Steering() const {
  const auto mount = me_.As<Horse>();
  if (!mount) return me_.As<Hero>();
  return mount->targetHero ? mount->targetHero->As<Hero>() : nullptr;
}

void CharacterMove::Enter() {
  me_.moveType = moveType_;
  // Story roles keep their agent as it is.
  if (me_.navMeshAgent && me_.characterVo->type != RoleType::STORY_ROLE) me_.navMeshAgent->SetEnabled(true);
  if (me_.animator) Pose();
  if (me_.As<Hero>()) {
    SoundUtil::playSound(me_.audioSource, MMOSetting::FOOTSTEP_SOUND, true);
    if (me_.dustEffect) me_.dustEffect->SetActive(true);
    if (me_.characterInfoBar) me_.characterInfoBar->UpdateBarPos();
  }
  me_.isMove = true;
  // Takes the first step in this same frame, so a goal already reached ends the move at once.
  Update();
}

void CharacterMove::Pose() {
  constexpr Vector3 kInSaddle{179, 90, 0};  // as the bone that carries a rider is turned
  me_.animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, me_.moveSubType);
  if (me_.As<Player>()) EndJumpPose(*me_.animator);
  const auto mount = me_.As<Horse>();
  if (!mount) return;
  PoseMount(*mount, true);
  // A mount without a rider stops here: no turn in the saddle, no hoof sound, no dust.
  if (!mount->targetHero) return;
  mount->targetHero->Node().Transform().SetLocalEuler(kInSaddle);
  // The hoof sound plays from the rider's source, not the mount's; Exit silences that same source
  // through Steering.
  if (const auto hero = Steering(); hero && mount->resourcePo && mount->resourcePo->footstepSound) {
    SoundUtil::playSound(hero->audioSource, MMOSetting::HORSEFOOTSTEP_SOUND, true);
  }
  if (mount->dustEffect) mount->dustEffect->SetActive(mount->visibel);
}

void CharacterMove::Update() {
  constexpr float kThere = 0.1f, kAnimatedSpeed = 5, kFastestAnimation = 2;
  // Once another status is current, a late call must not move the character or report an arrival.
  if (me_.currentStatus() != CharacterStatusType::MOVE) return;
  if (moveType_ == CharacterMoveType::MOVE_DIRECT) me_.RunToDirect();
  // CharacterJumpDown sets this parameter to NULL_, so the running pose is put back here when a
  // move finds it cleared.
  if (me_.animator && me_.animator->Int(AnimationType::PARAMETERS_MOVESUBTYPE) == CharacterAnimationSubType::NULL_) {
    me_.animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE, me_.moveSubType);
  }
  const float range = GroundDistance(me_.Position(), me_.targetPoint);
  const bool steered = static_cast<bool>(Steering());  // by this player
  // The move has already been ended in there, so the checks below would end it a second time.
  if (steered && HeroArrived(range)) return;
  // Reached by characters this player doesn't steer, and by the hero when its path runs out
  // without the early end in HeroArrived.
  if (moveType_ == CharacterMoveType::FIND_TO && me_.IsFindRoadOver(false)) {
    doFindRoadOver();
    if (const auto scene = SceneController::Instance(); scene && steered) scene->CheckHerTransmitPos();
  } else if (moveType_ == CharacterMoveType::MOVE_TO && range <= kThere) {
    doFindRoadOver();
  }
  // Keeps the hero's legs in time with its speed: 5 plays at 1, 8 at 1.6, and anything from 10 up
  // at 2.
  if (me_.animator && me_.As<Hero>()) me_.animator->speed = std::min(me_.moveSpeed / kAnimatedSpeed, kFastestAnimation);
}

// Automatic paths end a little before their goal.
bool CharacterMove::HeroArrived(float range) {
  // Returns true only when it has ended the move itself. The first case is a found path, the
  // second a path that goes on by jumping.
  constexpr float kPathEnd = 1.5f, kJumpPathEnd = 2;
  const auto scene = SceneController::Instance();
  if (moveType_ == CharacterMoveType::FIND_TO) {
    // Asked again on each update while no timer runs, so the mount can still be called once
    // whatever forbade it has passed.
    if (!timer_ && MayMount()) StartMountTimer();
    if (const auto path = SceneController::autoFindVo; path && range <= kPathEnd) {
      // Taken out of the shared field at once, so a gate serves one arrival and can't send the
      // hero off again after a later path.
      const auto gate = std::exchange(SceneController::targetTransmitPo, {});
      // Who follows a captain may have met him on the way there.
      const bool isAtGate =
          gate && GroundDistance(me_.Position(), FromHundredths(gate->posX, gate->posY, gate->posZ)) <= kPathEnd;
      doFindRoadOver();
      if (isAtGate) {
        SceneController::doEnterScene(gate->targetSceneId, path->taskId, SceneController::curMapUid);
      } else {
        scene->findFoadFinished();
      }
      return true;
    }
  }
  const auto hero = me_.As<Hero>();
  // Only the hero itself gets past this, not its mount, and only within 2 of the point on the
  // ground.
  if (!hero || !hero->isJumpFindRoad || GroundDistance(hero->Position(), hero->jumpFindPoint) > kJumpPathEnd) {
    return false;
  }
  hero->RunStop(false);
  hero->isJumpFindRoad = false;
  scene->findFoadFinished();
  return true;
}

// Stops the character and settles its facing. The steered one stores its present yaw before it
// stops; another player is turned to the stored yaw after stopping. Other characters keep the
// facing they have.
void CharacterMove::doFindRoadOver() {
  const bool steered = static_cast<bool>(Steering());
  if (steered) me_.characterVo->direct = me_.Node().Transform().LocalEuler().y;
  me_.RunStop(true);
  if (!steered && me_.characterVo->type == RoleType::PLAYER) me_.SetYaw(me_.characterVo->direct);
}

// Asked both when the timer starts and when it ends. A last horse id of 0 means there is no mount
// to call, and without the quest proxy the hero counts as not camouflaged.
bool CharacterMove::MayMount() {
  const auto hero = me_.As<Hero>();
  if (!hero || hero->isRidingHorse || SceneController::isInDungeon) return false;
  if (!SceneController::curScenePo || SceneForbids(SceneFunction::Mounts)) return false;
  if (const auto battle = hero->BatCtrl(); battle && battle->localCtrl->WalksToFight()) return false;
  const auto mounts = EmberFacade::Proxy<HorseProxy>();
  const auto quests = EmberFacade::Proxy<NewTaskProxy>();
  return mounts && mounts->GetLastHorseId() != 0 && !(quests && quests->IsCamouflageState(false));
}

void CharacterMove::StartMountTimer() {
  // Holding the timer in the field keeps HeroArrived from starting a second one.
  timer_ = TimerController::getInstance().createFixedTimer(2, 1);
  timer_->addTimerCompleteEventListener(WhenAlive(this, [this](Timer&) { onTimerComp(); }));
  timer_->start();
}

void CharacterMove::EndMountTimer() {
  // The field is emptied before the timer is deleted, so calling this again, as Exit may after
  // onTimerComp, does nothing.
  if (const auto timer = std::exchange(timer_, {})) TimerController::getInstance().deleteTimer(timer);
}

// Everything is checked again, since the hero may have stopped, mounted or come under a ban during
// the wait. The path is then searched anew to the same target, after the mount is requested.
void CharacterMove::onTimerComp() {
  EndMountTimer();
  const auto hero = me_.As<Hero>();
  if (!hero || !hero->isMove || !MayMount()) return;
  hero->Node().SetActive(true);
  hero->RequestMountMyHorse();
  hero->FindRoad(hero->targetPoint);
}

void CharacterMove::Exit() {
  if (const auto hero = Steering(); hero && hero->audioSource) {
    hero->audioSource->loop = false;
    hero->audioSource->Stop();
  }
  if (me_.dustEffect && (me_.As<Hero>() || me_.As<Horse>())) me_.dustEffect->SetActive(false);
  me_.isMove = false;
  // Resets the character's own copy only; moveType_ keeps its value until the next IsEnter.
  me_.moveType = CharacterMoveType::MOVE_DIRECT;
  // Without this, a timer from an ended move could still call the mount during a later one.
  EndMountTimer();
}

}  // namespace G
