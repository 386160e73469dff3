// The part of SceneController that picks the hero's target and marks it.
#include "config/records/NewMonsterPo.h"
#include "config/records/SystemParamPo.h"
#include "engine/scene/Clock.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "framework/Facade.h"
#include "hud/HudNotes.h"
#include "util/Pools.h"
#include "world/WorldNotes.h"
#include "world/characters/Hero.h"
#include "world/characters/Monster.h"
#include "world/characters/SceneNodeFactory.h"
#include "world/combat/CharacterWrap.h"
#include "world/combat/GeometryCheckHelper.h"
#include "world/combat/IdentityType.h"
#include "world/combat/SkillHelper.h"
#include "world/scene/SceneController.h"

namespace G {

// Chooses whom the hero fights and puts a ring under the chosen one. AutoSelectTarget on a timer
// and ManualSelectTarget on demand both ask NearestEnemy, which filters the list from
// GetSearchTargetsList, and pass the result to setSelectTarget. That keeps a manual choice in
// selectCharacter and an automatic one in selectCharacter2, tells the hero's wrap and calls
// ShowRing. Gaps are compared as squares throughout.
static constexpr float kTargetAnyGap = std::numeric_limits<float>::lowest();

static float TargetGapSqr(const Character& a, const Character& b) {
  return GeometryCheckHelper::DistanceSqr(a.Position(), b.Position());
}

// Places the ring slightly above the target's origin. Does nothing while the ring is still loading
// or without a target.
static void PutTargetRing(const Ref<SceneNode>& ring, const Ref<Character>& target) {
  if (!ring || !target) return;
  ring->SetParent(&target->Node());
  ring->Transform().SetLocalPosition({0, 0.02f, 0});
}

// Read from the parameters once and then kept; 0 marks it as not yet read.
int SceneController::autoSelectRange() {
  if (_autoSelectRange == 0) _autoSelectRange = ParamInt(SystemParamType::AutoFreezeEnemiesRange);
  return _autoSelectRange;
}

void SceneController::AutoSelectTarget() {
  constexpr float kPeriod = 0.6f;
  _autoSelectDuration += Clock::DeltaTime();
  if (_autoSelectDuration < kPeriod) return;
  _autoSelectDuration = 0;
  // A manual choice, or a last attacker who is still present, holds off the automatic one.
  // selectCharacter2 is not checked, so the nearest enemy is looked for anew every 0.6 seconds.
  if (selectCharacter || (lastAttackUid > 0 && getCharacter(lastAttackUid))) return;
  if (hero && hero->currentStatus() == CharacterStatusType::DIE) return;  // he would rise and go for his killer
  const auto enemy = NearestEnemy(kTargetAnyGap);
  if (!enemy) return;
  setSelectTarget(enemy, false, true, false);
}

bool SceneController::ManualSelectTarget() {
  constexpr float kFurther = 0.1f;
  const auto current = selectCharacter ? selectCharacter : selectCharacter2;
  // Steps outwards from enemy to enemy. With squared gaps of 4, 9 and 16 and the first selected,
  // the search beyond 4.1 finds 9, then the one beyond 9.1 finds 16; after that nothing is left
  // and the search below starts again at 4. The 0.1 keeps the current target from being found
  // again.
  auto enemy = hero && current ? NearestEnemy(TargetGapSqr(*hero, *current) + kFurther) : nullptr;
  if (!enemy) enemy = NearestEnemy(kTargetAnyGap);
  if (!enemy) return false;
  setSelectTarget(enemy, false, false, true);
  return true;
}

// In the range of the automatic selection, and beyond a squared distance. Of equals the first one.
Ref<Character> SceneController::NearestEnemy(float beyondSqr) {
  using Pool = F::ListPool<CharacterWrap*>;
  constexpr int kEnemies = IdentityType::enemyPlayer | IdentityType::monster | IdentityType::boss;
  if (!hero || !hero->characterWrap) return {};
  auto found = Pool::Get();
  GetSearchTargetsList(*hero->characterWrap, *found, kEnemies, static_cast<float>(autoSelectRange()),
                       IdentityType::all);
  Ref<Character> nearest;
  float least = std::numeric_limits<float>::max();
  for (const CharacterWrap* candidate : *found) {
    // Whatever has the monster bit passes; the others must be enemies by isEnemy.
    if (!(candidate->type() & IdentityType::monster) && !candidate->isEnemy()) continue;
    const float gap = TargetGapSqr(*hero, *candidate->actor);
    if (gap <= beyondSqr || gap >= least) continue;
    least = gap;
    nearest = candidate->actor;
  }
  // The list is borrowed from the pool, so a return added above this line would have to release it
  // too.
  Pool::Release(std::move(found));
  return nearest;
}

// Appends to results without clearing them. The pointers don't keep their characters alive, so use
// them at once and don't store them.
void SceneController::GetSearchTargetsList(const CharacterWrap& caster, SearchResults& results, int internalType,
                                           float searchRange, int searchFilter, bool withDead) const {
  for (const auto& [id, character] : objDic) {
    const auto target = character ? character->characterWrap : nullptr;
    if (target && !target->IsDirty(!withDead) && SkillHelper::SearchRangeFilter(caster, *target, searchRange) &&
        SkillHelper::TargetTypeFilter(*target, internalType, searchFilter)) {
      results.push_back(target.Get());
    }
  }
}

void SceneController::setSelectTarget(Ref<Character> character, bool isFriend, bool autoSelect, bool autoBattle) {
  if (!hero) return;
  const auto battle = Facade::Proxy<NewGangBattleProxy>();
  // Members of the hero's own camp can't be picked in a gang battle. This returns before anything
  // is changed, so the former target stays, while the check of isCanSelect below comes after
  // selectCharacter2 has been emptied.
  if (character && battle && battle->IsInGangBattle && character->characterVo->camp == hero->characterVo->camp) return;
  lastAttackUid = 0;
  selectCharacter2 = {};
  if (character && !character->characterVo->isCanSelect) return;
  (autoSelect ? selectCharacter2 : selectCharacter) = character;
  // A null character goes through here as well and replaces the target that was set before.
  if (hero->characterWrap) hero->characterWrap->SetBattleTarget(character, isFriend);
  ShowRing(character, isFriend);
  if (!character) return;
  if (autoBattle) {
    // Automatic selection passes false for autoBattle, so it doesn't interrupt a walk.
    resetHeroMove();  // whatever he was about to do
    Facade::SendNotification(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true);
  }
  const auto monster = character->As<Monster>();
  const int subType = monster && monster->monsterPo ? monster->monsterPo->subType : 0;
  if (subType == RoleType::MONSTER_BOSS || subType == RoleType::MONSTER_CLAN_BOSS) {
    Facade::SendNotification(NotificationConstant::SWITCH_BOSS_INFO_BAR, character->characterVo->id);
  }
}

void SceneController::ShowRing(const Ref<Character>& character, bool isFriend) {
  constexpr int kEnemyRing = 150052, kFriendRing = 150061;
  const auto wrap = character ? character->characterWrap : nullptr;
  // Without a character or its wrap the enemy ring is taken, so wrap is not null wherever enemy is
  // false.
  const bool enemy = !wrap || character->As<Monster>() || (!isFriend && wrap->isEnemy());
  if (!enemy && !wrap->ShowFriendSelectFrame(curUid, hero->characterVo->clanId)) return;
  Ref<SceneNode>& ring = enemy ? selectEnemyEffect : selectFriendEffect;
  // A ring goes with the character that wears it, so it is asked for again and again, and mostly is at hand.
  const auto keep = [&ring, waiting = enemy ? nullptr : character](const Ref<SceneNode>& loaded) {
    if (ring) {
      Destroy(loaded);  // an earlier selection has asked, too
    } else {
      ring = loaded;
    }
    PutTargetRing(ring, waiting);
  };
  // A friend is remembered in waiting and gets the ring when it has loaded. For an enemy waiting
  // is null, so a ring that loads late is only stored, and the next selection places it.
  if (!ring) SceneNodeFactory::createEffect(enemy ? kEnemyRing : kFriendRing, WhenAlive(RefTo(this), keep));
  PutTargetRing(ring, character);
}

// The ring is moved away rather than destroyed, so it needn't load again; PutTargetRing sets its
// local position anew.
void SceneController::ClearSelectEffect(bool isFirned) {
  constexpr Vector3 kOutOfSight{1000, 1000, 1000};
  const auto ring = isFirned ? selectFriendEffect : selectEnemyEffect;
  if (ring) ring->Transform().SetLocalPosition(kOutOfSight);
}

}  // namespace G
