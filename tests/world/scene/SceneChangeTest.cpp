/*
 * Follows the client through changes of scene. An order to teleport loads a map or swaps scenes on
 * the present one, the client reports that the map is ready, and the server's answer brings the
 * hero. The tests disturb this sequence at its different points with further orders, logouts and
 * lost connections, then check which scene wins, what is sent and what of the hero's state
 * survives. Much of that state is static in SceneController and outlives a single scene, so
 * several tests end by entering one more scene to show that nothing is stuck.
 */
#include "boot/LoadingSceneView.h"
#include "config/define/MapType.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "features/dungeons/DungeonNotes.h"
#include "gm/SettingProxy.h"
#include "hud/HudNotes.h"
#include "login/UserProxy.h"
#include "net/NetworkProxy.h"
#include "net/messages/Session.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "world/OwnNotes.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneState.h"

namespace G {

class SceneChange : public GameTest {
 protected:
  static int Scene() { return SceneController::curScenePo ? SceneController::curScenePo->id : 0; }
  static std::string Map() { return World::ActiveScene()->Name(); }
  // Returns while the load is still under way, so that a test can interrupt it.
  static void OrderAndWaitNoLonger(int sceneId) {
    InOneFrame([&] { OrderTeleport({.id = sceneId}); });
  }
  static bool Reconnects() {
    CutLine();
    // Gives the client time to notice the loss before it is asked for a connection.
    Settle();
    return Until([] { return NetworkProxy::Instance().connected(); }, 30);
  }
};

TEST_F(SceneChange, TheFirstOrderLoadsItsMapAndTheHeroStandsOnIt) {
  // These must listen before the scene is entered, as the notes are sent on the way in.
  Heard changed(NotificationConstant::ROLE_CHANGE_SCENE), loaded(NotificationConstant::ON_SCENE_LOADED);
  Heard banner(NotificationConstant::SEND_TO_OPEN_ARTS_DYNAMIC_PROMPT_VIEW);
  GiveRole({.name = "令狐", .clan = 3});

  const auto hero = EnterScene({.id = TestScene::kVillage, .at = {20, 0.5f, 31.25f}});

  EXPECT_EQ(Map(), "201001");
  // He is sent at a height of 0.5 but put on the ground.
  EXPECT_EQ(hero->Position(), (Vector3{20, 0, 31.25f}));
  EXPECT_EQ(hero->characterVo->name(), "令狐");
  EXPECT_EQ(SceneController::curMapUid, TestScene::kMapUid);
  EXPECT_EQ(changed.Take<int>(), std::vector{TestScene::kVillage});
  EXPECT_EQ(loaded.Take<Row<ScenePo>>(), std::vector{SceneController::curScenePo});
  EXPECT_EQ(banner.Take<std::string>(), std::vector{TextOf(10200001)});
  EXPECT_EQ(World::Find("HaloFlare")->Transform().Position(), hero->Position() + (Vector3{-32, 33, -32}));
  EXPECT_FALSE(View<LoadingSceneView>());

  // Of the entities in the village's file, only the second is the client's own.
  const auto scene = SceneController::Instance();
  EXPECT_FALSE(scene->getCharacter(90000));
  EXPECT_EQ(scene->getCharacter(90001)->Position(), (Vector3{30, 0, 70}));
  EXPECT_EQ(scene->getCharacter(90001)->characterVo->interval, 5000);
}

TEST_F(SceneChange, TheHeroCastsAShadowExceptAtTheLowestQuality) {
  // A reference into the settings themselves. The change to 0 further down takes effect with the
  // next scene entered.
  int& quality = Facade::Proxy<SettingProxy>()->SettingModel->iQuality;
  quality = 1;
  EnterScene();
  const auto& projector = World::Find("ShadowProjector")->Transform();
  EXPECT_EQ(projector.Position(), (Vector3{50, 4, 50}));
  EXPECT_NEAR(projector.Euler().x, 50, 0.01f);
  EXPECT_NEAR(projector.Euler().y, 30, 0.01f);

  quality = 0;
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(World::Find("ShadowProjector"));
}

TEST_F(SceneChange, AnotherMapTakesThePlaceOfAllButTheController) {
  const auto first = EnterScene();
  const auto scene = SceneController::Instance();
  const auto wolf = Appear({});

  EXPECT_TRUE(EnterScene({.id = TestScene::kVillage}));

  EXPECT_EQ(Map(), "201001");
  // Neither the old hero nor the wolf survives; a new hero is made on the new map.
  EXPECT_FALSE(first || wolf);
  EXPECT_EQ(World::FindAll<SceneController>(), std::vector{scene});
  // A second listener would mean that a camera had been left over from the old map.
  EXPECT_EQ(World::FindAll<AudioListener>().size(), 1u);
  EXPECT_TRUE(Camera::Main()->Node().IsBelow(scene->Node()));
}

// Both scenes use one map, so nothing is loaded: the ground and the hero stay the same objects,
// the note of a loaded scene is not sent, and only the creatures are cleared away.
TEST_F(SceneChange, ASceneOnTheSameMapIsSwappedIn) {
  const auto hero = EnterScene({.id = TestScene::kVillage});
  const auto wolf = Appear({});
  const auto ground = World::Find("Ground");
  hero->characterVo->batHp = 300;
  Heard loaded(NotificationConstant::ON_SCENE_LOADED),
      autoBattle(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE);

  EXPECT_EQ(EnterScene({.id = TestScene::kFlashback, .at = {70, 0, 40}}), hero);

  EXPECT_EQ(Scene(), TestScene::kFlashback);
  EXPECT_TRUE(ground);
  EXPECT_FALSE(wolf);
  EXPECT_EQ(hero->Position(), (Vector3{70, 0, 40}));
  EXPECT_EQ(loaded.Times(), 0);
  EXPECT_EQ(autoBattle.Take<bool>(), std::vector{false});
  // The 300 set above is overwritten when the server announces him again.
  EXPECT_EQ(hero->characterVo->batHp, 1000) << "as it lists him";
  EXPECT_EQ(SceneController::sceneState, SceneState::Dungeon);
  EnterScene({.id = TestScene::kVillage});
  EXPECT_EQ(SceneController::sceneState, SceneState::OpenWorld);
}

TEST_F(SceneChange, OfTheOrdersDuringALoadOnlyTheLastIsCarriedOut) {
  EnterScene();
  Heard changed(NotificationConstant::ROLE_CHANGE_SCENE);
  InOneFrame([] {
    // The village begins to load at once and the others wait. The dungeon replaces the city, and
    // the unknown 404 must not replace the dungeon.
    for (const int id : {TestScene::kVillage, TestScene::kCity, TestScene::kDungeon, 404}) OrderTeleport({.id = id});
  });
  ASSERT_TRUE(Until([] { return Scene() == TestScene::kDungeon; }));
  EXPECT_TRUE(SceneController::isLoadingScene && !SceneController::loadingFinished);

  ASSERT_TRUE(AwaitMapReady());
  EXPECT_EQ(Map(), "201003");
  // The city shares its map with the dungeon, so the map's name alone would not show that it was
  // skipped.
  EXPECT_EQ(changed.Take<int>(), (std::vector{TestScene::kVillage, TestScene::kDungeon}));
  EXPECT_TRUE(SpawnHero());
  // No second report is sent once the hero stands in the scene.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_READY));
}

TEST_F(SceneChange, AnOrderWaitsForTheAnswerToTheMapBeingReady) {
  LogRoleIn();
  OrderTeleport({});
  ASSERT_TRUE(AwaitMapReady());
  OrderTeleport({.id = TestScene::kVillage});
  // The map is ready but the server has not answered yet, so the scene stays the old one until the
  // answer below.
  EXPECT_EQ(Scene(), TestScene::kCity);

  // Whoever is announced with the answer belongs to the next scene, which asks for them again.
  InOneFrame([] {
    Receive(ProtocolOut::CMD_MAP_READY, Varint{TestScene::kHeroUid});
    Announce({{.id = TestScene::kHeroUid, .kind = RoleType::PLAYER, .roleId = TestRole::kId}});
  });
  ASSERT_TRUE(AwaitMapReady());
  EXPECT_EQ(Map(), "201001");
  SpawnHero();
  EXPECT_TRUE(SceneController::Instance()->getCharacter(90001));
}

TEST_F(SceneChange, AnUnknownSceneAndOneOrderedAtTheChoiceOfRolesAreIgnored) {
  const auto hero = EnterScene();
  OrderTeleport({.id = 404});
  UserProxy::isSelectRole = true;
  OrderTeleport({.id = TestScene::kVillage});
  // The flag is static and would also block the entry below.
  UserProxy::isSelectRole = false;

  EXPECT_TRUE(hero);
  EXPECT_EQ(Scene(), TestScene::kCity);
  EXPECT_TRUE(EnterScene({.id = TestScene::kVillage}));
}

TEST_F(SceneChange, ADungeonSetsItsRulesAndClosesItsPanelsWhenLeft) {
  Heard fight(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE1), map(NotificationConstant::MAPVIEW_CLOSE);
  Heard resumed(NotificationConstant::ROLE_CONTROL_RESUME_AUTO_ATTACK),
      out(NotificationConstant::UI_MAIN_DUNGEON_OUT_SCENE);
  // Reading a count starts it anew, so the second reading holds only what leaving the dungeon has
  // caused.
  const auto times = [&] { return std::vector{fight.Times(), map.Times(), resumed.Times(), out.Times()}; };
  constexpr int kRobbery = 204301;
  EnterScene({.id = kRobbery});
  EXPECT_EQ(times(), (std::vector{1, 1, 0, 0}));
  EnterScene();
  EXPECT_EQ(times(), (std::vector{0, 0, 1, 1}));
}

TEST_F(SceneChange, TheClientAsksForItsCreaturesAfterAReloadAndWhenTheyCameTooEarly) {
  LogRoleIn();
  InOneFrame([] {
    OrderTeleport({});
    // The creature is announced in the same frame as the order, before there is a map to stand on.
    // The client has to ask for the creatures once the map is there.
    Announce({{}});
  });
  ASSERT_TRUE(AwaitMapReady());
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT1, TestScene::kCity));
  SpawnHero();

  SceneController::reloadScene = true;
  SceneController::ChangeSceneByType(2, TestScene::kCity);
  Run(1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT1, TestScene::kCity));
  // On a reload the request for creatures takes the place of the report that the map is ready.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_READY));

  // An order that comes during such a load is none of the client's own.
  SceneController::reloadScene = true;
  SceneController::ChangeSceneByType(2, TestScene::kCity);
  OrderTeleport({.id = TestScene::kVillage});
  EXPECT_TRUE(AwaitMapReady());
}

