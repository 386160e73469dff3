#pragma once

#include "engine/motion/Tween.h"
#include "engine/scene/Routine.h"
#include "world/combat/BattleTarget.h"
#include "world/combat/FighterCtrl.h"

namespace G {

class ActState;
class AutoBattleController;
struct TargetSearch;

// Turns the stick, the skill buttons and the wishes of the auto battle into the hero's targets, acts and requests.
// An act plays at once: nothing waits for the server's answer.
class LocalCtrl : public FighterCtrl {
 public:
  enum class SkillSelectResult { DirectCast, RunToCast, Failed };

  static constexpr float PAUSE_AUTOATTACK_LIMITTIME = 1;

  using FighterCtrl::FighterCtrl;

  float baseAttackDuration = 0;    // how long the last act played
  bool cachedInputAttack = false;  // a press that came too early, tried again in every frame
  Callback onAttackFinish;         // of the auto battle

  void Update(float deltaTime) override;

  // Acts.
  bool TryChangeAction(ActionID targetActionID, const Callback& onActBegin, bool legacy) override;
  bool CastSkillAction(ActionID actionID, const Callback& onActBegin, bool legacyPlay);  // turns to the target first
  void RequestServer(const SkillItem& skill);
  void ShowWarningFrame(const Ptr<SkillItem>& skill, int bulletIndex) override;

  // The combo of basic attacks.
  ActionID NextAttackNum();  // starts over after a pause
  void SetNextAttackNum(int value);
  float BaseAttackInterval(bool chaseMode) const;
  void TryRequestBaseAttack(bool autoFindTarget);
  bool BaseAttack(const Ptr<ActState>& actItem, bool autoFindTarget, bool canEmptyCast);

  // Skills. True also while the hero still runs to the target. With `recursion`, one that the playing act refuses is
  // tried once more at its recovery.
  bool TryCastSkill(int skillId, bool autoFindTarget, const Callback& onSuccess, bool recursion, bool ignoreAbnormal);

  // Targets. An empty cast is one into the air.
  SkillSelectResult SkillSelector(const Ptr<SkillItem>& item, bool autoFindTarget, bool isBaseAttack,
                                  bool usefulEmptyCast);
  SkillSelectResult AISelectTarget(const SkillItem& skill, bool autoFindTarget, bool usefulEmptyCast);
  bool CanEmptyCast(const SkillItem& skill, bool supportEmptyCast, Vector3& skillPos) const;
  // Only finds a point to approach.
  bool AICustomSelectTarget(const SkillItem& skill, const TargetSearch& search);
  Vector3 castFaceTarget() const { return _castFaceTarget; }

  void ForgetOrder();  // the walk and the run to a cast that he is about to do

  // Auto battle. Only the switch changes `isAutoBattle`.
  bool isAutoBattle() const { return _isAutoBattle; }
  const std::optional<Vector3>& WaitingWalk() const { return walkAfterAct_; }
  bool IsAboutToCast() const { return bool(_checkRuntoStatus); }
  bool IsSentToCast() const { return _checkRuntoStatus && _checkRuntoStatus->byHand; }
  bool WalksToFight() const;
  void SwitchAutoBattle(bool isAuto);
  void StartAutoAttack();
  void StopAutoAttack();
  void PauseAutoAttack();
  void ResumeAutoAttack();
  void SetSkillList();

  // Moves and turns.
  void initBattleMoveStates() override;
  bool OnMove(Vector2 vect2);  // the stick; answers as `MoveToPoint` does
  bool MoveToPoint(Vector3 destination, bool castMove) override;
  void OnRunStop(bool sync) override;
  std::optional<Vector3> PathEnd() const;  // of the walk under way; none with the stick
  void WalkAfterAct(Vector3 goal);
  void HoldStill();
  void OnExitBattleState() override;
  void StartChangeDir(float dir, float dirTarget, float speed) override;
  void EndChangeDir(float dir) override;

 private:
  // A run to a target that is out of reach.
  struct Approach {
    BattleTarget goal;
    float reach = 0;
    bool endsOnDeath = false;  // of the target; a basic attack doesn't
    bool byHand = false;       // else by the auto battle
    Callback cast;
    bool jumped = false;                            // on the way
    float gap = std::numeric_limits<float>::max();  // when the hero last came to rest
  };

  static constexpr float kOwnReach = 0.5f;
  static constexpr float kCloseIn = 0.7f;  // the share of their reach that basic attacks rely on

  void StartAct(const Ptr<ActState>& act, const Callback& onActBegin, bool legacyPlay);
  bool CastAct(const SkillItem& skill, bool autoFindTarget, const Callback& onSuccess, bool recursion);
  void RunToCast(const SkillItem& skill, Approach run);  // which gets its goal here
  void CheckRunToCast();
  void UpdateInput(float deltaTime);

  std::vector<BattleTarget>& TargetsOf(const SkillItem& skill) const;  // never empty
  void ForgetUnselectedEnemy() const;
  bool PlanCast(const SkillItem& skill, bool forceChase, float chaseLimit);
  bool IsInReach(const SkillItem& skill, float chaseLimit) const;
  Vector3 ApproachPoint(const BattleTarget& target) const;
  static std::optional<float> MonsterRadius(int id);  // none for all others
  static float ReachAround(int id) { return kOwnReach + MonsterRadius(id).value_or(0); }

  bool RefusesMoves() const;  // stops who is rooted
  bool Preparing() const;
  bool MayAct(ActionID next) const;
  bool InJump() const;
  bool ActMoves() const;
  bool MayWalk() const;
  bool HasComeToRest() const;
  void WalkOn(Vector3 goal);
  bool LeaveForRun() const;
  void TurnWithStick(float speed);
  void MoveWithStick() const;
  void processBattleMove() const;
  void requestStartChangeDir(float targetDir, float speed, std::uint8_t type) const;
  void requestCurDir() const;
  void requestEndChangeDir() const;

  ActionID _nextAttackNum = ActionID::atk01;
  float _lastInputAttackTime = 0;
  RoutineHandle _baseAttackIndicatorTimer;

  int _curTargetId = BattleTarget::kNobody;  // kept from one search to the next
  Vector3 _castFaceTarget;
  Vector3 _casterNewPos;  // where the cast leaves the hero
  std::optional<Approach> _checkRuntoStatus;
  std::optional<Vector3> walkAfterAct_;  // an order that came while the hero couldn't leave

  bool _onJoystick = false;  // in one of the last two frames
  int _lastInputFrame = 0;
  Vector3 _curInputLookAtPos;
  Tween rotationTweener;

  Ptr<AutoBattleController> _autoBattleCtrl;
  bool _isAutoBattle = false;
  float _pauseAutoAttackLeftTime = 0;
};

}  // namespace G
