/*
 * Tests the recharge and cost event pages by feeding them server messages and reading back their
 * rows, the time left and the red points. A row is flattened into one string, so a single
 * comparison covers its state, progress and reward. Presses are checked through the request or
 * notification they cause. A later message replaces what an earlier one told, so the order of
 * steps within a test matters.
 */
#include "features/events/CumulativeProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/cumulative/CumulativeMediator.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Events.h"
#include "tests/features/welfare/TracksTest.h"

namespace G::rewardstest {

class CumulativeEvents : public TracksTest {
 protected:
  static Lines StepsOf(const Ref<PayStepsView>& page) {
    return RowsOf<CumulativeItemView>(page, [](const auto& row) {
      // The leading digit is the state shown: 0 can be claimed, 1 still needs paying, 2 is taken.
      return StatesOf(row.gobjStates) + row.txtName->GetText() + ItemsIn(row.gobjLayoutReward);
    });
  }
};

TEST_F(CumulativeEvents, EachStepOfTheRechargeIsClaimedOnce) {
  // Step 1 counts as taken despite the empty parts and the unreadable x in the list; 600 covers
  // the step at 500 but not the one at 1000.
  Receive(msg::S2CCumulativeRecharge{.period = 2, .recharge = 600, .periodAwards = "|1|x|", .endDay = 4});
  EXPECT_TRUE(Lit(RedPointType::CUMULATIVE_RECHARGE));
  const auto page = OpenPage<CumulativeRechargeView>(N::SHOW_CUMULATIVE_RECHARGE_VIEW);
  // An end on day 4 leaves three whole days and the rest of today.
  EXPECT_EQ(page->txtLeftTime->GetText(), "3天11小时59分");
  EXPECT_EQ(StepsOf(page), (Lines{"2(100/100)100003x10", "0(500/500)100003x50 101001x5", "1(600/1000)101003x8"}));
  Press(RowOf<CumulativeItemView>(page, 1)->btnGet);
  EXPECT_EQ(Sent<msg::C2SCumulativeRechargeAward>()->id, 2);

  Receive(msg::S2CCumulativeRecharge{.period = 2, .recharge = 600, .periodAwards = "1|2", .endDay = 1});
  EXPECT_EQ(page->txtLeftTime->GetText(), "11小时59分");
  EXPECT_EQ(StepsOf(page).at(1), "2(500/500)100003x50 101001x5");
  EXPECT_FALSE(Lit(RedPointType::CUMULATIVE_RECHARGE));
  Heard recharge(N::COMMERCETOTALVIEW_OPEN);
  Press(RowOf<CumulativeItemView>(page, 2)->btnGoWay);
  EXPECT_EQ(recharge.Take<int>(), std::vector{2});

  HvsdkGameHandler::Sdk = {};  // with a channel, the logout would wait for its answer
  LogOut();
  EXPECT_FALSE(CumulativeRechargeProxy::Instance().RedPoint());
  EXPECT_EQ(CumulativeRechargeProxy::Instance().state.period, 0) << "the next server may have no such event";
}

TEST_F(CumulativeEvents, TheCostHasStepsOfItsOwnUntilItsPageIsClosed) {
  const auto page = OpenPage<CumulativeCostView>(N::SHOW_CUMULATIVE_COST_VIEW);
  EXPECT_EQ(page->txtLeftTime->GetText(), TextOf(21702361));
  Receive(msg::S2CCumulativeCost{.period = 1, .cost = 200, .periodAwards = "", .endDay = 1});
  const Lines steps{"0(200/200)101001x2", "1(200/800)101002x6"};
  EXPECT_EQ(StepsOf(page), steps);
  EXPECT_TRUE(Lit(RedPointType::CUMULATIVE_COST));
  EXPECT_FALSE(Lit(RedPointType::CUMULATIVE_RECHARGE));
  Press(RowOf<CumulativeItemView>(page, 0)->btnGet);
  EXPECT_EQ(Sent<msg::C2SCumulativeCostAward>()->id, 1);

  Notify(N::CLOSE_CUMULATIVE_COST_VIEW);
  // A cost of 900 would turn the second step into a claimable 800/800, so unchanged rows show that
  // the closed page is no longer updated.
  Receive(msg::S2CCumulativeCost{.period = 1, .cost = 900, .periodAwards = "1", .endDay = 1});
  EXPECT_EQ(StepsOf(page), steps);
}

}  // namespace G::rewardstest
