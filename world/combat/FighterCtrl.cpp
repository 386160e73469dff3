/*
 * Holds what the player's and the server's control have in common: reaching the fighter's place,
 * target and animator through its wrap, and judging whether a new act may start. The controllers
 * are fetched at each call and not stored, because the wrap makes new ones with each model.
 */
#include "world/combat/FighterCtrl.h"

#include "config/define/AnimationType.h"
#include "engine/motion/Animator.h"
#include "engine/motion/Tween.h"
#include "world/actions/ActController.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillIndicator.h"
#include "world/states/CharacterStatus.h"

namespace G {

Ptr<ActController> FighterCtrl::actCtrl() const { return entity ? entity->ActCtrl() : nullptr; }
Ptr<BatController> FighterCtrl::batCtrl() const { return entity ? entity->BatCtrl() : nullptr; }

Transform& FighterCtrl::Place() const { return entity->Place(); }
Vector3 FighterCtrl::Position() const { return entity->Position(); }
// Keeps the fighter's own height, so that a direction towards the point stays level.
Vector3 FighterCtrl::AtOwnHeight(Vector3 point) const { return {point.x, Position().y, point.z}; }
float FighterCtrl::Yaw() const { return Place().Euler().y; }
void FighterCtrl::SetYaw(float degrees) const { Place().SetEuler({0, degrees, 0}); }
void FighterCtrl::RecordYaw() const { entity->SetSrvDir(Yaw()); }
void FighterCtrl::KillTweens() const { Tween::KillAll(entity->Trans()); }

void FighterCtrl::ShowRunning(bool running) const {
  const auto animator = actCtrl()->cacheAnimator();
  if (!animator) return;
  animator->SetInt(AnimationType::PARAMETERS_MOVESUBTYPE,
                   running ? CharacterAnimationSubType::RUN : CharacterAnimationSubType::NULL_);
}

BattleTarget& FighterCtrl::Enemy() const { return entity->Targets().at(CharacterWrap::kEnemy); }

bool FighterCtrl::InBattleState() const { return entity->BaseState() == CharacterStatusType::Battle; }

bool FighterCtrl::ForbidsSkills() const {
  return batCtrl()->CheckCurAbnormal(AbnormalType::notAttack | AbnormalType::notSpell);
}

bool FighterCtrl::MayInterrupt(ActionID next) const {
  const auto current = actCtrl()->curAction;
  if (!current || !current->enable || !current->data || current->data->alwaysCanBeInterrupt) return true;
  // Acts up to `idle02` never break a running one, so this has to come before the tests that could
  // let them in.
  if (next <= ActionID::idle02) return false;
  if (current->CheckInInterruptStatus(next) || current->GetInternalStatus(ActInternalStatus::overCast)) return true;
  const auto act = actCtrl()->GetActionById(next);
  // Only a strictly higher level breaks in: an act of level 3 yields to 4, not to another 3.
  return act && act->data && act->data->level > current->data->level;
}

bool FighterCtrl::TakeAim(const SkillItem& skill) const {
  const auto indicator = ActBatScriptlet::Instance()->indicator;
  if (!indicator->Serves(skill)) return true;
  const bool taken = !indicator->hasCancle;
  // Called after a cancel too, with false, because this call is what closes the indicator.
  indicator->GetTarget(*entity, taken);
  return taken;
}

}  // namespace G
