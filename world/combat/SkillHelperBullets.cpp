// The part of SkillHelper that follows a ballistic: its warning, its launch and its hits.
#include "engine/motion/Animator.h"
#include "world/Ground.h"
#include "world/combat/ActBatScriptlet.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/Bullet.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"
#include "world/effects/EffectHelper.h"
#include "world/states/CharacterStatus.h"

namespace G {

// The target is spent by the launch: it is reset at the end even when there is no bullet of this
// index, so one aim serves one call. An invalid target returns first and keeps its contents.
void SkillHelper::Fire(const SkillItem& skill, float fireTime, const Ref<CharacterWrap>& caster, int bulletIndex,
                       BattleTarget& target) {
  if (!target.IsValid()) return;
  if (const auto bullet = BulletHelper::GetBullet(skill.attackData->skillId, bulletIndex)) {
    // A skill without an action gives false here, so its bullets do not count as basic attacks.
    bullet->isBaseAttack = skill.actData && !IsSkillAction(skill.actData->actionId);
    bullet->Start(fireTime, caster, target.pos, target.id, BattleSyncMode::max);
  }
  target.Reset();
}

// Only the yaw of the way from the caster to the ground point is used, so a slope between the two
// does not tilt the mark.
void SkillHelper::ShowWarningFrame(const SkillItem& skill, Vector3 curPos, Vector3 firePos, int bulletIndex) {
  constexpr float kGroundReach = 30;
  const auto ballistic = skill.attackData->Ballistic(bulletIndex);
  if (!ballistic) return;
  // The aimed point may hang in the air. It is moved to the navmesh first, because both the mark's
  // place and its direction are taken from it.
  const Vector3 ground = AdjustNavmeshPos(firePos, kGroundReach);
  ShowWarningFrame(curPos, ground, LookRotation(ground - curPos).EulerAngles().y, *ballistic);
}

// Marks the ground that a ballistic will hit, for as long as the mark's own effect plays.
void SkillHelper::ShowWarningFrame(Vector3 curPos, Vector3 firePos, float dir, const BallisticData& subBullet) {
  using enum WarningFrameType;
  // The direction is the same for all the shapes below, hence the capture. The length fills the
  // last two parts of the size.
  const auto open = [dir](WarningFrameType type, Vector3 centre, float width, float length) {
    ActBatScriptlet::Instance()->OpenWarningFrame(type, centre, dir, {width, length, length});
  };
  // The centre lies half a length from the caster, so that a strip begins at the caster's feet:
  // one of 10 metres is centred 5 metres ahead.
  const auto ahead = [&](float length) { return curPos + Normalized(firePos - curPos) * (length / 2); };
  const Vector3 size = subBullet.collisionBound * kHundredth;

  if (subBullet.moveSpeed > 0) {
    // The speed is in hundredths of a metre per second and the life in milliseconds. With 800 and
    // 1500 the flight is 8 * 1.5 = 12 metres, and the strip is centred 6 metres ahead.
    const float flight = FromHundredths(subBullet.moveSpeed) * static_cast<float>(subBullet.life) * kMillisecond;
    // The bound of a flying ballistic is taken as half its width, so it is doubled here, unlike
    // that of the standing cube below.
    return open(rect, ahead(flight), 2 * size.x, flight);
  }
  // The sign of the speed carries the place: below zero the ballistic stays with the caster, and
  // zero means that it strikes at the aimed point.
  const bool atCaster = subBullet.moveSpeed < 0;
  const Vector3 centre = atCaster ? curPos : firePos;
  switch (subBullet.collisionType) {
    case CollidType::Cube:
      return open(rect, atCaster ? ahead(size.z) : firePos, size.x, size.z);
    case CollidType::Cylinder:
    case CollidType::ActorCollid:
      return open(circle, centre, size.x, size.x);
    case CollidType::Fan:
      return open(fan, centre, size.x, size.x);
    // A shape without a size of its own still gets a mark, a circle of size 1.
    default:
      return open(circle, centre, 1, 1);
  }
}

void SkillHelper::ProcessAttackeeResponse(const Ref<CharacterWrap>& attacker, const Ref<CharacterWrap>& attackee,
                                          const BallisticData& data) {
  const auto& struck = data.attackeeHitEffect;
  // The pose needs three things: a controller to play it, a hit effect in the ballistic, and an
  // attackee who may be knocked. The effects further down are shown without asking for any of
  // this.
  if (const auto battle = attackee->BatCtrl(); battle && struck && CanBeKnocked(*attackee)) {
    const ActionID pose = struck->poseEffect ? struck->poseEffect->actionId : ActionID::max;
    // When the controller refuses the effect's own pose, the plain hit is tried, and its result is
    // not looked at.
    if (!battle->RealSetPoseAction(pose, false, true)) battle->RealSetPoseAction(ActionID::hit, false, true);
  }

  const auto show = [&](const Ptr<AttackResponse>& response, const Ref<CharacterWrap>& owner) {
    constexpr float kOwnedTime = 30;
    if (!response) return;
    // Both effects take their limit from the attacker, also the one that is shown on the attackee.
    EffectHelper::GetEffectItem0(response->showEffect, owner, kOwnedTime, {}, ActBatSysUtils::EffectLimit(attacker));
  };
  show(data.attackerHitEffect, attacker);
  show(struck, attackee);
}

// Only who stands about, and never the hero in auto battle.
bool SkillHelper::CanBeKnocked(const CharacterWrap& attackee) {
  if (attackee.ByLeader() && attackee.isAutoBattle()) return false;
  const auto animator = attackee.Aanimator();
  // Without an animator there is no state to compare, so the checks of riding and status below are
  // passed over as well.
  if (!animator) return true;
  // Running, jumping, working and riding set parameters only: the animator's state doesn't tell of them.
  const int status = attackee.BaseState();
  if (attackee.IsRidingHorse()) return false;
  if (status != CharacterStatusType::IDLE && status != CharacterStatusType::Battle) return false;
  const NameHash state = animator->State().name;
  return state == NameHash("Idle") || state == NameHash("idle02");
}

}  // namespace G
