/*
 * Looks up the data of skills and plans where a cast will take its caster and where it lands.
 * GetActualFirePos chooses between a lash, a chase and a ballistic, and LashEnd and ChaseEnd work
 * out the end point. These then go through AdjustNavmeshPos, which seeks ground near the starting
 * height and falls back on the navmesh.
 */
#include "world/combat/SkillHelper.h"

#include "engine/scene/SceneNode.h"
#include "engine/space/Nav.h"
#include "features/cultivation/SkillProxy.h"
#include "world/Ground.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"

namespace G {

Ptr<ActionData> SkillHelper::GetActionData(int cfgId, ActionID actId) {
  const auto config = actId == ActionID::max ? nullptr : ActionConfig::GetCfg(cfgId);
  return config ? config->Find(actId) : nullptr;
}

Ptr<BallisticData> SkillHelper::GetBallistic(int skillId, int index) {
  const auto attack = GetAttackData(skillId);
  return attack ? attack->Ballistic(index) : nullptr;
}

Ptr<PoseEffect> SkillHelper::GetAttackeePoseEffect(int skillId, int bulletIndex) {
  const auto ballistic = GetBallistic(skillId, bulletIndex);
  return ballistic && ballistic->attackeeHitEffect ? ballistic->attackeeHitEffect->poseEffect : nullptr;
}

bool SkillHelper::GetActualFirePos(const SkillItem& skill, const CharacterWrap& caster, bool forceChase,
                                   std::span<BattleTarget> targets, Vector3& newPos, float chaseLimit) {
  constexpr float kNoDirection = 0.3f, kJustAhead = 0.01f, kAimHeight = 4;
  const Transform& place = caster.Trans()->Transform();
  const Vector3 from = newPos = place.Position();
  Vector3 aim = targets.empty() ? from : targets.front().pos;  // a skill without ballistics has no targets
  // An aim closer than 0.3 gives no usable direction, so a point just ahead of the caster replaces
  // it.
  if (Distance(from, aim) < kNoDirection) aim = from + place.Forward() * kJustAhead;

  const auto action = skill.actData;
  const bool isFree = SkillProxy::CheckSkillIgnoreAbnormalState(skill.key.attackId);
  const bool held = caster.BatCtrl()->CheckCurAbnormal(isFree ? AbnormalType::forceMove : AbnormalType::held);
  if (action && !action->poseEventDatas.empty()) {
    // Being held makes a lash fail, but merely rules out a chase: the cast then goes on from where
    // the caster stands.
    if (held) return false;
    newPos = LashEnd(action->poseEventDatas.front(), from, aim);
  } else if (action && action->chaseDistance != 0 && !held) {
    newPos = ChaseEnd(action->chaseDistance * kHundredth, forceChase, chaseLimit, from, aim);
  } else if (const auto ballistic = skill.DefaultBallisticData()) {
    AdjustNavmeshPos(from, aim, kAimHeight, skill.CanCrossWall(), ballistic->moveSpeed != 0);
  }
  for (BattleTarget& target : targets) {
    // Only the first target and invalid ones get the planned point; other valid targets keep their
    // own places.
    if (&target == &targets.front() || !target.IsValid()) target.pos = aim;
  }
  return true;
}

Vector3 SkillHelper::LashEnd(const PoseEffect& lash, Vector3 from, Vector3 aim) {
  // With stopByExternalPos a lash of 5 at an aim 3 away covers 3; without it, the full 5.
  const float length = lash.stopByExternalPos ? std::min(Distance(from, aim), lash.LashLength()) : lash.LashLength();
  Vector3 end = from + Normalized(aim - from) * (lash.lashMode == LashMode::selfBack ? -length : length);
  AdjustNavmeshPos(from, end, lash.stepHeight, lash.canCrossDiffNav, true);
  return end;
}

Vector3 SkillHelper::ChaseEnd(float longest, bool forceChase, float chaseLimit, Vector3 from, Vector3 aim) {
  const float distance = Distance(from, aim);
  if (!forceChase && distance <= std::max(chaseLimit, longest)) return from;
  // With a limit of 3 and a longest run of 5, an aim 6 away gives a run of 3, and one 10 away
  // gives 5. At 4 the caster stays unless forced, and then runs 1.
  const float run = distance > chaseLimit ? std::min(distance - chaseLimit, longest) : longest;
  Vector3 end = from + Normalized(aim - from) * run;
  AdjustNavmeshPos(from, end, run, false, true);
  return end;
}

void SkillHelper::AdjustNavmeshPos(Vector3 leaderPos, Vector3& pos, float adjustYLimit, bool crossObs,
                                   bool adustYFailedCrossObs) {
  pos.y = leaderPos.y;
  if (const auto ground = GroundBelow(pos, adjustYLimit, 2 * adjustYLimit)) {
    // Unless obstacles may be crossed, the first one on the way to the ground is where the point
    // ends up.
    pos = crossObs ? *ground : Nav::Ray(leaderPos, *ground).value_or(*ground);
  } else if (!crossObs || !adustYFailedCrossObs) {
    pos = OntoNavmesh(leaderPos, pos);
  }
}

Vector3 SkillHelper::OntoNavmesh(Vector3 from, Vector3 pos) {
  constexpr float kSearchRadius = 10, kMargin = 0.1f;
  const auto edge = Nav::Ray(from, pos);
  if (!edge) return Nav::Nearest(pos, kSearchRadius).value_or(pos);
  // Steps back from the edge on each axis by 0.1: offsets of 5 in x and 0.05 in z change x only,
  // since a step in z would overshoot the start.
  const auto margin = [&](float way) { return std::abs(way) > kMargin ? std::copysign(kMargin, way) : 0; };
  return *edge - Vector3{margin(edge->x - from.x), 0, margin(edge->z - from.z)};
}

Vector3 SkillHelper::AdjustNavmeshPos(Vector3 pos, float adjustYLimit) {
  if (const auto ground = GroundBelow(pos, adjustYLimit, 2 * adjustYLimit)) return *ground;
  const auto leader = ActBatSysUtils::Leader();
  if (const auto node = leader ? leader->Trans() : nullptr) pos.y = node->Transform().Position().y;
  return pos;
}

}  // namespace G
