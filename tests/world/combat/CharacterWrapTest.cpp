/*
 * Tests how the hero sees others, as friend, enemy, pet, monster or nobody, and how his target
 * slots follow the scene's selection. Each test lets characters appear around the hero, changes
 * what the judgement depends on (camp, team, guild, fighting mode, scene row) and then asks type()
 * or isEnemy(). That state is spread over the hero's record, SceneController and the guild
 * proxies, so it has to be set before the question. type() may answer from an earlier judgement,
 * while isEnemy() follows the state of the moment.
 */
#include "config/records/CareerPo.h"
#include "config/records/NewMonsterPo.h"
#include "features/guild/GangProxy.h"
#include "features/guildbattles/NewGangBattleProxy.h"
#include "framework/Facade.h"
#include "tests/GiveTeam.h"
#include "tests/world/combat/YardFightTest.h"
#include "world/characters/CharacterMgr.h"
#include "world/characters/Monster.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/control/ePkModeType.h"

namespace G {

class Fighters : public YardFightTest, protected IdentityType {
 protected:
  // The team knows the mate by his role id 8, the scene by his uid 80; a pet names its leader by
  // uid.
  static constexpr int kMate = 8, kMateUid = 80;

  static Ref<CharacterWrap> AddMate() {
    GiveTeam({.members = {{}, {.id = kMate}}});
    return Fighter({.id = kMateUid, .kind = RoleType::PLAYER, .at = At(2, 0), .roleId = kMate});
  }
  // Changes the fixture's copy and makes it current, so the row that was current at the start
  // stays as it was.
  void SetPkType(int pkType) {
    scene_.pkType = pkType;
    SceneController::curScenePo = Row(&scene_);
  }

