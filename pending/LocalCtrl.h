#pragma once

#include "util/Names.h"
#include "world/actions/ActionID.h"

namespace G {

class ActState;
class CharacterWrap;
class SkillItem;

class LocalCtrl {
 public:
  using Callback = std::function<void()>;
  explicit LocalCtrl(const Ref<CharacterWrap>& /*entity*/) {}

  Callback onAttackFinish;
  bool cachedInputAttack = false;
  float baseAttackDuration = 0;

  bool isAutoBattle() const { return false; }
  void initBattleMoveStates() {}
  void Update(float /*deltaTime*/) {}
  bool BaseAttack(const Ptr<ActState>& /*actItem*/, bool /*autoFindTarget*/, bool /*canEmptyCast*/) { return false; }
  void TryRequestBaseAttack(bool /*autoFindTarget*/) {}
  bool TryCastSkill(int /*skillId*/, bool /*autoFindTarget*/, const Callback& /*onSuccess*/,
                    const Callback& /*onFailed*/, bool /*recursion*/, bool /*ignoreAbnormal*/) {
    return false;
  }
  bool TryChangeAction(ActionID /*targetActionID*/, const Callback& /*onActBegin*/, bool /*legacy*/) { return false; }
  void ShowWarningFrame(const Ptr<SkillItem>& /*skill*/, int /*bulletIndex*/, float /*life*/) {}
  void SetSkillList() {}
  void SwitchAutoBattle(bool /*isAuto*/) {}
  void PauseAutoAttack() {}
  void ResumeAutoAttack() {}
  void StartAutoAttack() {}
  void StopAutoAttack() {}
  bool OnMove(Vector2 /*vect2*/) { return true; }
  bool MoveToPoint(Vector3 /*destination*/, bool /*castMove*/) { return true; }
  void OnRunStop(bool /*sync*/) {}
  void StartChangeDir(float /*dir*/, float /*dirTarget*/, float /*speed*/, float /*type*/) {}
  void EndChangeDir(float /*dir*/) {}
  void OnExitBattleState() {}
};

}  // namespace G
