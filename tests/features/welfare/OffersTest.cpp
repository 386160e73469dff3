/*
 * Checks the two offers of a newly opened server: gifts that are chosen on a page and paid with
 * jade, and daily goods that are bought by position. An offer is open only if the server has sent
 * its list and the day is within its range, so the tests set the day first and then deliver the
 * list. Purchases are followed from the button to the request or the prompt for lacking money, and
 * then to the reply that marks the goods as bought.
 */
#include "config/helpers/GameApp.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/OpenServerGiftProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/offers/OpenServerGiftMediator.h"
#include "features/welfare/offers/OpenServerOnlyBuyMediator.h"
#include "tests/features/welfare/TracksTest.h"

namespace G::rewardstest {

class OpenServerOffers : public TracksTest {
 protected:
  // The two fields hold the same day counted from 0 and from 1; GiveDay(7) makes serverDayAt5 read
  // 6.
  static void GiveDay(int day) { Receive(msg::S2COpenDay{.openDay = day - 1, .openDay0 = day}); }
};

TEST_F(OpenServerOffers, AreOpenOnTheDaysThatTheServerHasListed) {
  const auto& gifts = OpenServerGiftProxy::Instance();
  const auto& offers = OpenServerOnlyBuyProxy::Instance();
  GiveDay(7);
  EXPECT_EQ(GameApp::serverDayAt5, 6);
  EXPECT_FALSE(gifts.isOpen() || offers.isOpen());
  Receive(msg::S2COpenServerGift{.openServerGiftMsg = {{.id = 1}}});
  Receive(msg::S2COpenServerOnlyBuy{.openServerOnlyBuyMsg = {{.id = 7}}});
  EXPECT_TRUE(gifts.isOpen() && offers.isOpen());
  // The lists received on day 7 are still there, so the day alone closes both offers.
  GiveDay(8);
  EXPECT_FALSE(gifts.isOpen() || offers.isOpen());
  const auto late = OpenPage<OpenServerOnlyBuyView>(N::SHOW_OPENSERVERONLYBUY_VIEW);
  EXPECT_FALSE(late->listItem.front()->Node().Active()) << "an offer of no day";
}

TEST_F(OpenServerOffers, AGiftIsChosenPaidWithJadeAndThenBought) {
  GiveDay(2);
  Receive(msg::S2COpenServerGift{.openServerGiftMsg = {{.id = 1, .state = true}, {.id = 2}}});
  const auto page = OpenPage<OpenServerGiftView>(N::SHOW_OPENSERVERGIFT_VIEW);
  EXPECT_EQ(page->txtBuy->GetText(), TextOf(19910114));
  Press(page->listItem.at(1)->toggle);
  EXPECT_EQ(ItemsOf(page->listReward), "103006x2 102001x20");
  EXPECT_EQ(page->txtPower->GetText() + page->txtBuy->GetText(), "450" + TextOf(19910115));
  EXPECT_EQ(page->txtPrice->GetText(), "176");
  Run(1);
  // Noon of day 2 leaves half a day and then days 3 to 7, which makes 5.5 days; the expected text
  // is for 30 seconds less.
  EXPECT_EQ(page->txtTime->GetText(), CUtils::GetTimeDesBySecond(5.5 * 86400 - 30));

  GivePoint(kJade, 176);
  Press(page->btnBuy);
  EXPECT_EQ(Sent<msg::C2SBuyOpenServerGift>()->id, 2);
  // One jade below the price of 176 must turn the request into a prompt, whereas exactly 176 was
  // enough.
  GivePoint(kJade, 175);
  Heard prompt(N::SHOW_INSUFFICIENT_JADE);
  Press(page->btnBuy);
  EXPECT_FALSE(Sent<msg::C2SBuyOpenServerGift>());
  EXPECT_EQ(prompt.Times(), 1);

  Receive(msg::S2CBuyOpenServerGift{.openServerGiftMsg =
                                        New<msg::OpenServerGiftMsg>(msg::OpenServerGiftMsg{.id = 2, .state = true})});
  EXPECT_EQ(page->txtBuy->GetText(), TextOf(19910114));
  // Showing the page again goes back to the first gift, so its power of 225 replaces the 450 of
  // the second.
  Notify(N::SHOW_OPENSERVERGIFT_VIEW, RefTo(&page->Node()));
  EXPECT_TRUE(page->listItem.at(0)->onLabel->Active());
  EXPECT_EQ(page->txtPower->GetText(), "225");
}

TEST_F(OpenServerOffers, AGiftThatWasBoughtAsTheLineFellIsNoLongerOffered) {
  GiveDay(2);
  Receive(msg::S2COpenServerGift{.openServerGiftMsg = {{.id = 1}}});
  const auto page = OpenPage<OpenServerGiftView>(N::SHOW_OPENSERVERGIFT_VIEW);
  EXPECT_EQ(page->txtBuy->GetText(), TextOf(19910115));
  // The list comes a second time while the page is open, and the button has to follow without a
  // new choice.
  Receive(msg::S2COpenServerGift{.openServerGiftMsg = {{.id = 1, .state = true}}});
  EXPECT_EQ(page->txtBuy->GetText(), TextOf(19910114));
}

TEST_F(OpenServerOffers, TodaysOffersAreBoughtByDayAndPosition) {
  GiveDay(3);
  // The id is the day. On day 3 the purchase noted for day 1 at position 2 must not mark today's
  // second offer; only position 4 is bought.
  Receive(msg::S2COpenServerOnlyBuy{.openServerOnlyBuyMsg = {{.id = 1, .state2 = true}, {.id = 3, .state4 = true}}});
  const auto page = OpenPage<OpenServerOnlyBuyView>(N::SHOW_OPENSERVERONLYBUY_VIEW);
  const auto offers = [&] {
    return RowsOf<OpenServerOnlyBuyItem>(page, [](const auto& row) {
      return Format("{0} {1} {2}", ItemsOf(std::vector{row.itemCell}), row.txtOldPrice->GetText(),
                    row.txtPrice->Node().Active() ? row.txtPrice->GetText() : "bought");
    });
  };
  EXPECT_EQ(offers(), (Lines{"102001x8 100 50", "101002x3 200 88", "101003x6 300 120", "101004x9 400 bought"}));

  Heard prompt(N::SHOW_INSUFFICIENT_JADE);
  GivePoint(kJade, 88);
  Press(page->listItem.at(0)->btnBuy);
  // The first offer costs gold, so 88 jade don't help, and the lack is told by a tip and not by
  // the jade prompt.
  EXPECT_EQ(Tips(), CUtils::GetItemName(kGold) + TextOf(21800301));
  EXPECT_EQ(prompt.Times(), 0);
  Press(page->listItem.at(1)->btnBuy);
  const auto order = Sent<msg::C2SBuyOpenServerOnlyBuy>();
  // Positions count from 1: the button at index 1 orders position 2.
  EXPECT_EQ(std::pair(order->id, order->pos), std::pair(3, 2));
  Receive(msg::S2CBuyOpenServerOnlyBuy{
      .openServerOnlyBuyMsg = New<msg::OpenServerOnlyBuyMsg>(msg::OpenServerOnlyBuyMsg{.id = 3, .state2 = true})});
  EXPECT_EQ(offers().at(1), "101002x3 200 bought");
  // The third offer costs 120 and he has 88 jade, so this press brings the prompt.
  Press(page->listItem.at(2)->btnBuy);
  EXPECT_EQ(prompt.Times(), 1);
}

}  // namespace G::rewardstest
