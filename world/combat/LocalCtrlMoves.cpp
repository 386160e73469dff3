// The part of LocalCtrl that moves and turns the hero while it is in the battle state.
#include "engine/scene/Clock.h"
#include "engine/space/Camera.h"
#include "util/MapUtil.h"
#include "world/actions/ActController.h"
#include "world/camera/CameraController.h"
#include "world/characters/Player.h"
#include "world/combat/BatController.h"
#include "world/combat/BattleMessage.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillHelper.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"

namespace G {

// The run, castingMove and serverLash states share one step, processBattleMove. castingRotate has
// no step of its own because a tween does the turning; only its end matters here, when the server
// is told the final yaw.
void LocalCtrl::initBattleMoveStates() {
  using enum BattleMoveStatus;
  const auto startRun = [this] {
    if (const auto act = actCtrl()->GetActionById(ActionID::actrun)) actCtrl()->InternalChangeAct(act);
    ShowRunning(true);
  };
  const auto move = [this](float) { processBattleMove(); };
  batCtrl()->moveStates = {
      {run, {.StartCallback = startRun, .UpdateCallback = move, .EndCallback = [this] { ShowRunning(false); }}},
      {castingMove, {.UpdateCallback = move}},
      {serverLash, {.UpdateCallback = move}},
      {castingRotate, {.EndCallback = [this] { requestEndChangeDir(); }}},
  };
}

// False means that the move was refused or is dealt with here. True comes back without a camera,
// outside the battle state, or when the hero may leave his act for a run.
bool LocalCtrl::OnMove(Vector2 vect2) {
  const auto cameras = CameraController::instance;
  const auto camera = cameras ? cameras->getCurCamera() : nullptr;
  if (!camera) return true;
  walkAfterAct_ = {};
  // Earlier orders go before the check for refusal, so even a push of the stick that is refused
  // calls off the run to a cast.
  if (std::exchange(_checkRuntoStatus, {})) Enemy().Reset();
  if (RefusesMoves()) return false;
  if (!InBattleState()) return true;

  _onJoystick = true;
  _lastInputFrame = Clock::FrameCount();
  // Only the yaw of the camera counts, so its pitch can't lift the point off the hero's height. At
  // yaw 0 a stick at (0.6, 0.8) gives a point 0.6 further along x and 0.8 along z.
  const Quaternion view = Quaternion::Euler(0, camera->Node().Transform().Euler().y, 0);
  _curInputLookAtPos = Position() + view * Vector3{vect2.x, 0, vect2.y};
  // The stick and its point are recorded by now, so AISelectTarget can aim with them even while an
  // act is being prepared.
  if (Preparing()) return false;

  // Turning wins over moving: an act with both a turn speed and a velocity only turns with the
  // stick.
  if (const auto act = actCtrl()->curAction; act && act->data && act->data->rotaSpeed != 0) {
    TurnWithStick(act->data->rotaSpeed);
  } else if (ActMoves()) {
    MoveWithStick();
  } else if (LeaveForRun()) {
    // A press still waiting would be tried again during the run and could break it off.
    cachedInputAttack = false;
    return true;
  }
  return false;
}

bool LocalCtrl::MoveToPoint(Vector3 destination, bool castMove) {
  if (std::exchange(_checkRuntoStatus, {})) ForgetUnselectedEnemy();
  // Asked before the goal is stored because it may stop the hero, and a stop that reaches
  // OnRunStop clears walkAfterAct_.
  const bool refused = RefusesMoves();
  if (!castMove) {
    walkAfterAct_ = {};
    // The goal is kept for later even when the move is refused. During an act that moves the hero
    // it is both stored here and headed for at once below.
    if (!MayWalk()) WalkAfterAct(destination);
  }
  if (refused) return false;
  if (!InBattleState()) return true;
  if (Preparing()) return false;
  if (!castMove && !ActMoves()) return LeaveForRun();
  // What gets here is a cast's own move or a walk during an act with velocity. processBattleMove
  // then carries the hero there step by step, so the answer is false.
  batCtrl()->ChangeMoveStatus(castMove ? BattleMoveStatus::serverLash : BattleMoveStatus::castingMove);
  entity->SetMovingPos(destination);
  return false;
}

// An act that moves the hero itself has an end of its own.
bool LocalCtrl::MayWalk() const {
  // Being held bars a walk everywhere; the other conditions count only in the battle state.
  if (batCtrl()->CheckCurAbnormal(AbnormalType::held)) return false;
  return !InBattleState() || (!Preparing() && !ActMoves() && batCtrl()->CanRun());
}

// On whatever steps it walks.
bool LocalCtrl::HasComeToRest() const {
  const auto player = entity->actor->As<Player>();
  const auto mover = player ? player->Body() : entity->actor;
  // A walk that still waits means he isn't at rest, even though he stands.
  return !walkAfterAct_ && MayWalk() && mover->currentStatus() != CharacterStatusType::MOVE;
}

// Unless another order comes first. What was asked for before it is forgotten; a cast from there isn't.
void LocalCtrl::WalkAfterAct(Vector3 goal) {
  cachedInputAttack = false;
  // A follow-up left on the playing act could start another act and put off the walk.
  if (const auto act = actCtrl()->curAction) act->onComboNextAct = nullptr;
  walkAfterAct_ = goal;
}

// With the cast that waits there.
void LocalCtrl::WalkOn(Vector3 goal) {
  // MoveToPoint drops the approach and may reset the enemy, so the approach is set aside while the
  // walk starts and put back afterwards.
  const auto cast = std::exchange(_checkRuntoStatus, {});
  entity->MovePoint(goal);
  _checkRuntoStatus = cast;
}

std::optional<Vector3> LocalCtrl::PathEnd() const {
  return entity->actor->FindPath ? std::optional(entity->MovingPos()) : std::nullopt;
}

// Interrupts a walk without losing it: the end of its path becomes the order that waits. A move
// within a cast is stopped and synced, but its goal isn't kept.
void LocalCtrl::HoldStill() {
  if (batCtrl()->battleMoveStatus() == BattleMoveStatus::castingMove) {
    batCtrl()->ChangeMoveStatus(BattleMoveStatus::none);
    entity->SyncStop();
  }
  const auto player = entity->actor->As<Player>();
  const auto mover = player ? player->Body() : entity->actor;
  if (mover->currentStatus() != CharacterStatusType::MOVE) return;
  // Read before the stop, stored after it. A walk with the stick has no path, so nothing is left
  // to resume.
  const auto walk = mover->FindPath ? std::optional(mover->targetPoint) : std::nullopt;
  mover->RunStop(true);
  if (walk) WalkAfterAct(*walk);
}

void LocalCtrl::OnRunStop(bool sync) {
  // Each stop wipes the waiting walk, so whoever wants to keep one must store it after the stop.
  walkAfterAct_ = {};
  batCtrl()->ChangeMoveStatus(BattleMoveStatus::none);
  if (sync && !batCtrl()->CheckCurAbnormal(AbnormalType::forceMove)) entity->SyncStop();  // whose end the server knows
}

void LocalCtrl::OnExitBattleState() {
  constexpr float kTurnSeconds = 0.2f;
  const auto controls = RoleControlProxy::Instance();
  if (entity->type() != IdentityType::self || !controls || !controls->isJoyStick) return;
  KillTweens();
  // The stick may have moved during the turn, so the end looks at moveVec as it is then.
  Tween::LookAt(entity->Trans(), AtOwnHeight(controls->moveVec), kTurnSeconds,
                {.onEnd = WhenAlive(this, [this, controls] { Place().LookAt(AtOwnHeight(controls->moveVec)); })});
}

// The hero takes the yaw at which the server begins; the rest of the turn is its own.
void LocalCtrl::StartChangeDir(float dir, float /*dirTarget*/, float /*speed*/) {
  SetYaw(dir);
  RecordYaw();
}

void LocalCtrl::EndChangeDir(float dir) {
  // The server's yaw is recorded at once, while the model turns to it over a short time.
  entity->SetSrvDir(dir);
  Tween::Rotate(entity->Trans(), {0, dir, 0}, kQuickTurn);
}

// Two ailments act differently here: notMove stops a hero who is moving, but the answer depends on
// held alone.
bool LocalCtrl::RefusesMoves() const {
  const bool moves = !InBattleState() || batCtrl()->battleMoveStatus() != BattleMoveStatus::none;
  if (moves && batCtrl()->CheckCurAbnormal(AbnormalType::notMove)) entity->MoveStop(true);
  return batCtrl()->CheckCurAbnormal(AbnormalType::held);
}

// ActionID::max stands for no act in preparation.
bool LocalCtrl::Preparing() const { return actCtrl()->inPrepareAct != ActionID::max; }

bool LocalCtrl::MayAct(ActionID next) const {
  return !entity->IsDirty(true) && !InJump() && !Preparing() && MayInterrupt(next);
}

bool LocalCtrl::InJump() const {
  const auto player = entity->actor->As<Player>();
  return player && player->IsJump();
}

bool LocalCtrl::ActMoves() const {
  const auto act = actCtrl()->curAction;
  return act && act->velocity > 0;
}

bool LocalCtrl::LeaveForRun() const {
  if (!batCtrl()->CanRun()) return false;
  // Although const, this changes how the act ends, so it should be called only when the run will
  // really follow.
  actCtrl()->exitAnim = "Run";
  return true;
}

void LocalCtrl::TurnWithStick(float speed) {
  constexpr std::uint8_t kSense = 1;  // yaws are never negative
  const Vector3 way = _curInputLookAtPos - Position();
  // The stick may call this frame after frame; each turn starts afresh from the present facing,
  // and two tweens must not pull at once.
  rotationTweener.Kill();
  rotationTweener = Tween::LookAt(entity->Trans(), _curInputLookAtPos, SecondsFor(Angle(Place().Forward(), way), speed),
                                  {.onStep = WhenAlive(this, [this] { requestCurDir(); })});
  requestStartChangeDir(LookRotation(way).EulerAngles().y, speed, kSense);
  // Leaving this state runs requestEndChangeDir, which stops the tween and reports the yaw
  // reached.
  batCtrl()->ChangeMoveStatus(BattleMoveStatus::castingRotate);
}

void LocalCtrl::MoveWithStick() const {
  const Vector3 from = Position(), to = _curInputLookAtPos;
  entity->SetMovingDirect(Normalized(to - from));
  entity->SetSrvDir(static_cast<float>(MapUtil::getDegree(from.x, from.z, to.x, to.z)));
  // The goal is no further off than the stick's vector is long, so OnMove has to renew it for the
  // hero to keep going.
  entity->SetMovingPos(to);
  batCtrl()->ChangeMoveStatus(BattleMoveStatus::castingMove);
}

void LocalCtrl::processBattleMove() const {
  constexpr float kThere = 0.1f, kStepHeight = 1;
  const Vector3 from = Position(), goal = entity->MovingPos();
  // Zero stands for no goal, and within 0.1 he counts as arrived.
  if (Preparing() || goal == Vector3::Zero || Distance(from, goal) <= kThere) return;
  // The clamp prevents overshooting: at speed 5 and 0.04 seconds a step is at most 0.2, so a goal
  // 0.15 away is hit exactly.
  Vector3 next = from + ClampLength(goal - from, entity->moveSpeed() * Clock::SmoothDelta());
  // A serverLash goes straight to its point; other moves have their step corrected in place to fit
  // the navmesh.
  if (batCtrl()->battleMoveStatus() != BattleMoveStatus::serverLash) {
    SkillHelper::AdjustNavmeshPos(from, next, kStepHeight, false, true);
  }
  Place().SetPosition(next);
  entity->SetSrvDir(Place().LocalEuler().y);
  // Sent last, once position and yaw are both up to date.
  entity->SyncMove();
}

void LocalCtrl::requestStartChangeDir(float targetDir, float speed, std::uint8_t type) const {
  Message::BattleMessage::RequestStartChangeDir(Yaw(), targetDir, speed, type);
}

void LocalCtrl::requestCurDir() const {
  RecordYaw();
  Message::BattleMessage::RequestPosChangeDir(Yaw());
}

void LocalCtrl::requestEndChangeDir() const {
  // Killed first, so that no step of the tween reports a yaw after the end was announced.
  rotationTweener.Kill();
  RecordYaw();
  Message::BattleMessage::RequestEndChangeDir(Yaw());
}

}  // namespace G
