/*
 * Plays the roads into the game, out of it and back after a lost line, with the test in the
 * server's part. `Loads` sets the current scene, sends an event and waits for the map; `LogRoleIn`
 * gives a role and accepts its login; `LoseLine` cuts the line and returns the request to
 * reconnect. What the client sent is kept until `ForgetSent`, so tests that count on silence clear
 * it first.
 */
#include "boot/GameFsm.h"
#include "boot/GameReadyProxy.h"
#include "boot/GameState.h"
#include "boot/LoadingSceneView.h"
#include "config/records/ScenePo.h"
#include "engine/scene/Scene.h"
#include "features/items/OwnNotes.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Appearance.h"
#include "net/messages/Equipment.h"
#include "net/messages/Martial.h"
#include "net/messages/Session.h"
#include "net/wire/ProtocolIn.h"
#include "net/wire/ProtocolOut.h"
#include "standin/TestPlayer.h"
#include "tests/GameTest.h"
#include "tests/GiveRole.h"
#include "tests/Heard.h"
#include "world/scene/SceneController.h"

namespace G::gameroadstest {

// Into the game, out of it, and back in after a lost line.
class GameRoads : public GameTest {
 protected:
  static inline const ScenePo kScene{.id = 5, .mapScence = 77};

  // An empty map under the name that `kScene` points to, for `Loads` to wait for.
  GameRoads() { World::Provide("77", R"({"Map": {}})"); }
  // The flag is static and `LoseLine` sets it, so it would reach into the next test.
  ~GameRoads() override { SceneController::loadingFinished = false; }

  static void Send(int event) { GameFsm::SendEvent({}, event); }
  static bool Loads(int event) {
    // The scene has to stand before the event, which loads whatever is current. False means that
    // the wait ended without the map.
    SceneController::curScenePo = Row<ScenePo>(&kScene);
    Send(event);
    return Until([] { return bool(World::Loaded("77")); });
  }
  static void LogRoleIn() {
    GiveRole();
    Receive(ProtocolOut::CMD_LOGIN, std::uint8_t{1}, Varint{1});
  }
  // Answers the request on the new line.
  static Ptr<msg::C2SReconnection> LoseLine() {
    SceneController::loadingFinished = true;
    CutLine();
    Run(1);
    return Sent<msg::C2SReconnection>();
  }
};

TEST_F(GameRoads, AMapWithoutAControllerIsAskedForAgain) {
  ASSERT_TRUE(Loads(GameFsm::LOAD_EVENT));
  Settle();
  // It asks by the scene's id, 5, and not by its map, 77.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_TELEPORT1, kScene.id));
  EXPECT_TRUE(View<LoadingSceneView>());
  Send(GameFsm::GET_LOAD_FINISH);
  Settle();
  EXPECT_FALSE(View<LoadingSceneView>());
}

TEST_F(GameRoads, ALogoutDuringTheFirstLoadLeavesTheLoginUncovered) {
  ASSERT_TRUE(Loads(GameFsm::LOAD_EVENT));
  LogOut();
  Run(1);
  EXPECT_FALSE(View<LoadingSceneView>());
  EXPECT_FALSE(World::Loaded("77") || World::Loaded("Nothing"));
}

TEST_F(GameRoads, AfterALogoutFromTheGameTheNextOneLoadsItsScene) {
  // Puts the game into its running state, where a load event does nothing until a logout.
  Send(GameFsm::GET_LOAD_FINISH);
  ASSERT_FALSE(Loads(GameFsm::LOAD_EVENT)) << "a running game ignores it";
  LogOut();
  EXPECT_TRUE(Loads(GameFsm::LOAD_EVENT));
}

TEST_F(GameRoads, ALoginInStepsLoadsTheSceneAtItsSixthReply) {
  const auto login = GameFsm::Instance()->LoginState();
  // Enters the login state anew, gives it good replies and returns the event that they led to.
  const auto reply = [&](int times) {
    Send(GameFsm::LOGIN_EVENT);
    for (int i = 0; i < times; ++i) login->OnNetCallback(0);
    return GameFsm::LastEvent();
  };
  EXPECT_EQ(reply(5), GameFsm::GET_EVENT);
  login->OnNetCallback(1);
  EXPECT_EQ(reply(5), GameFsm::GET_EVENT) << "a refusal starts over";
  // The count survives a new login event: 5 replies and 1 more make the sixth. Had the refusal not
  // cleared it, the second five would have reached the sixth already.
  EXPECT_EQ(reply(1), GameFsm::LOAD_EVENT);
}

TEST_F(GameRoads, TheHeartbeatTellsWhetherARoleIsIn) {
  Run(5.1f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_HEARTBEAT_EX));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_HEARTBEAT));
  LogRoleIn();
  // Without this the heartbeats from before the login would still be found below.
  ForgetSent();
  Run(5.1f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_MAP_HEARTBEAT));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_MAP_HEARTBEAT_EX));
}

