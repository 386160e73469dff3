#include "features/equipment/ArtifactProxy.h"
#include "features/items/ItemProxy.h"
#include "features/items/ResourcePointProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/quests/NewTaskProxy.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/RechargeProxy.h"
#include "features/recharge/VipProxy.h"
#include "features/recharge/VipTaskProxy.h"
#include "features/shop/StoreProxy.h"
#include "features/welfare/LoginRewardProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, APaymentGivesItsRewardOnceAndAVipLevelThatLasts) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  for (int product = 0; product < 2; ++product) standIn.Order("pay");
  const auto rewards = FirstRechargeProxyNew::Instance();
  ASSERT_TRUE(player.Wait([&] { return rewards->IsShowRedThreeDay(); }));
  FirstRechargeProxyNew::SendGetReward(rewards->GetDayReward(1)->id);
  EXPECT_TRUE(player.Wait([&] { return rewards->GetDayReward(1)->IsClaimed(); }));
  VipTaskProxy::ReqC2SVipProgressChange();
  EXPECT_TRUE(player.Wait([] { return VipProxy::Instance()->Level() == 1; }));
  EXPECT_TRUE(player.Wait([] { return ArtifactProxy::Instance().id == 1; }));
  constexpr int kFirstQuest = 5580010;
  const auto experience = [] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::VIP_EXP); };
  // Read before the quest is handed in, as the check is for a gain of exactly one point.
  const auto before = experience();
  NewTaskProxy::RequestTaskSubmit(kFirstQuest);
  EXPECT_TRUE(player.Wait([&] { return experience() == before + 1; }));

  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] { return rewards->GetDayReward(1)->IsClaimed() && VipProxy::Instance()->Level() == 1; }));

  // The next day begins while the role plays.
  const auto& bowl = LoginRewardProxy::Instance();
  standIn.Set("product", "5001");
  standIn.Order("pay");
  ASSERT_TRUE(player.Wait([&] { return bowl.isGetCanGet(); }));
  bowl.requestTakeLoginReward(bowl.getLatestLoginReward());
  // The bowl has to be seen empty first, or the wait after the skip would pass on the state of the
  // day before.
  ASSERT_TRUE(player.Wait([&] { return !bowl.isGetCanGet(); }));
  // Nobody logs out here, so the second day's reward and the bowl must both open within the
  // running session.
  standIn.SkipTo(5126);
  EXPECT_TRUE(player.Wait([&] { return rewards->GetDayReward(2)->IsClaimable() && bowl.isGetCanGet(); }));
}

TEST_F(WholeRoad, TheFirstPaymentIsOfferedForAWhileAndNotAnewAtEachLogin) {
  constexpr int kOffered = 10, kWhole = 1800, kMinute = 60;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  // A reference, so that each wait reads the field as it is then; a copy would stay at 0.
  const int& left = FirstRechargeProxyNew::Instance()->firstPayOpenTime;
  EXPECT_EQ(left, 0);
  standIn.Set("level", std::to_string(kOffered));
  standIn.Order("rise");
  ASSERT_TRUE(player.Wait([&] { return left > 0; }));
  // The condition never holds, so this only lets a minute go by.
  player.Wait([] { return false; }, kMinute);
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()) && player.Wait([&] { return left > 0; }));
  // At most 1800 - 60 = 1740 may be left; an offer begun anew at the login would stand near 1800.
  // The wait for more than 0 keeps an offer that has run out from passing.
  EXPECT_LE(left, kWhole - kMinute);
}

TEST_F(WholeRoad, WhatWasPaidForComesThoughTheLineIsCutMeanwhile) {
  constexpr int kCheapest = 4, kJade = 120;  // with as much again for the first time
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  const auto jade = [] { return ResourcePointProxy::Instance()->getPoint(ResourcePointType::SILVERINGOT); };
  const auto before = jade();
  RechargeProxy::Instance()->GetOrder(kCheapest, "", 1, "");
  // The order must have reached the server before the line is cut, or there would be nothing to
  // deliver.
  ASSERT_TRUE(player.HearEcho());
  standIn.Order("cut");
  EXPECT_TRUE(player.Wait([&] { return jade() == before + kJade; }));
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  // The sum is exact, so jade given a second time at the login would fail as well.
  EXPECT_EQ(jade(), before + kJade);
}

TEST_F(WholeRoad, APackThatWasPaidForComesThoughTheBagIsFull) {
  constexpr int kSash = 120, kForMasters = 109, kMastersGoods = 107131, kCells = 30, kIron = 102003;
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  const auto pay = [&](const char* product) {
    standIn.Set("product", product);
    standIn.Order("pay");
  };
  pay("2003");
  StoreProxy::RequestStoreDeal(StoreProxy::kRmbShop, kForMasters, 1);
  for (int cell = 0; cell < kCells; ++cell) StoreProxy::RequestStoreDeal(StoreProxy::kRmbShop, kSash, 1);
  const auto store = ItemProxy::Instance();
  ASSERT_TRUE(player.Wait([&] { return !store->canPutinBackpack(false); }));
  // This pack was asked for before the sashes, so a full bag without its goods means that it was
  // refused.
  EXPECT_EQ(store->GetParcelItemNumByID(kMastersGoods), 0);
  pay("8101");
  EXPECT_TRUE(player.Wait([&] {
    // With no cell free, the iron has to turn up in the temporary bag.
    return std::ranges::any_of(*store->getTempBagitemList(), [](const auto& item) { return item->itemId == kIron; });
  }));
}

}  // namespace G::roadtest
