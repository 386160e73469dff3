/*
 * Checks how the character manager turns records into characters, in which order their models
 * load, who is shown and who is removed. A record is completed from the tables and given a class,
 * a parent and parts by its kind, then waits in a list from which models are loaded one at a time,
 * nearest to the hero first. Who is shown is decided when a model arrives and again when the
 * number of people changes. Quality and that number come from shared settings.
 */
#include "engine/scene/Layers.h"
#include "engine/space/Renderer.h"
#include "framework/EmberFacade.h"
#include "gm/SettingProxy.h"
#include "hud/headbars/CharacterInfoBar.h"
#include "tests/world/characters/CharacterTest.h"
#include "world/characters/MovableComp.h"
#include "world/combat/CharacterWrap.h"

namespace G {

class CharacterManager : public CharacterTest {
 protected:
  // High enough that other people's followers get their models too; one test lowers it to 0 to see
  // them go without.
  CharacterManager() { Settings().iQuality = 2; }
  // Writing a field here only stores it; SetPeopleNum also settles anew who is shown.
  static SettingModel& Settings() { return *EmberFacade::Proxy<SettingProxy>()->SettingModel; }

  std::vector<Ref<Character>> LoadedPlayers(int count) {
    std::vector<Ref<Character>> players;
    // Each player is loaded before the next is added, so they claim their places in list order.
    for (int i = 0; i < count; ++i) players.push_back(Loaded(Add(RoleType::PLAYER)));
    return players;
  }
  static std::string Shown(const std::vector<Ref<Character>>& characters) {
    std::string marks;
    for (const auto& one : characters) {
      // Both are asked, because players are hidden by their renderer and monsters by their model.
      // The model must be there already.
      marks += one->meshRendere->IsEnabled() && one->modelObj->ActiveInScene() ? '+' : '-';
    }
    return marks;
  }

