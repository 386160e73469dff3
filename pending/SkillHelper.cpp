/*
 * Defines SkillHelper's firing, warning and hit response calls. The two ShowWarningFrame overloads
 * are told apart by their first argument, a skill or a plain float.
 */
#include "world/combat/SkillHelper.h"

namespace G {

void SkillHelper::Fire(const SkillItem&, float, const Ref<CharacterWrap>&, int, BattleTarget&) {}
void SkillHelper::ShowWarningFrame(const SkillItem&, float, Vector3, Vector3, int) {}
void SkillHelper::ShowWarningFrame(float, Vector3, Vector3, float, const BallisticData&) {}
void SkillHelper::ProcessAttackeeResponse(const Ref<CharacterWrap>&, const Ref<CharacterWrap>&, const BallisticData&) {}

}  // namespace G
