/*
 * Lets the auto battle run and judges it by the attack requests it sends and by where the hero
 * goes. Tests switch it on with Start, which sends the notice, or directly with SwitchAutoBattle;
 * NextCast then waits for one request at a time, so a row of calls gives the order of the strikes.
 * Casts shows whether any strike was made where none is wanted. Many tests set the battle against
 * something else that moves the hero, such as an order, a captain, a mount or the stick, and check
 * which of them wins and when the fight goes on.
 */
#include "config/SceneDeployEntitiesPo.h"
#include "config/define/MapType.h"
#include "config/records/SystemParamPo.h"
#include "features/mounts/HorseProxy.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "gm/SettingProxy.h"
#include "tests/EditRow.h"
#include "tests/GiveTeam.h"
#include "tests/hud/skillbar/SkillBarTest.h"
#include "util/Format.h"
#include "world/WorldNotes.h"
#include "world/characters/Horse.h"
#include "world/combat/ActBatSysUtils.h"
#include "world/combat/BatController.h"
#include "world/combat/CharacterWrap.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneType.h"
#include "world/states/CharacterFsm.h"

namespace G {

class AutoBattle : public SkillBarTest {
 protected:
  static void Start() { Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, true); }
  // The target and the skill of the next request.
  static std::pair<int, int> NextCast() {
    Ptr<ByteArray> request;
    // SentCommand takes the request out, so the next call gets the one after it. A timeout gives
    // {0, 0}, which callers can tell from a cast by its skill of 0.
    if (!Until([&] { return bool(request = SentCommand(ProtocolIn::CMD_MAP_ATK)); })) return {};
    // The target must be read before the skill, as that is their order in the request.
    const int target = request->ReadInt();
    return {target, request->ReadInt()};
  }
  // Casts the const away so that a test can change the row of the current scene in place, even
  // while the battle runs.
  static ScenePo& Map() { return const_cast<ScenePo&>(*SceneController::curScenePo); }
};

TEST_F(AutoBattle, UsesItsSlotsInOrderThenStrikesAndGoesOnToTheNextEnemy) {
  Appear({.id = 1, .at = {52, 0, 50}});
  Appear({.id = 2, .at = {50, 0, 68}});
  Start();
  EXPECT_EQ(NextCast(), std::pair(1, kWave));
  EXPECT_EQ(NextCast().second, kField);
  // Both slots are cooling down by now, which leaves the plain strike.
  EXPECT_EQ(NextCast(), std::pair(1, kSlash));
  EXPECT_TRUE(Until([] { return NextCast().second == kWave; }, 10)) << "it has cooled down";

  Receive(ProtocolOut::CMD_MAP_DIE, Varint{1}, kHero, "");
  // Drops requests that were still aimed at the dead enemy.
  ForgetSent();
  EXPECT_EQ(NextCast().first, 2);
  // The second enemy is 18 units away, so the hero must have walked towards it before he struck.
  EXPECT_GT(hero->Position().z, 55);
}

TEST_F(AutoBattle, FollowsTheSlotsWhileItFights) {
  Appear({.id = 1, .at = {52, 0, 50}});
  Start();
  EXPECT_EQ(NextCast(), std::pair(1, kWave));
  // Takes the skill out of position 2 in the middle of the fight. With its slot kept, the wave
  // would be back within 10 s, as the test above shows.
  Receive(msg::S2CDownSkillInPosition{.positionId = 2});
  EXPECT_FALSE(Until([] { return NextCast().second == kWave; }, 10));
}

TEST_F(AutoBattle, WhoHasRisenElsewhereLeavesHisKillerAlone) {
  constexpr Vector3 kHome{50, 0, 150};
  Appear({.id = 1, .at = {52, 0, 50}});
  Start();
  // Waits for a first strike, so the battle has really taken up this enemy before the hero dies.
  NextCast();
  Receive(ProtocolOut::CMD_MAP_DIE, kHero, Varint{1}, "");
  Run(3);
  Receive(ProtocolOut::CMD_ROLE_REVIVE, kHero);
  // Moved between the revival and its result, 100 units away from the killer.
  hero->SetPosition(kHome);
  Receive(ProtocolOut::CMD_ROLE_REVIVE_RESULT, Varint{1});
  Run(3);
  // Compared exactly: a single step back towards the killer would fail.
  EXPECT_EQ(hero->Position(), kHome);
}