TEST_F(SceneChange, AfterALogoutAtAnyMomentOfALoadTheNextLoginEntersItsScene) {
  EnterScene();
  // Each round logs out one frame later into the load, from at once to seven frames. In the odd
  // rounds a second order is waiting as well, and neither may survive into the next login.
  for (int frames = 0; frames < 8; ++frames) {
    SCOPED_TRACE(frames);
    OrderAndWaitNoLonger(TestScene::kVillage);
    if (frames % 2) OrderAndWaitNoLonger(TestScene::kDungeon);
    for (int i = 0; i < frames; ++i) engine_.Step();
    LogOut();
    EXPECT_EQ(Scene(), 0);
    SignIn();
    EXPECT_TRUE(EnterScene());
    EXPECT_EQ(Map(), "201003");
  }
}

TEST_F(SceneChange, ALineLostDuringALoadHoldsUpNoLaterOrder) {
  EnterScene();
  OrderAndWaitNoLonger(TestScene::kVillage);
  ASSERT_TRUE(Reconnects());
  Run(2);
  ASSERT_TRUE(SentCommand(ProtocolIn::CMD_LOGIN));
  // The interrupted load must not report itself on the new connection, where the role has yet to
  // log in.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_READY));

  LogRoleIn();
  EXPECT_TRUE(EnterScene({.id = TestScene::kDungeon}));
}

