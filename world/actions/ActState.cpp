/*
 * Runs one action from its start to its end. `Start` clears what the last run left, brings the
 * fighter into the battle state and plays the animation. `Update` waits until the animator has
 * reached that state and then watches for its end. `PlayFinish` asks the controller for an idle
 * action, and the controller in turn calls `Exit` on this one. Running and standing have no data
 * and so do without trigger, curve and skill.
 */
#include "world/actions/ActState.h"

#include "engine/motion/Animator.h"
#include "engine/scene/Clock.h"
#include "util/DebugUtil.h"
#include "util/Format.h"
#include "world/actions/ActController.h"
#include "world/actions/AnimatorExt.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"
#include "world/states/CharacterStatus.h"

namespace G {

ActState::ActState(ActController& controller, const Ptr<ActionData>& configured)
    : actionId(configured->actionId),
      data(configured),
      velocity(configured->velocity),
      _actCtrl(&controller),
      _animStateName(configured->animStateName),
      _animHash(configured->animHash) {
  for (const auto& interrupt : data->interrupts) interruptCheckDic[interrupt.actionId] = interrupt.switchConditions;
  for (const auto& bound : data->bindAttacks) {
    if (!SkillHelper::GetAttackData(bound.bindAttackId)) continue;
    // The first attack with known data becomes the default; those without are skipped and get no
    // skill.
    if (curBindAttackId == 0) curBindAttackId = bound.bindAttackId;
    controller.InitBindSkills(bound.bindAttackId, actionId);
  }
}

ActState::ActState(ActController& controller, ActionID id, std::string_view forceAnimStateName)
    : actionId(id), _actCtrl(&controller), _animStateName(forceAnimStateName), _animHash(forceAnimStateName) {}

Ref<CharacterWrap> ActState::Owner() const { return _actCtrl ? _actCtrl->Owner() : nullptr; }

float ActState::Duration() const { return Clock::Time() - _startTime; }

Ptr<SkillItem> ActState::CurBindSkill() const {
  return data && !data->bindAttacks.empty() ? _actCtrl->GetBindSkill(curBindAttackId, false) : nullptr;
}

bool ActState::Start(const Callback& onActPlay, Callback onAnimPlay, bool legacy) {
  Reset();
  if (Owner()->BaseState() != CharacterStatusType::Battle) Owner()->ToBattleState();
  // Comes after `Reset`, so even a refused start has cleared the flags and handlers of the last
  // run.
  if (!_actCtrl->ignoreSpeedCurve && data && StillPlays()) return false;
  enable = true;
  _onAnimPlay = std::move(onAnimPlay);
  Play(legacy);
  if (onActPlay) onActPlay();
  // Set last: a `Duration` asked for in the handler above still counts from the old value, which
  // is 0 after an exit.
  _startTime = Clock::Time();
  return true;
}

void ActState::Reset() {
  _blendFinish = false;
  _curInternalStatus = ActInternalStatus::none;
  _interruptStatus = _loopAnimHasHit = 0;
  _hitEventCount = 0;
  // 0 stands for no curve; `PlaySpeed` reads it as 1.
  _curCurveSpeed = UsesCurve() ? data->animCurve.At(0) : 0;
  _actCtrl->SetActSpeed(1);

  if (ByLeader()) ActBatSysUtils::ResetJoystickState();
  const auto battle = Owner()->BatCtrl();
  // An action beyond running that has no velocity of its own holds the fighter in place.
  const bool standsStill = data && actionId > ActionID::actrun && velocity <= 0;
  if (standsStill || !battle->CanRun()) battle->ChangeMoveStatus(BattleMoveStatus::none);
  if (ByLeader()) Owner()->SetMovingDirect({});
  // A handler for the combo has to be set after the start, or it is lost here. `onPlayFinish` is
  // left alone and survives.
  _onAnimPlay = onComboNextAct = nullptr;
}

bool ActState::StillPlays() const {
  const auto state = _actCtrl->cacheAnimator()->State();
  return !state.loop && state.name == _animHash && state.length >= data->forceAnimLength;
}

void ActState::Play(bool legacy) {
  Animator& animator = *_actCtrl->cacheAnimator();
  if (!data) return AnimatorExt::ForceCrossFade(animator, _animStateName, 0);
  if (!legacy) animator.SetTrigger(_animHash);
  // A trigger changes no state by itself. At once, or the next tick would take the end of the last run for this one's.
  animator.CrossFade(_animHash, 0);
  animator.Advance(0);
}

void ActState::Update() {
  constexpr float kLongestBlend = 1;
  if (!enable) return;
  // An animator that has not reached the state after 1 second would hold the fighter in this
  // action, so the action is finished instead.
  if (!_blendFinish && Duration() >= kLongestBlend) {
    DebugUtil::log(Format("ActItem.actid={0} Blend Error!", EnumName(actionId)), DebugUtil::INFO);
    return PlayFinish();
  }
  if (Blend() && HasEnded()) PlayFinish();
}

// True once the animator has reached the state.
bool ActState::Blend() {
  if (_blendFinish) return true;
  const auto state = _actCtrl->cacheAnimator()->State();
  if (state.name != _animHash) return false;
  _blendFinish = true;
  ApplyCurve(state.time);
  // Called through a copy, because the handler may start this act again and so replace the member.
  // `Reset` then clears `_blendFinish`, and the false returned below skips the end check for this
  // tick.
  if (const auto reached = _onAnimPlay) reached();
  return _blendFinish;
}

bool ActState::HasEnded() {
  const auto state = _actCtrl->cacheAnimator()->State();
  if (state.name != _animHash) return true;
  // Without a check a loop has no end of its own and goes on until another action replaces it.
  if (state.loop) return checkLoopPlayFinish && checkLoopPlayFinish();
  // With a forced length of 0.8 the action ends once the state's time is 0.8; without data the
  // limit is 1.
  if (state.time >= (data ? data->forceAnimLength : 1)) return true;
  ApplyCurve(state.time);
  return false;
}

bool ActState::UsesCurve() const { return !_actCtrl->ignoreSpeedCurve && data && !data->animCurve.Keys().empty(); }

void ActState::ApplyCurve(float time) {
  if (!UsesCurve()) return;
  const float speed = data->animCurve.At(time);
  // A speed of 0 would stop the animator, and the end would not be reached.
  _curCurveSpeed = speed == 0 ? 1 : speed;
  _actCtrl->SetActSpeed(_curCurveSpeed);
}

void ActState::PlayFinish() {
  // Only the current action may finish. A late call from one already replaced is logged and
  // changes nothing.
  if (const auto current = _actCtrl->curAction; current.Get() != this) {
    const auto playing = EnumName(current ? current->actionId : ActionID::max);
    return DebugUtil::log(Format("PlayFinish of {0} while {1} plays", EnumName(actionId), playing), DebugUtil::INFO);
  }
  SetInternalStatus(ActInternalStatus::played, true);
  // Taken out before the call, so it runs once and may itself set a handler for the next run.
  if (const auto finished = std::exchange(onPlayFinish, {})) finished();
  // The configured link only tells that the fighter stays on guard. Every fighter with actions has that one.
  const bool onGuard = (data && data->autoLinkActionID > ActionID::idle02) || _actCtrl->IsPlayer();
  _actCtrl->InternalChangeAct(_actCtrl->GetActionById(onGuard ? ActionID::idle02 : ActionID::idle00));
}

void ActState::Exit() {
  enable = false;
  // `Play` also goes to the state directly, so the trigger may still be set and could bring the
  // state back later.
  if (const auto animator = _actCtrl->cacheAnimator(); animator && data) animator->ResetTrigger(_animHash);
  if (const auto next = onComboNextAct) next();
  Owner()->BatCtrl()->OnActExit(*this);
  _startTime = 0;
}

void ActState::SetInternalStatus(int status, bool open) {
  // From 3, closing 2 leaves 1; opening 4 then gives 5.
  _curInternalStatus = open ? _curInternalStatus | status : _curInternalStatus & ~status;
}

bool ActState::RealInterruptCondition(ActionID next) const {
  using Condition = InterruptConditionType;
  return (interruptCheckDic.at(next) & (Condition::input | Condition::cd | Condition::hittarget)) == 0;
}

Ref<SceneNode> ActState::Transform() const { return Owner() ? Owner()->Trans() : nullptr; }

bool ActState::IsFollowPos() const {
  const auto skill = CurBindSkill();
  return skill && skill->IsFollowCaster();
}

float ActState::PlaySpeed() const { return (_curCurveSpeed == 0 ? 1 : _curCurveSpeed) * Owner()->PlaySpeed(); }
bool ActState::ByLeader() const { return Owner()->type() == IdentityType::self; }
bool ActState::IsRidingHorse() const { return Owner()->IsRidingHorse(); }

bool ActState::HasLeftSkill() const {
  const auto current = _actCtrl->curAction;
  // Asks about the action that the controller plays now, which may be another than this. Both ends
  // of the range still count as the skill.
  return !current || current->actionId < ActionID::jineng01 || current->actionId > ActionID::jineng08;
}

}  // namespace G