TEST_F(AutoBattle, GoesToItsEnemiesOnFoot) {
  // Gives the hero a horse he could call for the 35 units to the enemy. The loop at the end lets
  // only requests of 0 pass, which are dismounts.
  HorseProxy::Instance().SetLastHorseId(70008);
  Map().searchDistance = 4000;
  Appear({.id = 1, .at = {50, 0, 85}});
  Start();
  EXPECT_EQ(NextCast().first, 1);
  while (const auto ride = SentCommand(ProtocolIn::CMD_MAP_MOUNT)) EXPECT_EQ(ride->ReadInt(), 0);
}

TEST_F(AutoBattle, LooksAsFarAsTheSceneLetsIt) {
  Appear({.at = {50, 0, 85}});
  Start();
  Run(3);
  // The enemy is 35 units away, beyond what the scene allows so far, so the hero hasn't moved. The
  // wider distance below has to work without a new start.
  EXPECT_NEAR(hero->Position().z, 50, 0.01f);
  Map().searchDistance = 4000;
  EXPECT_EQ(NextCast().first, 1);
}

TEST_F(AutoBattle, CastsFromWhereTheGroundEndsWhatReachesOverIt) {
  // Twenty units short of the enemy, whom no path reaches. Both slots must be cast from here.
  hero->SetPosition({100, 0, 80});
  Appear({.at = {100, 0, 100}});  // in the house, which has no door
  Start();
  EXPECT_EQ(NextCast(), std::pair(1, kWave));
  EXPECT_EQ(NextCast().second, kField);
}

TEST_F(AutoBattle, WalksFromGroupToGroupWhereItFindsNobody) {
  constexpr int kBandit = 201003101;
  Map().type = SceneType::Story;
  Map().isPresetMonster = 1;
  const auto group = [](int priority, float x, float z) {
    return New<SceneDeployEntityRecordPo>(
        SceneDeployEntityRecordPo{.priority = priority, .monsterid = kBandit, .x = x, .z = z});
  };
  // From his start at {50, 50} the hero has 15 units to the second group and about 57 to the
  // first. The round is expected to begin with the near one, whatever its priority.
  SceneController::sceneDeployEntitiesPo->sceneDeployEntityRecordPoList = {group(1, 10, 10), group(2, 50, 65),
                                                                           group(3, 65, 65)};
  // Within 8 units counts as having reached a group, and each leg gets 15 s.
  const auto reaches = [&](Vector3 point) { return Until([&] { return Distance(hero->Position(), point) < 8; }, 15); };
  Start();
  EXPECT_TRUE(reaches({50, 0, 65}));
  EXPECT_TRUE(reaches({65, 0, 65}));
  // After the last group there is nowhere left to go, so he stays there.
  Run(5);
  EXPECT_LT(Distance(hero->Position(), {65, 0, 65}), 3);
  hero->SetPosition({45, 0, 60});
  EXPECT_TRUE(reaches({65, 0, 65})) << "the next floor begins where this one did";
}

TEST_F(AutoBattle, ReleasesFullRageIfThePlayerWantsIt) {
  GiveLevel(30);
  ActBatSysUtils::Setting()->SetbAutoNuqi(true);
  Appear({});
  Start();
  EXPECT_EQ(NextCast().second, kWave);  // no rage of no maximum isn't full
  GiveRage(200);
  // By slot order the field would follow the wave, so full rage goes ahead of the slots.
  EXPECT_EQ(NextCast().second, kRage);
}

// An order that comes during a strike waits for its end, and no further strike goes before it.
TEST_F(AutoBattle, GoesWhereThePlayerSendsTheHeroAndThenFightsOn) {
  // Static, so that the orders below can use it without capturing it.
  static constexpr Vector3 kAway{50, 0, 62};
  const struct {
    const char* what;
    std::function<void()> order;
    // Tells whether the battle goes on by itself once the hero has arrived.
    bool fightsOn;
  } cases[] = {
      {"the ground", [] { SceneController::CurrentHero()->FindRoad(kAway); }, true},
      {"a path",
       [] {
         SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, kAway});
       },
       true},
      {"a treasure",
       [] {
         SceneController::autoFindRoad({MapType::TYPE_DIGGING, TestScene::kCity, 0, kAway});
       },
       false},
      {"the tracker",
       [] {
         // The tracker switches the battle off before it sends the hero away, so nothing is left
         // to go on at the goal.
         Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE, false);
         Run(0.3f);
         SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, kAway});
       },
       false},
  };
  Appear({.at = {52, 0, 50}});
  for (const auto& [what, order, fightsOn] : cases) {
    // The order falls early, in the middle and late in a strike, since it may have to wait for the
    // end of that strike.
    for (const float later : {0.05f, 0.2f, 0.4f}) {
      SCOPED_TRACE(Format("{0}, {1} s after the cast", what, later));
      Start();
      Run(0.6f);
      ForgetSent();
      // A skill of 0 would mean that no cast came, and the delays below are counted from a cast.
      ASSERT_NE(NextCast().second, 0);
      Run(later);
      order();
      EXPECT_TRUE(Until([&] { return Distance(hero->Position(), kAway) < 2; }, 6));
      ForgetSent();
      Run(4);
      EXPECT_EQ(!Casts().empty(), fightsOn);
      // The enemy is about 12 units from the goal, so a hero who fights on has to leave it, and
      // one who doesn't stays within 2.
      EXPECT_EQ(Distance(hero->Position(), kAway) > 2, fightsOn);
    }
  }
}

