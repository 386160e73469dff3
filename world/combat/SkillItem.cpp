/*
 * Works out how far a skill reaches and times the windows in which its cast can be broken. The
 * constructor looks up the action and the attack and measures the range once; the queries then
 * derive their answers from it and from the first ballistic. The sing window opens with a timer,
 * whose end or an early close leads to the keep-spell window. A break stops the timer instead, so
 * no second window follows.
 */
#include "world/combat/SkillItem.h"

#include "util/Format.h"
#include "util/Worker.h"
#include "world/Ground.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/SkillHelper.h"

namespace G {

SkillItem::SkillItem(const SkillKey& skill)
    : key(skill),
      actData(SkillHelper::GetActionData(skill.cfgId, skill.actId)),
      attackData(SkillHelper::GetAttackData(skill.attackId)) {
  // Thrown before anything reads the attack, so every finished item has one and the methods need
  // not test for it.
  if (!attackData) throw Fault(Format("skill {0} has no attack", skill.attackId));
  MeasureRange();
}

// The first source that applies wins: the ballistic's flight, then the first lash of the action,
// then the action's own range. Without a ballistic the range stays 0, and not even the least value
// is applied.
void SkillItem::MeasureRange() {
  constexpr float kLeast = 0.5f;
  const auto ballistic = DefaultBallisticData();
  if (!ballistic) return;
  if (ballistic->moveSpeed > 0) {
    // A speed of 1200 and a life of 500 give 12 * 0.5 = 6 metres.
    range = ballistic->moveSpeed * kHundredth * ballistic->life * kMillisecond;
    calcuRange = true;
  } else if (actData && !actData->poseEventDatas.empty()) {
    const PoseEffect& lash = actData->poseEventDatas.front();
    range = lash.LashLength();
    calcuRange = true;
    boundDynamicLength = lash.stopByExternalPos;
  } else if (actData) {
    range = actData->range * kHundredth;
  }
  range = std::max(range, kLeast);
}

float SkillItem::AttackRange() const {
  constexpr float kLeast = 1.5f;
  return std::max(range, kLeast);
}

float SkillItem::SearchRange() const {
  constexpr float kSight = 15;
  const bool basic = actData && !IsSkillAction(actData->actionId);
  // A basic attack adds the sight to its range, so 3 becomes 18. A skill takes the larger of the
  // two: 3 becomes 15 and 20 stays 20. Without an action the skill's way is used.
  return basic ? range + kSight : std::max(range, kSight);
}

bool SkillItem::IsChaseMode() const {
  constexpr int kTooShort = 10;  // centimetres
  const auto ballistic = DefaultBallisticData();
  return actData && ballistic && actData->chaseDistance > kTooShort && !ballistic->lockTarget;
}

bool SkillItem::CanCrossWall() const {
  const auto ballistic = DefaultBallisticData();
  // What doesn't fly has no path that a wall could block. A negative speed still asks the
  // ballistic's own flag.
  return !ballistic || ballistic->moveSpeed == 0 || ballistic->crossWall;
}

bool SkillItem::IsFollowCaster() const {
  const auto ballistic = DefaultBallisticData();
  return ballistic && (ballistic->driveCaster || ballistic->moveSpeed == BallisticData::kFollowsCaster);
}

bool SkillItem::CastCenterIsCaster() const {
  const auto ballistic = DefaultBallisticData();
  return ballistic && ballistic->moveSpeed < 0;
}

void SkillItem::OpenSingSkill(const Ref<CharacterWrap>& c) {
  if (!HasWindows()) return;
  Worker::StopTimer(_singTimer);  // that of an earlier cast would close this one
  const float sing = DefaultBallisticData()->delay * kMillisecond;
  c->OpenSingSkill(key.attackId, sing);
  // The timer keeps the item: one that is bound to no action has no other holder.
  _singTimer = Worker::DelayByTime(WhenAlive(c, [item = shared_from_this(), c] { item->CloseSingSkill(c); }), sing);
}

void SkillItem::CloseSingSkill(const Ref<CharacterWrap>& c) {
  // The handle is emptied as it is stopped, so closing again or breaking later finds no old timer.
  Worker::StopTimer(std::exchange(_singTimer, {}));
  if (!HasWindows()) return;
  // The interrupt area counts from the start of the cast and includes the sing: 1500 with a delay
  // of 500 leaves 1 second. If nothing is left, no window opens.
  const float keep = (attackData->interruptArea - DefaultBallisticData()->delay) * kMillisecond;
  if (keep > 0) c->OpenKeepSpellUI(key.attackId, keep);
}

void SkillItem::BreakSkill(const Ref<CharacterWrap>& fromWho, const Ref<CharacterWrap>& skillOwner) {
  Worker::StopTimer(std::exchange(_singTimer, {}));
  skillOwner->BreakSkill(key.attackId, fromWho->Uid());
  // Puts the owner back into an idle pose, if it has a controller to play one.
  if (const auto battle = skillOwner->BatCtrl()) battle->RealSetPoseAction(ActionID::idle02, true, false);
}

}  // namespace G