  CharacterMgr& manager = CharacterMgr::getInstance();
};

TEST_F(CharacterManager, EachKindGetsItsClassPlaceAndParts) {
  const struct {
    int type, row;
    std::string kind, root;
    int layer;
    bool mover, agent, fights;
    int model;
  } cases[] = {
      {RoleType::PLAYER, 0, "Player", "Player", 10, true, true, true, 1001},
      {RoleType::MIRROR, 0, "Player", "Player", 10, true, true, true, 1001},
      {RoleType::MONSTER, kWolf, "Monster", "Monster", 13, true, false, true, 70001},
      {RoleType::NPC, kElder, "NPC", "Monster", 10, true, false, false, 70003},
      {RoleType::CHEST, kChest, "NPC", "Item", 13, false, false, false, 70004},
      {RoleType::BUFF_POINT, kHerb, "NPC", "", 0, false, false, false, 70005},
      {RoleType::KNIGHT, 1, "Knight", "Monster", 0, true, false, true, 70006},
      {RoleType::PET, 1, "Knight", "Monster", 0, true, false, true, 70007},
      {RoleType::ROBOT, 1, "Robot", "Monster", 0, true, false, true, 1002},
      {RoleType::TREASURE, 0, "NPC", "", 0, false, false, false, 1001},
  };
  for (const auto& one : cases) {
    SCOPED_TRACE(one.type);
    // Put half a unit too high, to see record and character brought down to the ground.
    const auto character = Add(one.type, one.row, At(3, 4) + Vector3::Up * 0.5f);
    ASSERT_TRUE(character);
    const auto root = character->Node().Parent();
    EXPECT_EQ(character->Class().name, one.kind);
    EXPECT_EQ(root ? root->Name() : "", one.root);
    EXPECT_EQ(character->Node().Layer(), one.layer);
    EXPECT_EQ((std::array{!!character->movableComp, !!character->navMeshAgent, !!character->characterWrap}),
              (std::array{one.mover, one.agent, one.fights}));
    EXPECT_EQ(character->characterVo->modelAvatar, one.model);
    EXPECT_TRUE(Near(character->characterVo->pos, At(3, 4)));
    EXPECT_TRUE(Near(character->Position(), At(3, 4)));
  }
}

TEST_F(CharacterManager, TablesCompleteTheRecord) {
  const auto wolf = Add(RoleType::MONSTER, kWolf)->characterVo;
  EXPECT_EQ(wolf->name(), "野狼");
  EXPECT_EQ(wolf->lv, 3);
  EXPECT_FLOAT_EQ(wolf->damageHeight, 1.2f);

  const auto robot = Add(RoleType::ROBOT, 2)->characterVo;
  EXPECT_EQ((std::array{robot->clanId, robot->weaponAvatar, robot->bodyDressId}), (std::array{4, 1104, 104}));

  // A dress with a known model gives 70009; none or an unknown one leaves the player's usual 1001.
  for (const auto& [dress, model] : {std::pair{111, 70009}, {0, 1001}, {999, 1001}}) {
    const auto player = Record(RoleType::PLAYER);
    player->bodyDressId = dress;
    EXPECT_EQ(Add(player)->characterVo->modelAvatar, model);
  }
  // Both records allow selecting, yet the chief's row overrules his.
  for (const auto& [row, selectable] : {std::pair{kWolf, true}, {kChief, false}}) {
    const auto monster = Record(RoleType::MONSTER, row);
    monster->isCanSelect = true;
    EXPECT_EQ(Add(monster)->characterVo->isCanSelect, selectable);
  }
}

TEST_F(CharacterManager, UnknownRowsKindsAndModelsHoldNobodyUp) {
  for (const int type : {RoleType::MONSTER, RoleType::KNIGHT, RoleType::PET, RoleType::ROBOT}) {
    EXPECT_FALSE(Add(type, 987)) << type;
  }
  EXPECT_FALSE(Add(44, kWolf));
  // This character exists without a body, and its unknown model must not block the queue: the wolf
  // behind it still loads.
  const auto bodiless = Record(RoleType::PLAYER);
  bodiless->modelAvatar = 987;
  const auto first = Add(bodiless);
  Loaded(Add(RoleType::MONSTER, kWolf, At(9, 9)));
  EXPECT_FALSE(first->modelObj);
}

TEST_F(CharacterManager, AnnouncedModelsComeOneByOneFromTheHeroOutward) {
  // All three must be waiting before the first is picked, or the one announced first could start
  // loading. The distances are 15, 3 and 8, so the order is 2, 3, 1.
  InOneFrame([] {
    Announce({{.id = 1, .kind = RoleType::NPC, .row = kElder, .at = At(15, 0)},
              {.id = 2, .row = kWolf, .at = At(0, -3)},
              {.id = 3, .row = kBandit, .at = At(-8, 0)}});
  });
  const auto scene = SceneController::Instance();
  const auto far = scene->getCharacter(1), near = scene->getCharacter(2), middle = scene->getCharacter(3);
  Loaded(near);
  EXPECT_FALSE(middle->modelObj);
  EXPECT_EQ(manager.checkListCharacter(far->characterVo->id), far->characterVo);
  Loaded(middle);
  EXPECT_FALSE(far->modelObj);
  Loaded(far);
}

TEST_F(CharacterManager, CharacterThatLeavesWhileItsModelLoadsLeavesNothing) {
  const auto loading = Record(RoleType::MONSTER, kWolf), waiting = Record(RoleType::MONSTER, kWolf, At(5, 5));
  Add(loading);
  Add(waiting);
  manager.queueLoadCharacter();
  // Out of the list means that its load has begun, so one character is caught while loading and
  // the other while still waiting.
  ASSERT_FALSE(manager.checkListCharacter(loading->id));
  manager.delSceneCharacter(loading->id);
  manager.delSceneCharacter(waiting->id);

  const auto successor = Record(RoleType::NPC, kElder, At(9, 9));
  // Takes over the id of one who left; a leftover entry for that id could give the elder a wolf's
  // body.
  successor->id = waiting->id;
  EXPECT_EQ(Loaded(Add(successor))->modelObj->Name(), "villager(Clone)");
  EXPECT_FALSE(World::Find("wolf(Clone)"));
}

TEST_F(CharacterManager, FullSceneRefusesPlayersButNotMonsters) {
  const auto& table = SceneController::Instance()->objDic;
  while (table.size() < 120) Add(RoleType::MONSTER, kWolf);
  // With 120 in the table one more player gets in; after him players and knights are refused,
  // monsters are not.
  const auto last = Add(RoleType::PLAYER);
  ASSERT_TRUE(last);
  EXPECT_FALSE(Add(RoleType::PLAYER));
  EXPECT_FALSE(Add(RoleType::KNIGHT, 1));
  EXPECT_TRUE(Add(RoleType::MONSTER, kWolf));

  const auto twin = Record(RoleType::MONSTER, kWolf);
  twin->id = last->characterVo->id;
  // An id in use yields the character that has it, here the player.
  EXPECT_EQ(Add(twin), last);
}

TEST_F(CharacterManager, ChestIsNotShownToWhoHasOpenedEnough) {
  hero->characterVo->gatherDic[kChest] = 2;
  EXPECT_TRUE(Add(RoleType::CHEST, kChest));
  hero->characterVo->gatherDic[kChest] = 3;
  EXPECT_FALSE(Add(RoleType::CHEST, kChest));
}

TEST_F(CharacterManager, LowQualityLoadsOnlyTheHerosOwnFollowers) {
  Settings().iQuality = 0;
  const auto others = Record(RoleType::PET, 1);
  others->leaderId = 77;
  const auto spared = Add(others);
  // The hero's own pet does load, which shows that the queue was moving while the other was left
  // out.
  Loaded(Add(RoleType::PET, 1, At(9, 9)));
  Run(1);
  EXPECT_FALSE(spared->modelObj);
}

TEST_F(CharacterManager, PlayersBeyondTheSettingStayHidden) {
  Settings().iPeopleNum = 2;
  auto crowd = LoadedPlayers(4);
  crowd.push_back(Loaded(Add(RoleType::MONSTER, kWolf)));
  crowd.push_back(hero);
  // Two of the four players fit. The wolf and the hero take no place, and neither is counted among
  // the 4 below.
  EXPECT_EQ(Shown(crowd), "++--++");
  EXPECT_EQ(manager.getCharacterNum(), 4);
  EXPECT_EQ(manager.getRoleNumByType(RoleType::MONSTER), 1);
  manager.setRolesNameVisibel(false);
  EXPECT_FALSE(crowd.front()->characterInfoBar->Node().Active());
  EXPECT_TRUE(Loaded(Add(RoleType::PET, 1))->visibel) << "the hero's own";
  Disappear({crowd.at(0)->characterVo->id});
  // The freed place goes to the third player, so the newcomer put at the front of the list stays
  // hidden.
  manager.checkPlayerNum();
  crowd.front() = Loaded(Add(RoleType::PLAYER));
  EXPECT_EQ(Shown(crowd), "-++-++");

  EmberFacade::Proxy<SettingProxy>()->SetPeopleNum(3);
  // The added place goes to the fourth player, not to the newcomer, and hiding and showing
  // everyone keeps this choice.
  EXPECT_EQ(Shown(crowd), "-+++++");
  manager.setRolesVisibel(false);
  EXPECT_EQ(Shown(crowd), "-----+");
  manager.setRolesVisibel(true);
  EXPECT_EQ(Shown(crowd), "-+++++");
}

TEST_F(CharacterManager, WhoIsShownKeepsHisPlaceThoughAnotherStandsBeforeHimInTheTable) {
  Settings().iPeopleNum = 1;
  // The second is nearer, loads first and so takes the only place, though the first stands before
  // him in the table.
  const std::vector players{Add(RoleType::PLAYER, 0, At(9, 9)), Add(RoleType::PLAYER, 0, At(1, 0))};
  for (const auto& player : players) Loaded(player);
  EXPECT_EQ(Shown(players), "-+");
  manager.checkPlayerNum();
  manager.setRolesVisibel(true, RoleType::NPC);
  EXPECT_EQ(Shown(players), "-+");
}

TEST_F(CharacterManager, ALowerNumberAlsoHoldsForThoseWhoStillWaitForTheirModels) {
  const std::vector players{Add(RoleType::PLAYER), Add(RoleType::PLAYER)};
  const auto settings = EmberFacade::Proxy<SettingProxy>();
  // Set while both models are still to come, so the number has to be applied as they arrive.
  settings->SetPeopleNum(1);
  for (const auto& player : players) Loaded(player);
  EXPECT_EQ(Shown(players), "+-");
  settings->SetPeopleNum(2);
  EXPECT_EQ(Shown(players), "++");
}

TEST_F(CharacterManager, APetHidesNoPlayerWhoIsShown) {
  const auto pet = Record(RoleType::PET, 1);
  pet->leaderId = 77;
  Loaded(Add(pet));
  const auto players = LoadedPlayers(2);
  EmberFacade::Proxy<SettingProxy>()->SetPeopleNum(2);
  manager.checkPlayerNum();
  EXPECT_EQ(Shown(players), "++");
}

TEST_F(CharacterManager, WhileOthersAreHiddenOnlyNpcsAppear) {
  const auto before = Loaded(Add(RoleType::NPC, kElder));
  manager.setRolesVisibel(false, RoleType::NPC);
  // The ban also holds for those who come later: the new elder is shown, the new wolf is not.
  EXPECT_EQ(Shown({before, Loaded(Add(RoleType::NPC, kElder)), Loaded(Add(RoleType::MONSTER, kWolf))}), "++-");
}

TEST_F(CharacterManager, FourthPlayerGoesToTheCheaperLayer) {
  const auto players = LoadedPlayers(4);
  manager.checkPlayerNum();
  EXPECT_NE(players.at(2)->modelObj->Layer(), LayerNumber("Character1"));
  EXPECT_EQ(players.at(3)->modelObj->Layer(), LayerNumber("Character1"));
}

TEST_F(CharacterManager, FindsTheNearestOverTheGround) {
  EXPECT_EQ(manager.getNearbyEnemy(At(0, 0)), Vector3::Zero);
  Add(RoleType::NPC, kElder, At(3, 0));
  const auto later = Add(RoleType::NPC, kElder, At(0, -3));
  // Height is left out: in space he would be about 9.5 away. Over the ground both elders are 3
  // away, and the later one is the answer.
  later->SetPosition(later->Position() + Vector3::Up * 9);
  Add(RoleType::MONSTER, kWolf, At(1, 0))->characterWrap->SetType(IdentityType::ignore);
  Add(RoleType::MONSTER, kWolf, At(9, 0))->characterWrap->SetType(IdentityType::monster);
  Add(RoleType::PLAYER, 0, At(0, 7))->characterWrap->SetType(IdentityType::enemyPlayer);
  Add(RoleType::MONSTER, kWolf, At(0, 1))->characterWrap->SetType(IdentityType::enemyPlayerPet);

  EXPECT_EQ(manager.getNearbyCharacter(At(0, 0), RoleType::NPC, 3), later);
  EXPECT_FALSE(manager.getNearbyCharacter(At(0, 0), RoleType::NPC, 2.9f));
  // The two at distance 1 are passed over for their types, which leaves the player at 7 before the
  // monster at 9.
  EXPECT_TRUE(Near(manager.getNearbyEnemy(At(0, 0)), At(0, 7)));
}

TEST_F(CharacterManager, ClearingKeepsTheHeroAndCollectionPoints) {
  const auto herb = Add(RoleType::COLLECTION, kHerb), wolf = Add(RoleType::MONSTER, kWolf);
  const auto companion = Add(RoleType::KNIGHT, 1);
  manager.removeAllRoles(false);
  EXPECT_EQ((std::array{!!hero, !!herb, !!wolf, !!companion}), (std::array{true, true, false, false}));
  // The flag takes the hero as well; the herb outlasts both calls.
  manager.removeAllRoles(true);
  EXPECT_FALSE(hero);
  EXPECT_TRUE(herb);
}

}  // namespace G
