/*
 * Checks how the hero travels between scenes and between places of one scene. Stepping onto a
 * point or calling doEnterScene starts a bar, and the request goes to the server when the bar
 * ends; a teleport within the scene moves him without an answer. Longer paths begin in
 * autoFindRoad, which may choose a point on the way and must keep its goal in
 * SceneController::autoFindVo across the change of scene. No server answers by itself here: a test
 * plays the arrival with EnterScene and other replies with Receive.
 */
#include "config/define/MapType.h"
#include "config/records/SystemParamPo.h"
#include "features/quests/NewTaskFinishCondi.h"
#include "hud/HudNotes.h"
#include "net/messages/World.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GameTest.h"
#include "tests/GiveQuest.h"
#include "tests/GiveRole.h"
#include "tests/GiveTeam.h"
#include "tests/Heard.h"
#include "ui/Widgets.h"
#include "ui/dialogs/GeneralOperationBox.h"
#include "ui/dialogs/MessageBoxView.h"
#include "world/WorldNotes.h"
#include "world/characters/AutoFindVo.h"
#include "world/characters/Hero.h"
#include "world/characters/Horse.h"
#include "world/scene/SceneController.h"

namespace G {

class SceneTransmit : public GameTest {
 protected:
  // The points of the city.
  static constexpr Vector3 kToVillage{20, 0, 170}, kToIsland{40, 0, 180}, kToDungeon{20, 0, 200}, kById{20, 0, 230};

  // Puts the hero five units to the side and lets him walk, so that he enters the point by moving.
  // It waits for him to stand still and not for a bar, which lets it serve for points that lead
  // nowhere too.
  static void WalkOnto(Vector3 point) {
    const auto hero = SceneController::CurrentHero();
    hero->SetPosition(point + Vector3{5, 0, 0});
    hero->FindRoad(point);
    ASSERT_TRUE(Until([&] { return hero->currentStatus() != CharacterStatusType::MOVE; }));
    Settle();
  }
  // Plays the server's word on what the hero rides. A mount of 0 puts him on his feet.
  static void Mount(int mount) {
    Receive(ProtocolOut::CMD_MAP_MOUNT, Varint{TestScene::kHeroUid}, Varint{mount}, Varint{0});
  }
  static Ref<Horse> RideOnto(Vector3 point) {
    constexpr int kBay = 70008;
    const auto hero = EnterScene({.at = point + Vector3{8, 0, 0}});
    Mount(kBay);
    // The horse is not there as soon as the message is, and without this wait he might reach the
    // point on foot.
    EXPECT_TRUE(Until([&] { return bool(hero->horse); }));
    hero->FindRoad(point);
    EXPECT_TRUE(Until([] { return GeneralOperationBox::IsRunning; }));
    Settle();
    return hero->horse;
  }
  // Waits for the bar to start and then to end. Without the first wait, a bar that had not come
  // yet would pass for one that was over. The 60 seconds cover the walk to a distant point. A
  // failed ASSERT_TRUE leaves this helper, not the test that called it.
  static void AwaitBar() {
    ASSERT_TRUE(Until([] { return GeneralOperationBox::IsRunning; }, 60));
    ASSERT_TRUE(Until([] { return !GeneralOperationBox::IsRunning; }));
    Settle();
  }
};

TEST_F(SceneTransmit, APointToAnotherSceneAsksForItAfterTheBar) {
  const auto hero = EnterScene();
  Heard panel(NotificationConstant::SET_CAMPFIGHTINFOPANEL_VIS);
  EXPECT_EQ(SceneController::Instance()->sceneTransmitSceneNodeDic.size(), 6);

  WalkOnto(kToVillage);
  EXPECT_EQ(GeneralOperationBox::currType, OperationType::Teleport);
  EXPECT_TRUE(hero->otherEffect.Get());
  // The bar is still running here, and the request must not go out before it ends.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));

  AwaitBar();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT, TestScene::kVillage));
  EXPECT_EQ(panel.Take<bool>(), std::vector{false});
}

