// The part of SkillHelper that chooses targets.
#include "engine/core/Random.h"
#include "engine/space/Renderer.h"
#include "util/Pools.h"
#include "world/Ground.h"
#include "world/characters/Character.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GeometryCheckHelper.h"
#include "world/combat/SkillHelper.h"
#include "world/scene/SceneController.h"

namespace G {

namespace {

// The offset keeps the fighter's heading in the point: subtracting the position gives 0.2 of its
// forward vector, where the bare position would give a zero vector without any direction.
Vector3 PointJustAhead(const CharacterWrap& fighter) {
  constexpr float kAhead = 0.2f;
  return fighter.Position() + fighter.Place().Forward() * kAhead;
}

bool LiesDead(const CharacterWrap& fighter) { return fighter.BaseState() == CharacterStatusType::DIE; }

// The lower the better, and of equals the first. None: the rule doesn't take this one.
std::optional<float> TargetRank(SkillSelectAI rule, const CharacterWrap& caster, const CharacterWrap& member) {
  constexpr float kNeedsHealing = 0.9f;
  if (member.IsDirty(rule != SkillSelectAI::dead)) return {};
  const float gap = GeometryCheckHelper::DistanceSqr(caster.Position(), member.Position());
  // A maximum of zero would divide by zero, so it counts as health 0. Such a member can be taken
  // as the weakest or for healing, but not as the healthiest.
  const float health = member.maxHp() == 0 ? 0 : static_cast<float>(member.hp()) / static_cast<float>(member.maxHp());
  const auto when = [](bool taken, float rank) { return taken ? std::optional(rank) : std::nullopt; };
  switch (rule) {
    case SkillSelectAI::minDisTarget:
      return gap;
    case SkillSelectAI::maxDisTarget:
      // Negated, the farthest ranks lowest: squared gaps of 4 and 25 become -4 and -25, and -25
      // wins.
      return -gap;
    case SkillSelectAI::minHPTarget:
      // Whoever is at full health is not taken, so this rule may choose nobody from a list that
      // isn't empty.
      return when(health < 1, health);
    case SkillSelectAI::maxHPTarget:
      return when(health > 0, -health);
    case SkillSelectAI::healTarget:
      // With 40 of 50 points the health is 0.8 and the member is taken; at 0.9 or more it is not.
      return when(health < kNeedsHealing, health);
    case SkillSelectAI::dead:
      // The dead all rank 0, so the first of them in the list is chosen.
      return when(LiesDead(member), 0);
    default:
      return {};
  }
}

const CharacterWrap* ChosenByRule(SkillSelectAI rule, const CharacterWrap& caster,
                                  const SkillHelper::Candidates& list) {
  if (rule == SkillSelectAI::randomTarget && !list.empty()) {
    // There is one draw only: if it falls on a dirty member the result is nobody, even when others
    // in the list would do.
    const CharacterWrap* drawn = list.at(Random::Int(0, static_cast<int>(list.size())));
    return drawn->IsDirty(true) ? nullptr : drawn;
  }
  const CharacterWrap* chosen = nullptr;
  float best = 0;
  for (const CharacterWrap* member : list) {
    const auto rank = TargetRank(rule, caster, *member);
    // The test of chosen comes before the comparison because best starts at 0, which would turn
    // away every positive rank. Refusing equal ranks keeps the earliest member.
    if (!rank || (chosen && *rank >= best)) continue;
    chosen = member;
    best = *rank;
  }
  return chosen;
}

// The ways to a target for one ballistic of a cast.
class BallisticAim {
 public:
  // The value max in the search means not given, and the ballistic's own type or rule steps in. A
  // cylinder's radius widens the range, since its edge can reach a target beyond its centre: a
  // range of 8 and a bound of 200 give 8 + 2 = 10 metres.
  BallisticAim(const SkillItem& skill, CharacterWrap& caster, const BallisticData& ballistic,
               const TargetSearch& search)
      : skill_(skill),
        caster_(caster),
        ballistic_(ballistic),
        type_(search.type == IdentityType::max ? ballistic.onEffectTargetType : search.type),
        rule_(search.ai == SkillSelectAI::max ? ballistic.selectTargetType : search.ai),
        radius_(ballistic.collisionType == CollidType::Cylinder ? ballistic.collisionBound.x * kHundredth : 0),
        range_((search.range == TargetSearch::kAnyRange ? skill.SearchRange() : search.range) + radius_) {}

  // Tries what the caster already holds, the friend before the enemy. The friend counts only if
  // the skill's first ballistic strikes a single target and the wanted type admits that friend. A
  // friend slot that yields nothing falls through to the enemy slot.
  std::optional<BattleTarget> FromSlots(bool autoFindTarget) const {
    const auto& slots = caster_.Targets();
    const auto first = skill_.DefaultBallisticData();
    const bool hitsMany = first && first->hitMaxCount > 1;
    const BattleTarget& ally = slots.at(CharacterWrap::kFriend);  // whom nobody means to strike
    const auto target = hitsMany || !Admits(ally) ? std::nullopt : FromSlot(ally, autoFindTarget);
    return target ? target : FromSlot(slots.at(CharacterWrap::kEnemy), autoFindTarget);
  }