 private:
  // Copied once the base fixture is built, which must have set curScenePo by then. Fields other
  // than pkType keep their values.
  ScenePo scene_ = *SceneController::curScenePo;
};

TEST_F(Fighters, KeepTheActsOfTheirSchoolInAnyClothes) {
  constexpr int kBrocade = 111, kTangmen = 2;  // a dress for every school
  const auto vo = New<CharacterVo>();
  vo->id = 90, vo->type = RoleType::PLAYER, vo->clanId = kTangmen;
  vo->modelAvatar = Find<CareerPo>(kTangmen)->defaultModel, vo->bodyDressId = kBrocade;
  CharacterMgr::getInstance().addInScene(vo);
  // The entity may come some frames after addInScene, and the next line dereferences it, hence the
  // assertion.
  ASSERT_TRUE(Until([] { return bool(ActBatSysUtils::GetEntityById(90)); }));
  EXPECT_EQ(ActBatSysUtils::GetEntityById(90)->ActCfgId(), kTangmen);
}

TEST_F(Fighters, EachKindHasItsIdentity) {
  hero->characterVo->camp = 1;
  AddMate();
  Appear({.id = 81, .kind = RoleType::PLAYER, .roleId = 9});
  // The hero is in camp 1, so a monster of camp 1 is ignored and one of camp 2 is a target. A pet
  // is judged by its leader: 81 is a stranger, 404 is nobody, which gives max.
  const std::vector<std::pair<TestCharacter, int>> cases = {
      {{}, monster | boss},
      {{.camp = 2}, monster | boss},
      {{.camp = 1}, ignore},
      {{.kind = RoleType::PLAYER, .roleId = 10}, max},
      {{.kind = RoleType::PLAYER, .selectable = false, .roleId = 11}, ignore},
      {{.kind = RoleType::ROBOT, .row = 1}, friendPlayer},
      {{.kind = RoleType::ROBOT, .row = 1, .camp = 1}, friendPlayer},
      {{.kind = RoleType::ROBOT, .row = 1, .camp = 2}, enemyPlayer},
      {{.kind = RoleType::KNIGHT, .row = 1, .leader = kHero}, selfPet},
      {{.kind = RoleType::KNIGHT, .row = 1, .leader = kMateUid}, friendPlayerPet},
      {{.kind = RoleType::KNIGHT, .row = 1, .leader = 81}, enemyPlayerPet},
      {{.kind = RoleType::KNIGHT, .row = 1, .leader = 404}, max},
  };
  int id = 0;
  for (auto [who, identity] : cases) {
    // The cases take the ids 1 to 12, clear of the leaders 80, 81 and 404. Each who is a copy, so
    // it can be changed.
    who.id = ++id;
    EXPECT_EQ(Appear(who)->characterWrap->type(), identity) << id;
  }
  EXPECT_EQ(ActBatSysUtils::GetEntityById(0)->type(), self);
  EXPECT_EQ(ActBatSysUtils::GetEntityById(kMateUid)->type(), friendPlayer);

  // Entity 1 is the plain monster of the first case. GetIdentityType() is asked because type()
  // would still give the kept monster | boss.
  const auto trap = ActBatSysUtils::GetEntityById(1);
  static NewMonsterPo gear;
  gear.subType = RoleType::GEAR;
  trap->actor->As<Monster>()->monsterPo = Row(&gear);
  EXPECT_EQ(trap->GetIdentityType(), ignore);
}

TEST_F(Fighters, TheSceneSaysWhichPlayersAreEnemies) {
  constexpr int kPeace = ePkModeType::PK_PEACE, kGuild = ePkModeType::PK_GUILD, kKill = ePkModeType::PK_KILL;
  struct Case {
    int pkType, myMode, itsMode, myGuild, itsGuild, itsCamp;
    bool guildBattle, enemy;
  };
  // Scene 1 goes by mode: two killers are enemies even within guild 7, two guild fighters unless
  // both are in guild 7, and guild 0 on both sides is no shared guild. Scene 3 goes by camp, and
  // scene 5 does so while a guild battle is on.
  const std::vector<Case> cases = {
      {0, kKill, kKill, 0, 0, 1, true, false},    {1, kKill, kKill, 7, 7, 0, false, true},
      {1, kKill, kGuild, 0, 0, 0, false, false},  {1, kGuild, kKill, 0, 0, 0, false, false},
      {1, kGuild, kGuild, 0, 0, 0, false, true},  {1, kGuild, kGuild, 7, 8, 0, false, true},
      {1, kGuild, kGuild, 7, 7, 1, false, false}, {1, kPeace, kPeace, 0, 0, 1, false, false},
      {2, kPeace, kPeace, 0, 0, 1, false, true},  {3, kPeace, kPeace, 0, 0, 1, false, true},
      {3, kKill, kKill, 0, 0, 0, false, false},   {4, kPeace, kPeace, 7, 7, 0, false, true},
      {5, kPeace, kPeace, 0, 0, 1, false, false}, {5, kPeace, kPeace, 0, 0, 1, true, true},
      {5, kPeace, kPeace, 0, 0, 0, true, false},
  };
  const auto mate = AddMate();
  const auto other = Appear({.kind = RoleType::PLAYER, .roleId = 9});
  CharacterVo &mine = *hero->characterVo, &its = *other->characterVo;
  for (const Case& one : cases) {
    SetPkType(one.pkType);
    // The hero stays in camp 0, so an itsCamp of 1 means the other side. std::tie could not take
    // the literal 0, hence the tuple.
    std::tie(mine.pkMode, mine.guildId, mine.camp) = std::tuple(one.myMode, one.myGuild, 0);
    std::tie(its.pkMode, its.guildId, its.camp) = std::tie(one.itsMode, one.itsGuild, one.itsCamp);
    NewGangBattleProxy::Instance().IsInGangBattle = one.guildBattle;
    EXPECT_EQ(other->characterWrap->isEnemy(), one.enemy) << &one - cases.data();
    EXPECT_FALSE(mate->isEnemy());
  }
}

TEST_F(Fighters, WhoJoinsAGuildHasNoEnemiesThereUntilHeLeavesIt) {
  constexpr int kGuild = 7;
  SetPkType(1);
  const auto other =
      Appear({.kind = RoleType::PLAYER, .roleId = 9, .pkMode = ePkModeType::PK_GUILD, .guildId = kGuild});
  hero->characterVo->pkMode = ePkModeType::PK_GUILD;
  EXPECT_TRUE(other->characterWrap->isEnemy());
  // Both fight in guild mode, so sharing guild 7 is what ends the enmity. No refresh is needed, as
  // isEnemy() looks at the guilds anew.
  GangProxy::Instance()->ResponseGuildCreateBrocast(kGuild, "听雨阁");
  EXPECT_FALSE(other->characterWrap->isEnemy());
  GangProxy::Instance()->SelfQuitGang();
  EXPECT_TRUE(other->characterWrap->isEnemy());
}

TEST_F(Fighters, OnlyANeutralIsJudgedAnewWithoutARefresh) {
  const auto other = Appear({.kind = RoleType::PLAYER, .roleId = 9})->characterWrap;
  EXPECT_EQ(other->type(), max);
  // While the answer is max, each question judges again, so scene type 4 shows at once. The
  // enemyPlayer found then is kept, even in scene type 0, until the refresh.
  SetPkType(4);
  EXPECT_EQ(other->type(), enemyPlayer);
  SetPkType(0);
  EXPECT_EQ(other->type(), enemyPlayer);
  CharacterWrap::RefreshAllIdentityType();
  EXPECT_EQ(other->type(), max);
}

TEST_F(Fighters, TheSelectionFillsTheTargetsAndIsClearedWithThem) {
  const auto mate = AddMate();
  const auto wolf = Fighter({.id = 7, .at = At(3, 0)});
  const auto scene = SceneController::Instance();
  CharacterWrap& me = *hero->characterWrap;
  const auto targets = [&] { return std::pair(me.Targets().at(me.kFriend).id, me.Targets().at(me.kEnemy).id); };
  scene->setSelectTarget(mate->actor, true);
  scene->setSelectTarget(wolf->actor);
  EXPECT_EQ(targets(), std::pair(kMateUid, 7));
  me.CleartTarget(2);
  // After these two calls the friend slot reads -1, which means empty, and the wolf is still
  // selected. Emptying the enemy slot further down also drops the scene's selection.
  CharacterWrap::CleartTarget(me, me.kFriend);
  EXPECT_EQ(targets(), std::pair(-1, 7));
  EXPECT_TRUE(scene->selectCharacter);
  CharacterWrap::CleartTarget(me, me.kEnemy);
  EXPECT_EQ(targets(), std::pair(-1, -1));
  EXPECT_FALSE(scene->selectCharacter);

  // Between hero and mate 5 and 6 show the frame and 4 does not. The hero gets none for himself,
  // nor does the wolf.
  EXPECT_TRUE(mate->ShowFriendSelectFrame(kHero, 5));
  EXPECT_TRUE(me.ShowFriendSelectFrame(kMateUid, 6));
  EXPECT_FALSE(mate->ShowFriendSelectFrame(kHero, 4));
  EXPECT_FALSE(me.ShowFriendSelectFrame(kHero, 5));
  EXPECT_FALSE(wolf->ShowFriendSelectFrame(kHero, 5));
}

}  // namespace G