TEST_F(SceneTransmit, MarkersStandAtTheirPointsAndGoWithTheirScene) {
  EnterScene();
  // The pair is copied, so the handle can still be asked after its scene is gone, when it reads as
  // empty.
  const auto [place, marker] = SceneController::Instance()->sceneTransmitSceneNodeDic.front();
  Run(1);
  EXPECT_EQ(marker->Transform().Position(), place);
  EXPECT_EQ(marker->ChildCount(), 1);
  EnterScene({.id = TestScene::kVillage});
  EXPECT_FALSE(marker);
}

TEST_F(SceneTransmit, APointOfTheServersIsNamedByItsId) {
  EnterScene();
  WalkOnto(kById);
  AwaitBar();
  // This point is requested by its own id and not by the scene it leads to, so the usual teleport
  // command must stay away.
  EXPECT_EQ(Sent<msg::C2SChangeMartial3>()->transmitId, 6);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));
}

TEST_F(SceneTransmit, PointsThatAreTooHighOrHiddenLeadNowhere) {
  GiveRole({.level = 9});
  EnterScene();
  WalkOnto(kToDungeon);
  EXPECT_EQ(Tips(), TextOf(21800003));

  // Hiding has to stop both kinds of point, the one requested by scene and the one requested by
  // id.
  SceneController::Instance()->HideOrShowSceneTransmit(false);
  for (const Vector3 point : {kToVillage, kById}) WalkOnto(point);
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
}

TEST_F(SceneTransmit, APointWithinTheSceneMovesTheHeroAtOnce) {
  const auto hero = EnterScene();
  WalkOnto(kToIsland);
  AwaitBar();

  // No reply is played before this check: the hero is moved by the client, which tells the server
  // in hundredths, 395 becoming 39500. The chosen point and the effect on the hero have to be
  // cleared as well, or they would outlast the journey.
  EXPECT_EQ(hero->Position(), (Vector3{395, 0, 392}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_SUPPER_TELEPORT1, TestScene::kMapUid, 39500, 20, 39200));
  EXPECT_FALSE(SceneController::targetTransmitPo);
  EXPECT_FALSE(hero->otherEffect.Get());
}

TEST_F(SceneTransmit, ARiderGetsOffAtAPointAndWaitsThereForTheTeleport) {
  const auto horse = RideOnto(kToVillage);
  // Reaching the point asks the server to take him off the horse. Its consent is played next,
  // while the bar runs, and getting off must neither break the bar nor send him walking away from
  // the point.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_MOUNT, 0));
  Mount(0);
  AwaitBar();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT, TestScene::kVillage));
  EXPECT_FALSE(horse);
  EXPECT_LE(Distance(SceneController::CurrentHero()->Position(), kToVillage), 3);
}

TEST_F(SceneTransmit, ARiderWhomTheServerLeavesInTheSaddleTakesTheMountAlong) {
  // Here the request to get off is never answered, so he is still riding when the teleport comes,
  // and the horse has to arrive with him.
  const auto horse = RideOnto(kToIsland);
  AwaitBar();
  Run(0.5f);
  EXPECT_EQ(horse->Position(), (Vector3{395, 0, 392}));
  EXPECT_EQ(SceneController::CurrentHero()->horse, horse);

  const auto hero = EnterScene({.id = TestScene::kVillage});
  // The handle alone would not reveal a second horse left behind, so the whole world is searched
  // too.
  EXPECT_TRUE(!horse && World::FindAll<Horse>().empty() && !hero->isRidingHorse);
}

TEST_F(SceneTransmit, TheAutomaticQuestGoesOnAfterATeleportWithinTheScene) {
  const auto hero = EnterScene({.at = kToIsland});
  GiveQuests({{.id = TestQuest::kShop}});
  // Switched on before the teleport, which has to start the quest's path again by itself. The task
  // id shows that the new path belongs to the quest.
  NewTaskFinishCondi::Get(TestQuest::kShop)->UpdateAutoExec(true);
  SceneController::SendTeleportScene(TestScene::kCity, 0);
  EXPECT_EQ(hero->Position(), (Vector3{395, 0, 392}));
  ASSERT_TRUE(Until([] { return bool(SceneController::autoFindVo); }));
  EXPECT_EQ(SceneController::autoFindVo->taskId, TestQuest::kShop);
}

