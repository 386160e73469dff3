// The part of LocalCtrl that chooses where a cast goes, and from where.
#include "engine/space/Nav.h"
#include "engine/space/Renderer.h"
#include "util/DebugUtil.h"
#include "world/Ground.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/LocalCtrl.h"
#include "world/combat/SkillHelper.h"
#include "world/scene/SceneController.h"

namespace G {

// Aims, picks a target, then clears older orders. A failed choice or one for the auto battle
// returns before the clearing, so the hero keeps the run he was on. After RunToCast the caller
// must set up the new approach once this has returned, or it would be wiped here.
LocalCtrl::SkillSelectResult LocalCtrl::SkillSelector(const Ptr<SkillItem>& item, bool autoFindTarget,
                                                      bool isBaseAttack, bool usefulEmptyCast) {
  batCtrl()->_curDragingSkill = nullptr;
  const bool byHand = !isBaseAttack && !autoFindTarget;  // the auto battle leaves the player's aim alone
  if (!item || (byHand && !TakeAim(*item))) return SkillSelectResult::Failed;
  const auto choice = AISelectTarget(*item, autoFindTarget, usefulEmptyCast);
  if (autoFindTarget || choice == SkillSelectResult::Failed) return choice;
  // Whoever strikes has other plans than before. An errand may have led him to this very fight.
  _checkRuntoStatus = {};
  SceneController::autoFindVo ? SceneController::Instance()->resetHeroMove() : SceneController::NewOrder();
  return choice;
}

LocalCtrl::SkillSelectResult LocalCtrl::AISelectTarget(const SkillItem& skill, bool autoFindTarget,
                                                       bool usefulEmptyCast) {
  // A reference into the stored list: changes to its first entry are what PlanCast reads further
  // down.
  auto& targets = TargetsOf(skill);
  SkillHelper::AutoGetTarget(skill, autoFindTarget, *entity, targets, _curTargetId);
  BattleTarget& main = targets.front();
  const bool chases = skill.IsChaseMode(), found = main.IsValid();
  const bool intoAir = !found && CanEmptyCast(skill, usefulEmptyCast, main.pos);
  // A chasing skill needs no target while the stick points the way.
  if (!found && !intoAir && !(chases && _onJoystick)) return SkillSelectResult::Failed;
  // The stick overrules a found target only for chasing skills; others keep it.
  if (_onJoystick && (chases || !found)) main.Set(BattleTarget::kNobody, _curInputLookAtPos);
  const bool forceChase = chases && (intoAir || _onJoystick);

  // Worked out after the stick may have replaced the target. A monster 1.2 in radius gives 0.5 +
  // 1.2 = 1.7, nobody gives 0.5.
  const float chaseLimit = ReachAround(main.id);
  if (!PlanCast(skill, forceChase, chaseLimit)) return SkillSelectResult::Failed;
  // With the stick in use, or in a forced chase, the cast starts from here however far the target
  // is.
  if (!forceChase && !_onJoystick && !IsInReach(skill, chaseLimit)) return SkillSelectResult::RunToCast;
  if (skill.actData) batCtrl()->hitMoveDesDic[skill.actData->actionId] = _casterNewPos;
  return SkillSelectResult::DirectCast;
}

bool LocalCtrl::CanEmptyCast(const SkillItem& skill, bool supportEmptyCast, Vector3& skillPos) const {
  if (!supportEmptyCast || !skill.actData) return false;
  // A skill that locks on to a target can't go into the air. skillPos is written only on success,
  // as a point just ahead of the hero.
  if (skill.actData->indicatorType == SkilllIndicatorType::lockTarget) return false;
  skillPos = Position() + Place().Forward();
  return true;
}

bool LocalCtrl::AICustomSelectTarget(const SkillItem& skill, const TargetSearch& search) {
  auto& targets = TargetsOf(skill);
  SkillHelper::AutoGetTarget(skill, true, *entity, targets, _curTargetId, search);
  // Judged by the position, not by IsValid; Zero means that nothing was found.
  const bool found = targets.front().pos != Vector3::Zero;
  _castFaceTarget = found ? ApproachPoint(targets.front()) : Vector3::Zero;
  return found;
}

std::vector<BattleTarget>& LocalCtrl::TargetsOf(const SkillItem& skill) const {
  auto& targets = batCtrl()->skillTargetsDic[skill.key];
  // One entry for each ballistic but at least one, so front() is always valid: three give three,
  // none gives one. The list is sized once and then kept between casts.
  if (targets.empty()) targets.resize(std::max<std::size_t>(skill.attackData->ballistic.size(), 1));
  return targets;
}

void LocalCtrl::ForgetUnselectedEnemy() const {
  const auto scene = SceneController::Instance();
  // An enemy whom the player has selected stays.
  if (scene && !scene->selectCharacter) Enemy().Reset();
}

// Needs the targets that AutoGetTarget filled in before. It sets _castFaceTarget and
// _casterNewPos, which the reach check and the cast rely on.
bool LocalCtrl::PlanCast(const SkillItem& skill, bool forceChase, float chaseLimit) {
  auto& targets = TargetsOf(skill);
  const bool planned = SkillHelper::GetActualFirePos(skill, *entity, forceChase, targets, _casterNewPos, chaseLimit);
  _castFaceTarget = planned ? targets.front().pos : Vector3::Zero;
  return planned;
}

bool LocalCtrl::IsInReach(const SkillItem& skill, float chaseLimit) const {
  float reach = chaseLimit + skill.AttackRange();
  if (const auto ballistic = skill.DefaultBallisticData()) {
    if (ballistic->moveSpeed == 0) reach += ballistic->collisionBound.x * kHundredth;
    if (ballistic->moveSpeed > 0 && !IsSkillAction(skill.key.actId)) reach *= kCloseIn;
  }
  return Distance(Position(), _castFaceTarget) <= reach;
}

// Before a monster's body; for all else the point itself.
Vector3 LocalCtrl::ApproachPoint(const BattleTarget& target) const {
  constexpr float kSearchRadius = 10;
  const auto radius = MonsterRadius(target.id);
  const Vector3 way = target.pos - Position();
  // Also keeps a way of length zero from being normalized. Otherwise, with a radius of 1.5 and a
  // monster 10 away, the point lies 2 before its centre, 8 from the hero.
  if (!radius || Length(way) <= kOwnReach + *radius) return target.pos;
  const Vector3 before = target.pos - Normalized(way) * (kOwnReach + *radius);
  return Nav::Nearest(before, kSearchRadius).value_or(before);
}

std::optional<float> LocalCtrl::MonsterRadius(int id) {
  constexpr float kWithoutModel = 0.5f;
  const auto target = ActBatSysUtils::GetEntityById(id);
  if (!target || !(target->type() & (IdentityType::monster | IdentityType::boss))) return {};
  // The extent is half the width of the bounds along the world's x axis, whichever way the monster
  // faces.
  if (const auto body = target->Renderer()) return body->WorldBounds().extents.x;
  DebugUtil::log(target->Trans()->Name() + "no renderer", DebugUtil::INFO);
  return kWithoutModel;
}

}  // namespace G
