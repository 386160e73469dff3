/*
 * Plays the reward packs of the recharge feature through their windows: gifts sold until a limit
 * runs out, packs whose price is paid back, weekend gifts and packs with slots the player fills. A
 * test feeds in server messages or sets the proxies' data, presses the parts of the view, then
 * reads the shown text, the tips, the notifications and the requests that went out. Reading a
 * request with Sent also takes it, so a second read of the same type shows whether another one
 * followed. Views are looked up again wherever a test has closed and reopened them.
 */
#include "config/helpers/GameApp.h"
#include "features/bag/BagNotes.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/FirstRechargeProxyNew.h"
#include "features/recharge/LimitGiftProxy.h"
#include "features/recharge/RechargeNotes.h"
#include "features/recharge/WeekGiftProxy.h"
#include "features/recharge/gifts/FreeBuyView.h"
#include "features/recharge/gifts/GetLimitGiftTipsMediator.h"
#include "features/recharge/gifts/LimitGiftMediator.h"
#include "features/recharge/gifts/OptionalGiftMediator.h"
#include "features/recharge/gifts/WeekGiftViewMediator.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Events.h"
#include "tests/GiveItem.h"
#include "tests/GiveVip.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/previews/ShowModelView.h"
#include "ui/tabs/LabelledTab.h"

namespace G::rewardstest {

class LimitGifts : public RewardsTest {
 protected:
  static constexpr int kForVips = 1, kForGold = 2, kForSilver = 3;

  // The sale arrives before its page opens, and the page is kept for the tests. 3725 seconds is 1
  // h 2 min 5 s, the time the first test reads. The second number of each pair is how many were
  // already bought. VIP 0 and a single bag cell are the limits that two of the tests run into.
  LimitGifts() {
    GiveVip(0);
    GiveBagCells(1);
    OpenFeatures({OpenSystemType::OPEN_SYSTEM_LIMITGIFT, OpenSystemType::OPEN_SYSTEM_BUSINESS_CHARGE});
    Receive(msg::S2CLimitGiftList{3725, {{kForVips, 0}, {kForGold, 1}, {99, 0}, {kForSilver, 2}}});
    Notify(N::COMMERCETOTALVIEW_OPEN, 0);
    page = View<LimitGiftView>();
  }
  Ref<LimitGiftItem> Gift(int i) const { return page->LimitGiftItems.at(i); }
  static std::string BoxText() { return Seen(View<MessageBoxView>()->txtDetailMsg); }

