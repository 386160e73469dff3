#include "config/records/DragonCavePo.h"
#include "features/dungeons/DragonTowerProxy.h"
#include "features/dungeons/ExpTrialProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "hud/revive/ReviveProxy.h"
#include "net/messages/Dungeons.h"
#include "tests/standin/WholeRoad.h"
#include "world/scene/SceneController.h"
#include "world/scene/SceneMessage.h"

namespace G::roadtest {

TEST_F(WholeRoad, TheTowersFloorsFollowOneAnotherUntilTimeIsUp) {
  const auto& tower = DragonTowerProxy::Instance();
  const auto seesResult = [] { return TestPlayer::Sees("DragonTowerFinishedView"); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const int cleared = tower.NowFinishTower();
  for (const auto& [order, floor] : {std::pair{"rout", cleared + 1}, {"expire", cleared + 1}, {"rout", cleared + 2}}) {
    MainDungeonProxy::RequestEnter(tower.NowFloorPo()->dungeonId);
    ASSERT_TRUE(player.Wait([&] { return SceneController::isInDungeon && TestPlayer::SeesGame() && !seesResult(); }));
    Message::SceneMessage::RequestJumpStickingPlace();  // it stays on its floor
    standIn.Order(order);
    ASSERT_TRUE(player.Wait(seesResult));
    EXPECT_EQ(tower.NowFinishTower(), floor);
  }
  // Whoever falls can get up where he lies, at first for nothing.
  const auto& revivals = *ReviveProxy::Instance();
  const int free = revivals.m_freeNum;
  EXPECT_GT(free, 0);
  MainDungeonProxy::RequestEnter(tower.NowFloorPo()->dungeonId);
  ASSERT_TRUE(player.Wait([&] { return TestPlayer::SeesGame() && !seesResult(); }));
  standIn.Order("fall");
  ASSERT_TRUE(player.Wait([&] { return revivals.m_roleDied; }));
  ReviveProxy::SendToRevive(2);
  EXPECT_TRUE(player.Wait([&] { return !revivals.m_roleDied && revivals.m_freeNum == free - 1; }));
  EXPECT_TRUE(SceneController::isInDungeon);
  MainDungeonProxy::RequestLeave();
  EXPECT_TRUE(player.Wait([] { return !SceneController::isInDungeon && TestPlayer::SeesGame(); }));
}

TEST_F(WholeRoad, TheTowerPaysItsClimberOnceADay) {
  constexpr int kCopper = ResourcePointType::COPPER;
  const auto copper = [] { return ResourcePointProxy::Instance()->getPoint(kCopper); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([] { return DragonTowerProxy::Instance().isHaveReward; }));
  const auto before = copper();
  DragonTowerProxy::SendC2SDragonCave();
  EXPECT_TRUE(player.Wait([&] { return copper() > before && !DragonTowerProxy::Instance().isHaveReward; }));
}

TEST_F(WholeRoad, WhoeverBreaksOffTheCorridorHearsHowFarHeCame) {
  constexpr int kCorridor = 4121;
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  MainDungeonProxy::RequestEnter(kCorridor);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  standIn.Order("fall");
  ASSERT_TRUE(player.Wait([] { return ReviveProxy::Instance()->m_roleDied; }));
  ReviveProxy::SendToRevive(1);
  EXPECT_TRUE(player.Wait([] { return !SceneController::isInDungeon && TestPlayer::Sees("EndlessCorridor"); }));
}

TEST_F(WholeRoad, WhoeverLeavesTheTrialEarlyKeepsItsStars) {
  constexpr int kFirstFloor = 4281;
  const auto& trial = ExpTrialProxy::Instance();
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  MainDungeonProxy::RequestEnter(kFirstFloor);
  ASSERT_TRUE(player.Wait([&] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }));
  ASSERT_TRUE(player.Wait([&] {
    standIn.Order("rout");  // the beasts come back
    return trial.expShilianCurInfo && trial.expShilianCurInfo->curStar > 0;
  }));
  EXPECT_EQ(trial.expShilianCurInfo->maxStar, 0);
  MainDungeonProxy::RequestLeave();
  EXPECT_TRUE(player.Wait([&] { return !SceneController::isInDungeon && trial.expShilianCurInfo->maxStar > 0; }));
}

}  // namespace G::roadtest
