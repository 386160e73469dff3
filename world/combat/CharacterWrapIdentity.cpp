// The part of CharacterWrap that tells friend from enemy, and keeps its targets.
#include "config/records/NewMonsterPo.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "features/role/NewClanType.h"
#include "features/teams/TeamProxy.h"
#include "framework/Facade.h"
#include "world/characters/Hero.h"
#include "world/characters/Knight.h"
#include "world/characters/Monster.h"
#include "world/characters/Robot.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/CharacterWrap.h"
#include "world/control/ePkModeType.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"

namespace G {

// `max` means both "not worked out yet" and "neutral", which is why a neutral is never cached. Any
// other answer stays, even if teams, camps or modes change, until `RefreshIdentity` or `SetType`
// replaces it.
int CharacterWrap::type() const {
  if (_identityType == IdentityType::max && actor) _identityType = GetIdentityType();
  return _identityType;
}

// The red ring would stay below a player who is no foe any more.
static void UnmarkFormerFoe(SceneController& scene) {
  const auto hero = SceneController::CurrentHero();
  // The first selection counts before the second, and only a player can lose the mark here; a
  // selected monster gives no foe and ends the function.
  const auto marked = scene.selectCharacter ? scene.selectCharacter : scene.selectCharacter2;
  const auto foe = marked && marked->As<Player>() ? marked->characterWrap : nullptr;
  if (!foe || foe->type() == IdentityType::enemyPlayer || !hero || !hero->characterWrap) return;
  CharacterWrap& wrap = *hero->characterWrap;
  if (wrap.Targets().at(CharacterWrap::kFriend).id == foe->Uid()) return;  // a healer's choice
  wrap.ForgetFoe();
}

void CharacterWrap::RefreshAllIdentityType() {
  const auto scene = SceneController::Instance();
  if (!scene) return;
  // All identities are renewed before the mark is judged, since `UnmarkFormerFoe` asks `type()`,
  // which would otherwise give the cached answer from before the change.
  for (const auto& [id, character] : scene->objDic) {
    if (character && character->characterWrap) character->characterWrap->RefreshIdentity();
  }
  UnmarkFormerFoe(*scene);
}

int CharacterWrap::GetIdentityType() const {
  // The order decides: the hero is `self` even if he can't be selected, and a stage identity
  // overrides every rule of team, camp or scene.
  if (actor->As<Hero>()) return IdentityType::self;
  if (const auto staged = actor->StageIdentity()) return *staged;
  if (!actor->characterVo->isCanSelect) return IdentityType::ignore;
  if (actor->As<Player>()) return PlayerIdentity();
  if (actor->As<Knight>()) return FollowerIdentity();
  if (const auto monster = actor->As<Monster>()) return MonsterIdentity(*monster);
  return IdentityType::max;
}

int CharacterWrap::PlayerIdentity() const {
  // Team comes before camp, so a team mate is a friend in any scene.
  if (isFriend()) return IdentityType::friendPlayer;
  if (const auto leader = ActBatSysUtils::Leader(); leader && actor->As<Robot>()) {
    const int camp = actor->characterVo->camp;
    // A robot without a camp is friendly. With a leader of camp 2, robots of camp 0 and 2 are
    // friends and one of camp 1 is an enemy. Without a leader, robots fall through to the rules of
    // the scene.
    return camp == 0 || camp == leader->actor->characterVo->camp ? IdentityType::friendPlayer
                                                                 : IdentityType::enemyPlayer;
  }
  return isEnemy() ? IdentityType::enemyPlayer : IdentityType::max;
}

int CharacterWrap::FollowerIdentity() const {
  const auto owner = ActBatSysUtils::GetEntityById(actor->characterVo->leaderId);
  // With its owner not found the follower stays neutral, so `type()` tries again at the next call
  // and finds the side once the owner is there.
  if (!owner) return IdentityType::max;
  if (owner == ActBatSysUtils::Leader()) return IdentityType::selfPet;
  // An owner who is not in the team makes the follower an enemy's, even where the owner himself is
  // neutral.
  return owner->isFriend() ? IdentityType::friendPlayerPet : IdentityType::enemyPlayerPet;
}

int CharacterWrap::MonsterIdentity(const Monster& monster) const {
  // Both bits are set, so a test for either kind matches.
  constexpr int kHostile = IdentityType::monster | IdentityType::boss;
  const auto leader = ActBatSysUtils::Leader();
  if (!leader) return kHostile;
  const int subType = monster.monsterPo ? monster.monsterPo->subType : 0;
  const int camp = actor->characterVo->camp;
  // Camp 0 is no side: a monster and a leader who both have 0 are not allied, unlike the robots
  // above.
  const bool allied = camp != 0 && camp == leader->actor->characterVo->camp;
  return allied || subType == RoleType::DEFEND_TARGET || subType == RoleType::GEAR ? IdentityType::ignore : kHostile;
}

bool CharacterWrap::isFriend() const {
  const auto teams = TeamProxy::Instance();
  return SceneController::CurrentHero() && teams && teams->IsInMyTeam(actor->characterVo->roleId);
}

bool CharacterWrap::isEnemy() const {
  const auto hero = SceneController::CurrentHero();
  if (!hero || !SceneController::curScenePo || isFriend()) return false;
  const CharacterVo &mine = *hero->characterVo, &its = *actor->characterVo;
  switch (SceneController::curScenePo->pkType) {
    case eScenePKType::SENCE_NO_PK:
      return false;
    case eScenePKType::SENCE_FORCE_PK:
      // Both must be in the same mode. With `PK_KILL` everyone outside the team is then an enemy.
      // With `PK_GUILD` and own guild 5, guild 7 and the guildless 0 are enemies, and 5 is not;
      // two guildless players are enemies too.
      if (its.pkMode != mine.pkMode) return false;
      return mine.pkMode == ePkModeType::PK_KILL ||
             (mine.pkMode == ePkModeType::PK_GUILD && (its.guildId == 0 || its.guildId != mine.guildId));
    case eScenePKType::SENCE_PVP_PK:
    case eScenePKType::ByCamp:
      return its.camp != mine.camp;
    case eScenePKType::AllAgainstAll:
      return true;
    default:
      // In other scenes nobody is an enemy unless a gang battle is on, and then the camps decide.
      const auto battle = Facade::Proxy<NewGangBattleProxy>();
      return battle && battle->IsInGangBattle && its.camp != mine.camp;
  }
}

void CharacterWrap::SetBattleTarget(const Ref<Character>& ch, bool isFriend) {
  // A null character leaves the present target as it is; dropping one is the task of
  // `CleartTarget`.
  if (ch && ch->characterVo) _targets.at(isFriend ? kFriend : kEnemy).Set(ch->characterVo->id, Vector3::Zero);
}

void CharacterWrap::CleartTarget(int n) {
  // Other numbers are ignored, which also keeps `at` from throwing.
  if (n != kFriend && n != kEnemy) return;
  _targets.at(n).Reset();
  if (const auto scene = SceneController::Instance()) scene->ClearSelectEffect(n == kFriend);
}

void CharacterWrap::CleartTarget(CharacterWrap& c, int n) {
  c.CleartTarget(n);
  if (const auto scene = SceneController::Instance(); scene && n == kEnemy) scene->selectCharacter = {};
}

void CharacterWrap::ForgetFoe() {
  CleartTarget(*this, kEnemy);
  const auto scene = SceneController::Instance();
  // The second selection has to go as well, or `UnmarkFormerFoe` would fall back to it and find
  // the same foe again.
  scene->selectCharacter2 = {};
  scene->lastAttackUid = 0;
}

// Healers see whom of their team they have chosen.
bool CharacterWrap::ShowFriendSelectFrame(int sourceUid, int sourceCareerClan) const {
  const bool heals = sourceCareerClan == NewClanType::CLAN_TYPE_EMEI || sourceCareerClan == NewClanType::CLAN_TYPE_WUDU;
  const auto leader = ActBatSysUtils::Leader();
  // A healer gets no frame for himself, and without a team there is nobody to choose.
  if (!heals || sourceUid == Uid() || !leader || !TeamProxy::Instance()->HasMyTeam()) return false;
  return leader.Get() == this || isFriend();
}

}  // namespace G