  // Lets a fighter keep its last target from one cast to the next while that one lives and has the
  // right type. It is measured against the skill's plain range, not the wider one of a search, and
  // the hero itself is not kept.
  std::optional<BattleTarget> Remembered(int id) const {
    const auto known = ActBatSysUtils::GetLivingEntity(id);
    if (!known || known->type() == IdentityType::self || !Suits(*known, skill_.Range())) return {};
    return BattleTarget{id, known->Position()};
  }

  // False when nobody needs healing.
  bool Search(BattleTarget& target) const {
    using Pool = F::ListPool<CharacterWrap*>;
    // The list is borrowed and has to go back through Release below, so no return may be put in
    // between. What was chosen is copied into the target as an id and a position by then.
    auto found = Pool::Get();
    if (const auto scene = SceneController::Instance()) {
      scene->GetSearchTargetsList(caster_, *found, ballistic_.onEffectTargetType, range_, type_,
                                  rule_ == SkillSelectAI::dead);
    }
    // An empty list is not handed to the rule at all: the target stays as it was reset, and the
    // result is true even for the healing rule.
    const bool goesOn =
        found->empty() || SkillHelper::GetTargetPosByAI(caster_, *found, rule_, target, range_, radius_);
    Pool::Release(std::move(found));
    ForgetChosenFor(target);
    // Comes after the choice, as it shortens the way to the position that the rule has just set.
    // Pose events mark the skill as a lash.
    if (skill_.actData && !skill_.actData->poseEventDatas.empty()) StandOff(target);
    return goesOn;
  }

 private:
  std::optional<BattleTarget> FromSlot(const BattleTarget& slot, bool autoFindTarget) const {
    // This is the form in which SkillIndicator::GetTarget stores the player's aim: id 0 with a
    // point on the ground.
    const bool aimed = slot.id == 0 && slot.pos != Vector3::Zero;  // looked up, that id would be the hero
    const auto held = aimed ? nullptr : ActBatSysUtils::GetEntityById(slot.id);
    // With nobody held, a position of zero means an empty slot, and another one is a bare point.
    // An aim of {0, (3, 0, 4)} comes back as that point without an id.
    if (!held) return slot.pos == Vector3::Zero ? std::nullopt : std::optional(BattleTarget{.pos = slot.pos});
    if (LiesDead(*held) && rule_ != SkillSelectAI::dead) return {};
    // Finding targets automatically skips the check of range, so a target too far away is still
    // returned. The leader's check of type below applies either way.
    if (!autoFindTarget && !Suits(*held, range_)) return {};
    if (caster_.ByLeader() && !SkillHelper::TargetTypeFilter(*held, type_)) return {};  // a skill for friends
    // The position is read from the entity now, because it may have moved since the slot was
    // filled.
    return BattleTarget{slot.id, held->Position()};
  }

  // An empty slot admits nothing, so FromSlots then goes straight to the enemy.
  bool Admits(const BattleTarget& slot) const {
    const auto held = ActBatSysUtils::GetEntityById(slot.id);
    return held && SkillHelper::TargetTypeFilter(*held, type_);
  }

  // An enemy whom the player has chosen stays so until another one is found.
  void ForgetChosenFor(const BattleTarget& found) const {
    const auto next = ActBatSysUtils::GetEntityById(found.id);
    // Only the leader has a choice made by the player, and finding a friend or nobody must not
    // clear it.
    if (!next || !caster_.ByLeader() || (next->type() & IdentityType::allEnemy) == 0) return;
    if (found.id != caster_.Targets().at(CharacterWrap::kEnemy).id) {
      CharacterWrap::CleartTarget(caster_, CharacterWrap::kEnemy);
    }
  }

  bool Suits(const CharacterWrap& target, float range) const {
    return SkillHelper::SearchRangeFilter(caster_, target, range) && SkillHelper::TargetTypeFilter(target, type_);
  }

  // A lash stops before the target's body, not inside it.
  void StandOff(BattleTarget& target) const {
    // At 5 metres from a body with an extent of 1, the point lies 5 - 1.5 = 3.5 metres away. At
    // 1.2 metres the sum is -0.3, which would put it behind the caster, so 0.01 is used and the
    // direction survives.
    constexpr float kNoDirection = 0.1f, kMargin = 0.5f, kLeast = 0.01f;
    const auto victim = ActBatSysUtils::GetEntityById(target.id);
    const auto body = victim ? victim->Renderer() : nullptr;
    const Vector3 from = caster_.Position(), way = target.pos - from;
    // The way is normalised further down, which needs a length clearly above zero.
    if (!body || Length(way) <= kNoDirection) return;
    const float free = Length(way) - (body->WorldBounds().extents.x + kMargin);
    target.pos = from + Normalized(way) * (free > 0 ? free : kLeast);
  }