TEST_F(SceneTransmit, APathToWhomOneCannotWalkGoesThroughAPoint) {
  constexpr int kHermit = 201003202;
  const auto hero = EnterScene({.at = {50, 0, 170}});
  // Only the template is given. The path has to find out where he stands and that the way there
  // leads through a point.
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kCity, kHermit});
  AwaitBar();
  EXPECT_EQ(hero->Position(), (Vector3{395, 0, 392}));
  EXPECT_TRUE(Until([] { return !SceneController::autoFindVo; }));
  // The far side of the point, (395, 392), is about 12.8 units from (405, 400), so he has to walk
  // on after the teleport to come within 1.5.
  EXPECT_LE(Distance(hero->Position(), {405, 0, 400}), 1.5f);
}

TEST_F(SceneTransmit, APathFromTheShoreThatIsNearestToItsGoalGoesThroughAPoint) {
  constexpr int kGuard = 201003201;
  const auto hero = EnterScene({.at = {395, 0, 392}});
  // Walking alone cannot bring him across, so he stops where the shore is nearest to the goal.
  // From there the next path must not take him for arrived: it has to lead back through a point,
  // which sets him down at (46, 186).
  hero->FindRoad({64, 0, 44});
  ASSERT_TRUE(Until([&] { return hero->currentStatus() != CharacterStatusType::MOVE; }));
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kCity, kGuard});
  AwaitBar();
  EXPECT_EQ(hero->Position(), (Vector3{46, 0, 186}));
}

TEST_F(SceneTransmit, TheNextPathForgetsTheGateOfTheLast) {
  constexpr int kHermit = 201003202;
  const auto hero = EnterScene({.at = {50, 0, 150}});
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kCity, kHermit});
  EXPECT_TRUE(SceneController::targetTransmitPo);
  // The second goal is ten units away on the same ground. If the point chosen for the first path
  // were kept, he would head for it and a bar would come up.
  SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, {60, 0, 150}});
  EXPECT_TRUE(Until([] { return !SceneController::autoFindVo; }));
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
  EXPECT_LE(Distance(hero->Position(), {60, 0, 150}), 1.5f);
}

TEST_F(SceneTransmit, APathAcrossTwoMapsEndsAtItsNpc) {
  constexpr int kGuard = 201003201;
  EnterScene({.id = TestScene::kVillage});
  // Listens from before the path begins, so a finish reported too early, at the point between the
  // maps, would be counted as well.
  Heard finished(NotificationConstant::CHARACTER_FINDROAD_FINISHED);

  SceneController::autoFindRoad(
      {.findType = MapType::TYPE_NPC, .sceneId = TestScene::kCity, .monsterId = kGuard, .taskId = 33});
  AwaitBar();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT, TestScene::kCity));
  // The arrival in the city. The path must have outlived the old scene and go on by itself, and it
  // is reported once, at the guard, with the task it was given.
  const auto hero = EnterScene();
  ASSERT_TRUE(Until([] { return !SceneController::autoFindVo; }));

  EXPECT_LE(Distance(hero->Position(), {64, 0, 44}), 1.5f);
  const auto paths = finished.Take<Ptr<AutoFindVo>>();
  ASSERT_EQ(paths.size(), 1);
  EXPECT_EQ(paths.front()->taskId, 33);
}

TEST_F(SceneTransmit, AFightThatIsBegunBehindTheBarLeavesThePath) {
  const auto hero = EnterScene({.id = TestScene::kVillage});
  Appear({.id = 7, .at = hero->Position() + Vector3{5, 0, 0}});
  SceneController::autoFindRoad({MapType::TYPE_POINT, TestScene::kCity, 0, {60, 0, 60}});
  // The fight is switched on after the journey has begun and with an enemy five units away. The
  // path still has to be there after the bar, since the next scene needs it to go on.
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  AwaitBar();
  Run(0.5f);  // until the server answers
  EXPECT_TRUE(SceneController::autoFindVo);
}

