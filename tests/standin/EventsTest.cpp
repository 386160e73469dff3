#include "config/records/StartSLabelPo.h"
#include "features/events/ActivityHundredProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/NewAreaProxy.h"
#include "features/events/OwnNotes.h"
#include "features/mail/NewMailProxy.h"
#include "tests/Heard.h"
#include "tests/standin/WholeRoad.h"
#include "util/Lists.h"
#include "world/scene/SceneController.h"

namespace G::roadtest {

TEST_F(WholeRoad, AnEventCountsAPaymentGivesEachPrizeOnceAndEnds) {
  constexpr auto kRecharge = ExcitingActivityType::CumulativeRecharge;
  auto& events = ExcitingActivityProxy::Instance();
  const auto step = [&] { return events.totals[kRecharge].steps.at(1); };  // a veteran has had the first
  const auto state = [&] { return events.StepState(kRecharge, step()); };
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Wait([&] { return events.Activity(kRecharge) && state() == Claim::Ready; }));

  constexpr int kSingleOrders = 3;
  // Noted before the payment, because the check is that the total grows, whatever it was to begin
  // with.
  const int total = events.Total(kRecharge);
  standIn.Set("product", "2004");  // of 1280, where the highest goal of an order is 980
  standIn.Order("pay");
  EXPECT_TRUE(player.Wait([&] { return events.Total(kRecharge) > total; }));
  EXPECT_TRUE(player.Wait([] {
    const auto orders = NewAreaProxy::Instance()->GetActivityByActivityId(kSingleOrders);
    return NewAreaProxy::getAccumulativeRechargeRedPoint(Find<StartSLabelPo>(kSingleOrders), orders);
  }));
  ExcitingActivityProxy::ReqC2SActivityCumulativeRechargeAward(step().id);
  EXPECT_TRUE(player.Wait([&] { return state() == Claim::Taken; }));
  // A new login shows that the claim is remembered beyond this session and was not just marked in
  // the client.
  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(player.Wait([&] { return events.Activity(kRecharge) && state() == Claim::Taken; }));

  standIn.Order("events");
  EXPECT_TRUE(player.Wait([&] { return !events.ShowExcitingActivity(); }));
}

TEST_F(WholeRoad, TheBestOfTheRankingsHaveTheirPrizesOnceTheEventsBeginAnew) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  // The two skips go forward in time, 5144 and then 5147, so the login prize is checked before the
  // day on which the rankings pay out.
  standIn.SkipTo(5144);  // on Thursday
  const auto& logins = ExcitingActivityProxy::Instance().sevenLoginSingleList;
  EXPECT_TRUE(player.Wait([&] { return ValueOr(logins, 3) == Claim::Ready; })) << "a day more, as he plays on";
  standIn.SkipTo(5147);  // on Friday
  // The mail list is asked for after the skip, so that the answer can include the prize sent by
  // then.
  NewMailProxy::Instance().SendC2SMailList();
  EXPECT_TRUE(player.Wait([] {
    return std::ranges::any_of(NewMailProxy::Instance().mails, [](const auto& one) { return one->title == "坐骑榜"; });
  }));
}

TEST_F(WholeRoad, WithoutTheOperatorsEventsTheListStillLeadsToThePagesOfOtherFeatures) {
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  const auto runs = [](int kind) { return NewAreaProxy::Instance()->ContainActivityByActivityId(kind); };
  // Waiting for the activity that does run shows that the list has arrived. Without it, the
  // absence checked next would hold for an empty list as well.
  EXPECT_TRUE(player.Wait([&] { return runs(NewAreaActivityIds::BossFirstKill); }));
  EXPECT_FALSE(runs(NewAreaActivityIds::AccumulativeRecharge));
}

TEST_F(WholeRoad, TheFirstDaysRankWhoHasTakenPart) {
  enum { kByLevel = 1, kByArenaFights, kByArenaGrade };
  ASSERT_TRUE(ReachLogin() && Pass(road.IntoGame()));
  const auto area = NewAreaProxy::Instance();
  const auto isListed = [&](int day) {
    // Old answers are cleared first, so that the wait can end only on the answer to this request.
    // EXPECT is used because ASSERT returns without a value and cannot stand in a lambda that
    // returns bool.
    area->ClearRankData();
    NewAreaProxy::Request7RankInfo(day);
    EXPECT_TRUE(player.Wait([&] { return area->ContainRankDatas(day); }));
    return std::ranges::any_of(*area->GetRankDatas(day), [](const auto& place) { return place->IsSelf; });
  };
  EXPECT_FALSE(isListed(kByLevel)) << "that day was over before it came";
  EXPECT_FALSE(isListed(kByArenaFights));
  EXPECT_FALSE(isListed(kByArenaGrade));
  EXPECT_EQ(area->GetRank1ByDay(kByArenaGrade)->ToValue(), "段位：白银二阶");
}

TEST_F(WholeRoad, AllWhoHaveRiddenAgainstEachOtherHavePoints) {
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  const int home = SceneController::curScenePo->id;
  ActivityHundredProxy::requestBaiqiMapEnter();
  ASSERT_TRUE(player.Wait([&] { return SceneController::curScenePo->id != home; }));
  // Has to exist before the order that ends the contest, or the result could be announced with
  // nobody listening.
  Heard told(NotificationConstant::SHOW_ACTIVITY_HUNDRED_RESULTINFO);
  std::vector<Ptr<ActivityHundredRankInfoVO>> results;
  standIn.Order("expire");
  // The condition also stores what it took, so the results are still at hand once the wait is
  // over.
  ASSERT_TRUE(player.Wait([&] { return !(results = told.Take<Ptr<ActivityHundredRankInfoVO>>()).empty(); }));
  for (const auto& camp : {results.front()->shadowScoreRankList, results.front()->windyScoreRankList}) {
    EXPECT_EQ(camp.size(), 3U);
    EXPECT_TRUE(std::ranges::all_of(camp, [](const auto& rider) { return rider.score > 0; }));
  }
}

}  // namespace G::roadtest