TEST_F(AutoBattle, LetsTheHeroRideWhereThePlayerSendsHimAndFightsThereOnFoot) {
  constexpr Vector3 kAway{50, 0, 95};
  Appear({.id = 1, .at = {58, 0, 50}});
  Appear({.id = 2, .at = {50, 0, 105}});
  hero->BatCtrl()->SwitchAutoBattle(true);
  hero->FindRoad(kAway);
  // The mount comes when he is already on his way, so the ride must keep both the goal and the
  // waiting battle.
  Receive(ProtocolOut::CMD_MAP_MOUNT, kHero, Varint{70008}, Varint{0});
  ASSERT_TRUE(Until([&] { return bool(hero->horse); }));
  ForgetSent();
  EXPECT_TRUE(Until([&] { return Distance(hero->Body()->Position(), kAway) < 2; }, 12));
  EXPECT_TRUE(Casts().empty());
  // The battle has to ask for the dismount before it can strike; the test then answers for the
  // server.
  ASSERT_TRUE(Until([] { return WasSent(ProtocolIn::CMD_MAP_MOUNT, 0); }));
  Receive(ProtocolOut::CMD_MAP_MOUNT, kHero, Varint{0}, Varint{0});
  // Enemy 1 was the nearer one at the start, but the fight is to go on where the ride has ended,
  // 10 units from enemy 2.
  EXPECT_EQ(NextCast().first, 2);
}

TEST_F(AutoBattle, KeepsItsRageForAnEnemyInReach) {
  GiveLevel(30);
  ActBatSysUtils::Setting()->SetbAutoNuqi(true);
  GiveRage(200);
  Appear({.id = 1, .at = {50, 0, 85}});
  // Less than 3 units away and in plain reach, but a player, so the rage must not be spent on him.
  // The first enemy is 35 units off and too far.
  Appear({.id = 3, .kind = RoleType::PLAYER, .at = {52, 0, 52}, .roleId = 9});
  Appear({.id = 4, .kind = RoleType::KNIGHT, .row = 1, .at = {50, 0, 53}, .leader = 3});  // nobody can strike it
  Start();
  Run(2);
  EXPECT_TRUE(Casts().empty());
  Appear({.id = 2, .at = {50, 0, 55}});
  // The first strike is the rage itself, which shows that it was kept and not lost during the
  // wait.
  EXPECT_EQ(NextCast(), std::pair(2, kRage));
}

TEST_F(AutoBattle, LeavesTheHeroToHisCaptainWheneverItIsSwitchedOff) {
  constexpr std::int64_t kCaptain = 8;
  const auto captain = Appear({.id = 9, .kind = RoleType::PLAYER, .at = {50, 0, 48}, .roleId = kCaptain});
  GiveTeam({.captain = kCaptain, .members = {{.follows = true}, {.id = kCaptain}}});
  hero->BatCtrl()->SwitchAutoBattle(true);
  // The result is ignored on purpose: switching off has to hand the hero back to his captain
  // whether or not this state was reached in time.
  std::ignore = Until([&] { return hero->aiFms->currentStatus == AIStatusType::AI_PLAYER_AUTOBATTLE; }, 0.5f);
  hero->BatCtrl()->SwitchAutoBattle(false);
  // Takes the captain about 30 units away, so that only a hero who follows him again comes within
  // 6.
  captain->SetPosition({50, 0, 20});
  EXPECT_TRUE(Until([&] { return Distance(hero->Position(), captain->Position()) < 6; }));
}

