/*
 * Reads the configurations of the earlier layout from JSON and hands them out by role id. `GetCfg`
 * goes through the shared `ActionFolder`, so role 7 is read from Action/ActionConfigs/7 once and
 * later calls return the same object. Reading starts at `ActionConfig_old::Fields` and descends
 * through `datas` to the attack inside each action.
 */
#include "world/actions/ActionConfig_old.h"

#include "world/actions/ActionFile.h"

namespace G {

void AttackData_Old::Fields(JsonFields& f) {
  f("id", id);
  f("skillId", skillId);
  f("name", name);
  f("cd", cd);
  f("range", range);
  f("delay", delay);
  f("life", life);
  f("keepFullLife", keepFullLife);
  ActionFile::Vector(f, "initPosOffset", initPosOffset);
  f("castConditionType", castConditionType);
  f("onEffectTargetType", onEffectTargetType);
  f("selectTargetType", selectTargetType);
  f("ballistic", ballistic);
  f("castEffect", castEffect);
  f("attackerHitEffect", attackerHitEffect);
  f("attackeeHitEffect", attackeeHitEffect);
}

void ActionData_Old::Fields(JsonFields& f) {
  f("tid", tid);
  f("actionId", actionId);
  f("name", name);
  f("range", range);
  f("attackDetail", attackDetail);
}

void ActionConfig_old::Fields(JsonFields& f) {
  f("roleId", roleId);
  f("datas", datas);
}

Ptr<ActionConfig_old> ActionConfig_old::GetCfg(int roleId) {
  return ActionFolder<ActionConfig_old>::Instance().Get("Action/ActionConfigs", roleId);
}

}  // namespace G
