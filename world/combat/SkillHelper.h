#pragma once

#include <span>

#include "world/combat/BattleTarget.h"
#include "world/combat/SkillItem.h"

namespace G {

class CharacterWrap;

// What a caller puts in the place of a skill's own way to find targets. As it stands, nothing.
struct TargetSearch {
  static constexpr float kAnyRange = -1;

  float range = kAnyRange;
  SkillSelectAI ai = SkillSelectAI::max;
  int type = IdentityType::max;
};

// What every cast needs, whoever steers the caster.
class SkillHelper {
 public:
  // Each call makes a new item. Both raise for a skill without an attack.
  static Ptr<SkillItem> GetSkillItem(const SkillKey& key) { return New<SkillItem>(key); }
  static Ptr<SkillItem> GetDefaultSkillItem(int skillId) { return GetSkillItem({.attackId = skillId}); }

  // None where there is none.
  static Ptr<AttackData> GetAttackData(int skillId) { return AttackConfig::GetAttackData(skillId); }
  static Ptr<BallisticData> GetBallistic(int skillId, int index);
  static Ptr<ActionData> GetActionData(int cfgId, ActionID actId);
  static Ptr<PoseEffect> GetAttackeePoseEffect(int skillId, int bulletIndex);  // what a hit does to its victim

  // Targets, one for each ballistic: the caster's own, else the remembered `targetId`, else a search by the
  // ballistic's rule. The id is remembered on unless the search had to find it.
  using Candidates = std::vector<CharacterWrap*>;  // for the length of one operation
  static void AutoGetTarget(const SkillItem& skill, bool autoFindTarget, CharacterWrap& caster,
                            std::span<BattleTarget> targets, int& targetId, const TargetSearch& search = {});
  // False only when nobody needs healing. A random point lies within `range`; a covering circle has `radius`.
  static bool GetTargetPosByAI(const CharacterWrap& caster, const Candidates& list, SkillSelectAI selectTargetType,
                               BattleTarget& target, float range, float radius);
  static bool SearchRangeFilter(const CharacterWrap& self, const CharacterWrap& target, float searchRange);
  static bool TargetTypeFilter(const CharacterWrap& target, int checkType, int extraFilter = IdentityType::all);
  static void ChangeToVector3List(const Candidates& set, std::vector<Vector3>& result);

  // Plans a cast at the first target: `newPos` is where the caster will stand, and the targets get the point where it
  // lands. Within `chaseLimit` the caster is near enough. False when a lash can't move.
  static bool GetActualFirePos(const SkillItem& skill, const CharacterWrap& caster, bool forceChase,
                               std::span<BattleTarget> targets, Vector3& newPos, float chaseLimit);
  // Puts `pos` on ground that can be reached from the leader's place, at most `adjustYLimit` above or below it.
  static void AdjustNavmeshPos(Vector3 leaderPos, Vector3& pos, float adjustYLimit, bool crossObs,
                               bool adustYFailedCrossObs);
  // On the ground above or below; without any, at the hero's height.
  static Vector3 AdjustNavmeshPos(Vector3 pos, float adjustYLimit);

  // Launches one ballistic of a cast at a valid target, which is used up.
  static void Fire(const SkillItem& skill, float fireTime, const Ref<CharacterWrap>& caster, int bulletIndex,
                   BattleTarget& target);
  static void ShowWarningFrame(const SkillItem& skill, Vector3 curPos, Vector3 firePos, int bulletIndex);
  static void ShowWarningFrame(Vector3 curPos, Vector3 firePos, float dir, const BallisticData& subBullet);
  static void ProcessAttackeeResponse(const Ref<CharacterWrap>& attacker, const Ref<CharacterWrap>& attackee,
                                      const BallisticData& data);

 private:
  static bool CanBeKnocked(const CharacterWrap& attackee);
  static Vector3 LashEnd(const PoseEffect& lash, Vector3 from, Vector3 aim);
  static Vector3 ChaseEnd(float longest, bool forceChase, float chaseLimit, Vector3 from, Vector3 aim);
  static Vector3 OntoNavmesh(Vector3 from, Vector3 pos);
};

}  // namespace G
