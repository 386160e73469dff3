/*
 * Follows a character as he rises past the last level of a rank, gains levels while fallen, and
 * heals during a fight. The tests note a value such as life, let an order like rout, rise or fall
 * change the world, and wait until the proxies show the result. The two tests of the challenge
 * belong together: one wins it at once, the other gains a level first and wins later, and both
 * must come to the same sum.
 */
#include "config/records/WuzheStatePo.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/quests/NewTaskProxy.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleChecks.h"
#include "features/role/RoleInfoProxy.h"
#include "features/role/ranks/WuzheStateMediator.h"
#include "hud/revive/ReviveProxy.h"
#include "tests/standin/WholeRoad.h"
#include "world/characters/Hero.h"
#include "world/scene/SceneController.h"
#include "world/states/CharacterStatus.h"

namespace G::roadtest {

TEST_F(WholeRoad, WhoeverWinsTheChallengeOfHisRankRisesAndGainsWhatItPromises) {
  constexpr int kChallenge = 5560040, kDungeon = 4130, kLastOfRank = 10;
  constexpr int kOfRank = 200, kOfLevel = 40;  // life
  const auto life = [] {
    return RoleInfoProxy::Instance()->GetAttriValueInt(RoleAttributeType::ATTRIBUTE_TYPE_ZUIDAQIXUE);
  };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  standIn.Set("level", std::to_string(kLastOfRank));
  ASSERT_TRUE(village.Promote());
  ASSERT_TRUE(player.Wait([] { return bool(NewTaskProxy::Instance()->GetITriggerTask(kChallenge)); }));
  // Noted at level 10 with the challenge still open, so that the later difference holds the gain
  // of the rank and of each level above 10.
  const int before = life();

  MainDungeonProxy::RequestEnter(kDungeon);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  standIn.Order("rout");
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("WuzheStateFinishedView"); }));
  EXPECT_EQ(MyRole().level, kLastOfRank) << "the window tells of the next rank";
  ASSERT_TRUE(player.Press("WuzheStateFinishedView", "BtnOk"));
  EXPECT_TRUE(player.Wait([] { return MyRole().level > kLastOfRank && !SceneController::isInDungeon; }));
  // How many levels he gains is left open and read from the role: at level 12 the gain must be 200
  // + 40 * 2 = 280.
  EXPECT_TRUE(player.Wait([&] { return life() == before + kOfRank + kOfLevel * (MyRole().level - kLastOfRank); }))
      << life() - before;
  EXPECT_FALSE(NewTaskProxy::Instance()->GetITriggerTask(kChallenge));
}

TEST_F(WholeRoad, WhoeverPassesItOverGoesWithoutThatUntilHeWins) {
  constexpr int kChallenge = 5560040, kDungeon = 4130, kOfRank = 200, kOfLevel = 40;
  const auto life = [] {
    return RoleInfoProxy::Instance()->GetAttriValueInt(RoleAttributeType::ATTRIBUTE_TYPE_ZUIDAQIXUE);
  };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  standIn.Set("level", "10");
  ASSERT_TRUE(village.Promote());
  const int before = life();
  standIn.Set("level", "11");
  standIn.Order("rise");
  ASSERT_TRUE(player.Wait([] { return MyRole().level == 11; }));
  // One level alone brings 40; the 200 of the rank must still be missing here.
  EXPECT_TRUE(player.Wait([&] { return life() == before + kOfLevel; })) << life() - before;

  const auto next = [] { return RoleChecks::NextRank()->level; };
  ASSERT_TRUE(player.Wait([&] { return next() == 10; })) << "the challenge stays open";
  EXPECT_TRUE(RoleChecks::CheckWuZheStateRedPoint());
  MainDungeonProxy::RequestEnter(kDungeon);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  standIn.Order("rout");
  // The first sum dates from level 10, so the level gained before the fight counts too: at level
  // 11 the gain is 200 + 40 = 240.
  EXPECT_TRUE(player.Wait([&] { return life() == before + kOfRank + kOfLevel * (MyRole().level - 10); }))
      << life() - before;
  EXPECT_TRUE(player.Wait([&] { return !NewTaskProxy::Instance()->GetITriggerTask(kChallenge); }));
  EXPECT_EQ(next(), 20);
}

// As when his team fights on.
TEST_F(WholeRoad, WhoeverGainsALevelWhileHeLiesFallenCanGetUp) {
  constexpr int kAtHome = 1;
  const auto lies = [] { return SceneController::CurrentHero()->currentStatus() == CharacterStatusType::DIE; };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  standIn.Order("fall");
  // The fall must be seen before the rise is ordered, or the level might come to somebody still
  // standing.
  ASSERT_TRUE(player.Wait(lies));
  standIn.Order("rise");
  ASSERT_TRUE(player.Wait([] { return MyRole().level > 1; }));
  ReviveProxy::SendToRevive(kAtHome);
  EXPECT_TRUE(player.Wait([&] { return !lies(); }));
}

// Out of it, wounds close faster by themselves.
TEST_F(WholeRoad, AnInnerArtAndAnInsightHealInAFight) {
  constexpr int kAtHome = 1, kPercentOfBoth = 2;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()) && village.Promote());
  standIn.Order("fall");
  ASSERT_TRUE(player.Wait([] { return ReviveProxy::Instance()->m_roleDied; }));
  ReviveProxy::SendToRevive(kAtHome);
  ASSERT_TRUE(player.Wait([] { return !ReviveProxy::Instance()->m_roleDied; }));
  standIn.Order("rout");
  const auto hero = SceneController::CurrentHero()->characterVo;
  // The hero's record goes on changing with the fight, so the life to compare with is copied.
  const int wounded = hero->batHp;
  ASSERT_TRUE(player.Wait([&] { return hero->batHp > wounded; }));
  // Exactly one step of healing is expected, in whole numbers: with a maximum of 1549, 1549 * 2 /
  // 100 gives 30. A second step before the Wait looks would break the equality.
  EXPECT_EQ(hero->batHp - wounded, hero->batHpMax * kPercentOfBoth / 100);
}

}  // namespace G::roadtest
