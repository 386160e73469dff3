// The part of BatController that pushes, pulls and drags its fighter. The walkable ground is the caller's care.
#include "engine/scene/SceneNode.h"
#include "engine/space/Renderer.h"
#include "world/Ground.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/LocalCtrl.h"
#include "world/states/CharacterStatus.h"

namespace G {

// A pose id of -1 means that there is nothing to play and no move to make.
void BatController::SetPoseEffect(const PoseEffect& pose, Vector3 verifyPos, Vector3 externalPos,
                                  const Ref<CharacterWrap>& externalTarget, float externalSpeed) {
  if (pose.id == -1) return;
  SetPoseAction(pose.actionId, false);
  OnForcemove(pose, verifyPos, externalPos, externalTarget, externalSpeed);
}

void BatController::OnForcemove(const PoseEffect& pose, Vector3 verifyPos, Vector3 externalPos,
                                const Ref<CharacterWrap>& externalTarget, float externalSpeed) {
  // The caller's speed wins; the pose's own, in hundredths, fills in for kNoSpeed, so 250 becomes
  // 2.5. If both are missing, kNoSpeed remains: a move with a verify point then ends there at
  // once, and one without does not start.
  const float speed = externalSpeed == kNoSpeed && pose.lashSpeed != 0 ? FromHundredths(pose.lashSpeed) : externalSpeed;
  if (verifyPos != Vector3::Zero) return StartVerifiedLash(pose, verifyPos, speed);
  if (speed == kNoSpeed || pose.syncMode >= BattleSyncMode::serverDrive) return;
  StartLocalLash(pose, externalPos, externalTarget, speed);
}

void BatController::StartVerifiedLash(const PoseEffect& pose, Vector3 verifyPos, float speed) {
  auto* local = SteeredHere();
  // The player's walk is read before MoveStop and the change of act below, which may end it. A
  // walk that is already waiting goes before the end of the current path.
  auto walk = local ? local->WaitingWalk() : std::nullopt;
  if (local && !walk) walk = local->PathEnd();
  SetAbunormal(AbnormalType::forceMove, true);
  entity->MoveStop(false);
  if (entity->BaseState() != CharacterStatusType::Battle) {
    entity->ToBattleState();
    TryChangeAction(ActionID::hit);
  }
  _lash = Lash{.mode = pose.lashMode,
               .velocity = Normalized(verifyPos - entity->Position()) * speed,
               .delay = pose.lashDelay * kMillisecond,
               .verifyPos = verifyPos};
  // Must follow the assignment of _lash, since finishing reads the verify point from it and then
  // clears it.
  if (speed <= 0) onLashMoveFinish();  // it would never arrive
  // walk is filled only through local, so local is not null here.
  if (walk) local->WalkAfterAct(*walk);
}

void BatController::StartLocalLash(const PoseEffect& pose, Vector3 externalPos, const Ref<CharacterWrap>& target,
                                   float speed) {
  SetAbunormal(AbnormalType::forceMove, true);
  const BattleTarget& aim = entity->Targets().at(CharacterWrap::kEnemy);
  // The test of the speed also keeps the time below from being divided by zero. At speed 3, an aim
  // 6 away gives 2 seconds in place of the pose's lashTime.
  const bool upToAim = pose.stopByExternalPos && aim.IsValid() && speed > 0;
  _lash = Lash{.mode = pose.lashMode,
               .velocity = LashDirection(pose.lashMode, externalPos, target) * FromHundredths(pose.lashSpeed),
               .stopDistance = FromHundredths(pose.stopMode),
               .time = upToAim ? Distance(entity->Position(), aim.pos) / speed : pose.lashTime * kMillisecond,
               .delay = _lash ? std::min(_lash->delay, pose.lashDelay * kMillisecond) : 0,
               .target = target};
  // Follows the assignment because the offset is stored in the new lash. Finding it may also shift
  // the fighter at once.
  if (pose.lashMode == LashMode::followTarget && target) _lash->followLocalPos = TakePlaceBeside(*target);
}

// Gives zero if the mode needs a target or an impact point that is absent, and for modes not
// listed. The fighter then stays where it is until the time of the lash has run out.
Vector3 BatController::LashDirection(LashMode mode, Vector3 externalPos, const Ref<CharacterWrap>& target) const {
  const Vector3 here = entity->Position();
  const Vector3 toTarget = target ? Normalized(target->Position() - here) : Vector3::Zero;
  const Vector3 toImpact = externalPos != Vector3::Zero ? Normalized(externalPos - here) : Vector3::Zero;
  switch (mode) {
    case LashMode::selfForward:
      return entity->Place().Forward();
    case LashMode::selfBack:
      return -entity->Place().Forward();
    case LashMode::closetoTarget:
      return toTarget;
    case LashMode::farawayTarget:
      return -toTarget;
    case LashMode::closetoHitPos:
      return toImpact;
    case LashMode::farawayHitPos:
      return -toImpact;
    default:
      return Vector3::Zero;
  }
}

// Steps out of the target's body. The answer is in the target's space.
Vector3 BatController::TakePlaceBeside(const CharacterWrap& target) const {
  constexpr float kOverlap = 0.6f;
  const auto mine = entity->Renderer(), its = target.Renderer();
  // Half widths of 0.5 and 1 give a least distance of 0.9. A fighter nearer than that is put in
  // front of the target.
  const float least = mine && its ? (mine->WorldBounds().extents.x + its->WorldBounds().extents.x) * kOverlap : 1;
  if (Distance(entity->Position(), target.Position()) < least) {
    entity->Place().SetPosition(target.Position() + target.Place().Forward() * least);
  }
  return target.Place().ToLocal(entity->Position());
}

void BatController::processForceMove(float deltaTime) {
  if (!CheckCurAbnormal(AbnormalType::forceMove)) _lash.reset();  // the end of a buff frees it where it is
  if (!_lash) return;
  if (const int state = entity->BaseState();
      state != CharacterStatusType::Battle && state != CharacterStatusType::DIE) {
    entity->ToBattleState();
  }
  Lash& lash = *_lash;
  // Each frame does one thing: wait, follow, finish or step. The frame that uses up the delay does
  // not move yet, and an arrival is noticed only in the frame after the step.
  if (lash.delay > 0) {
    lash.delay -= deltaTime;
  } else if (lash.mode == LashMode::followTarget && lash.target) {
    FollowLashTarget();
  } else if (checkLashComplete()) {
    onLashMoveFinish();
  } else {
    StepLash(deltaTime);
  }
}

// For as long as a bullet carries the target.
void BatController::FollowLashTarget() {
  const auto target = _lash->target;
  if (target->IsDirty(false)) return onLashMoveFinish();
  // The stored offset is in the target's space, so the fighter turns with the target as well. It
  // is placed before the test below and thus still shares the position of the last frame.
  entity->Place().SetPosition(target->Place().ToWorld(_lash->followLocalPos));
  if (!target->BatCtrl() || !target->BatCtrl()->inFollowOtherMoving) onLashMoveFinish();
}

void BatController::StepLash(float deltaTime) {
  Lash& lash = *_lash;
  const Vector3 step = lash.velocity * deltaTime;
  const Vector3 next = entity->Position() + step;
  // Snaps to the point once the step would leave less than a step's length. With steps of 0.5 and
  // 0.8 to go, 0.3 would remain, so it lands now and does not overshoot.
  const bool arrives = lash.verifyPos && Distance(next, *lash.verifyPos) < Length(step);
  entity->Place().SetPosition(arrives ? *lash.verifyPos : next);
  lash.time -= deltaTime;
}

bool BatController::checkLashComplete() {
  constexpr float kThere = 0.2f, kDrift = 0.05f;
  Lash& lash = *_lash;
  if (lash.verifyPos) {
    const float left = Distance(entity->Position(), *lash.verifyPos);
    // Ends within 0.2 of the point, or when the distance has grown by more than 0.05 since the
    // last test, as from 1 to 1.06. The first test cannot see growth, because lastDistance starts
    // at the largest float.
    return left - kDrift > std::exchange(lash.lastDistance, left) || left < kThere;
  }
  // While these conditions hold, the two modes below go by distance alone and ignore the time.
  // With a stopDistance of 1.5, closetoTarget ends once the gap is below 1.5. If the target is
  // lost, the time decides again.
  if (lash.stopDistance > 0 && lash.velocity != Vector3::Zero && lash.target && !lash.target->IsDirty(false)) {
    const float gap = GroundDistance(entity->Position(), lash.target->Position());
    if (lash.mode == LashMode::farawayTarget) return gap > lash.stopDistance;
    if (lash.mode == LashMode::closetoTarget) return gap < lash.stopDistance;
  }
  return lash.time <= 0;  // also where no distance can end it
}

// Needs a lash under way. The verify point is read before the reset, and it corrects whatever
// offset the steps have left.
void BatController::onLashMoveFinish() {
  SetAbunormal(AbnormalType::forceMove, false);
  if (_lash->verifyPos) entity->Place().SetPosition(*_lash->verifyPos);
  _lash.reset();
}

}  // namespace G
