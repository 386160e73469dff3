/*
 * Ties the records of an attack's consequences to their JSON keys. Reading starts at
 * `AttackResponse` and descends to its pose effect, its buffs and its follow-up effects; each buff
 * in turn descends to its conditions and attribute effects. The key strings are the format of the
 * data, so a member can be renamed alone, but a key only together with the texts.
 */
#include "world/actions/AttackResponse.h"

namespace G {

void OtherEffect::Fields(JsonFields& f) {
  f("id", id);
  f("delay", delay);
  f("type", type);
  f("num", num);
  f("param", param);
}

void AttribEffect::Fields(JsonFields& f) {
  f("id", id);
  f("damageRatio", damageRatio);
  f("damageRatioAdd", damageRatioAdd);
  f("damageNum", damageNum);
  f("damageNumAdd", damageNumAdd);
  f("abnormalTypes", abnormalTypes);
}

void BuffEffectCondition::Fields(JsonFields& f) {
  f("id", id);
  f("powerDecision", powerDecision);
  f("type", type);
  f("triggerRatio", triggerRatio);
  f("targetType", targetType);
  f("attribId", attribId);
  f("checkValue", checkValue);
  f("paramsExt", paramsExt);
}

void BuffData::Fields(JsonFields& f) {
  f("id", id);
  f("tid", tid);
  f("lifeTime", lifeTime);
  f("effectCount", effectCount);
  f("interval", interval);
  f("conditions", conditions);
  f("overlayType", overlayType);
  f("overlayCount", overlayCount);
  f("buffIcon", buffIcon);
  f("HUDTxt", HUDTxt);
  f("HUDTemplate", HUDTemplate);
  f("beginEffectTemplate", beginEffectTemplate);
  f("keepEffectTemplate", keepEffectTemplate);
  f("endEffectTemplate", endEffectTemplate);
  // The buff's own pose effect, separate from the one that the response carries beside its buffs.
  f("poseEffect", poseEffect);
  f("buffEffects", buffEffects);
}

void AttackResponse::Fields(JsonFields& f) {
  f("id", id);
  f("poseEffect", poseEffect);
  f("buffs", buffs);
  f("otherEffect", otherEffect);
  f("showEffect", showEffect);
}

}  // namespace G
