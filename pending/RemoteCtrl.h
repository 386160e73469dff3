#pragma once

#include "util/Names.h"
#include "world/actions/ActionID.h"

namespace G {

class CharacterWrap;
class SkillItem;

class RemoteCtrl {
 public:
  using Callback = std::function<void()>;
  explicit RemoteCtrl(const Ref<CharacterWrap>& /*entity*/) {}

  float CurPlaySpeed() const { return 1; }
  float ProcessPlaySpeed(float deltaTime) const { return deltaTime; }
  void initBattleMoveStates() {}
  void Update(float /*deltaTime*/) {}
  void PlaySkill(int /*skillId*/, const std::vector<int>& /*targets*/, const std::vector<int>& /*x*/,
                 const std::vector<int>& /*z*/, int /*newX*/, int /*newZ*/) {}
  bool PetCastSkill(int /*skillId*/, const Callback& /*successCall*/, bool /*ignoreAbnorml*/) { return false; }
  void ClearQueuedSrvCmd() {}
  bool TryChangeAction(ActionID /*targetActionID*/, const Callback& /*call*/, bool /*lagacy*/) { return false; }
  void ShowWarningFrame(const Ptr<SkillItem>& /*skill*/, int /*buletIndex*/, float /*life*/) {}
  bool MoveToPoint(Vector3 /*destination*/, bool /*castMove*/) { return true; }
  void OnRunStop(bool /*sync*/) {}
  void StartChangeDir(float /*dir*/, float /*dirTarget*/, float /*speed*/, float /*type*/) {}
  void EndChangeDir(float /*dir*/) {}
  void OnExitBattleState() {}
};

}  // namespace G
