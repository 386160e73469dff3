/*
 * Carries out the server's commands on a fighter: casts, runs, stops, poses and forced moves.
 * Start does the work and usually makes the command the controller's current one; CheckEnd tells
 * when it is over, and End clears that place and settles the fighter. The commands act through the
 * controller's shared state: its tweens, navPath, move status and the entity's server position,
 * which a cast takes as its starting place.
 */
#include "world/combat/ServerCmds.h"

#include "engine/scene/Clock.h"
#include "engine/space/Nav.h"
#include "world/Ground.h"
#include "world/actions/ActController.h"
#include "world/characters/Character.h"
#include "world/characters/MovableComp.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"

namespace G {

// Whoever has no speed never arrives.
bool RemoteCtrl::Cmd::StandsStill() const {
  return ctrl.batCtrl()->battleMoveStatus() == BattleMoveStatus::none || ctrl.entity->moveSpeed() <= 0;
}

void RemoteCtrl::Cmd::PlayPose(ActionID actId, bool forceAnim) const {
  if (actId < ActionID::max) ctrl.batCtrl()->RealSetPoseAction(actId, forceAnim, false);
}

RemoteCtrl::CastSkillCmd::CastSkillCmd(RemoteCtrl& owner, const Ptr<ActionData>& action, int skill,
                                       std::optional<BattleTarget> aim, Vector3 newPos)
    : Cmd(owner, castskill, none), data(action), skillId(skill), target(aim), entityNewPos(newPos) {
  constexpr float kGrace = 0.5f;
  if (!data || data->velocity <= 0) return;
  // Set when the command is made, not when it starts, so that moves arriving while the cast still
  // waits can go along with it. An act of 1500 ms keeps this open for 2 seconds.
  ctrl.castingMoveFinishTime = Clock::RealTime() + data->animLength * kMillisecond + kGrace;
}

bool RemoteCtrl::CastSkillCmd::Attacks() const {
  using enum ActionID;
  // Without data the id is max, which is no attack. Start relies on this when it uses data
  // unchecked afterwards.
  const ActionID id = data ? data->actionId : max;
  return (id >= atk01 && id <= jineng07) || id == jineng11 || id == jineng12;
}

bool RemoteCtrl::CastSkillCmd::Start() {
  // True without becoming the current command: the cast is used up and nothing plays.
  if (!Attacks()) return true;
  // Nothing on the fighter has been touched by this command yet, so a refusal can simply be tried
  // again in the next frame.
  if (!ctrl.TryChangeAction(data->actionId, {}, false)) return false;
  ctrl.actCtrl()->GetBindSkill(skillId, true);  // one act may serve several
  if (!ctrl.serverTurn) ctrl.KillTweens();
  ctrl.Place().SetPosition(ctrl.entity->SrvPos());
  BecomePlaying();
  const auto act = ctrl.actCtrl()->GetActionById(data->actionId);
  // The pointer to this command is only compared, never followed, so the callback may outlive the
  // command.
  act->onComboNextAct = WhenAlive(&ctrl, [&owner = ctrl, me = this] {
    if (owner._curExecuteCmd.Get() == me) owner.EndCast();  // else something else plays by now
  });

  // A lash goes before a chase, and only the first pose event counts.
  // SkillHelper::GetActualFirePos chooses in the same order.
  if (!data->poseEventDatas.empty()) {
    Lash(data->poseEventDatas.front());
  } else if (data->chaseDistance != 0) {
    Chase();
  }
  Aim();  // last, since both kill the tweens
  if (const auto skill = act->CurBindSkill()) skill->OpenSingSkill(ctrl.entity);
  return true;
}

void RemoteCtrl::CastSkillCmd::Lash(const PoseEffect& lash) {
  SkillHelper::AdjustNavmeshPos(ctrl.Position(), entityNewPos, lash.stepHeight, lash.canCrossDiffNav, true);
  ctrl.KillTweens();
  // Milliseconds to seconds, shortened by the catch-up speed: a lash of 400 ms takes 0.2 seconds
  // at double speed.
  const float pace = kMillisecond / ctrl.CurPlaySpeed();
  const auto node = ctrl.entity->Trans();
  Tween::Move(
      node, entityNewPos, lash.lashTime * pace,
      {.delay = lash.lashDelay * pace, .onEnd = [node, end = entityNewPos] { node->Transform().SetPosition(end); }});
}

void RemoteCtrl::CastSkillCmd::Chase() {
  const Vector3 from = ctrl.Position();
  // The height limit is the length of the chase, so a chase over 4 units may end at most 4 higher
  // or lower.
  SkillHelper::AdjustNavmeshPos(from, entityNewPos, GroundDistance(from, entityNewPos), false, true);
  ctrl.KillTweens();
  // The end point is only stored under the act here; this command starts no move of its own for a
  // chase.
  ctrl.batCtrl()->hitMoveDesDic[data->actionId] = entityNewPos;
}

void RemoteCtrl::CastSkillCmd::Aim() const {
  if (!target) return;
  const Vector3 point = ctrl.AtOwnHeight(target->pos);
  // A turn that the server has ordered takes precedence over facing the target.
  if (!ctrl.serverTurn) Tween::LookAt(ctrl.entity->Trans(), point, kQuickTurn);
  ctrl.batCtrl()->skillTargetsDic[{skillId, ctrl.entity->ActCfgId(), data->actionId}] = {{target->id, point}};
}

void RemoteCtrl::CastSkillCmd::ShowWarningFrame(const SkillItem& skill, int bulletIndex) const {
  if (skill.key.attackId != skillId || skill.key.actId != data->actionId) return;
  SkillHelper::ShowWarningFrame(skill, entityNewPos, target ? target->pos : Vector3::Zero, bulletIndex);
}

RemoteCtrl::TryRunCmd::TryRunCmd(RemoteCtrl& owner, Vector3 destination, bool isCastingMove)
    : Cmd(owner, tryrun, castskill | tryrun),
      runDestination(destination),
      runSpeed(owner.entity->moveSpeed()),
      castingMove(isCastingMove) {}

bool RemoteCtrl::TryRunCmd::Start() {
  BecomePlaying();
  ctrl.entity->SetMovingPos(runDestination);
  // Less than one frame's run is left, for example 0.12 units at speed 6 and 0.02 seconds a frame,
  // so the fighter is put there at once.
  if (Distance(ctrl.Position(), runDestination) < runSpeed * Clock::DeltaTime()) {
    ctrl.Place().SetPosition(runDestination);
    End();
  } else if (castingMove) {
    ctrl.HeadStraight(BattleMoveStatus::castingMove);
  } else if (const auto run = ctrl.actCtrl()->GetActionById(ActionID::actrun)) {
    // The road is sought only once the run act has begun, from where the fighter stands then.
    ctrl.actCtrl()->InternalChangeAct(run, [this] { FollowRoad(); });
  } else {
    ctrl.HeadStraight(BattleMoveStatus::run);
  }
  return true;
}

void RemoteCtrl::TryRunCmd::FollowRoad() const {
  NavPath road;
  // Without an agent or a path the fighter heads straight for the point.
  if (!ctrl.entity->NavAgent() || !Nav::Path(ctrl.Position(), runDestination, road)) {
    return ctrl.HeadStraight(BattleMoveStatus::run);
  }
  // The first corner is the start of the path, and navPath holds only points still to reach.
  ctrl.navPath.assign(road.corners.begin() + 1, road.corners.end());
  ctrl.batCtrl()->ChangeMoveStatus(BattleMoveStatus::run);
}

void RemoteCtrl::TryRunCmd::End() {
  ctrl._curExecuteCmd = nullptr;
  ctrl.batCtrl()->ChangeMoveStatus(BattleMoveStatus::none);
  ctrl.entity->SetMovingPos({});
  // The run may have been cut short, so the place reached becomes the server position, not the
  // destination. A cast that follows then doesn't pull the fighter back.
  ctrl.entity->SetSrvPos(ctrl.Position());
  ctrl.navPath.clear();
}

RemoteCtrl::RunToPosItem::RunToPosItem(RemoteCtrl& owner, Vector3 destination)
    : Cmd(owner, runto, tryrun), runDestination(destination), runSpeed(owner.entity->moveSpeed()) {}

bool RemoteCtrl::RunToPosItem::Start() {
  constexpr float kFewSteps = 3;
  BecomePlaying();
  ctrl.entity->SetMovingPos(runDestination);
  // Wider than for a run, since End puts the fighter exactly on the point anyway: 0.36 units at
  // speed 6 and 0.02 seconds a frame.
  if (Distance(ctrl.Position(), runDestination) < kFewSteps * runSpeed * Clock::DeltaTime()) {
    End();
  } else {
    ctrl.HeadStraight(BattleMoveStatus::run);
  }
  return true;
}

void RemoteCtrl::RunToPosItem::End() {
  ctrl._curExecuteCmd = nullptr;
  ctrl.batCtrl()->ChangeMoveStatus(BattleMoveStatus::none);
  // Tweens and movement are stopped before the fighter is placed, or they could carry it off the
  // point again.
  ctrl.KillTweens();
  if (const auto movable = ctrl.entity->actor->movableComp) movable->stop();
  ctrl.entity->SetMovingPos({});
  ctrl.Place().SetPosition(runDestination);
  ctrl.entity->SetSrvPos(runDestination);
  ctrl.SetYaw(ctrl.entity->SrvDir());
}

bool RemoteCtrl::NoneItem::Start() {
  // This command never becomes the current one. The pose comes second, so that it is struck over
  // whatever the ended command leaves.
  ctrl.EndPlayingCmd();
  PlayPose(actId, forceAnim);
  return true;
}

bool RemoteCtrl::PoseChangeItem::Start() {
  BecomePlaying();
  PlayPose(actId, forceAnim);
  // A plain pose is done here; the rest is for a forced move.
  if (!push) return true;
  ctrl.entity->SetSrvPos(push->verifyPos);
  ctrl.KillTweens();
  if (push->pose.syncMode == BattleSyncMode::serverDrive) {
    simulateForcemove();
  } else {
    ctrl.batCtrl()->OnForcemove(push->pose, push->verifyPos, push->beatPos, push->beatFrom, BatController::kNoSpeed);
  }
  return true;
}

bool RemoteCtrl::PoseChangeItem::CheckEnd() {
  // A command with a push has no act to watch, so this check never ends it. One with neither act
  // nor push ends at once.
  if (actId >= ActionID::max) return !push;
  const auto act = ctrl.actCtrl()->curAction;
  return !act || act->actionId != actId;
}

void RemoteCtrl::PoseChangeItem::End() {
  if (push) {
    ctrl.entity->SetSrvPos(push->verifyPos);
    ctrl.Place().SetPosition(push->verifyPos);
    ctrl.KillTweens();
  }
  ctrl._curExecuteCmd = nullptr;
}

// The tweens outlive the command, so they take nothing from it but copies.
void RemoteCtrl::PoseChangeItem::simulateForcemove() const {
  constexpr float kCatchUpSeconds = 0.2f;
  RemoteCtrl& owner = ctrl;
  const Vector3 to = push->verifyPos;
  const float speed = push->externalSpeed;
  owner.TryChangeAction(push->pose.actionId, {}, false);
  if (push->pose.lashMode == LashMode::selfBack) {
    // Looks at the mirror image of the goal, so that the fighter slides backwards: from x 5 to x 3
    // it faces x 7.
    owner.Place().LookAt(owner.AtOwnHeight(owner.Position() * 2 - to));
    owner.RecordYaw();
  }

  const auto release = [&owner] { owner.batCtrl()->SetAbunormal(AbnormalType::forceMove, false); };
  if (owner.batCtrl()->CheckCurAbnormal(AbnormalType::forceMove)) {
    const auto goOn = [=, &owner] { Slide(owner, to, speed, {.onComplete = WhenAlive(&owner, release)}); };
    Tween::Move(owner.entity->Trans(), to, kCatchUpSeconds, {.onComplete = WhenAlive(&owner, goOn)});
    return;
  }
  const auto arrive = [=, &owner] {
    owner.Place().SetPosition(to);
    release();
    owner.EndPlayingCmd();
  };
  Slide(owner, to, speed, {.onEnd = WhenAlive(&owner, arrive)});
}

void RemoteCtrl::PoseChangeItem::Slide(RemoteCtrl& ctrl, Vector3 to, float speed, TweenOptions options) {
  ctrl.batCtrl()->SetAbunormal(AbnormalType::forceMove, true);
  // Measured from where the fighter stands now, with the speed raised by the catch-up factor: 6
  // units at speed 3 take 1 second at double speed.
  const float seconds = SecondsFor(Distance(ctrl.Position(), to), speed * ctrl.CurPlaySpeed());
  Tween::Move(ctrl.entity->Trans(), to, seconds, std::move(options));
}

}  // namespace G
