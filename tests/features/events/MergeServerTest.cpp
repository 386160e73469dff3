/*
 * Drives the merge-server event from both ends: a test feeds in server messages, opens the panel
 * by notification, presses widgets, and then checks the rows, the red points and the requests
 * sent. The messages land in one shared proxy, which the pages and red points read, so records
 * must be received before a page is expected to show them. Helpers turn widgets into short
 * strings, so one comparison covers a row's items, buttons and greying together. A check on a sent
 * message takes it away, which is why a later check can prove that nothing more went out.
 */
#include "config/helpers/GameApp.h"
#include "engine/widgets/Slider.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/mergeserver/MergeServerActiveTaskMediator.h"
#include "features/events/mergeserver/MergeServerBuyMediator.h"
#include "features/events/mergeserver/MergeServerInvestmentMediator.h"
#include "features/events/mergeserver/MergeServerPanelMediator.h"
#include "features/events/mergeserver/MergeServerPowerMediator.h"
#include "features/events/mergeserver/MergeServerPowerRankMediator.h"
#include "features/events/mergeserver/MergeServerPowerUpMediator.h"
#include "features/items/ItemNotes.h"
#include "features/pvp/PvpNotes.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/features/welfare/TracksTest.h"

namespace G::rewardstest {

class MergeServer : public TracksTest {
 protected:
  // The values index panel->toggles, so they must keep the order of the tabs in the panel.
  enum : int { kRank, kPower, kBuy, kActive, kPowerUp, kInvestment };  // the tabs
  static constexpr std::int64_t kDay = DateTime::kDay, kMidnight = kNow + kDay / 2;

  // The power of 8000 decides the target test: it reaches target 12 but not target 13. The rank
  // page shows the same number as its digits.
  MergeServer() { GiveRole({.level = 30, .power = 8000}); }