TEST_F(SceneChange, ALostAnswerToTheMapBeingReadyHasTheRoleLogInAnew) {
  EnterScene();
  OrderTeleport({.id = TestScene::kVillage});
  ASSERT_TRUE(AwaitMapReady());
  // The second loss comes while the login sent after the first is still unanswered, and a login
  // has to be sent again.
  for (int losses = 1; losses <= 2; ++losses) {
    ASSERT_TRUE(Reconnects());
    Settle();
    EXPECT_TRUE(SentCommand(ProtocolIn::CMD_LOGIN)) << losses;
  }

  LogRoleIn();
  EXPECT_TRUE(EnterScene());
}

TEST_F(SceneChange, TheHeroIsBackOnlyWhereHisLineWasLost) {
  const auto isBackIn = [](int scene) {
    EnterScene({.id = scene});
    return SceneController::cameBack;
  };
  EXPECT_FALSE(isBackIn(TestScene::kCity));
  EXPECT_FALSE(isBackIn(TestScene::kCity)) << "a second entry";
  ReturnToScene();
  EXPECT_TRUE(SceneController::cameBack);
  // Being back holds for one entry only; the next ordinary one clears it.
  EXPECT_FALSE(isBackIn(TestScene::kCity));
  // Both times the line is lost in the city. Led back to it the hero has come back, led to the
  // village he has not.
  for (const int led : {TestScene::kCity, TestScene::kVillage}) {
    ASSERT_TRUE(Reconnects());
    EXPECT_EQ(isBackIn(led), led == TestScene::kCity);
  }
}