TEST_F(AutoBattle, FightsForWhoeverHasLeftHisCaptainOnTheWayToHim) {
  constexpr std::int64_t kCaptain = 8;
  Appear({.id = 9, .kind = RoleType::PLAYER, .at = {50, 0, 20}, .roleId = kCaptain});
  GiveTeam({.captain = kCaptain, .members = {{.follows = true}, {.id = kCaptain}}});
  // He must be on his way before the team changes, or there would be no walk to break off.
  ASSERT_TRUE(Until([&] { return hero->currentStatus() == CharacterStatusType::MOVE; }));
  // The same team, but the hero no longer follows.
  GiveTeam({.captain = kCaptain, .members = {{}, {.id = kCaptain}}});
  Appear({.id = 1, .at = hero->Position() + Vector3{3, 0, 0}});
  Start();
  EXPECT_EQ(NextCast().first, 1);
}

TEST_F(AutoBattle, FightsWhereAnErrandHasLedThoughTheHeroHasChosenAFoeOrATeammateOnHisWay) {
  constexpr std::int64_t kMate = 8;
  const auto scene = SceneController::Instance();
  const auto mate = Appear({.id = 9, .kind = RoleType::PLAYER, .at = {48, 0, 50}, .roleId = kMate});
  GiveTeam({.members = {{}, {.id = kMate}}});
  const auto passed = Appear({.id = 1, .at = {55, 0, 50}});
  Appear({.id = 2, .at = {52, 0, 100}});
  for (const auto& chosen : {passed, mate}) {
    hero->SetPosition({50, 0, 50});
    // The scene picks the foe by itself once the hero stands near it, and the choice below is made
    // on top of that.
    ASSERT_TRUE(Until([&] { return scene->selectCharacter2 == passed; }));
    scene->setSelectTarget(chosen, chosen == mate);
    // Fifty units from the foe and from the teammate, but only 2 from the second enemy, who has to
    // be struck first despite the choice.
    hero->SetPosition({50, 0, 100});
    NewTaskFinishCondi::StartAutoFight();
    EXPECT_EQ(NextCast().first, 2);
    NewTaskFinishCondi::StopAutoFight();
    // Gives the last blow time to end, so that neither its request nor its foe reaches into the
    // next round.
    Run(3);
    ForgetSent();
    hero->characterWrap->ForgetFoe();
  }
}

TEST_F(AutoBattle, LeavesAFoeBehindFromWhomTheHeroHasGoneButGoesToAFarOneThatIsChosen) {
  static constexpr Vector3 kAway{50, 0, 95};
  constexpr std::int64_t kCaptain = 8;
  const auto scene = SceneController::Instance();
  // Sets him down there at once, without a path or a goal.
  const auto walk = [&] { hero->SetPosition(kAway); };
  const auto travel = [&] {
    SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, kAway});
    EXPECT_TRUE(Until([&] { return Distance(hero->Position(), kAway) < 2; }, 12));
  };
  const auto follow = [&] {
    Appear({.id = 9, .kind = RoleType::PLAYER, .at = kAway, .roleId = kCaptain});
    GiveTeam({.captain = kCaptain, .members = {{.follows = true}, {.id = kCaptain}}});
    // A follower stops short of his captain, so the margin is wider than for a path, which ends at
    // the goal itself.
    EXPECT_TRUE(Until([&] { return Distance(hero->Position(), kAway) < 4; }, 12));
  };
  const struct {
    const char* what;
    bool isChosen;
    std::function<void()> leave;
  } cases[] = {{"by himself", false, walk},
               {"by the map", false, travel},
               {"by the map, from a foe that was chosen", true, travel},
               {"behind his captain, from a foe that was chosen", true, follow}};
  const auto passed = Appear({.id = 1, .at = {55, 0, 50}});
  for (const auto& [what, isChosen, leave] : cases) {
    SCOPED_TRACE(what);
    hero->SetPosition({50, 0, 50});
    ASSERT_TRUE(Until([&] { return scene->selectCharacter2 == passed; }));
    // Without this call the foe is only the one the scene has picked by itself.
    if (isChosen) scene->setSelectTarget(passed);
    leave();
    hero->BatCtrl()->SwitchAutoBattle(true);
    Run(3);
    // The foe is about 45 units back, so a hero drawn to it would be well out of this margin after
    // 3 s.
    EXPECT_LT(Distance(hero->Position(), kAway), 4);
    hero->BatCtrl()->SwitchAutoBattle(false);
    hero->characterWrap->ForgetFoe();
  }
  // Dissolves the team, so that no captain holds the hero back from the far foe.
  GiveTeam({});
  scene->setSelectTarget(passed, false, false, true);
  // The battle was switched off at the end of the loop, so choosing the foe in this way has to
  // bring the attack on its own.
  EXPECT_EQ(NextCast().first, 1);
}