TEST_F(GameRoads, AnAcceptedReconnectionGoesOnWhereThePlayerWas) {
  LogRoleIn();
  // Set before the line is lost, because the request carries both.
  ReconnectProxy::Instance().MapTemplateId = 201003;
  ReconnectProxy::Instance().Line = 4;
  const auto asked = LoseLine();
  ASSERT_TRUE(asked);
  EXPECT_EQ(std::tuple(asked->roleId, asked->mapTemplateId, asked->line), std::tuple(TestRole::kId, 201003, 4));
  Receive(msg::S2CReconnection{.states = 1});
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LOGIN));
}

TEST_F(GameRoads, AReturnedLineAsksForAllAnewAndThenFillsThePagesOnce) {
  Heard bag(NotificationConstant::REFRESH_BAG_LIST);
  const auto answer = [] { Receive(ProtocolOut::CMD_MAP_HEARTBEAT, std::int64_t{kNow}); };
  Facade::Proxy<GameReadyProxy>()->OnGameReady();
  // Getting ready may have sent requests of its own; only those after the renewal count.
  ForgetSent();
  ReconnectProxy::Renew().Raise();
  EXPECT_TRUE(Sent<msg::C2SEquipSlot>() && Sent<msg::C2SMartialBag>() && Sent<msg::C2SAppearance>());
  // The requests alone fill no page. The first heartbeat answer does, and the second adds nothing,
  // so the count ends at 1.
  EXPECT_EQ(bag.Times(), 0);
  answer();
  answer();
  EXPECT_EQ(bag.Times(), 1);
}

TEST_F(GameRoads, AfterARefusedReconnectionTheRoleLogsInAnew) {
  LogRoleIn();
  ASSERT_TRUE(LoseLine());
  Receive(msg::S2CReconnection{.states = 0});
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LOGIN, TestRole::kId, "", kAccount));
  // Refused in turn, the player isn't left in a scene that nobody serves.
  SceneController::curScenePo = Row<ScenePo>(&kScene);
  // The reply 2 refuses the login, where `LogRoleIn` sends 1 to accept it.
  Receive(ProtocolOut::CMD_LOGIN, std::uint8_t{2});
  EXPECT_TRUE(Until(&TestPlayer::SeesLogin));
}

TEST_F(GameRoads, WhoeverIsSentToTheLoginReadsWhy) {
  // A failed ASSERT leaves only its own lambda, so the loop still checks the message and signs in
  // again.
  const std::function<void()> ways[] = {
      [] {  // lost while he chose a role
        ASSERT_TRUE(LoseLine());
        // With no role to log in anew, the refusal leads to the login screen.
        GiveRole({.id = 0});
        Receive(msg::S2CReconnection{.states = 0});
      },
      [] {
        // Five losses with growing pauses of 0, 5, 10, 15 and 20 s, beside the second that
        // `LoseLine` itself runs.
        for (int i = 0; i < 5; ++i) LoseLine(), Run(5.f * static_cast<float>(i));  // and each return, too
      },
  };
  for (const auto& loseGame : ways) {
    LogRoleIn();
    loseGame();
    EXPECT_TRUE(Until([] { return TestPlayer::SeesLogin() && TestPlayer::Message() == TextOf(21900140); }));
    TestPlayer::ClearWay();
    SignIn();
  }
}

}  // namespace G::gameroadstest