TEST_F(SceneChange, AFightGoesOnAfterALossAndInNoLaterScene) {
  constexpr int kRobbery = 204301;  // fights by itself, whoever comes
  const auto fights = [] { return SceneController::CurrentHero()->characterWrap->isAutoBattle(); };
  for (const int lostIn : {TestScene::kVillage, kRobbery}) {
    SCOPED_TRACE(lostIn);
    EnterScene({.id = lostIn});
    Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true);
    Run(1);
    ASSERT_TRUE(Reconnects());
    Settle();
    EnterScene({.id = lostIn});
    Run(1);
    EXPECT_TRUE(fights());
    // Switched off before he leaves, so a fight in the city could only come from something kept
    // since the loss.
    Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
    EnterScene();
    Run(1);
    EXPECT_FALSE(fights());
  }

  EnterScene({.id = TestScene::kVillage});
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true);
  Run(1);
  ASSERT_TRUE(Reconnects());
  Settle();
  EnterScene();
  Run(1);
  EXPECT_FALSE(fights()) << "the server has led him elsewhere";

  EnterScene({.id = TestScene::kVillage});
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true);
  Run(1);
  ASSERT_TRUE(Reconnects());
  Settle();
  EnterScene({.id = TestScene::kVillage});
  // A step of the player's own after his return cancels the fight that was to be resumed.
  Notify(NotificationConstant::ROLE_CONTROL_MOVE_START);
  Notify(NotificationConstant::ROLE_CONTROL_MOVE_END);
  Run(1);
  EXPECT_FALSE(fights()) << "he has stepped away";
}

TEST_F(SceneChange, AWayGoesOnBehindALossThoughTheHeroIsToFight) {
  EnterScene({.id = TestScene::kVillage});
  Run(1);
  // The line is lost while he is still on his way to this point.
  SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kVillage, 0, {50, 0, 100}});
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  Run(0.5f);
  const auto hero = ReturnToScene();
  // Somebody to fight stands close by, so that the fight could displace the way; autoFindVo must
  // still hold it.
  Appear({.id = 7, .at = hero->Position() + Vector3{5, 0, 0}});
  Run(2);
  EXPECT_TRUE(hero->characterWrap->isAutoBattle());
  EXPECT_TRUE(SceneController::autoFindVo);
}

TEST_F(SceneChange, ADungeonsFightBeginsWhateverThePlayerDoesOnHisArrival) {
  namespace N = NotificationConstant;
  // The last value says whether the dungeon's fight is expected to start. A step or a jump only
  // interrupts him, while a way to somebody is an errand that goes before the fight.
  const std::tuple<const char*, std::function<void()>, bool> kOrders[] = {
      {"steps",
       [] {
         Notify(N::ROLE_CONTROL_MOVE_START);
         Notify(N::ROLE_CONTROL_MOVE_END);
       },
       true},
      {"jumps", [] { Notify(N::ROLE_CONTROL_JUMP); }, true},
      {"goes to somebody",
       [] {
         SceneController::autoFindRoad(
             {.findType = MapType::TYPE_NPC, .sceneId = TestScene::kDungeon, .targetPos = {60, 0, 60}});
       },
       false},
  };
  for (const auto& [order, give, fights] : kOrders) {
    EnterScene({.id = TestScene::kDungeon});
    give();
    Run(1.5f);
    EXPECT_EQ(SceneController::CurrentHero()->characterWrap->isAutoBattle(), fights) << order;
    // Leaves the dungeon, so that the next order meets a fresh arrival.
    EnterScene();
  }

  const auto hero = EnterScene({.id = TestScene::kDungeon});
  Run(1.5f);
  // Once the fight is running, this ends it, and the dungeon does not start it again.
  Notify(N::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  Run(0.5f);
  EXPECT_FALSE(hero->characterWrap->isAutoBattle());
}

TEST_F(SceneChange, ANewLineAsksForTheLastSceneUnlessALogoutHasLeftIt) {
  EnterScene();
  EnterScene({.id = TestScene::kVillage});
  ASSERT_TRUE(Reconnects());
  Settle();
  const auto asked = Sent<msg::C2SReconnection>();
  // Two scenes were entered, which shows that the later one is asked for and not the first.
  EXPECT_EQ(asked->mapTemplateId, TestScene::kVillage);
  EXPECT_EQ(asked->line, 1);

  LogOut();
  SignIn();
  // The role is logged in but has entered no scene since the logout. With none to return to, the
  // loss leads to a plain login.
  LogRoleIn();
  ASSERT_TRUE(Reconnects());
  Settle();
  EXPECT_FALSE(Sent<msg::C2SReconnection>());
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_LOGIN));
}

}  // namespace G