  const SkillItem& skill_;
  CharacterWrap& caster_;
  const BallisticData& ballistic_;
  int type_;
  SkillSelectAI rule_;
  // The order matters: the constructor adds radius_ into range_, and members are initialised as
  // they are declared.
  float radius_, range_;
};

}  // namespace

// Fills one target for each ballistic, trying the caster's slots, then the remembered target, then
// a search. A target from the slots ends the whole run, so later entries are not touched. The
// caller passes targetId in as the memory of the last cast and gets it back renewed.
void SkillHelper::AutoGetTarget(const SkillItem& skill, bool autoFindTarget, CharacterWrap& caster,
                                std::span<BattleTarget> targets, int& targetId, const TargetSearch& search) {
  // Taken out at once, so that every way out leaves nobody in targetId unless a slot or the memory
  // supplies an id. A search writes only to the target.
  const int remembered = std::exchange(targetId, BattleTarget::kNobody);
  for (int index = 0; BattleTarget & target : targets) {
    target.Reset();
    // The index moves on even when there is no such ballistic, which keeps the targets and the
    // ballistics paired.
    const auto ballistic = skill.attackData->Ballistic(index++);
    if (!ballistic) continue;
    const BallisticAim aim(skill, caster, *ballistic, search);
    if (const auto held = aim.FromSlots(autoFindTarget)) {
      target = *held;
      if (held->id != BattleTarget::kNobody) targetId = held->id;
      return;
    }
    if (const auto known = aim.Remembered(remembered)) {
      target = *known;
      targetId = remembered;
    } else if (!aim.Search(target)) {
      // Only the healing rule stops here: if nobody needs healing, the further ballistics get no
      // target either.
      return;
    }
  }
}

// Places come in three ways: from the caster alone, from the whole list, or from one chosen
// member. Only the last sets an id, the others leave a bare point. The list may be empty; the
// rules that choose a member then leave the target reset.
bool SkillHelper::GetTargetPosByAI(const CharacterWrap& caster, const Candidates& list, SkillSelectAI selectTargetType,
                                   BattleTarget& target, float range, float radius) {
  target.Reset();
  if (selectTargetType == SkillSelectAI::self || selectTargetType == SkillSelectAI::faceDir) {
    target.pos = PointJustAhead(caster);
  } else if (selectTargetType == SkillSelectAI::randomPos) {
    // The two axes are drawn separately, so the points fill a square: with a range of 10 a corner
    // is about 14.1 metres away. The height stays the caster's.
    target.pos = caster.Position() + Vector3{Random::Float(-range, range), 0, Random::Float(-range, range)};
  } else if (selectTargetType == SkillSelectAI::coverMaxUnitsPos) {
    auto places = F::ListPool<Vector3>::Get();
    ChangeToVector3List(list, *places);
    // The radius is that of a cylinder and 0 for other shapes, as BallisticAim sets it.
    target.pos = GeometryCheckHelper::GetCenterOfCoverMuchPoses(*places, radius);
    F::ListPool<Vector3>::Release(std::move(places));
  } else if (const CharacterWrap* chosen = ChosenByRule(selectTargetType, caster, list)) {
    // A fighter that chooses itself gets a point just ahead, so that the cast keeps a direction.
    target.Set(chosen->Uid(), chosen->type() == IdentityType::self ? PointJustAhead(*chosen) : chosen->Position());
  }
  return selectTargetType != SkillSelectAI::healTarget || target.IsValid();
}

// Compares squares to save the root, and the edge belongs to the range: a distance of 5 passes a
// range of 5, as 25 <= 25. A dirty target fails even when any range will do.
bool SkillHelper::SearchRangeFilter(const CharacterWrap& self, const CharacterWrap& target, float searchRange) {
  if (target.IsDirty(false)) return false;
  return searchRange == TargetSearch::kAnyRange ||
         GeometryCheckHelper::DistanceSqr(self.Position(), target.Position()) <= searchRange * searchRange;
}

bool SkillHelper::TargetTypeFilter(const CharacterWrap& target, int checkType, int extraFilter) {
  // Being a pet or a boss admits nobody by itself.
  constexpr int kAdmitting = IdentityType::self | IdentityType::allPlayer | IdentityType::monster;
  // One bit has to be present in all four masks, so extraFilter can only narrow what checkType
  // admits.
  return (checkType & extraFilter & target.type() & kAdmitting) != 0;
}

// Appends without clearing, so the list that is passed in has to be empty if it is to hold these
// members only.
void SkillHelper::ChangeToVector3List(const Candidates& set, std::vector<Vector3>& result) {
  for (const CharacterWrap* member : set) result.push_back(member->Position());
}

}  // namespace G
