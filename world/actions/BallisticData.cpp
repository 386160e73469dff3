/*
 * Ties projectiles and areas, with their path points and course changes, to their JSON keys.
 * Reading starts at `BallisticData::Fields`, which reads the plain values itself, passes its three
 * vectors to `ActionFile::Vector` and descends into the lists and the responses.
 */
#include "world/actions/BallisticData.h"

#include "world/actions/ActionFile.h"

namespace G {

void PathPoint::Fields(JsonFields& f) {
  f("x", x);
  f("y", y);
  f("z", z);
  // Read along with the position, since each point carries the speed of its own stretch.
  f("w", w);
}

void BallisticModifier::Fields(JsonFields& f) {
  f("id", id);
  f("triggerTime", triggerTime);
  f("delay", delay);
  f("moveSpeed", moveSpeed);
  // Read together with `dir`, which counts only when this is `max`.
  f("changeTarget", changeTarget);
  f("onEffectTargetType", onEffectTargetType);
  f("dir", dir);
  f("reachDestroy", reachDestroy);
}

void BallisticData::Fields(JsonFields& f) {
  f("id", id);
  f("name", name);
  // The key is a reserved word in C++, hence the underscore on the member alone.
  f("template", template_);
  f("endTemplate", endTemplate);
  f("delay", delay);
  f("castConditionType", castConditionType);
  f("reUseWhoTarget", reUseWhoTarget);
  f("onEffectTargetType", onEffectTargetType);
  f("selectTargetType", selectTargetType);
  f("lockTarget", lockTarget);
  f("move2TargetPos", move2TargetPos);
  f("collisionType", collisionType);
  // The vectors are stored as objects with x, y and z, which the helper reads through a local
  // type.
  ActionFile::Vector(f, "collisionBound", collisionBound);
  ActionFile::Vector(f, "initPosOffset", initPosOffset);
  f("firstAngle", firstAngle);
  f("moveSpeed", moveSpeed);
  f("effcetFadeTime", effcetFadeTime);
  f("rotateSpeed", rotateSpeed);
  f("stopDistance", stopDistance);
  f("driveCaster", driveCaster);
  f("externalMoveSpeed", externalMoveSpeed);
  ActionFile::Vector(f, "boundChangeSpeed", boundChangeSpeed);
  f("boundChangeAdd", boundChangeAdd);
  f("crossWall", crossWall);
  f("closeFloor", closeFloor);
  f("pathIsCurve", pathIsCurve);
  // A list of `PathPoint`, each read by its own `Fields`; an empty list means no path points.
  f("movePath", movePath);
  f("subBallisticCount", subBallisticCount);
  f("subBallisticTotalAngle", subBallisticTotalAngle);
  f("randomAngle", randomAngle);
  f("life", life);
  f("keepFullLife", keepFullLife);
  f("syncMode", syncMode);
  f("checkHitDelay", checkHitDelay);
  f("showWarning", showWarning);
  f("hitMaxCount", hitMaxCount);
  f("attackeeCountLimit", attackeeCountLimit);
  f("oneTargetHitCount", oneTargetHitCount);
  f("checkHitInterval", checkHitInterval);
  f("modifiers", modifiers);
  f("otherEffect", otherEffect);
  // These three are separate pointers, so whoever applies them has to test each for none.
  f("castEffect", castEffect);
  f("attackerHitEffect", attackerHitEffect);
  f("attackeeHitEffect", attackeeHitEffect);
}

}  // namespace G