  Ref<LimitGiftView> page;
};

// Rows do not keep the order of the message: the gold gift comes first, the sold-out one second,
// the one for VIPs last, and id 99 gets no row. The limit reads as what is left over the total, so
// one bought of three gives 2/3, and two of two gives 0/2 under the mask.
TEST_F(LimitGifts, TheSaleListsItsGiftsAndRunsOut) {
  Lines gifts;
  for (const auto& gift : page->LimitGiftItems) {
    gifts.push_back(Format("{0} {1} {2} {3}{4}", ItemsIn(gift->giftGroup), Seen(gift->discount), Seen(gift->price),
                           Seen(gift->limit), Shown(gift->mask, " out")));
  }
  EXPECT_EQ(gifts,
            (Lines{"101002x5 102001x10 8.5折 85 2/3", "103006x2 8折 160 0/2 out", "101007 100002x8000 5折 300 1/1"}));
  EXPECT_EQ(Seen(page->timer), "01时02分05秒");
  // Gift(1) has none left and Gift(2) is closed to a player at VIP 0, so each answers with a
  // message box of its own. The first box has to go before the next press, since BoxText reads
  // whichever box is open.
  Press(Gift(1)->price);
  EXPECT_EQ(BoxText(), TextOf(24800009));
  Press(View<MessageBoxView>()->btnOk);
  Press(Gift(2)->price);
  EXPECT_EQ(BoxText(), TextOf(24800008));
  Press(View<MessageBoxView>()->btnCancle);

  // A new list replaces the old one: one gift remains, so the second row is switched off rather
  // than removed, and the index still works. With 2 seconds left, three seconds of running take
  // the timer to zero, where it stops instead of going negative.
  Receive(msg::S2CLimitGiftList{2, {{kForGold, 0}}});
  EXPECT_FALSE(Gift(1)->Node().Active());
  Run(3);
  EXPECT_EQ(Seen(page->timer), "00时00分00秒");
  Press(Gift(0)->price);
  EXPECT_EQ(Tips(), "活动已结束");
  LogOut();
  EXPECT_TRUE(LimitGiftProxy::Instance().InfoMsgs.empty());
}

// One gift costs 85 and two of three are left, so the number stays between 1 and 2: reducing from
// 1 changes nothing, and three presses on add stop at 2. The cost, 2 x 85 = 170, turns red while
// less gold than that is held, and follows the gold while the window is open.
TEST_F(LimitGifts, TheNumberChosenSurvivesAnExchangeOfGold) {
  GivePoint(ResourcePointType::GOLDINGOT, 85);
  Press(Gift(0));
  const auto tip = View<GetLimitGiftTips>();
  Press(tip->btnReduce);
  EXPECT_EQ(Seen(tip->txtNum) + " " + Seen(tip->txtCost), "1 85");
  for (int i = 0; i < 3; ++i) Press(tip->btnAdd);
  EXPECT_EQ(Seen(tip->txtNum) + " " + Seen(tip->txtCost), "2 <color=red>170</color>");
  for (const auto& [gold, cost] : {std::pair(170, "170"), {85, "<color=red>170</color>"}}) {
    GivePoint(ResourcePointType::GOLDINGOT, gold);
    EXPECT_EQ(Seen(tip->txtCost), cost);
  }
  Heard gold(N::HANDLER_GOLD_NOT_HAVE);
  Press(tip->btnBuy);
  // A closed window turns its reference false, so one check covers both that the tip has gone and
  // that no purchase was sent.
  EXPECT_FALSE(tip || Sent<msg::C2SBuyLimitGift>());
  Press(View<MessageBoxView>()->btnOk);
  const auto prompt = gold.Take<Ptr<GoldNotHaveMessage>>().at(0);
  // The need is the whole cost of 170, not the 85 that are still lacking.
  EXPECT_EQ(prompt->GoldNeedNum, 170);

  // ActionBuy is what the exchange runs when it has succeeded. 255 gold would pay for three, yet
  // the request must still carry the 2 chosen before the window closed.
  GivePoint(ResourcePointType::GOLDINGOT, 255);
  prompt->ActionBuy();
  Settle();
  const auto purchase = Sent<msg::C2SBuyLimitGift>();
  EXPECT_EQ(std::pair(purchase->id, purchase->count), std::pair(kForGold, 2));
  Receive(msg::S2CBuyLimitGift{New<msg::LimitGiftInfoMsg>(kForGold, 3)});
  EXPECT_EQ(Seen(Gift(0)->limit), "0/3");
}

TEST_F(LimitGifts, AFullBagStopsThePurchase) {
  GivePoint(ResourcePointType::GOLDINGOT, 85);
  // This item fills the only cell that the fixture gave. The gold is enough, so nothing but the
  // bag can stop the purchase.
  GiveItem(101001);
  Press(Gift(0));
  Press(View<GetLimitGiftTips>()->btnBuy);
  EXPECT_FALSE(Sent<msg::C2SBuyLimitGift>());
  EXPECT_EQ(BoxText(), "亲爱的玩家，您的背包空间不足，是否前往扩充？");
  Heard bag(N::BAGPACK_OPEN);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_EQ(bag.Times(), 1);
}

class FreeBuy : public RewardsTest {
 protected:
  // Puts the time left to buy, the button that shows and the time until the refund on one line.
  // The view is fetched on each call because the window may have been closed and reopened in
  // between.
  static std::string State() {
    const auto v = View<FreeBuyView>();
    return Seen(v->texPlusTime) + Shown(v->btnBuy, " buy") + Shown(v->btnReceive, " claim") + " " + Seen(v->texEndTime);
  }
};

// In the list the fourth number is hours and the fifth, where given, the days until the refund: 50
// hours read as 2 days 2 hours. The second number is the state, which moves from 0 (for sale)
// through 1 (bought, to be claimed) to 2 (claimed).
TEST_F(FreeBuy, APackIsBoughtClaimedAndRefunded) {
  Receive(msg::S2CFreeBuyList{{{2, 0, 0, 30}, {1, 0, 0, 50}}});
  Notify(N::SHOW_FREEBUY_VIEW, 0);
  auto v = View<FreeBuyView>();
  EXPECT_EQ(State() + Shown(v->showModelView->horseModelSceneNode, " mount"), "- buy - mount");
  Press(v->activityTypeContent->Child(1));
  EXPECT_EQ(State() + Shown(v->showModelView, " model") + Shown(v->wuxueIcon, " icon"), "2天2小时 buy - icon");
  // Three hours away take 50 hours down to 47, shown as 1 day 23 hours, so the countdown must
  // catch up with time spent outside the game.
  engine_.Away(3 * 3600);
  Run(2);
  EXPECT_EQ(State(), "1天23小时 buy -");
  EXPECT_EQ(ItemsOf(std::array{v->returnItemIconCell}) + Seen(v->texTime), "100003x6803天后返还680");

  GivePoint(ResourcePointType::SILVERINGOT, 680);
  EXPECT_EQ(Seen(v->texJade), "680");
  Press(v->btnBuy);
  EXPECT_EQ(Sent<msg::C2SRobFreeBuy>()->id, 1);
  Press(v->btnClose);
  Receive(msg::S2CRobFreeBuy{New<msg::FreeBuyInfoMsg>(1, 1, 0, 23)});  // brings the window back
  EXPECT_EQ(State(), "23小时 claim -");
  // Only a pack waiting to be claimed puts a dot on its tab, so the dot goes out again with the
  // claim.
  const auto hasDot = [](int tab) {
    return View<FreeBuyView>()->activityTypeContent->Child(tab)->Get<LabelledTab>()->redPoint->Active();
  };
  EXPECT_TRUE(hasDot(1) && !hasDot(0));
  Press(View<FreeBuyView>()->btnReceive);
  EXPECT_EQ(Sent<msg::C2SGetFreeBuyReward>()->id, 1);
  Receive(msg::S2CGetFreeBuyReward{New<msg::FreeBuyInfoMsg>(1, 2, 1, 24, 3)});
  EXPECT_EQ(State(), "1天0小时 3天后返还");
  EXPECT_FALSE(hasDot(1));
  Receive(msg::S2CFreeBuyList{{{2, 0, 0, 30}, {1, 2, 1, 1, 2}}});  // the next day
  EXPECT_EQ(State(), "1小时 2天后返还");

  Heard jade(N::SHOW_INSUFFICIENT_JADE);
  // The earlier reference belongs to the window closed before the purchase was answered, so it has
  // to be renewed before the tabs are pressed.
  v = View<FreeBuyView>();
  Press(v->activityTypeContent->Child(0));
  Press(v->btnBuy);
  EXPECT_EQ(std::pair(Tips(), jade.Times()), std::pair(TextOf(22500212), 1));
  EXPECT_FALSE(Sent<msg::C2SRobFreeBuy>());
  Receive(msg::S2CFreeBuyList{});
  EXPECT_FALSE(View<FreeBuyView>()) << "the last price has come back";
}

class WeekendGifts : public PaidRewardsTest {
 protected:
  static Ref<WeekGiftView> Open() {
    Notify(N::SHOW_WEEKGIFT_VIEW);
    return View<WeekGiftView>();
  }
  // Opens the window anew on each call. The child index equals the gift type that the request
  // carries.
  static Ref<WeekGiftItem> Gift(int n) { return Open()->weekGiftListGrid->Child(n)->Get<WeekGiftItem>(); }
};

TEST_F(WeekendGifts, TheGiftForMoneyIsPaidAndThenClaimed) {
  GiveVip(0);
  Heard firstRecharge(N::FIRSTRECHARGEVIEWOPEN);
  Press(Gift(1)->btnBuy);
  EXPECT_EQ(firstRecharge.Times(), 1);
  // The client asks for the weekend state by sending the same message type that the server answers
  // with.
  EXPECT_TRUE(Sent<msg::S2CWeekendMsg>());

  FirstRechargeProxyNew::Instance()->payAddMoney = 30;  // the VIP level follows once its progress is taken
  const auto gift = Gift(1);
  // The numbers are pairs of gift type and state. Gift 1 goes from 0, where the button orders
  // product 6001, to 1, where it claims, and to 2, where it does nothing more. A later 0 puts it
  // up for sale again.
  Receive(msg::S2CWeekendMsg{1, 0, 2, 1, 3, 1});
  EXPECT_EQ(Seen(gift->txtPrice) + Seen(gift->txtBuy) + ItemsIn(&gift->Node()), "12 元充值101007 100004x120");
  Press(gift->btnBuy);
  EXPECT_EQ(OrderedKey(), 6001);
  Receive(msg::S2CWeekendMsg{1, 1, 2, 1, 3, 1});
  Press(gift->btnBuy);
  EXPECT_EQ(Sent<msg::C2SGetWeekendGift>()->giftType, 1);
  // Opening the window may have asked for the state as well. Dropping what was sent so far proves
  // that the request below comes from the answer to the claim.
  ForgetSent();
  Receive(msg::S2CGetWeekendGift{1});
  EXPECT_TRUE(Sent<msg::S2CWeekendMsg>());
  Receive(msg::S2CWeekendMsg{1, 2, 2, 1, 3, 1});
  Press(gift->btnBuy);
  EXPECT_EQ(std::pair(Seen(gift->txtBuy), OrderedKey()), std::pair(TextOf(20800003), 0));

  Receive(msg::S2CWeekendMsg{1, 0, 2, 1, 3, 1});  // the next weekend
  Press(gift->btnBuy);
  EXPECT_EQ(OrderedKey(), 6001);
}

TEST_F(WeekendGifts, TheOthersAskForTheirCurrency) {
  const struct {
    int gift, point, price;
    std::string_view prompt;
  } cases[] = {{2, ResourcePointType::GOLDINGOT, 188, N::HANDLER_GOLD_NOT_HAVE},
               {3, ResourcePointType::COPPER, 50000, N::SHOW_NEED_TIPS_VIEW}};
  for (const auto& c : cases) {
    Heard prompt(c.prompt);
    const auto gift = Gift(c.gift);
    // Exactly the price is enough and one less is not: with 188 gold the request goes out, with
    // 187 only the prompt comes up. Two presses therefore leave one request and one prompt.
    for (const int held : {c.price, c.price - 1}) {
      GivePoint(c.point, held);
      Press(gift->btnBuy);
    }
    EXPECT_EQ(Sent<msg::C2SGetWeekendGift>()->giftType, c.gift);
    EXPECT_FALSE(Sent<msg::C2SGetWeekendGift>());
    EXPECT_EQ(prompt.Times(), 1);
    // Takes away the windows of this case so that the next one starts without them.
    UIManager::CleanAllUI();
  }
}

TEST_F(WeekendGifts, TheCountdownPassesMidnightAndClosesTheWindow) {
  // Times are in milliseconds and both constants are midnights. The weekend begins one day before
  // kSunday, and the millisecond before that still counts as a weekday.
  constexpr std::int64_t kSunday = kNow + DateTime::kDay * 7 / 2, kMonday = kSunday + DateTime::kDay;
  EXPECT_FALSE(WeekGiftProxy::isWeekend(GameApp::convertToDateTime(kSunday - DateTime::kDay - 1)));
  EXPECT_TRUE(WeekGiftProxy::isWeekend(GameApp::convertToDateTime(kSunday - DateTime::kDay)));
  GameApp::SetCurrentTime(kSunday - 2000);
  auto v = Open();
  EXPECT_EQ(Seen(v->txtCDTime), "<color=#FFEBAD>剩余时间：1天00:00:01</color>");
  // Crossing midnight drops the day part from the text: 1 day and 2 seconds less 3.1 seconds
  // leaves 23:59:58 and a fraction.
  Run(3.1f);
  EXPECT_EQ(Seen(v->txtCDTime), "<color=#FFEBAD>剩余时间：23:59:58</color>");
  GameApp::SetCurrentTime(kMonday - 3000);
  v = Open();
  EXPECT_EQ(Seen(v->txtCDTime), "<color=#F64363>剩余时间：00:00:02</color>");
  // The window closes by itself as Monday begins, which turns the reference false.
  Run(3);
  EXPECT_FALSE(v);
}

class OptionalGifts : public PaidRewardsTest {
 protected:
  // Stores the choices under 7, the id of the pack in the test, and then tells the open page to
  // redraw. Without the notification the row would go on showing the old slots.
  static void GiveChoices(ExcitingSelectGiftSingleVo choices) {
    ExcitingActivityProxy::Instance().selectGiftSingleList[7] = std::move(choices);
    Notify(N::UPDATE_OPTIONAL_GIFT_VIEW);
  }
};

TEST_F(OptionalGifts, APackIsBoughtOnceAllItsSlotsAreChosen) {
  const auto pack = New<ExcitingSelectGiftBaseVo>(ExcitingSelectGiftBaseVo{.id = 7, .rechargeId = 6001});
  // Only the last slot gets a list to choose from; the other three come filled by the server.
  pack->rewards.back() = {{101001, 2}, {101002, 3}};
  ExcitingActivityProxy::Instance().selectGiftBaseList = {pack};
  const auto page = OpenPage<OptionalGiftView>(N::SHOW_OPTIONAL_GIFT_VIEW);
  const auto row = page->OptionalGiftItems.at(0);
  const auto state = [&] {
    return Seen(row->TxtLimit) + Shown(row->GobjRedPoint, "!") + Shown(row->BtnBuy, " buy") +
           Shown(row->soldOut, " out");
  };
  // The first number counts purchases: 4 leaves one, and 5, at the end of the test, leaves none
  // and hides the buy button. The empty fourth entry is a slot not chosen yet, so pressing buy
  // gives a tip and no order.
  GiveChoices({4, {"102001|4", "102002|5", "102003|6", ""}});
  EXPECT_EQ(Seen(row->TxtTitle) + " " + ItemsOf(row->itemCells) + " " + state(), "12 102001x4 102002x5 102003x6 1 buy");
  Press(row->BtnBuy);
  EXPECT_EQ(std::pair(Tips(), OrderedKey()), std::pair(TextOf(19911332), 0));

  Press(row->itemCells.at(0));  // has no choices
  Press(page->btnSelect);
  EXPECT_EQ(Tips(), TextOf(21800964));
  Press(page->btnSelectClose);
  Press(row->selectButtons.at(3));
  EXPECT_EQ(ItemsOf(page->listSelectGift) + Seen(page->txtName), "101001x2 101002x3" + TextOf(10701001));
  Press(page->listSelectGift.at(1));
  Press(page->btnSelect);
  // Slots count from 1 in the request, so button 3 becomes position 4, and the reward is sent as
  // item and count joined by a bar.
  const auto choice = Sent<msg::C2SActivitySelectGift>();
  EXPECT_EQ(Format("{0} {1} {2}", choice->type, choice->rewardPos, choice->reward), "7 4 101002|3");

  // The row changes when the server sends the choice back. With all four slots filled the red
  // point lights up and the order goes through.
  GiveChoices({4, {"102001|4", "102002|5", "102003|6", "101002|3"}});
  EXPECT_EQ(state(), "1! buy");
  Press(row->BtnBuy);
  EXPECT_EQ(OrderedKey(), 6001);
  GiveChoices({.buyLimitTime = 5});
  EXPECT_EQ(state(), "0 out");
}

}  // namespace G::rewardstest