TEST_F(SceneTransmit, WhoStaysInTheSceneFightsOnBehindTheBar) {
  const auto hero = EnterScene();
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  // Two journeys that end in the scene they began in: one asks for the current scene by its id,
  // the other takes a point within it. No new scene is entered, so the fight has to resume without
  // one.
  const std::function<void()> ways[] = {[] { SceneController::doEnterScene(TestScene::kCity, 0, 0); },
                                        [] { WalkOnto(kToIsland); }};
  for (const auto& way : ways) {
    way();
    AwaitBar();
    // Earlier blows would satisfy the check, so only those struck after the bar may count.
    ForgetSent();
    Appear({.id = 7, .at = hero->Position() + Vector3{2, 0, 0}});
    EXPECT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_MAP_ATK)); }, 3));
    // The death removes the opponent, which frees uid 7 for the next round.
    Receive(ProtocolOut::CMD_MAP_DIE, Varint{7}, Varint{TestScene::kHeroUid}, "");
    Run(1);
  }
}

TEST_F(SceneTransmit, WhateverBreaksOffAJourneyLeavesTheHeroToHisFight) {
  constexpr std::int64_t kCaptain = 8;
  const auto follow = [](bool follows) {
    GiveTeam({.captain = kCaptain, .members = {{.follows = follows}, {.id = kCaptain}}});
  };
  const std::pair<const char*, std::function<void()>> cases[] = {
      {"a stun",
       [] {
         // The message goes twice, first with the buff and then with 0 in its place, so the stun
         // is over again before the hero is expected to strike.
         for (const int buff : {4110071, 0}) {
           Receive(ProtocolOut::CMD_MAP_BUFF, Varint{TestScene::kHeroUid}, std::int16_t{1}, Varint{1}, Varint{buff},
                   Varint{1}, Varint{0}, Varint{4}, Varint{1});
         }
       }},
      {"his captain", [&] { follow(true); }},
      {"what he may not do beside him",
       [] {
         SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, 201001201});
       }},
  };
  const auto hero = EnterScene({.id = TestScene::kVillage});
  // The captain stands right beside the hero, so following him does not lead away from the
  // opponent that appears later.
  Appear({.id = 9, .kind = RoleType::PLAYER, .at = hero->Position() + Vector3{1, 0, 1}, .roleId = kCaptain});
  follow(false);
  Notify(NotificationConstant::ROLE_CONTROL_SWITCH_AUTO_BATTLE0);
  // The order matters: the second case makes the hero follow his captain and leaves it so, and the
  // third relies on that to have its path refused.
  for (const auto& [what, breaksOff] : cases) {
    SceneController::autoFindRoad(
        {.findType = MapType::TYPE_POINT, .sceneId = TestScene::kCity, .targetPos = {60, 0, 60}});
    // Lets the journey get under way, so that there is something to break off.
    Run(0.6f);
    breaksOff();
    ForgetSent();
    Appear({.id = 7, .at = hero->Position() + Vector3{2, 0, 0}});
    EXPECT_TRUE(Until([] { return bool(SentCommand(ProtocolIn::CMD_MAP_ATK)); }, 3)) << what;
    Receive(ProtocolOut::CMD_MAP_DIE, Varint{7}, Varint{TestScene::kHeroUid}, "");
    Run(1);
  }
}

TEST_F(SceneTransmit, AMapUidNamesTheInstanceButTheDeadStay) {
  const auto hero = EnterScene();
  // The village is only asked for and never entered, so the second round names an instance of the
  // scene the hero is already in. Both must go by the map uid.
  for (const int scene : {TestScene::kVillage, TestScene::kCity}) {
    SceneController::doEnterScene(scene, 0, 812);
    AwaitBar();
    EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_SUPPER_TELEPORT, 812));
  }

  hero->characterVo->batHp = 0;
  // A dead hero still gets his bar, but neither command may follow it, with or without a map uid.
  for (const int mapUid : {812, 0}) {
    SceneController::doEnterScene(TestScene::kVillage, 0, mapUid);
    AwaitBar();
  }
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_SUPPER_TELEPORT));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));
}

