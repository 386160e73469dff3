#pragma once

#include "world/combat/BattleTarget.h"
#include "world/combat/SkillItem.h"

namespace G {

class IEntityChar;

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

  // Plans a cast at the first target: `newPos` is where the caster will stand, and the targets get the point where it
  // lands. Within `chaseLimit` the caster is near enough. False when a lash can't move.
  static bool GetActualFirePos(const SkillItem& skill, const IEntityChar& caster, bool forceChase,
                               std::vector<BattleTarget>& targets, Vector3& newPos, float chaseLimit);
  // Puts `pos` on ground that can be reached from the leader's place, at most `adjustYLimit` above or below it.
  static void AdjustNavmeshPos(Vector3 leaderPos, Vector3& pos, float adjustYLimit, bool crossObs,
                               bool adustYFailedCrossObs);
  // On the ground above or below; without any, at the hero's height.
  static Vector3 AdjustNavmeshPos(Vector3 pos, float adjustYLimit);

  // Launches one ballistic of a cast at a valid target, which is used up.
  static void Fire(const SkillItem& skill, float fireTime, const Ref<CharacterWrap>& caster, int bulletIndex,
                   BattleTarget& target);
  static void ShowWarningFrame(float life, Vector3 curPos, Vector3 firePos, float dir, const BallisticData& subBullet);
  static void ProcessAttackeeResponse(const Ref<CharacterWrap>& attacker, const Ref<CharacterWrap>& attackee,
                                      const BallisticData& data);

 private:
  static Vector3 LashEnd(const PoseEffect& lash, Vector3 from, Vector3 aim);
  static Vector3 ChaseEnd(float longest, bool forceChase, float chaseLimit, Vector3 from, Vector3 aim);
  static Vector3 OntoNavmesh(Vector3 from, Vector3 pos);
};

}  // namespace G
