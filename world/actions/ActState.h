#pragma once

#include "world/actions/ActionConfig.h"
#include "world/effects/IOwnedEffect.h"

namespace G {

class ActController;
class CharacterWrap;
class SkillItem;

// The phases that a playing action is in, as bits.
struct ActInternalStatus {
  static constexpr int none = 0, preCast = 1, canCombo = 4;
  static constexpr int overCast = 2;  // the recovery: it may be left for another
  static constexpr int played = 8;    // it leaves by itself
};

// One action of one fighter: starts its animation, acts on the events of its clip and sees it end. It owns the effects
// that it shows, and is used again for every run.
class ActState : public Object, public IOwnedEffect {
 public:
  using Callback = std::function<void()>;

  ActState(ActController& controller, const Ptr<ActionData>& configured);
  // Running and standing, which every fighter can.
  ActState(ActController& controller, ActionID id, std::string_view forceAnimStateName);

  const ActionID actionId;
  const Ptr<ActionData> data;                 // none for running and standing
  float velocity = 0;                         // centimetres a second
  std::map<ActionID, int> interruptCheckDic;  // bits of `InterruptConditionType`, by the action that may follow
  int curBindAttackId = 0;
  bool enable = false;  // from `Start` to `Exit`

  std::function<bool()> checkLoopPlayFinish;  // ends a looping state
  Callback onPlayFinish;                      // once, unless it is cut
  Callback onComboNextAct;                    // at the recovery and at the exit

  Ref<CharacterWrap> Owner() const;
  NameHash AnimHash() const { return _animHash; }
  float Duration() const;               // since the start; the battle controller can still ask at the exit
  Ptr<SkillItem> CurBindSkill() const;  // may be none

  // `legacy` goes straight to the state, without its trigger.
  bool Start(const Callback& onActPlay, Callback onAnimPlay, bool legacy);
  void Update();
  void PlayFinish();
  void Exit();
  void ProcessEvent(float time, ActionEventType kind, float num, const std::string& text);

  void SetInternalStatus(int status, bool open);
  bool GetInternalStatus(int bits) const { return (_curInternalStatus & bits) != 0; }
  bool CheckInInterruptStatus(ActionID next) const { return (_interruptStatus & Bit(next)) != 0; }
  // Whether it follows without input, cooldown or hit. Raises unless it is one of the interrupts.
  bool RealInterruptCondition(ActionID next) const;

  Ref<SceneNode> Transform() const override;
  bool IsFollowPos() const override;
  bool IsFollowRot() const override { return IsFollowPos(); }
  float PlaySpeed() const override;
  bool ByLeader() const override;
  bool PlaySound() const override { return ByLeader() || IsSkillAction(actionId); }
  bool IsRidingHorse() const override;
  bool HasLeftSkill() const override;

 private:
  template <class Enum>
  static std::uint32_t Bit(Enum value) {
    return 1u << (static_cast<int>(value) & 31);
  }

  void Reset();
  bool StillPlays() const;
  void Play(bool legacy);
  bool Blend();
  bool HasEnded();
  bool UsesCurve() const;
  void ApplyCurve(float time);

  void OpenStatus(int status);
  void OpenInterrupt(ActionID next);
  void FinishAttack();
  void ShowEffect(std::string_view path, float seconds);
  void ShowWarning(std::string_view bulletIndex);
  static void Shake(std::string_view text);

  Ref<ActController> _actCtrl;
  std::string _animStateName;
  NameHash _animHash;

  // Of this run.
  float _startTime = 0;
  bool _blendFinish = false;  // the animator has reached the state
  Callback _onAnimPlay;
  int _curInternalStatus = ActInternalStatus::none;
  std::uint32_t _interruptStatus = 0;  // the open windows, a bit for each action
  std::uint32_t _loopAnimHasHit = 0;   // the kinds of events that have fired
  int _hitEventCount = 0;
  float _curCurveSpeed = 0;
};

}  // namespace G
