#pragma once

#include "engine/scene/Routine.h"
#include "world/actions/ActionConfig.h"
#include "world/actions/AttackConfig.h"
#include "world/combat/SkillKey.h"

namespace G {

class CharacterWrap;

// A skill as one fighter casts it: its attack, the action that plays it, and what follows from both, in metres.
// It also times the windows in which the cast can be broken: the sing, then the keep-spell. Held by `Ptr`.
class SkillItem : public std::enable_shared_from_this<SkillItem> {
 public:
  explicit SkillItem(const SkillKey& skill);  // raises for a skill without an attack

  const SkillKey key;
  const Ptr<ActionData> actData;  // may be none
  const Ptr<AttackData> attackData;
  bool calcuRange = false;          // the range is that of a flight or a lash
  bool boundDynamicLength = false;  // the lash ends where it is aimed

  Ptr<BallisticData> DefaultBallisticData() const { return attackData->Ballistic(0); }  // may be none
  float Range() const { return range; }
  float AttackRange() const;
  float SearchRange() const;
  bool IsChaseMode() const;  // the caster runs after its target first
  bool CanCrossWall() const;
  bool IsFollowCaster() const;
  bool CastCenterIsCaster() const;

  void OpenSingSkill(const Ref<CharacterWrap>& c);
  void CloseSingSkill(const Ref<CharacterWrap>& c);
  void BreakSkill(const Ref<CharacterWrap>& fromWho, const Ref<CharacterWrap>& skillOwner);

 private:
  void MeasureRange();
  bool HasWindows() const { return attackData->interruptArea != 0 && DefaultBallisticData(); }

  float range = 0;
  RoutineHandle _singTimer;  // while it sings
};

}  // namespace G
