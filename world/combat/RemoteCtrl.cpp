/*
 * Plays what the server reports about a fighter as a queue of commands, one at a time. PlaySkill,
 * MoveToPoint and OnRunStop add to the queue, and Update tries to start its head, which may end or
 * take over the playing command. A backlog speeds up the animation until the next command starts.
 * While a cast allows movement, goals go to castingMoveQueue instead. Turns bypass both queues,
 * and a pet's cast runs the other way: the target is chosen here and the server is asked.
 */
#include "world/combat/RemoteCtrl.h"

#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "world/Ground.h"
#include "world/actions/ActController.h"
#include "world/combat/BatController.h"
#include "world/combat/BattleMessage.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/ServerCmds.h"
#include "world/combat/SkillHelper.h"

namespace G {

void RemoteCtrl::Update(float /*deltaTime*/) {
  ExecuteCastingMove();
  if (IdlesTooLong()) return entity->ToIdleState();
  if (_queuedCmds.empty()) return;
  // A copy, so that the command outlives a start that empties the queue.
  const auto head = _queuedCmds.front();
  // A command that can't start yet stays at the head and is tried again in the next update.
  if (!TryExecuteSrvCmd(*head)) return;
  std::erase(_queuedCmds, head);  // its start may have emptied the queue
  // Back to normal speed even if more commands wait; a later cmdEnqueue may raise it again.
  SetCurPlaySpeed(1);
}

bool RemoteCtrl::IdlesTooLong() const {
  constexpr float kOnGuardSeconds = 10;
  const auto act = actCtrl()->curAction;
  // Relies on the order of ActionID: every value up to idle03 counts as idling.
  return act && act->actionId <= ActionID::idle03 && act->Duration() > kOnGuardSeconds;
}

void RemoteCtrl::cmdEnqueue(const Ptr<Cmd>& item) {
  _queuedCmds.push_back(item);
  if (_curExecuteCmd && (_curExecuteCmd->overrideTypes & item->type)) return;
  SetCurPlaySpeed(GetPlaySpeed(static_cast<int>(_queuedCmds.size())));
}

bool RemoteCtrl::TryExecuteSrvCmd(Cmd& cmd) {
  if (const auto playing = _curExecuteCmd) {
    if (playing->CheckEnd()) {
      // End() itself has to clear _curExecuteCmd, since this branch doesn't; otherwise the new
      // command can't start below.
      playing->End();
    } else if (cmd.overrideTypes & playing->type) {
      if (playing->type != cmd.type) playing->End();  // one of its own kind takes its work over
      _curExecuteCmd = nullptr;
    }
  }
  // A playing command that is neither finished nor overridden keeps the new one waiting.
  return !_curExecuteCmd && cmd.Start();
}

void RemoteCtrl::EndPlayingCmd() {
  // The local copy keeps the command alive while its End() lets go of _curExecuteCmd.
  if (const auto playing = _curExecuteCmd) playing->End();
}

void RemoteCtrl::EndCast() {
  _curExecuteCmd = nullptr;
  // Without a finish time, the next ExecuteCastingMove throws away the goals still queued.
  castingMoveFinishTime.reset();
}

void RemoteCtrl::ClearQueuedSrvCmd() {
  EndPlayingCmd();
  _queuedCmds.clear();
  SetCurPlaySpeed(1);
}

void RemoteCtrl::SetCurPlaySpeed(float value) {
  // Remembered even when there is no animator to show it.
  _curPlaySpeed = value;
  if (entity->IsDirty(true)) return;
  if (const auto animator = entity->Aanimator()) animator->speed = value;
}

float RemoteCtrl::GetPlaySpeed(int queuedCount) const {
  constexpr float kCatchUp = 3;  // for each command that waits
  // One command waiting behind a playing one gives 1 * 3 + 1 = 4, two give 7. With nothing playing
  // there is nothing to hurry, so it stays 1.
  return _curExecuteCmd ? static_cast<float>(queuedCount) * kCatchUp + 1 : 1;
}

void RemoteCtrl::PlaySkill(int skillId, std::span<const int> targets, std::span<const int> x, std::span<const int> z,
                           int newX, int newZ) {
  constexpr float kGroundSearch = 30;
  const auto skill = actCtrl()->GetBindSkill(skillId, false);
  if (!skill) {
    // Only logged: the command is still queued, with no act to play.
    DebugUtil::log(Format("{0} 释放 {1} 技能，但是未绑定动作!", entity->Trans()->Name(), skillId), DebugUtil::ERROR);
  }
  std::optional<BattleTarget> target;  // the server fires at the others itself
  if (!x.empty() && !z.empty()) {
    // Coordinates come in hundredths, so 1250 and 300 become 12.5 and 3 before the point is fitted
    // to the navmesh. Without coordinates there is no target at all, even if ids were sent.
    const Vector3 point = SkillHelper::AdjustNavmeshPos(FromHundredths(x.front(), 0, z.front()), kGroundSearch);
    target = {targets.empty() ? BattleTarget::kNobody : targets.front(), point};
  }
  const Vector3 newPos = AtOwnHeight(FromHundredths(newX, 0, newZ));
  cmdEnqueue(New<CastSkillCmd>(*this, skill ? skill->actData : nullptr, skillId, target, newPos));
}

bool RemoteCtrl::TryChangeAction(ActionID targetActionID, const Callback& onActBegin, bool legacy) {
  if (entity->IsDirty(true) || !MayInterrupt(targetActionID)) return false;
  return actCtrl()->InternalChangeAct(actCtrl()->GetActionById(targetActionID), onActBegin, legacy);
}

void RemoteCtrl::ShowWarningFrame(const Ptr<SkillItem>& skill, int bulletIndex) {
  // Null when nothing plays as well as when the playing command isn't a cast, so no warning is
  // shown in either case.
  const auto* cast = dynamic_cast<const CastSkillCmd*>(_curExecuteCmd.Get());
  if (cast) cast->ShowWarningFrame(*skill, bulletIndex);
}

bool RemoteCtrl::PetCastSkill(int skillId, const Callback& successCall, bool ignoreAbnorml) {
  if (!ignoreAbnorml && ForbidsSkills()) return false;
  const auto skill = actCtrl()->GetBindSkill(skillId, true);
  if (!skill || !TakeAim(*skill)) return false;
  std::array<BattleTarget, 1> targets;
  // Local, so unlike the hero's, a pet's search remembers no target from the last one.
  int remembered = BattleTarget::kNobody;
  SkillHelper::AutoGetTarget(*skill, true, *entity, targets, remembered);
  Vector3 firePos;
  if (!SkillHelper::GetActualFirePos(*skill, *entity, false, targets, firePos, kUsualChaseLimit)) return false;
  // Only a request: no act is started here.
  Message::BattleMessage::RequestPetAttack(targets.front().id, skillId, targets.front().pos);
  if (successCall) successCall();
  // Reset after the callback, which can still see the enemy; the failures above leave it alone.
  Enemy().Reset();
  return true;
}

void RemoteCtrl::initBattleMoveStates() {
  const auto move = [this](float deltaTime) { processBattleMove(deltaTime); };
  batCtrl()->moveStates = {
      {BattleMoveStatus::run,
       {.StartCallback = [this] { ShowRunning(true); },
        .UpdateCallback = move,
        .EndCallback = [this] { ShowRunning(false); }}},
      {BattleMoveStatus::castingMove, {.UpdateCallback = move}},
  };
}

bool RemoteCtrl::MoveToPoint(Vector3 destination, bool castMove) {
  if (!InBattleState()) return true;
  // A cast that allows movement takes the goal itself; otherwise it waits its turn as a command.
  if (!TakesCastingMove(destination)) cmdEnqueue(New<TryRunCmd>(*this, destination, castMove));
  return false;
}

void RemoteCtrl::OnRunStop(bool /*sync*/) {
  // Compared with a squared length, so he is put straight on the goal from less than about 0.32
  // away.
  constexpr float kThereSqr = 0.1f;
  if (batCtrl()->CheckCurAbnormal(AbnormalType::forceMove)) return;  // which takes it to its end
  const Vector3 goal = entity->SrvPos(), way = goal - Position();
  if (TakesCastingMove(goal)) return;
  if (Dot(way, way) < kThereSqr) return Place().SetPosition(goal);
  cmdEnqueue(New<RunToPosItem>(*this, goal));
}

bool RemoteCtrl::MovesInCast() const { return castingMoveFinishTime && Clock::RealTime() <= *castingMoveFinishTime; }

bool RemoteCtrl::TakesCastingMove(Vector3 destination) {
  if (!MovesInCast()) return false;
  castingMoveQueue.push_back(destination);
  return true;
}

void RemoteCtrl::ExecuteCastingMove() {
  // Goals are dropped only once the cast has ended. Those queued before its time ran out are still
  // taken, one in each update.
  if (!castingMoveFinishTime) castingMoveQueue.clear();
  if (castingMoveQueue.empty()) return;
  const Vector3 destination = castingMoveQueue.front();
  castingMoveQueue.pop_front();
  if (destination != Vector3::Zero) HeadStraight(BattleMoveStatus::castingMove);
}

void RemoteCtrl::HeadStraight(BattleMoveStatus status) {
  // A path of a single point replaces whatever was left of the old one.
  navPath = {entity->MovingPos()};
  batCtrl()->ChangeMoveStatus(status);
}

void RemoteCtrl::processBattleMove(float deltaTime) {
  constexpr float kTurnRate = 20;
  if (entity->MovingPos() == Vector3::Zero || navPath.empty()) {
    return batCtrl()->ChangeMoveStatus(BattleMoveStatus::none);
  }
  Transform& place = Place();
  const Vector3 point = navPath.front(), way = point - place.Position();
  // A way of zero length has no direction, so the present rotation is kept.
  const Quaternion facing = way == Vector3::Zero ? place.Rotation() : LookRotation(way);
  const float step = entity->moveSpeed() * deltaTime;
  // At speed 5 and 0.1 seconds the step is 0.5: a point 0.3 away is hit exactly, and the remaining
  // 0.2 isn't spent on the next one.
  if (Length(way) <= step) {
    SetYaw(facing.EulerAngles().y);
    place.SetPosition(point);
    navPath.erase(navPath.begin());
  } else {
    place.SetPosition(place.Position() + Normalized(way) * step);
    // Each update turns a share of what is left: 0.4 of it at 0.02 seconds. Only the yaw is taken,
    // so he stays upright on slopes.
    SetYaw(Slerp(place.Rotation(), facing, deltaTime * kTurnRate).EulerAngles().y);
  }
}

void RemoteCtrl::StartChangeDir(float dir, float dirTarget, float speed) {
  const float angle = dirTarget - dir;
  const auto turnTo = [self = RefTo(this)](float yaw) {
    // The tween may outlive the controller.
    if (!self) return;
    self->SetYaw(yaw);
    self->RecordYaw();
  };
  SetYaw(dir);
  entity->SetSrvDir(dir);
  serverTurn.Kill();
  serverTurn = Tween::Value([dir] { return dir; }, turnTo, speed < 0 ? dir - angle : dirTarget,
                            SecondsFor(angle, speed), {.ease = Ease::Linear, .target = entity->Trans()});
}

void RemoteCtrl::EndChangeDir(float dir) {
  // A server turn still running would go on setting the yaw against this last one. The server's
  // direction is recorded only when the turn is done.
  serverTurn.Kill();
  Tween::Rotate(entity->Trans(), {0, dir, 0}, kQuickTurn, RotateMode::Shortest,
                {.onEnd = WhenAlive(this, [this, dir] { entity->SetSrvDir(dir); })});
}

}  // namespace G
