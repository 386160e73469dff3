#include "engine/canvas/Canvas.h"
#include "features/role/RoleInfoProxy.h"
#include "login/AccountVO.h"
#include "login/OwnNotes.h"
#include "login/UserProxy.h"
#include "tests/standin/WholeRoad.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

// The road goes on from wherever the player is left.
TEST_F(WholeRoad, TheLineIsCutAtEachStationInTheGame) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  for (const auto& [name, reach] : village.Stations()) {
    SCOPED_TRACE(name);
    const bool teleports = name == std::string("teleport") || name == std::string("city");  // a cut would call it off
    // The cut comes before the station is tried, so each one has to work on a line that has just
    // been restored.
    if (TestPlayer::SeesGame() && !teleports) {
      ASSERT_TRUE(village.CutLine() && road.Return());
      ExpectNothingTwice();
    }
    ASSERT_TRUE(reach());
  }
}

TEST_F(WholeRoad, TheLineIsCutAtEachStationOnTheWayIn) {
  ASSERT_TRUE(ReachLogin());
  // Each round takes an account of its own and goes one station further: in the third, "player3"
  // passes three stations, loses its line, and Return has to do the rest.
  for (std::size_t passed = 1; passed <= road.IntoGame().size(); ++passed) {
    Road fresh(player, {.account = "player" + std::to_string(passed)});
    const auto stations = fresh.IntoGame();
    SCOPED_TRACE(stations.at(passed - 1).name);
    ASSERT_TRUE(Pass(std::span(stations).first(passed)));
    ASSERT_TRUE(village.CutLine() && fresh.Return());
    ExpectNothingTwice();
    // A hero who can walk shows that the game obeys again, not just that it is drawn.
    EXPECT_TRUE(player.WalkTo({48, 0, 54}, 1));
    ASSERT_TRUE(LogOut());
  }
}

TEST_F(WholeRoad, ThePlayerPicksTheNamedRoleElseTheFirst) {
  standIn.Set("noScenes", "1");
  ASSERT_TRUE(ReachLogin());
  // Stops after two stations, because the roles are made by hand below.
  ASSERT_TRUE(Pass(std::span<const Station>(road.IntoGame()).first(2)));
  for (const char* name : {"甲", "乙"}) {
    NoteSender::SendAny(NotificationConstant::CREATE_ROLE,
                        New<CreateRoleDataVO>(CreateRoleDataVO{.roleName = name, .clan = 1, .gender = 1}));
    ASSERT_TRUE(player.Wait([&] { return MyRole().name() == name; }));
  }
  standIn.Set("noScenes", "");
  // The first round leaves the second role as the one played last, so the empty name in the next
  // round shows that the first role is taken and not the latest.
  for (const auto& [asked, played] : {std::pair("乙", "乙"), {"", "甲"}}) {
    ASSERT_TRUE(LogOut());
    ASSERT_TRUE(Pass(Road(player, {.account = "player", .role = asked}).IntoGame()));
    EXPECT_EQ(MyRole().name(), played);
  }
}

TEST_F(WholeRoad, AWarningAndNoticesAreClearedAway) {
  standIn.Set("state", "2");
  standIn.Set("notices", R"({"list": [], "isEject": 1})");
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("NoticeView"); }));
  standIn.Set("state", "");  // listed as in maintenance, but it lets this player in
  EXPECT_TRUE(Pass(road.IntoGame()));
}

TEST_F(WholeRoad, AListWithoutServersIsAskedForAgainButNotForEver) {
  standIn.Set("list", R"({"code":1})");
  const float begun = Clock::RealTime();
  // Tries the first station alone; it must give up by itself, sooner than a wait that runs out.
  EXPECT_FALSE(road.ToLogin(false).front().reach());
  EXPECT_LT(Clock::RealTime() - begun, TestPlayer::kPatience);
  standIn.Set("list", "");
  EXPECT_TRUE(ReachLogin());
}

TEST_F(WholeRoad, ARefusalEndsTheWalkAtOnce) {
  const struct {
    const char *account, *setting, *value;
  } cases[] = {{"", "", ""},
               {"player", "state", "2"},
               {"player", "drop", "1"},  // closes the line without a word
               {"new", "refuseRole", "3"},
               {"player", "refuseRole", "4"},   // leads back to the login
               {"player", "refuseRole", "6"}};  // has no text
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  // Each refusal is set after the logout and emptied at the end, so that no round fails because of
  // the one before. In the first case the empty account is itself the reason.
  for (const auto& [account, setting, value] : cases) {
    SCOPED_TRACE(std::string(account) + " " + setting + " " + value);
    ASSERT_TRUE(LogOut());
    standIn.Set(setting, value);
    const float begun = Clock::RealTime();
    EXPECT_FALSE(Pass(Road(player, {.account = account}).IntoGame()));
    EXPECT_LT(Clock::RealTime() - begun, TestPlayer::kPatience);
    standIn.Set(setting, "");
  }
}

TEST_F(WholeRoad, ADismissedPlayerEntersAgain) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  ASSERT_TRUE(village.Dismiss());
  ASSERT_TRUE(road.Return());
  ExpectNothingTwice();
}

TEST_F(WholeRoad, AStayOutlastsALostLineButNoDismissal) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  // True once the hero has been more than 5 away from where he stood and is back within 2. With
  // distances of 0, 3, 6 and 1, the first two don't count, 6 sets wasAway, and 1 ends the stay.
  const auto stroll = [&] {
    const auto hero = SceneController::CurrentHero();
    const Vector3 start = hero->Position();
    bool wasAway = false;
    return road.Stay([&] {
      const float away = Distance(hero->Position(), start);
      wasAway |= away > 5;
      return wasAway && away < 2;
    });
  };
  EXPECT_TRUE(stroll());

  const auto before = SceneController::CurrentHero();
  ASSERT_TRUE(village.CutLine());
  // Waits for the old hero to be gone as well; the game alone might still be in sight from before
  // the cut.
  EXPECT_TRUE(road.Stay([&] { return !before && TestPlayer::SeesGame(); }));

  standIn.Order("dismiss");
  ASSERT_TRUE(player.Wait([] { return !TestPlayer::Message().empty(); }));
  // The condition can't come true, so the stay has to end through the dismissal, whose message is
  // already there.
  EXPECT_FALSE(road.Stay([] { return false; }));
}

}  // namespace G::roadtest
