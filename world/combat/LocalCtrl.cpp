/*
 * Turns orders to attack into acts and messages to the server. An order passes `SkillSelector`,
 * which lets it cast at once, sends it on an approach through `RunToCast`, or refuses it; a cast
 * first turns the fighter to its target, then starts the act and tells the server. `Update` drives
 * what has to wait: a repeated basic attack, a walk held back until the act allows it, an approach
 * and the automatic battle. Walk and approach are kept one at a time, and a new one replaces the
 * old.
 */
#include "world/combat/LocalCtrl.h"

#include "engine/scene/Clock.h"
#include "features/role/RoleInfoProxy.h"
#include "ui/dialogs/PopTips.h"
#include "util/Worker.h"
#include "world/actions/ActController.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/AutoBattleController.h"
#include "world/combat/BatController.h"
#include "world/combat/BattleMessage.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"
#include "world/combat/SkillIndicator.h"
#include "world/control/RoleControlProxy.h"
#include "world/scene/SceneController.h"

namespace G {

void LocalCtrl::Update(float deltaTime) {
  if (entity->type() == IdentityType::self) UpdateInput(deltaTime);
  // The order is taken out before it is carried out, so it runs once.
  if (walkAfterAct_ && MayWalk()) WalkOn(*std::exchange(walkAfterAct_, {}));
  if (_checkRuntoStatus) CheckRunToCast();
  if (_autoBattleCtrl && !entity->IsDirty(true)) _autoBattleCtrl->Update(deltaTime);
}

void LocalCtrl::UpdateInput(float deltaTime) {
  constexpr int kStickFrames = 2;
  if (cachedInputAttack) TryRequestBaseAttack(true);
  // Nothing reports the release of the stick here: the flag lapses when more than two frames pass
  // without input.
  if (Clock::FrameCount() - _lastInputFrame > kStickFrames) _onJoystick = false;
  // Leaving at 0 makes the resume below fire once, in the frame in which the countdown runs out.
  if (_pauseAutoAttackLeftTime <= 0) return;
  _pauseAutoAttackLeftTime -= deltaTime;
  if (_pauseAutoAttackLeftTime <= 0) ResumeAutoAttack();
}

bool LocalCtrl::TryChangeAction(ActionID targetActionID, const Callback& onActBegin, bool legacy) {
  return MayAct(targetActionID) && CastSkillAction(targetActionID, onActBegin, legacy);
}

bool LocalCtrl::CastSkillAction(ActionID actionID, const Callback& onActBegin, bool legacyPlay) {
  constexpr float kFacing = 1;  // degrees
  const auto act = actCtrl()->GetActionById(actionID);
  const auto waiting = act && !act->CurBindSkill() ? walkAfterAct_ : std::nullopt;  // a pose is no order
  KillTweens();
  entity->MoveStop(true);
  // Put back in case the stop above has dropped it.
  if (waiting) walkAfterAct_ = waiting;
  if (!act) {
    entity->ToIdleState();
    return false;
  }
  if (!InBattleState()) entity->ToBattleState();
  // Poses need no aim, and a fighter within a degree of its target needs no turn; both start in
  // this call.
  if (!act->CurBindSkill() || Angle(_castFaceTarget - Position(), Place().Forward()) < kFacing) {
    StartAct(act, onActBegin, legacyPlay);
    return true;
  }

  const auto turned = [this] {
    actCtrl()->inPrepareAct = ActionID::max;
    RecordYaw();
  };
  // The preparation is cleared before the act starts. The fighter may have died or jumped during
  // the turn, and then neither act nor message follows.
  const auto start = [=, this] {
    turned();
    if (!entity->IsDirty(true) && !InJump()) StartAct(act, onActBegin, legacyPlay);
  };
  actCtrl()->inPrepareAct = actionID;
  Tween::LookAt(entity->Trans(), AtOwnHeight(_castFaceTarget), kQuickTurn,
                {.onComplete = WhenAlive(this, start), .onEnd = WhenAlive(this, turned)});
  // True means accepted: the act itself begins only after the turn, and may still fail to.
  return true;
}

void LocalCtrl::StartAct(const Ptr<ActState>& act, const Callback& onActBegin, bool legacyPlay) {
  actCtrl()->InternalChangeAct(act, onActBegin, legacyPlay);
  if (const auto skill = act->CurBindSkill()) RequestServer(*skill);
}

void LocalCtrl::RequestServer(const SkillItem& skill) {
  if (skill.actData && !skill.actData->poseEventDatas.empty()) {
    batCtrl()->OnForcemove(skill.actData->poseEventDatas.front(), _casterNewPos, _castFaceTarget, {},
                           BatController::kNoSpeed);
  }
  // A copy, so the reset of the enemy below can't change what is sent or noted.
  const BattleTarget target = TargetsOf(skill).front();
  Message::BattleMessage::RequestAttack(target.id, skill.key.attackId, target.pos, _casterNewPos);
  const auto scene = SceneController::Instance();
  if (scene) scene->lastAttackUid = target.id;
  if (Enemy().id <= 0) {  // a point serves one cast
    Enemy().Reset();
    if (scene) entity->SetBattleTarget(scene->selectCharacter, false);
  }
  ForgetUnselectedEnemy();
}

void LocalCtrl::ShowWarningFrame(const Ptr<SkillItem>& skill, int bulletIndex) {
  const auto& lists = batCtrl()->skillTargetsDic;
  const auto found = lists.find(skill->key);
  if (found == lists.end()) return;
  // An index outside the list still shows the frame, with zero as the fire position.
  const bool aimed = bulletIndex >= 0 && bulletIndex < std::ssize(found->second);
  const Vector3 firePos = aimed ? found->second.at(bulletIndex).pos : Vector3::Zero;
  SkillHelper::ShowWarningFrame(*skill, Position(), firePos, bulletIndex);
}

// Reading has an effect: after a pause of more than 1.5 seconds the combo falls back to its first
// step and a remembered attack is dropped.
ActionID LocalCtrl::NextAttackNum() {
  constexpr float kComboSeconds = 1.5f;
  if (Clock::Time() - _lastInputAttackTime > kComboSeconds) {
    _nextAttackNum = ActionID::atk01;
    cachedInputAttack = false;
  }
  return _nextAttackNum;
}

void LocalCtrl::SetNextAttackNum(int value) {
  // The steps must have consecutive numbers. With 4 attacks, `atk01` + 3 is the last and `atk01` +
  // 4 wraps to the first.
  const bool wraps = value >= static_cast<int>(ActionID::atk01) + actCtrl()->actionCfg->attackActCount;
  _nextAttackNum = wraps ? ActionID::atk01 : static_cast<ActionID>(value);
  // Both the combo's timeout and the interval between requests count from here, so remembering a
  // refused attack also renews them.
  _lastInputAttackTime = Clock::Time();
}

float LocalCtrl::BaseAttackInterval(bool chaseMode) const {
  constexpr float kRequestInterval = 0.2f;
  // With the stick in use, an attack without chase waits for a whole attack and the extra
  // interval, so that the fighter can move in between.
  return !chaseMode && _onJoystick ? baseAttackDuration + actCtrl()->moveAttackInterval : kRequestInterval;
}

void LocalCtrl::TryRequestBaseAttack(bool autoFindTarget) {
  constexpr float kIndicatorSeconds = 0.1f;
  const auto act = actCtrl()->GetActionById(NextAttackNum());
  if (!act) return;
  Worker::StopTimer(_baseAttackIndicatorTimer);
  const auto skill = act->CurBindSkill();
  if (!skill) return SetNextAttackNum(static_cast<int>(ActionID::atk01));
  const auto hideIndicator = [this, skill] { ActBatScriptlet::Instance()->indicator->Close(*entity, *skill); };
  // Each try restarts the timer, before the checks that may refuse it, so the indicator closes 0.1
  // seconds after the last try either way.
  _baseAttackIndicatorTimer = Worker::DelayByTime(WhenAlive(this, hideIndicator), kIndicatorSeconds);
  if (batCtrl()->CheckCurAbnormal(AbnormalType::notAttack)) return;
  if (Clock::Time() - _lastInputAttackTime < BaseAttackInterval(skill->IsChaseMode())) return;
  BaseAttack(act, autoFindTarget, true);
}

bool LocalCtrl::BaseAttack(const Ptr<ActState>& actItem, bool autoFindTarget, bool canEmptyCast) {
  if (!actItem || RoleInfoProxy::Instance()->isRoleInLockSKill()) return false;
  if (walkAfterAct_ && actCtrl()->autoPlayLink) return false;  // the combo goes on by itself only for want of an order
  const auto skill = actItem->CurBindSkill();
  const auto choice = SkillSelector(skill, autoFindTarget, true, canEmptyCast);
  if (choice == SkillSelectResult::RunToCast) {
    // Returns false below, as nothing has been cast yet. On arrival the same step goes through the
    // whole choice again, since the target may have changed.
    RunToCast(*skill, {.byHand = !autoFindTarget, .cast = [=, this] { BaseAttack(actItem, autoFindTarget, true); }});
  }
  if (choice != SkillSelectResult::DirectCast) return false;

  const int step = static_cast<int>(actItem->actionId);
  if (TryChangeAction(actItem->actionId, {}, false)) {
    SetNextAttackNum(step + 1);
    cachedInputAttack = false;
    return true;
  }
  // The running act knows this step as a follower, so the refusal is only a matter of time: the
  // step is kept and `UpdateInput` tries it each frame. Any other refusal loses the input.
  if (const auto current = actCtrl()->curAction; current && current->interruptCheckDic.contains(actItem->actionId)) {
    SetNextAttackNum(step);
    cachedInputAttack = true;
  }
  return false;
}

bool LocalCtrl::TryCastSkill(int skillId, bool autoFindTarget, const Callback& onSuccess, bool recursion,
                             bool ignoreAbnormal) {
  // A skill takes the place of a remembered basic attack, even if the skill is then refused.
  cachedInputAttack = false;
  if (!ignoreAbnormal && ForbidsSkills()) return false;
  if (!SkillHelper::GetAttackData(skillId)) return false;
  const auto bound = actCtrl()->GetBindSkill(skillId, false);
  const auto skill = bound ? bound : SkillHelper::GetDefaultSkillItem(skillId);

  const auto choice = SkillSelector(skill, autoFindTarget, false, true);
  if (choice == SkillSelectResult::Failed) {
    const auto ballistic = skill->DefaultBallisticData();
    if (ballistic && ballistic->selectTargetType == SkillSelectAI::healTarget) Tip(21800026);
    return false;
  }
  if (choice == SkillSelectResult::RunToCast) {
    // Arrival asks for `recursion`, so a skill refused at that moment may wait for the running
    // act, and it checks the abnormal states afresh even if this call ignored them.
    RunToCast(*skill, {.endsOnDeath = true, .byHand = !autoFindTarget, .cast = [=, this] {
                         TryCastSkill(skillId, autoFindTarget, onSuccess, true, false);
                       }});
    return true;
  }
  if (bound) return CastAct(*skill, autoFindTarget, onSuccess, recursion);
  // Without an act bound to it the skill has nothing to play, so only the server is told.
  RequestServer(*skill);
  return true;
}

bool LocalCtrl::CastAct(const SkillItem& skill, bool autoFindTarget, const Callback& onSuccess, bool recursion) {
  if (MayAct(skill.key.actId)) {
    actCtrl()->GetBindSkill(skill.key.attackId, true);  // two share an act, which may be the other's until now
    if (CastSkillAction(skill.key.actId, onSuccess, false)) return true;
  }
  const Ref<ActState> refusing = actCtrl()->curAction.Get();
  if (!recursion || !refusing) return false;
  // There is one slot per act, so a later skill replaces one that waits. The id is copied because
  // `skill` is only a reference, and the retry passes false for `recursion`, so it can't queue
  // itself again.
  refusing->onComboNextAct = WhenAlive(this, [=, this, skillId = skill.key.attackId] {
    refusing->onComboNextAct = nullptr;
    // Whatever has cut it, such as a dodge, has taken this one's place.
    if (!refusing->GetInternalStatus(ActInternalStatus::overCast | ActInternalStatus::played)) return;
    if (!entity->IsDirty(true)) TryCastSkill(skillId, autoFindTarget, onSuccess, false, false);
  });
  return false;
}

void LocalCtrl::RunToCast(const SkillItem& skill, Approach run) {
  run.goal = TargetsOf(skill).front();
  // Skills stop at their full reach, basic attacks at a share of it, `kCloseIn`.
  run.reach = (skill.AttackRange() + ReachAround(run.goal.id)) * (run.endsOnDeath ? 1 : kCloseIn);
  entity->MovePoint(run.goal.pos);
  _checkRuntoStatus = std::move(run);
}

void LocalCtrl::CheckRunToCast() {
  constexpr float kProgress = 0.5f;
  Approach& run = *_checkRuntoStatus;
  const auto target = ActBatSysUtils::GetEntityById(run.goal.id);
  const bool fallen = entity->IsDirty(true);
  // A missing target is lost only if there was one: a point has the id `kNobody` and can't die.
  const bool lost = target ? target->IsDirty(true) : run.goal.id != BattleTarget::kNobody;
  // A basic attack goes on without its target, to the body or else to the place noted at the
  // start.
  if (fallen || (run.endsOnDeath && lost)) {
    _checkRuntoStatus.reset();
    return Enemy().Reset();
  }
  const auto body = target ? target->Trans() : nullptr;
  const Vector3 goal = body ? body->Transform().Position() : run.goal.pos;
  if (InJump()) {
    run.jumped = true;
  } else if (const float gap = Distance(Position(), goal); gap > run.reach) {
    // A jump breaks off the walk, so it is taken up again once after landing.
    if (std::exchange(run.jumped, false)) return WalkOn(goal);
    if (!HasComeToRest()) return;
    // The target has gone on meanwhile, or can't be reached on foot.
    if (gap < run.gap - kProgress) {
      run.gap = gap;
      return WalkOn(goal);
    }
    _checkRuntoStatus.reset();
    ForgetUnselectedEnemy();
  } else {
    // Whoever has gone leaves a point, for this cast alone.
    target ? Enemy().Set(run.goal.id, {}) : Enemy().Set(BattleTarget::kNobody, goal);
    // Emptied before the call, because the cast may find the target out of reach and store a new
    // approach.
    std::exchange(_checkRuntoStatus, {})->cast();
  }
}

void LocalCtrl::ForgetOrder() {
  walkAfterAct_ = {};
  // The enemy is let go only if an approach was really under way.
  if (std::exchange(_checkRuntoStatus, {})) ForgetUnselectedEnemy();
}

bool LocalCtrl::WalksToFight() const { return IsAboutToCast() || (_autoBattleCtrl && _autoBattleCtrl->IsOnItsWay()); }

void LocalCtrl::SwitchAutoBattle(bool isAuto) {
  _isAutoBattle = isAuto;
  // Comes first because it creates the controller that `TakeOver` needs below.
  isAuto ? StartAutoAttack() : StopAutoAttack();
  if (!isAuto || SceneController::autoFindVo) return;  // a way goes on
  walkAfterAct_ = {};
  _autoBattleCtrl->TakeOver();
}

void LocalCtrl::StartAutoAttack() {
  // Made on first use and then kept, so stopping and starting go on with the same controller.
  if (!_autoBattleCtrl) _autoBattleCtrl = New<AutoBattleController>(RefTo(this));
  _autoBattleCtrl->Start();
  _pauseAutoAttackLeftTime = 0;
}

void LocalCtrl::StopAutoAttack() {
  if (_autoBattleCtrl) _autoBattleCtrl->Exit();
  // Also ends a pause, or its countdown would start the battle again after a stop.
  _pauseAutoAttackLeftTime = 0;
}

void LocalCtrl::PauseAutoAttack() {
  StopAutoAttack();
  // Has to follow the stop, which sets the countdown to 0. `_isAutoBattle` stays as it is, and
  // that is how the resume knows whether to start again.
  _pauseAutoAttackLeftTime = PAUSE_AUTOATTACK_LIMITTIME;
}

// Not before the stick is let go, as when a stun ends a run.
void LocalCtrl::ResumeAutoAttack() {
  if (_isAutoBattle && !RoleControlProxy::Instance()->isJoyStick) StartAutoAttack();
}

void LocalCtrl::SetSkillList() {
  if (_autoBattleCtrl) _autoBattleCtrl->setSkillList();
}

}  // namespace G