TEST_F(AutoBattle, FightsBesideTheCaptainBehindWhomTheHeroHasRidden) {
  constexpr std::int64_t kCaptain = 8;
  const auto captain = Appear({.id = 9, .kind = RoleType::PLAYER, .at = {50, 0, 80}, .roleId = kCaptain});
  GiveTeam({.captain = kCaptain, .members = {{.follows = true}, {.id = kCaptain}}});
  Receive(ProtocolOut::CMD_MAP_MOUNT, kHero, Varint{70008}, Varint{0});
  ASSERT_TRUE(Until([&] { return hero->horse && Distance(hero->Position(), captain->Position()) < 4; }));
  // Two units further on, which is still close enough for the follower to come to a halt.
  captain->SetPosition({50, 0, 82});
  hero->BatCtrl()->SwitchAutoBattle(true);
  // The ride has to end by itself. Only then does the test send the dismount and bring an enemy.
  ASSERT_TRUE(Until([&] { return !hero->horse->isMove; }));
  Receive(ProtocolOut::CMD_MAP_MOUNT, kHero, Varint{0}, Varint{0});
  Appear({.id = 1, .at = {52, 0, 82}});
  EXPECT_EQ(NextCast().first, 1);
}

TEST_F(AutoBattle, WaitsForTheEndOfAPushOfTheStickThatAStunBreaksOff) {
  constexpr int kStun = 4110071;
  constexpr std::int64_t kCaptain = 8;
  const auto push = [](float seconds) {
    const auto moves = [] {
      Notify(NotificationConstant::ROLE_CONTROL_MOVE_IN, Vector2{0, 1});
      // Never satisfied, so Until repeats the push of the stick until the time is over. That is
      // also why its result is ignored.
      return false;
    };
    std::ignore = Until(moves, seconds);
  };
  Appear({.id = 9, .kind = RoleType::PLAYER, .at = {52, 0, 50}, .roleId = kCaptain});
  GiveTeam({.captain = kCaptain, .members = {{.follows = true}, {.id = kCaptain}}});
  hero->BatCtrl()->SwitchAutoBattle(true);
  Notify(NotificationConstant::ROLE_CONTROL_STOP_AUTO_ATTACK, Str("stick"));
  Notify(NotificationConstant::ROLE_CONTROL_MOVE_START);
  push(0.2f);
  // The stun comes and goes while the stick is still held, so its end must not be taken for the
  // end of the push.
  hero->characterWrap->ReportBuff({1, kStun, 9});
  push(0.2f);
  hero->characterWrap->ReportBuff({1, kStun, 0});
  Appear({.id = 1, .at = hero->Position() + Vector3{1, 0, 0}});
  push(0.5f);
  // The enemy is one unit away, and only the stick keeps the hero from striking.
  EXPECT_TRUE(Casts().empty());
  Notify(NotificationConstant::ROLE_CONTROL_MOVE_END);
  EXPECT_EQ(NextCast().first, 1);
}

TEST_F(AutoBattle, TellsWhenTheLastBlowAfterAStopHasEnded) {
  Heard finished(NotificationConstant::ROLE_BATTLEFINISH);
  Appear({});
  Start();
  // Waits for a cast, so that the switch comes in the middle of a strike.
  NextCast();
  hero->BatCtrl()->SwitchAutoBattle(false);
  // The notice must wait for the blow that is under way.
  EXPECT_EQ(finished.Times(), 0);
  Run(3);
  EXPECT_EQ(finished.Times(), 1);
  // NextCast has taken the one strike out, so any cast found here would have begun after the stop.
  EXPECT_TRUE(Casts().empty());
}

using FarPick = CultivationTest;

TEST_F(FarPick, IsFoughtThoughItIsOutOfTheSightOfTheAutoBattle) {
  // Changed before EnterScene, along with the slots, so that both are in place when the scene
  // begins.
  EditRow<SystemParamPo>(SystemParamType::AutoFreezeEnemiesRange).param = "30";
  GiveSlots({{1, TestBook{.id = 1, .item = TestBook::kOuter3}}});
  const auto hero = EnterScene();
  const auto foe = Appear({.at = {50, 0, 77}});
  // The scene has to pick the foe by itself first; the battle then has to take over that pick.
  ASSERT_TRUE(Until([&] { return SceneController::Instance()->selectCharacter2 == foe; }));
  hero->BatCtrl()->SwitchAutoBattle(true);
  EXPECT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_MAP_ATK)); }, 8));
}

}  // namespace G
