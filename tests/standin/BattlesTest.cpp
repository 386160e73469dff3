#include "config/define/RoleType.h"
#include "features/activities/ActivityId.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/pvp/DeathFightProxy.h"
#include "features/pvp/YULActivityBattleProxy.h"
#include "features/role/RoleInfoProxy.h"
#include "tests/standin/SecondPlayer.h"
#include "tests/standin/WholeRoad.h"
#include "ui/helpers/Localized.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

// From the queue through the ready check into one battle, and out of it.
TEST_F(WholeRoad, TwoPlayersFightOnOneBattlefield) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  SecondPlayer other(Folder() + "/packed", &engine_);
  other.SignIn("other");
  const int body = other.Enter("燕十三");
  const auto scene = [] { return SceneController::curScenePo->id; };
  const int home = scene();

  other.Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  YULActivityBattleProxy::RequestArenaBeginMatch();
  const auto battles = YULActivityBattleProxy::Instance();
  ASSERT_TRUE(player.Wait([&] { return battles->curTeamId > 0; }));
  EXPECT_EQ(battles->matchingTeamList.size(), 6U);

  // Whoever refuses has to ask again, the others needn't.
  const std::int64_t refused = other.Await(ProtocolOut::CMD_ARENA_START)->ReadLong();
  other.Send(ProtocolIn::CMD_ARENA_MATCH_CANCELL, refused);
  other.Send(ProtocolIn::CMD_ARENA_BEGIN_MATCH);
  ASSERT_TRUE(player.Wait([&] { return battles->curTeamId != refused; }));
  other.Send(ProtocolIn::CMD_ARENA_READY, other.Await(ProtocolOut::CMD_ARENA_START)->ReadLong());
  battles->RequestArenaReady();
  ASSERT_TRUE(player.Wait([&] { return scene() != home && battles->runningKind == YULActivityBattleProxy::kArena; }));
  other.Await(ProtocolOut::CMD_MAP_TELEPORT);
  other.Send(ProtocolIn::CMD_MAP_READY);
  ASSERT_TRUE(player.Wait([&] { return bool(SceneController::Instance()->getCharacter(body)); }));

  standIn.Order("expire");
  EXPECT_TRUE(player.Wait([&] { return battles->battle.arenaFinishInfo.has_value(); }));
  EXPECT_EQ(battles->battle.arenaFinishList.size(), 6U);
  EXPECT_TRUE(player.Wait([&] { return scene() == home; }));
}

TEST_F(WholeRoad, WhoeverLeavesABattleFindsFullSidesInTheNext) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  const auto battles = YULActivityBattleProxy::Instance();
  const int home = SceneController::curScenePo->id;
  for (int battle = 0; battle < 2; ++battle) {
    const std::int64_t before = battles->curTeamId;
    YULActivityBattleProxy::RequestArenaBeginMatch();
    ASSERT_TRUE(player.Wait([&] { return battles->curTeamId != before; }));
    EXPECT_EQ(battles->matchingTeamList.size(), 6U);
    battles->RequestArenaReady();
    ASSERT_TRUE(player.Wait([&] { return battles->runningKind == YULActivityBattleProxy::kArena; }));
    MainDungeonProxy::RequestLeave();
    ASSERT_TRUE(player.Wait([&] { return SceneController::curScenePo->id == home; }));
  }
}

TEST_F(WholeRoad, WhoeverLeavesAFoundMatchCanLookForTheNext) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  const auto battles = YULActivityBattleProxy::Instance();
  const std::pair<void (*)(), void (*)()> ways[] = {
      {&YULActivityBattleProxy::RequestArenaBeginMatch, &YULActivityBattleProxy::RequestArenaEndMatch},
      {&YULActivityBattleProxy::RequestMingGuangBeginMatch, &YULActivityBattleProxy::RequestMingGuangEndMatch}};
  for (const auto& [begin, end] : {ways[0], ways[0], ways[1], ways[1]}) {
    const std::int64_t before = battles->curTeamId;
    begin();
    ASSERT_TRUE(player.Wait([&] { return battles->curTeamId != before; }));
    end();
  }
}

TEST_F(WholeRoad, AllTreasuresOfTheRobbedGroveAreThere) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()));
  ASSERT_TRUE(village.Promote());
  standIn.Set("activity", std::to_string(ActivityId::kPeachRobbery));
  standIn.Order("skip");
  Request(ProtocolIn::CMD_TAOYUAN_SIGNUP);
  constexpr int kIsOpen = 21800281;
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Message() == Localized(kIsOpen); }));
  Request(ProtocolIn::CMD_TAOYUAN_JOIN_IN);
  const auto treasures = [] {
    const auto characters = engine::World::FindAll<Character>();
    return std::ranges::count(characters, RoleType::CHEST, [](const auto& one) { return one->characterVo->type; });
  };
  ASSERT_TRUE(player.Wait([&] { return treasures() > 0; }));
  EXPECT_EQ(treasures(), 3);
}

}  // namespace G::roadtest
