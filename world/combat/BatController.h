#pragma once

#include "util/OrderedMap.h"
#include "world/actions/PoseEffect.h"
#include "world/combat/BattleMoveState.h"
#include "world/combat/BattleTarget.h"
#include "world/combat/SkillKey.h"
#include "world/effects/OnHitEffect.h"

namespace G {

class ActController;
class ActState;
class CharacterWrap;
class FighterCtrl;
class LocalCtrl;
class RemoteCtrl;
class ServerBuff;
class SkillItem;
struct BuffPo;
struct ServerBuffVo;

// What a battle does to one fighter: hits, buffs, poses and forced moves. What the fighter does itself is passed on to
// whoever steers it, the server's side before the player's.
class BatController {
 public:
  using Callback = std::function<void()>;
  static constexpr float kNoSpeed = -1;  // of a forced move: that of its pose

  // The fighter has its action controller already, but not yet this one.
  BatController(const Ref<CharacterWrap>& fighter, bool hasOwnClient, bool hasPuppetClient);

  Ptr<LocalCtrl> localCtrl;
  Ptr<RemoteCtrl> remoteCtrl;
  bool inFollowOtherMoving = false;                               // one of its own bullets carries it
  std::map<SkillKey, std::vector<BattleTarget>> skillTargetsDic;  // a target for each ballistic
  std::map<ActionID, Vector3> hitMoveDesDic;                      // where a chasing cast ends
  Ptr<SkillItem> _curDragingSkill;                                // until the next cast is decided
  int curAbnormalStatus = AbnormalType::none;
  std::map<BattleMoveStatus, BattleMoveState> moveStates;

  void Update(float deltaTime);
  float AjustPlaySpeed(float deltaTime) const;

  // Movement.
  BattleMoveStatus battleMoveStatus() const { return _battleMoveStatus; }
  void ChangeMoveStatus(BattleMoveStatus to);
  bool CanRun() const;
  bool MoveInAct(bool forceRun) const;  // it is held, or its act moves or turns it

  // Statuses are bits of `AbnormalType`.
  static void SetAbnormalStatus(int& cur, int status, bool open) { cur = open ? cur | status : cur & ~status; }
  static bool CheckAbnormalStatus(int cur, int status) { return (cur & status) != 0; }
  void SetAbunormal(int status, bool open) { SetAbnormalStatus(curAbnormalStatus, status, open); }
  bool CheckCurAbnormal(int status) const { return CheckAbnormalStatus(curAbnormalStatus, status); }
  void SetStraight(float time);  // never shortens the stiffness

  // Buffs. The server's reports go through `CharacterWrap::ReportBuff`, so that the next controller knows them, too.
  void SetBuff(const ServerBuffVo& buff);
  void RefreshBuffStatus();
  void HoldStill();  // a walk of the player's goes on afterwards
  void ClearAllBuffEffect();
  void HideBuffEffects(bool hide);

  // Hits. `damage` is the change of hit points: below 0 for a loss.
  void OnHurt(int casterId, int hp, int damage, int damageType, int skillId, int subIndex);
  void CommonOnHurtEffect(std::string_view path = {});

  // Poses and forced moves. With a verify point the move ends there; without, its pose says where it goes.
  void SetPoseEffect(const PoseEffect& pose, Vector3 verifyPos, Vector3 externalPos,
                     const Ref<CharacterWrap>& externalTarget, float externalSpeed);
  void SetPoseAction(ActionID actionId, bool force) { RealSetPoseAction(actionId, force, false); }
  bool RealSetPoseAction(ActionID actionId, bool force, bool legacy);
  void OnForcemove(const PoseEffect& pose, Vector3 verifyPos, Vector3 externalPos,
                   const Ref<CharacterWrap>& externalTarget, float externalSpeed);

  // Events of its acts.
  void OnActExit(const ActState& act);
  void OnFire(float fireTime, const Ptr<SkillItem>& skill, bool hasChaseDis, int bulletIndex);
  void ShowWarningFrame(const Ptr<SkillItem>& skill, int bulletIndex);

  // The range indicator under a skill's button.
  void TryPreProcessAct(int skillId, Vector2 v, bool isCancle);
  void SwitchIndicatorOpen(int skillId, bool open);

  // Passed on: casts.
  void TryRequestBaseAttack();
  bool TryRequestCastSkill(int skillId, bool autoFindTarget, const Callback& successCall = {},
                           bool ignoreAbnormal = false);
  void PlaySkill(int skillId, const std::vector<int>& targets, const std::vector<int>& x, const std::vector<int>& z,
                 int newX, int newZ);
  void ClearSrvActQueue();
  bool TryChangeAction(ActionID targetActionID, const Callback& call = {}, bool lagacy = false);
  void OnExitBattleState();

  // Passed on: auto battle.
  void SetSkillList();
  void SwitchAutoBattle(bool isAuto);
  void PauseAutoAttack();
  void ResumeAutoAttack();
  void StartAutoAttack();
  void StopAutoAttack();

  // Passed on: moves and turns. True: the battle has not taken the move, the caller makes it.
  bool OnMove(Vector2 vect2);
  bool MoveToPoint(Vector3 destination, bool castMove);
  void OnRunStop(bool sync);
  void StartChangeDir(float dir, float dirTarget, float speed);
  void EndChangeDir(float dir);

 private:
  // A forced move under way.
  struct Lash {
    LashMode mode = LashMode::max;
    Vector3 velocity;
    float stopDistance = 0;     // to the target; unless it is above 0, the time counts
    float time = 0, delay = 0;  // seconds left
    std::optional<Vector3> verifyPos = {};
    float lastDistance = std::numeric_limits<float>::max();  // to that point, at the last test
    Ref<CharacterWrap> target = {};
    Vector3 followLocalPos = {};  // in the target's space
  };

  void init();
  void initSkillTargetCacheDic();
  void fillOriginalBuffs();
  void processAbnormalStatus(float deltaTime);
  const BattleMoveState* MoveState(BattleMoveStatus status) const;
  FighterCtrl* Driver() const;  // may be none
  LocalCtrl* SteeredHere() const { return remoteCtrl ? nullptr : localCtrl.Get(); }

  Ptr<ServerBuff> LiveBuff(Row<BuffPo> data, int leftTime);
  void RemoveBuff(int uid);

  void StartVerifiedLash(const PoseEffect& pose, Vector3 verifyPos, float speed);
  void StartLocalLash(const PoseEffect& pose, Vector3 externalPos, const Ref<CharacterWrap>& target, float speed);
  Vector3 LashDirection(LashMode mode, Vector3 externalPos, const Ref<CharacterWrap>& target) const;
  Vector3 TakePlaceBeside(const CharacterWrap& target) const;
  void processForceMove(float deltaTime);
  void FollowLashTarget();
  void StepLash(float deltaTime);
  bool checkLashComplete();
  void onLashMoveFinish();

  Ref<CharacterWrap> entity;
  Ptr<ActController> actCtrl;
  OnHitEffect onHitColorEffect;
  bool hasInit = false;
  float _straightTime = 0;
  BattleMoveStatus _battleMoveStatus = BattleMoveStatus::none;
  std::map<int, int> _curBuffsUid;             // the template of each instance
  OrderedMap<int, Ptr<ServerBuff>> _buffsDic;  // by template
  std::optional<Lash> _lash;
};

}  // namespace G
