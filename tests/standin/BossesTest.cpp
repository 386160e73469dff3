#include "engine/widgets/Text.h"
#include "features/bosses/BossFirstKillProxy.h"
#include "features/bosses/BossTrialPoxy.h"
#include "features/bosses/FightBossProxy.h"
#include "features/dungeons/MainDungeonProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"
#include "tests/standin/WholeRoad.h"
#include "world/combat/BatController.h"
#include "world/combat/GameCDMgr.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

class BossRoad : public WholeRoad {
 protected:
  // The request names the boss, but arrival is recognised by the dungeon, and the two needn't
  // match by number: with a next level of 1502 noted, boss 1501 leads to dungeon 281502. Seeing
  // the game as well keeps the next order from coming while the scene still loads.
  bool Enter(int boss, int dungeon) {
    BossTrialPoxy::SendChallenge(boss);
    return player.Wait(
        [=] { return MainDungeonProxy::Instance()->GetDungeonID() == dungeon && TestPlayer::SeesGame(); });
  }
  bool Win() {
    standIn.Order("rout");
    return player.Wait([] { return TestPlayer::Sees("MainDungeon_Panel_Win_Account_Template"); });
  }
  bool Leave() {
    MainDungeonProxy::RequestLeave();
    return player.Wait([] { return !SceneController::isInDungeon && TestPlayer::SeesGame(); });
  }
};

TEST_F(BossRoad, ABeatenBossLeavesItsDropsAndComesBackLater) {
  constexpr int kThief = 1203, kElder = 1102, kSureDrop = 102001, kTicket = 105356;
  const auto& trial = BossTrialPoxy::Instance();
  const auto held = [](int item) { return ItemProxy::Instance()->GetParcelItemNumByID(item); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const int before = held(kSureDrop), tickets = held(kTicket);
  ASSERT_TRUE(Enter(kThief, 281203) && Win());
  EXPECT_EQ(trial.chuETimes, 1);
  EXPECT_EQ(held(kSureDrop), before + 8) << "more than a lower one leaves";
  EXPECT_TRUE(player.Wait([] {
    return BossFirstKillProxy::Instance().GetBoss(204281203)->personalState == BossFirstKillGetState::CanGet;
  }));
  ASSERT_TRUE(Leave());
  EXPECT_GT(CooldownLeft(kThief), 0);

  ASSERT_TRUE(Enter(kElder, 281102) && Win() && Leave());
  // A win takes two tickets and the sweep two more: who held 10 has 8 here and 6 after the sweep.
  // The sweep shows no panel to wait for, so the number itself is waited for.
  EXPECT_EQ(held(kTicket), tickets - 2);
  BossTrialPoxy::SendSweep(kElder);
  EXPECT_TRUE(player.Wait([&] { return held(kTicket) == tickets - 4; }));
}

TEST_F(BossRoad, TellsWhoDealsTakesAndHealsHowMuch) {
  const auto reaches = [&](auto deed) {
    return player.Wait([=] {
      // The list is empty until the server's first report, and front() must not be called on it
      // then.
      const auto& ranking = BossTrialPoxy::Instance().DamageList;
      return !ranking.empty() && ranking.front().*deed > 0;
    });
  };
  ASSERT_TRUE(ReachLogin());
  standIn.Set("level", "40");
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote() && Enter(1203, 281203));
  SceneController::CurrentHero()->BatCtrl()->SwitchAutoBattle(true);
  EXPECT_TRUE(reaches(&msg::DamageInScene::damage));
  SceneController::CurrentHero()->BatCtrl()->SwitchAutoBattle(false);  // or he may win before he is hit
  EXPECT_TRUE(reaches(&msg::DamageInScene::hurt));
  standIn.Set("level", "41");
  standIn.Order("rise");  // makes whole again
  EXPECT_TRUE(reaches(&msg::DamageInScene::heal));
}

TEST_F(BossRoad, WhatAGuildsBossLeavesGoesToTheHighestBid) {
  constexpr int kMost = 500;
  const auto auctions = FightBossProxy::Instance();
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  MainDungeonProxy::RequestEnter(282101);
  ASSERT_TRUE(player.Wait([] { return SceneController::isInDungeon && TestPlayer::SeesGame(); }) && Win() && Leave());
  auctions->RequestPmInfos();
  ASSERT_TRUE(player.Wait([&] { return !auctions->GetFightBossPmAucList().empty(); }));
  // The number is kept rather than the entry, since the second bid must name the same lot after
  // the first has ended its auction.
  const int lot = auctions->GetFightBossPmAucList().front()->AucId;
  Request(ProtocolIn::CMD_SERVER_AUC_PAY, lot, kMost);
  EXPECT_TRUE(player.Wait([&] { return auctions->GetFightBossPmAucRecordList(FightBossProxy::kMine).size() == 1; }));
  Request(ProtocolIn::CMD_SERVER_AUC_PAY, lot, kMost);
  const auto says = [](const auto& tip) { return tip->text->GetText() == "该拍品的竞拍已结束"; };
  EXPECT_TRUE(player.Wait([&] { return std::ranges::any_of(engine::World::FindAll<Poptip>(), says); }));
}

TEST_F(BossRoad, TheFloorsOfACrossServerBossAreClimbed) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  BossTrialPoxy::Instance().findNextLevelId = 1502;
  EXPECT_TRUE(Enter(1501, 281502));
  EXPECT_TRUE(player.Wait([] { return BossTrialPoxy::Instance().findNextLevelId == 0; }));
}

TEST_F(BossRoad, NobodyPaysForTheWayToABossWhoIsAway) {
  constexpr int kLastFloor = 1504, kPrice = 75;
  const auto gold = [] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::GOLDINGOT); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const auto before = gold();
  ASSERT_TRUE(Enter(kLastFloor, 281504));
  EXPECT_EQ(gold(), before - kPrice);
  ASSERT_TRUE(Win() && Leave());
  const auto rest = gold();
  BossTrialPoxy::SendChallenge(kLastFloor);
  // An unchanged sum proves something only once the server has dealt with the challenge, so the
  // echo is awaited before the gold is read again.
  ASSERT_TRUE(player.HearEcho());
  EXPECT_EQ(gold(), rest);
}

}  // namespace G::roadtest