TEST_F(SceneTransmit, WithoutAPointTheServerIsAskedToFreeAPendingPath) {
  EnterScene();
  SceneController::SendTeleportScene(TestScene::kCity, 0);
  Settle();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_BACK_SCENE_BORN));

  // An empty path is enough: what counts is that one is pending, not where it leads.
  SceneController::autoFindVo = New<AutoFindVo>();
  SceneController::SendTeleportScene(TestScene::kCity, 0);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_BACK_SCENE_BORN));
}

TEST_F(SceneTransmit, TheBonfireHasACommandOfItsOwnAndADungeonAsksFirst) {
  const int bonfire = ParamInt(168);
  EnterScene();
  SceneController::SendTeleportScene(bonfire, 0);
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND));

  // The same request now has to wait for the OK button, and afterwards it still uses the bonfire's
  // own command.
  SceneController::isInDungeon = true;
  SceneController::SendTeleportScene(bonfire, 0);
  Settle();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND));
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GUILDFIRE_ENTER_LAND));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));
}

TEST_F(SceneTransmit, ASceneForTeamsWarnsThoseWithoutOne) {
  constexpr int kForTeams = 205002;
  EnterScene();

  SceneController::doEnterScene(kForTeams, 0, 812);
  EXPECT_EQ(View<MessageBoxView>()->txtDetailMsg->GetText(), TextOf(21800007));
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
  Press(View<MessageBoxView>()->btnOk);
  AwaitBar();
  // Without a team the request falls back to the scene, although a map uid was given. With a team,
  // below, the same call goes to instance 812 and asks nothing.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT, kForTeams));

  GiveTeam({});
  SceneController::doEnterScene(kForTeams, 0, 812);
  AwaitBar();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_SUPPER_TELEPORT, 812));
}

TEST_F(SceneTransmit, AQuestionThatNobodyAnswersClosesByItself) {
  constexpr int kForTeams = 205002;
  // The seconds add up from one call to the next. The warning is open after 28 and gone after 30,
  // the question in the dungeon open after 13 and gone after 15.
  const auto asksAfter = [](float seconds) {
    Run(seconds);
    return static_cast<bool>(View<MessageBoxView>());
  };
  EnterScene();
  SceneController::doEnterScene(kForTeams, 0, 0);
  EXPECT_TRUE(asksAfter(28));
  EXPECT_FALSE(asksAfter(2));

  EnterScene({.id = TestScene::kDungeon});
  SceneController::SendTeleportScene(TestScene::kVillage, 0);
  EXPECT_TRUE(asksAfter(13));
  EXPECT_FALSE(asksAfter(2));
  // Closing by itself must not count as consent.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_TELEPORT));
}

TEST_F(SceneTransmit, APointThatWasTakenLeadsNoLaterPathAstray) {
  constexpr int kWatchman = 201001202;
  constexpr Vector3 kGoal{60, 0, 50};
  EnterScene();
  WalkOnto(kToVillage);
  // After the bar the point has done its work. Had it stayed chosen, the path in the village would
  // try to go through it and not straight to its goal.
  AwaitBar();
  EnterScene({.id = TestScene::kVillage});
  Heard finished(NotificationConstant::CHARACTER_FINDROAD_FINISHED);
  SceneController::autoFindRoad({MapType::TYPE_NPC, TestScene::kVillage, kWatchman, kGoal});
  ASSERT_TRUE(Until([] { return !SceneController::autoFindVo; }));
  EXPECT_EQ(finished.Times(), 1);
  EXPECT_FALSE(GeneralOperationBox::IsRunning);
}

TEST(SceneNumbers, JoinAListOnlyOnce) {
  // The numbers are appended to the list that is passed in: 3 and 5 are new, the second 3 is a
  // repeat, and 7 was there from the start.
  EXPECT_EQ(*SceneController::GetListByString("3|5|3|7", std::vector{7}), (std::vector{7, 3, 5}));
}

}  // namespace G
