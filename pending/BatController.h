/*
 * Holds a fighter's local and remote controllers and its abnormal status bits, and answers
 * movement and action calls with fixed results. Running, moving and posing report true, moving
 * during an action reports false, and the other calls have empty bodies.
 */
#pragma once

#include "util/Names.h"
#include "world/actions/ActionID.h"

namespace G {

class ActState;
class LocalCtrl;
class RemoteCtrl;
class SkillItem;

enum class BattleMoveStatus { none, run, castingMove, castingRotate, serverLash };

class BatController {
 public:
  Ptr<LocalCtrl> localCtrl;
  Ptr<RemoteCtrl> remoteCtrl;
  int curAbnormalStatus = 0;

  // One shared bit is enough: with curAbnormalStatus 6, a status of 2 or 3 gives true and 1 gives
  // false. A status of 0 gives false whatever is set.
  bool CheckCurAbnormal(int status) const { return (curAbnormalStatus & status) != 0; }
  bool CanRun() const { return true; }
  void ChangeMoveStatus(BattleMoveStatus /*to*/) {}
  bool RealSetPoseAction(ActionID /*actionId*/, bool /*force*/, bool /*legacy*/) { return true; }
  void OnActExit(const ActState& /*act*/) {}
  void OnFire(float /*fireTime*/, const Ptr<SkillItem>& /*skill*/, bool /*hasChaseDis*/, int /*bulletIndex*/) {}
  void ShowWarningFrame(const Ptr<SkillItem>& /*skill*/, int /*bulletIndex*/, float /*life*/) {}
  void OnExitBattleState() {}
  void Update(float /*deltaTime*/) {}
  void ClearAllBuffEffect() {}
  bool OnMove(Vector2 /*vect2*/) { return true; }
  bool MoveInAct(bool /*forceRun*/) const { return false; }
  void SetSkillList() {}
  void SwitchAutoBattle(bool /*isAuto*/) {}
  void PauseAutoAttack() {}
  void ResumeAutoAttack() {}
  void StartAutoAttack() {}
  void StopAutoAttack() {}
  void OnRunStop(bool /*sync*/) {}
  bool MoveToPoint(Vector3 /*destination*/, bool /*castMove*/) { return true; }
};

}  // namespace G