  static const MergeServerProxy& Model() { return MergeServerProxy::Instance(); }
  // Wraps a plain record in the pointer that a message field holds, so that a test can write
  // nested records with designated initializers.
  template <class T>
  static Ptr<T> Part(T record) {
    return New<T>(std::move(record));
  }
  // On its second day.
  static void Give(msg::S2CHefuActivityOpen open) {
    // A day counts as begun one millisecond after its span, so a start exactly kDay ago would
    // still be the first day. The extra millisecond makes it the second. The argument is taken by
    // value because both times are overwritten here, whatever the caller set.
    open.startTime = kNow - kDay - 1;
    open.endTime = kMidnight + 3 * kDay;
    Receive(open);
  }
  // Also used on a panel that is already open: the notification then brings its tabs up to date
  // with what the proxy holds now.
  static Ref<MergeServerPanelView> Open() {
    Notify(N::SHOW_MERGESERVER_PANEL_VIEW);
    return View<MergeServerPanelView>();
  }
  // Gives one mark per tab in enum order: "*" is chosen, "o" is shown but not chosen, "-" is
  // hidden. With activities 1 and 4 running the result is "*oo--o": rank, power and buy come with
  // 1, investment with 4.
  static std::string TabsOf(const Ref<MergeServerPanelView>& panel) {
    std::string tabs;
    for (const auto& toggle : panel->toggles) tabs += toggle->IsLive() ? toggle->IsOn() ? "*" : "o" : "-";
    return tabs;
  }
  static std::string Digits(const Ref<SceneNode>& root) { return root->Child(0)->Name(); }
  // Lists the items first, then whichever of the three states is visible, then whether the first
  // cell's count is grey. If two states were shown at once, both words would appear and the
  // comparison would fail.
  static std::string Claimed(const MergeServerClaimItem& row) {
    return ItemsOf(row.itemCells) + Shown(row.txtGoto, " goto") + Shown(row.btnAward, " claim") +
           Shown(row.txtAward, " taken") + Grey(row.itemCells.at(0)->txtItemCount);
  }
  // A hidden chest gives "-" before its icon is read. The others begin with the name of the icon's
  // picture, so a wrong picture fails the test as well as a wrong state.
  static std::string Chest(const MergeServerChest& chest) {
    if (!chest.IsLive()) return "-";
    return Seen(chest.icon) + Grey(chest.icon) + Shown(chest.red, " due") + Shown(chest.get, " taken");
  }
};

TEST_F(MergeServer, ThePanelShowsTheTabsThatAreOpen) {
  EXPECT_EQ(TabsOf(Open()), "------");
  EXPECT_FALSE(View<MergeServerPageView>());
  Notify(N::HIDE_MERGESERVER_PANEL_VIEW);
  // Closing an activity that was never opened must leave the proxy closed.
  Receive(msg::S2CHefuActivityClose{.id = 2});
  EXPECT_FALSE(Model().isOpen());

  Give({.id = 1});
  Give({.id = 4});
  const auto panel = Open();
  EXPECT_EQ(View<MergeServerPowerRankView>()->txtLeftTime->GetText(), "5月14日-5月18日");
  Receive(msg::S2CHefuActivityClose{.id = 1});
  // An answer about the rank may still arrive after its activity has closed. It must not disturb
  // the open panel, whose tabs stay as they were.
  Receive(msg::S2CHefuPowerRank{.rank = 3});
  EXPECT_EQ(TabsOf(panel), "*oo--o") << "until it is opened again";
  EXPECT_EQ(TabsOf(Open()), "-----*");
  EXPECT_TRUE(View<MergeServerInvestmentView>()->btnBuy->IsLive());
  EXPECT_TRUE(Model().isOpen());
  HvsdkGameHandler::Sdk = {};  // with a channel, the logout would wait for its answer
  LogOut();
  EXPECT_FALSE(Model().isOpen());
}

TEST_F(MergeServer, TheRankPageAsksForTheRankEachTimeItIsChosen) {
  Give({.id = 1});
  const auto panel = Open();
  const auto page = View<MergeServerPowerRankView>();
  EXPECT_TRUE(Sent<msg::C2SHefuPowerRank>());
  EXPECT_EQ(page->txtRank->GetText(), TextOf(21801392));
  EXPECT_EQ(Digits(page->numRoot), "8000");
  Receive(msg::S2CHefuPowerRank{.rank = 17});
  EXPECT_EQ(page->txtRank->GetText(), "17");

  // The first request was taken by the check above, so the one found after leaving and coming back
  // must be new.
  Press(panel->toggles.at(kBuy));
  Press(panel->toggles.at(kRank));
  EXPECT_TRUE(Sent<msg::C2SHefuPowerRank>());
  const auto describe = [](const auto& row) { return row.txtTitle->GetText() + " " + ItemsOf(row.itemCells); };
  EXPECT_EQ(RowsOf<MergeServerPowerRankItem>(page, describe),
            (Lines{"第1名 100004x500 101001x20 101002x10 101003x5", "第2名-第10名 100004x200 101001x10"}));
  Heard ranking(N::OPEN_RANK);
  Press(page->btnRank);
  EXPECT_EQ(ranking.Times(), 1);
}

TEST_F(MergeServer, APowerTargetIsClaimedOnceItIsReached) {
  // Record 999 yields no row, so three rows come from four records. Target 11 is already taken, 12
  // is reached and unclaimed, and 13 is out of reach. The red point is therefore lit by 12 alone.
  Give({.id = 1,
        .hefuPowerRankMsg = Part<msg::HefuPowerRankMsg>(
            {.hefuPowerMsg = {{.baseId = 11, .state = 1}, {.baseId = 999}, {.baseId = 12}, {.baseId = 13}}})});
  EXPECT_TRUE(Lit(RedPointType::MERGESERVER_POWER));
  Receive(msg::S2CHefuActivityClose{.id = 1});
  EXPECT_FALSE(Lit(RedPointType::MERGESERVER_POWER)) << "nothing can be had any more";
  // This message carries no power records, yet target 11 is still shown as taken below. Closing
  // turns the red point off but does not forget the states received earlier.
  Give({.id = 1});
  EXPECT_TRUE(Lit(RedPointType::MERGESERVER));
  const auto panel = Open();
  Press(panel->toggles.at(kPower));
  const auto page = View<MergeServerPowerView>();
  EXPECT_EQ(RowsOf<MergeServerPowerItem>(page, &Claimed),
            (Lines{"100003x200 101002x4 goto", "100003x80 101001x3 claim", "100003x50 taken grey"}));
  Press(RowOf<MergeServerPowerItem>(page, 1)->btnAward);
  EXPECT_EQ(Sent<msg::C2SHefuPowerAward>()->baseId, 12);

  // The answer arrives while another tab is chosen, so the power page has to catch up when it is
  // shown again.
  Press(panel->toggles.at(kRank));
  Receive(msg::S2CHefuPowerAward{.hefuPowerMsg = Part<msg::HefuPowerMsg>({.baseId = 12, .state = 1})});
  Press(panel->toggles.at(kPower));
  EXPECT_EQ(RowsOf<MergeServerPowerItem>(page, &Claimed).at(1), "100003x80 101001x3 taken grey");
  EXPECT_FALSE(Lit(RedPointType::MERGESERVER));
}

TEST_F(MergeServer, AnOfferCostsItsNewPriceUntilItIsSoldOut) {
  // Offer 21 has been bought once and shows one left, so its limit is two. The purchase answer
  // with a count of 2 then leaves 0 and disables the button.
  Give({.id = 1,
        .hefuPowerRankMsg = Part<msg::HefuPowerRankMsg>(
            {.hefuBuyMsg = {{.baseId = 22, .buyCount = 5}, {.baseId = 21, .buyCount = 1}}})});
  EXPECT_TRUE(Lit(RedPointType::MERGESERVER_BUY));
  Press(Open()->toggles.at(kBuy));
  const auto page = View<MergeServerBuyView>();
  const auto describe = [](const auto& row) {
    return Format("{0} {1}>{2} {3} left{4}", row.itemCell1->itemPo->id, row.txtOldPrice->GetText(),
                  row.txtNowPrice->GetText(), row.txtLeft->GetText(), row.btnBuy->interactable ? "" : " off");
  };
  EXPECT_EQ(RowsOf<MergeServerBuyItem>(page, describe), (Lines{"102003 480>250 0 left off", "101001 150>60 1 left"}));

  const auto offer = RowOf<MergeServerBuyItem>(page, 1);
  // The price is 60 jade. With 59 the press gives a tip and sends nothing, and the 1000 gold does
  // not make up the difference.
  GivePoint(kGold, 1000);
  GivePoint(kJade, 59);
  Press(offer->btnBuy);
  EXPECT_EQ(Tips(), TextOf(21701016));
  EXPECT_FALSE(Sent<msg::C2SHefuBuyAward>());
  GivePoint(kJade, 60);
  Press(offer->btnBuy);
  EXPECT_EQ(Sent<msg::C2SHefuBuyAward>()->baseId, 21);
  Receive(msg::S2CHefuBuyAward{.hefuBuyMsg = Part<msg::HefuBuyMsg>({.baseId = 21, .buyCount = 2})});
  EXPECT_EQ(describe(*offer), "101001 150>60 0 left off");
  EXPECT_FALSE(Lit(RedPointType::MERGESERVER_BUY));
}

TEST_F(MergeServer, AnOpenPageShowsAPurchaseWhoseAnswerWasLost) {
  const auto tell = [](int bought) {
    Give({.id = 1,
          .hefuPowerRankMsg = Part<msg::HefuPowerRankMsg>({.hefuBuyMsg = {{.baseId = 21, .buyCount = bought}}})});
  };
  tell(1);
  Press(Open()->toggles.at(kBuy));
  const auto offer = RowOf<MergeServerBuyItem>(View<MergeServerBuyView>(), 0);
  EXPECT_TRUE(offer->btnBuy->interactable);
  // The activity message comes again with the page open, now with a count of 2. The same row must
  // change in place, although no purchase answer was received.
  tell(2);
  EXPECT_FALSE(offer->btnBuy->interactable);
}

TEST_F(MergeServer, ADayBeginsOneMillisecondAfterItsSpan) {
  const auto type = MergeServerActivityType::ActiveTask;
  EXPECT_FALSE(Model().HasDayCome(type, 1));
  // Task 21 belongs to the second day and its progress is complete, so its red point depends on
  // the clock alone. At kNow + kDay it is still dark, and one millisecond later it lights up.
  Receive(msg::S2CHefuActivityOpen{.id = 2, .startTime = kNow, .hefuActiveTaskMsg = {{.baseId = 21, .progress = 1}}});
  GameApp::SetCurrentTime(kNow + kDay);
  EXPECT_TRUE(Model().HasDayCome(type, 1));
  EXPECT_FALSE(Model().isActiveTaskRed());
  GameApp::SetCurrentTime(kNow + kDay + 1);
  EXPECT_TRUE(Model().isActiveTaskRed());
}

TEST_F(MergeServer, TasksOfPastDaysCanStillBeClaimedButNotDone) {
  // Tasks 11 and 12 are of the first day, 21 and 22 of the second, which is today. The records
  // come out of order, so the page has to sort them itself.
  Give({.id = 2,
        .hefuActiveTaskMsg = {{.baseId = 12, .progress = 7},
                              {.baseId = 11, .progress = 1},
                              {.baseId = 21, .progress = 1, .state = 1},
                              {.baseId = 22, .progress = 9}}});
  Open();
  const auto page = View<MergeServerActiveTaskView>();
  const auto describe = [](const auto& row) {
    return row.txtProgress->GetText() + " " + Claimed(row) + Shown(row.txtEnd, " over");
  };
  EXPECT_EQ(RowsOf<MergeServerActiveTaskItem>(page, describe),
            (Lines{"9/50 101001x8 goto", "1/1 100003x30 taken grey"}));
  EXPECT_FALSE(page->listToggle.at(2)->interactable);
  EXPECT_TRUE(page->listRed.at(0)->Active() && !page->listRed.at(1)->Active());

  // On a past day the finished task 11 can still be claimed. The unfinished task 12 says it is
  // over and offers no way to go and do it.
  Press(page->listToggle.at(0));
  EXPECT_EQ(RowsOf<MergeServerActiveTaskItem>(page, describe),
            (Lines{"1/1 100003x20 claim", "7/30 101001x5 101002x2 over"}));
  EXPECT_TRUE(Lit(RedPointType::MERGESERVER_ACTIVETASK));
  Press(RowOf<MergeServerActiveTaskItem>(page, 0)->btnAward);
  // The request does not carry the record's baseId: task 11 goes out as 111, and chest 2 below as
  // 102.
  EXPECT_EQ(Sent<msg::C2SHefuActiveTaskAward>()->taskId, 111);
  Receive(msg::S2CHefuActiveTaskRefresh{.hefuActiveTaskMsg =
                                            Part<msg::HefuActiveTaskMsg>({.baseId = 11, .progress = 1, .state = 1})});
  EXPECT_TRUE(page->listToggle.at(1)->IsOn()) << "back to the day";
  EXPECT_FALSE(page->listRed.at(0)->Active() || Lit(RedPointType::MERGESERVER_ACTIVETASK));
  // Once claimed, task 11 moves below the unfinished one, since taken rows are sorted last.
  Press(page->listToggle.at(0));
  EXPECT_EQ(RowsOf<MergeServerActiveTaskItem>(page, describe),
            (Lines{"7/30 101001x5 101002x2 over", "1/1 100003x20 taken grey"}));
  Give({.id = 2, .hefuActiveTaskMsg = {{.baseId = 22, .progress = 10}}});
  EXPECT_EQ(RowOf<MergeServerActiveTaskItem>(page, 0)->txtProgress->GetText(), "10/50") << "once a lost line is back";
}

TEST_F(MergeServer, AChestIsClaimedWhenDueAndElseShowsWhatIsInIt) {
  // Records 1 to 3 are chests here, not tasks of a day. The first is taken, the second due, and
  // the third still short at 45, the value the slider shows. The two places without a record stay
  // hidden.
  Give({.id = 2,
        .hefuActiveTaskMsg = {
            {.baseId = 1, .progress = 20, .state = 1}, {.baseId = 2, .progress = 40}, {.baseId = 3, .progress = 45}}});
  Open();
  const auto page = View<MergeServerActiveTaskView>();
  Lines chests;
  for (const auto& chest : page->listAward) chests.push_back(Chest(*chest));
  EXPECT_EQ(chests, (Lines{"baoxiang_lv001 taken", "baoxiang_lv002 due", "baoxiang_lv003 grey", "-", "-"}));
  EXPECT_EQ(page->slider->Value(), 45);

  Press(page->listAward.at(1));
  EXPECT_EQ(Sent<msg::C2SHefuActiveTaskAward>()->taskId, 102);
  Heard tips(N::SHOW_CHEST_TIP_VIEW);
  // A press on a chest that is not due announces its contents as item and count, and must not send
  // a claim.
  Press(page->listAward.at(2));
  EXPECT_EQ(tips.Take<Str>().at(0).Text(), "100003|30");
  EXPECT_FALSE(Sent<msg::C2SHefuActiveTaskAward>());
}

TEST_F(MergeServer, ThePowerUpChestWaitsForAllTasks) {
  const auto refresh = [](msg::HefuPowerUpMsg task) {
    Receive(msg::S2CHefuPowerUpRefresh{.hefuPowerUpMsg = Part(task)});
  };
  // Record 1 is the chest. Its progress of 9999 does not make it due while task 3 stands at 700 of
  // 2000, and the digits show 700, not 9999.
  Give({.id = 3,
        .hefuPowerUpMsg = {{.baseId = 1, .progress = 9999},
                           {.baseId = 2, .progress = 500, .state = 1},
                           {.baseId = 3, .progress = 700}}});
  Open();
  const auto page = View<MergeServerPowerUpView>();
  EXPECT_EQ(
      RowsOf<MergeServerPowerUpItem>(page, [](const auto& row) { return row.txtDec->GetText() + " " + Claimed(row); }),
      (Lines{"活动期间战力提升2000 100003x60 101001x4 goto", "活动期间战力提升500 100003x25 taken grey"}));
  EXPECT_EQ(Digits(page->numRoot), "700");
  EXPECT_EQ(Chest(*page->awardItem), "baoxiang_lv005 grey");
  EXPECT_FALSE(Lit(RedPointType::MERGESERVER_POWERUP));

  refresh({.baseId = 3, .progress = 2000});
  Press(RowOf<MergeServerPowerUpItem>(page, 0)->btnAward);
  EXPECT_EQ(Sent<msg::C2SHefuPowerUpAward>()->taskId, 203);
  Give({.id = 3, .hefuPowerUpMsg = {{.baseId = 1, .progress = 9999}, {.baseId = 3, .progress = 2000, .state = 1}}});
  EXPECT_FALSE(RowOf<MergeServerPowerUpItem>(page, 0)->btnAward->IsLive()) << "the answer itself was lost";
  EXPECT_TRUE(Lit(RedPointType::MERGESERVER_POWERUP));
  Press(page->awardItem);
  EXPECT_EQ(Sent<msg::C2SHefuPowerUpAward>()->taskId, 201);
  // The progress is left at zero here, so the chest must be shown as taken by its state alone.
  refresh({.baseId = 1, .state = 1});
  EXPECT_EQ(Chest(*page->awardItem), "baoxiang_lv005 taken");
  EXPECT_FALSE(Lit(RedPointType::MERGESERVER_POWERUP));
}

TEST_F(MergeServer, TheInvestmentPaysTheDaysSinceTheActivityBegan) {
  const auto refresh = [](int takenDays) {
    Receive(msg::S2CHefuInvestmentRefresh{.hefuInvestmentMsg =
                                              Part<msg::HefuInvestmentMsg>({.state = 2, .reward = takenDays})});
  };
  Give({.id = 4, .hefuInvestmentMsg = Part<msg::HefuInvestmentMsg>({})});
  Open();
  const auto page = View<MergeServerInvestmentView>();
  EXPECT_EQ(page->txtBuy->GetText(), "280");
  EXPECT_EQ(RowsOf<MergeServerInvestmentItem>(page, &Claimed).at(0), "100003x100 goto");
  GivePoint(kGold, 280);
  Press(page->btnBuy);
  EXPECT_TRUE(Sent<msg::C2SHefuInvestmentBuy>());

  // The reward field is a bit mask with the lowest bit for the first day. On the second day 0b001
  // leaves day two to claim, day three waits, and day one sinks to the bottom. With 0b011 nothing
  // is due, so the red point goes out.
  refresh(0b001);
  EXPECT_FALSE(page->btnBuy->IsLive());
  EXPECT_EQ(RowsOf<MergeServerInvestmentItem>(page, &Claimed),
            (Lines{"100003x200 claim", "100003x300", "100003x100 taken grey"}));
  EXPECT_TRUE(Lit(RedPointType::MERGESERVER_INVESTMENT));
  Press(RowOf<MergeServerInvestmentItem>(page, 0)->btnAward);
  EXPECT_EQ(Sent<msg::C2SHefuInvestmentAward>()->baseId, 12);
  refresh(0b011);
  EXPECT_FALSE(Lit(RedPointType::MERGESERVER_INVESTMENT));
}

TEST_F(MergeServer, WhoCannotPayTheInvestmentIsSentToRecharge) {
  // No investment record is sent, and the page must still offer the purchase. The price is 280, so
  // 279 gold is one short.
  Give({.id = 4});
  GivePoint(kGold, 279);
  OpenFeature(OpenSystemType::OPEN_SYSTEM_BUSINESS_CHARGE);
  Open();
  Heard recharge(N::COMMERCETOTALVIEW_OPEN);
  Press(View<MergeServerInvestmentView>()->btnBuy);
  EXPECT_EQ(Tips(), TextOf(20800005));
  EXPECT_EQ(recharge.Times(), 1);
  EXPECT_FALSE(Sent<msg::C2SHefuInvestmentBuy>());
}

}  // namespace G::rewardstest
