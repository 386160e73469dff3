/*
 * Drives the welfare panel from both ends: Receive plays the server, notes and presses play the
 * user, and the tests read back the visible texts, the tab marks and what was sent. The fixture's
 * helpers boil tabs, reward steps and sign-in cells down to short strings, so one comparison
 * covers a whole row. A feature has to be open before its tab shows or the button turns red, while
 * data from the server may come in before the panel exists.
 */
#include "config/records/MoneyTreePo.h"
#include "engine/widgets/Slider.h"
#include "features/recharge/cards/DaoZhuMediator.h"
#include "features/shop/moneytree/MoneyTreeMediator.h"
#include "features/welfare/NewWelfareProxy.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/SevenDayAwardProxy.h"
#include "features/welfare/WelfareMediator.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/clockin/EveryDayAwardView.h"
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftMediator.h"
#include "features/welfare/levelgift/Welfare_Panel_LevelGiftProxy.h"
#include "features/welfare/online/Welfare_OnlineAwardMediator.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Recharge.h"
#include "net/messages/Welfare.h"
#include "net/wire/MessageUtil.h"
#include "net/wire/ProtocolOut.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/GiveTables.h"
#include "tests/Tap.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/TabStrip.h"

namespace G::rewardstest {

class WelfarePanel : public RewardsTest {
 protected:
  static constexpr int kTree = OpenSystemType::OPEN_SYSTEM_MONEYTREE,
                       kClockIn = OpenSystemType::OPEN_SYSTEM_EVERY_DAY_AWARD,
                       kOnline = OpenSystemType::OPEN_SYSTEM_ONLINEREWARD,
                       kCard = OpenSystemType::OPEN_SYSTEM_MONTHCARD;

  // Opens the four features first, since a closed one has no tab to land on. The tab is a wish: 0
  // lands on 1, the first that shows.
  template <class V>
  static Ref<V> OpenTab(int tab) {
    OpenFeatures({kTree, kClockIn, kOnline, kCard});
    Notify(N::SHOW_FULI_VIEW, tab);
    return View<V>();
  }
  // Those that show, the red ones with a mark: "1! 5 ".
  static std::string Tabs() {
    const auto cwd = View<WelfareView>()->cwd;
    std::string tabs;
    for (std::size_t i = 0; i < cwd->M_TabObjList.size(); ++i) {
      if (cwd->M_TabObjList.at(i)->Active()) tabs += Format("{0}{1} ", i, Shown(TabStrip::GetRedPoint(cwd).at(i), "!"));
    }
    return tabs;
  }
  // The leading 1 says that the rewards run. The claimed steps are indices from 0, joined by
  // commas.
  static void GiveOnline(std::int64_t seconds, std::string claimed) {
    Receive(ProtocolOut::CMD_ONLINE_AWARD_INFO, std::uint8_t{1}, seconds, claimed);
  }
  static std::string Steps(const Welfare_OnlineAwardView& page) {
    std::string steps;
    // Adds a mark for every image that shows, so a step with two images on, or none, changes the
    // length and fails the comparison too.
    for (const auto& item : page.listItem)
      steps += Shown(item->img_isget, "x") + Shown(item->img_get, "!") + Shown(item->img_cantGet, "-");
    return steps;
  }
  template <class Cell>
  static std::string States(const Ref<EveryDayAwardView>& page) {
    std::string states;
    for (const auto& cell : page->Node().AllBelow<Cell>())
      states += cell->mask->Active() ? "x" : cell->btnGet->IsLive() ? "!" : "-";
    return states;
  }
  // The newest note counts, 1 being red. At least one must have been heard, as back() needs an
  // element.
  bool ButtonRed() { return button_.Take<int>().back() == 1; }

 private:
  Heard button_{N::WELFARE_RED_POINT};
};

TEST_F(WelfarePanel, LandsOnTheNextTabThatShows) {
  struct Case {
    int opens, asked;
    std::string title, tabs;
  };
  // Opened features stay open from case to case, so the order of the rows matters. Asked for 4
  // without online data, the panel moves on to 5. Asked for 2 or 6 it doesn't: the title is 七日签到,
  // not that of tab 3, or it is empty.
  for (const auto& [opens, asked, title, tabs] : std::vector<Case>{{kCard, 0, "月卡", "5 "},
                                                                   {kClockIn, 0, "每日签到", "3 5 "},
                                                                   {kOnline, 4, "月卡", "3 5 "},
                                                                   {kTree, 0, "摇钱树", "1! 3 5 "},
                                                                   {kTree, 2, "七日签到", "1! 3 5 "},
                                                                   {kTree, 6, "", "1! 3 5 "}}) {
    OpenFeature(opens);
    WelfareProxy::Instance()->Reset();
    Notify(N::SHOW_FULI_VIEW, asked);
    EXPECT_EQ(View<WelfareView>()->pageText->GetText(), title) << asked;
    EXPECT_EQ(Tabs(), tabs) << title;
    Press(View<WelfareView>()->closeBtn);
    EXPECT_TRUE(Until([] { return !View<WelfareView>(); }));
  }
}

TEST_F(WelfarePanel, KeepsItsPagesAndAnnouncesEachVisit) {
  const auto tree = OpenTab<MoneyTreeView>(0);
  EXPECT_TRUE(Sent<msg::C2SMoneyTree>());
  const auto tabs = View<WelfareView>()->cwd->M_TabObjList;
  Press(tabs.at(5));
  EXPECT_TRUE(View<DaoZhuView>());
  EXPECT_FALSE(View<MoneyTreeView>());
  Press(tabs.at(1));
  EXPECT_EQ(View<MoneyTreeView>(), tree);
  // Sent takes out the message it finds, so this is a new one: coming back to a kept page asks the
  // server again.
  EXPECT_TRUE(Sent<msg::C2SMoneyTree>());
}

TEST_F(WelfarePanel, TheFreeShakeComesBackAfterItsHours) {
  constexpr std::int64_t kWait = 8 * 3600 * 1000;
  const auto tree = OpenTab<MoneyTreeView>(1);
  Press(tree->btnUse);
  EXPECT_EQ(Sent<msg::C2SUseMoneyTree>()->type, 1);
  ForgetSent();
  Receive(msg::S2CUseMoneyTree{.type = 1, .multiple = 1});
  EXPECT_TRUE(Sent<msg::C2SMoneyTree>());
  EXPECT_EQ(tree->rewardNum->GetText().front(), '+');

  // The last free shake lies eight hours less 20 seconds back, so the next is due in 20 seconds.
  // Until then a shake has its price.
  Receive(msg::S2CMoneyTree{.isFree = false, .lastFreeRefreshTime = kNow - kWait + 20'000, .payNum = 1});
  EXPECT_FALSE(ButtonRed());
  EXPECT_EQ(Seen(tree->costNum), "20");
  GivePoint(100004, 20);
  Run(1.1f);
  // 1.1 seconds after the price appeared a tap is still ignored; a second later the same tap goes
  // out as type 2, the paid shake.
  Tap(tree->btnUse);
  EXPECT_FALSE(Sent<msg::C2SUseMoneyTree>()) << "in haste, and at a price";
  Run(1);
  Tap(tree->btnUse);
  EXPECT_EQ(Sent<msg::C2SUseMoneyTree>()->type, 2);
  Receive(msg::S2CUseMoneyTree{.type = 2, .multiple = 1});
  EXPECT_TRUE(tree->useGray->Active()) << "that was the last one";
  Run(0.6f);
  Tap(tree->btnUse);
  EXPECT_FALSE(Sent<msg::C2SUseMoneyTree>()) << "at a price that isn't in sight yet";
  // 1.1, 1, 0.6 and 22 seconds make 24.7, past the 20 that were left, so the client frees the
  // shake by its own clock.
  Run(22);
  EXPECT_TRUE(ButtonRed());
  EXPECT_TRUE(tree->useFree->Active());

  Tap(tree->btnUse);
  Receive(msg::S2CMoneyTree{.isFree = false, .lastFreeRefreshTime = kNow, .payNum = 1});
  Press(View<WelfareView>()->closeBtn);
  Run(1);
  ForgetSent();
  // Reopened, the page takes a tap after half a second, though 1.1 were too few above: the wait is
  // for a price that replaces the free shake under the player's finger.
  const auto later = OpenTab<MoneyTreeView>(1);
  Run(0.5f);
  Tap(later->btnUse);
  EXPECT_TRUE(Sent<msg::C2SUseMoneyTree>()) << "whoever comes back sees the price";
}

TEST_F(WelfarePanel, TheTreeIsGreyWhenNoPaidShakeIsLeftOrListed) {
  const auto tree = OpenTab<MoneyTreeView>(1);
  // payNum is how many paid shakes are used up, and the text shows what is left: 1 of 2 gives
  // （1/2）.
  const auto offer = [&](int paid) {
    Receive(msg::S2CMoneyTree{.isFree = false, .lastFreeRefreshTime = kNow, .payNum = paid});
    return Seen(tree->useNumText) + Shown(tree->useGray, "grey");
  };
  EXPECT_EQ(offer(1), "（1/2）");
  EXPECT_EQ(offer(2), "（0/2）grey");
  GivePoint(100004, 100);
  Press(tree->btnUse);
  EXPECT_FALSE(Sent<msg::C2SUseMoneyTree>());
  GiveTable<MoneyTreePo>("");
  EXPECT_EQ(offer(0), "（0/0）grey");
}

TEST_F(WelfarePanel, AFreeShakeThatTheServerGrantsEarlyStays) {
  Receive(msg::S2CMoneyTree{.isFree = false, .lastFreeRefreshTime = kNow});
  // By the clock the free shake is eight hours off, yet the server grants it. Two seconds of
  // counting mustn't turn that back.
  Receive(msg::S2CMoneyTree{.isFree = true, .lastFreeRefreshTime = kNow});
  Run(2);
  EXPECT_TRUE(NewWelfareProxy::Instance().isFree);
  EXPECT_FALSE(ButtonRed());  // the feature is closed
}

TEST_F(WelfarePanel, TimeOnlineIsCountedOnAndClaimed) {
  GiveBagCells(10);
  // Two rewards for the same 600 seconds: the page shows the first, 101004x7, and the second
  // nowhere. The other three steps show rewards that aren't in this message.
  Receive(ProtocolOut::CMD_ONLINE_REWARD_INFI, std::int16_t{2}, Varint{600}, "101004|7", Varint{600}, "101005|9");
  // Of this list only 0 counts: with four steps 9 and -1 point outside, and x is no number. 595
  // seconds leave step 1 five short of its 600.
  GiveOnline(595, "0,9,-1,x");
  EXPECT_FALSE(ButtonRed());
  const auto page = OpenTab<Welfare_OnlineAwardView>(4);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ONLINE_AWARD_INFO));
  EXPECT_EQ(Steps(*page), "x---");
  EXPECT_EQ(ItemsIn(RefTo(&page->Node())), "101001x2 101004x7 101003x3 100003x20");
  EXPECT_TRUE(page->text_time->GetText().starts_with("09分5"));

  Run(6);
  EXPECT_EQ(Steps(*page), "x!--");
  EXPECT_EQ(Tabs(), "1! 3 4! 5 ");
  EXPECT_EQ(page->listItem.at(1)->text_time->GetText(), "<color=#B6752FFF>10分钟</color>");
  Press(page->listItem.at(1)->img_get);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_GET_ONLINE_AWARD, 1));

  // The server's total replaces the one counted here; 3598 and five seconds carry the last step
  // over its time.
  GiveOnline(3598, "0,1,2");
  Run(5);
  EXPECT_EQ(Steps(*page), "xxx!");
  EXPECT_EQ(page->text_time->GetText(), TextOf(21801313));
  GiveOnline(3610, "0,1,2,3");
  EXPECT_EQ(Steps(*page), "xxxx");
  Notify(N::SHOW_FULI_VIEW, 1);
  EXPECT_EQ(Tabs(), "1! 3 5 ");
}

TEST_F(WelfarePanel, TheServerEndsTheDaysOnlineRewards) {
  OpenFeature(kOnline);
  GiveOnline(700, "");
  EXPECT_TRUE(ButtonRed());
  EXPECT_TRUE(OnlineAwardProxy::Instance().IsShow());
  // A lone 0: neither seconds nor a list follow, so the reader mustn't expect them.
  Receive(ProtocolOut::CMD_ONLINE_AWARD_INFO, std::uint8_t{0});
  EXPECT_FALSE(OnlineAwardProxy::Instance().IsShow());
  // Works the red point out anew, so that ButtonRed reads a note from after the end.
  WelfareProxy::Instance()->SetWelfwareRedPoint();
  EXPECT_FALSE(ButtonRed()) << "no tab would tell what waits";
}

TEST_F(WelfarePanel, ACardWhoseRewardWaitsLightsTheButton) {
  OpenFeature(kCard);
  Receive(msg::S2CMonthCardMsg{.monthCardMsg = {{.type = 1, .isOpen = true, .isGet = true}}});
  EXPECT_TRUE(ButtonRed());
}

TEST_F(WelfarePanel, DaysAreSignedAndTheirSumsClaimed) {
  OpenFeature(kClockIn);
  // For days 2 is signed and 1 can be signed; for sums 1 is ready to claim. The 5 lights nothing,
  // since no cell has that sum: the second is 4.
  Receive(msg::S2CClockIn{
      .day = 3, .everydayClockIn = {{1, 2}, {2, 2}, {3, 2}, {4, 1}}, .clockInSpecial = {{2, 1}, {5, 1}}, .period = 1});
  EXPECT_TRUE(ButtonRed());
  const auto page = OpenTab<EveryDayAwardView>(3);
  const auto days = page->Node().AllBelow<EveryDayAwardCell>();
  EXPECT_EQ(States<EveryDayAwardCell>(page), "xxx!----");
  EXPECT_EQ(States<EveryDayCumulativeAwardCell>(page), "!---");
  EXPECT_EQ(ItemsIn(RefTo(&page->sliderDay->Node())), "100003x50 101008x2 101006x3 107016");
  EXPECT_EQ(Seen(days.at(1)->txtDay) + Seen(days.at(1)->txtVip) + " " + Seen(days.at(1)->txtCount), "第2天贵宾3 2倍 3");
  EXPECT_EQ(Seen(page->txtCount), "已签到3天");
  // Four sums split the bar into quarters. Three days are past the first sum, 2, and halfway to
  // the second, 4: 1 + (3 - 2) / (4 - 2) = 1.5 quarters.
  EXPECT_FLOAT_EQ(page->sliderDay->Value(), 1.5f / 4);
  EXPECT_EQ(Seen(page->txtNeedSignDay) + Seen(page->bgLoader1), "4reward_1");

  Press(days.at(3)->btnGet);
  EXPECT_EQ(Sent<msg::C2SSignClockIn>()->day, 4);
  // Tab 3 stays red after this for the sum of 2, which is still unclaimed.
  Receive(msg::S2CSignClockIn{.day = 4, .period = 1});
  EXPECT_EQ(States<EveryDayAwardCell>(page), "xxxx----");
  EXPECT_EQ(Tabs(), "1! 3! 5 ");
  Receive(msg::S2CClockIn{.day = 4, .period = 1});
  EXPECT_EQ(Seen(page->txtCount), "已签到4天");
  Press(page->everyDayCumulativeAwardCells.at(0)->btnGet);
  EXPECT_EQ(Sent<msg::C2SGetClockIn>()->day, 2);
  Receive(msg::S2CGetClockIn{.day = 2, .period = 1});
  EXPECT_EQ(States<EveryDayCumulativeAwardCell>(page), "x!--");
  EXPECT_EQ(Tabs(), "1! 3! 5 ");
  Receive(msg::S2CClockIn{.period = 2});
  EXPECT_EQ(States<EveryDayAwardCell>(page), "-") << "a new period has days of its own";
  EXPECT_FALSE(page->txtNeedSignDay->IsLive()) << "and may lead to no great prize";
}

TEST_F(WelfarePanel, TheClockInFreesAReachedSumAndShowsTheDate) {
  // Arrives before the page exists, so it has to be kept. Day 8 readies the sum of exactly 8; the
  // smaller ones stay "-", as no list says that they wait.
  Receive(msg::S2CClockIn{.day = 8, .period = 1});
  const auto page = OpenTab<EveryDayAwardView>(3);
  EXPECT_EQ(States<EveryDayCumulativeAwardCell>(page), "---!");
  EXPECT_EQ(Seen(page->txtNeedSignDay), "8");
  EXPECT_EQ(Seen(page->txtMonth) + Seen(page->txtDay2) + Seen(page->txtNongLi), "五月15四月初八");
  EXPECT_EQ(Seen(page->txtDate), "2024/5/15 星期三");
  EXPECT_TRUE(Seen(page->txtFestivalDay).starts_with("距"));
  EXPECT_EQ(Shown(page->seasons.at(0), "spring") + Shown(page->seasons.at(1), "summer"), "summer");
  EXPECT_EQ(EveryDayAwardView::NumberToChinese(12), "一十二");
}

TEST_F(WelfarePanel, LevelGiftsAreAskedForSortedAndClaimed) {
  // Before the scene is entered nothing is sent. Afterwards the command goes out with 0, which
  // asks for the state, whereas a gift's id claims that gift.
  WelfareProxy::Request();
  Settle();
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_LEVELGIFT_REWARD));
  EnterScene();
  GiveRole({.level = 15});
  GiveBagCells(10);
  WelfareProxy::Request();
  Settle();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEVELGIFT_REWARD, 0));

  // Lives on the stack, so it has to leave the facade before the test returns.
  Welfare_Panel_LevelGiftMediator mediator;
  Facade::RegisterMediator(mediator);
  const auto page = OpenPage<Welfare_Panel_LevelGift>(N::SHOW_FULI_DENGJIJIANGLIVIEW);
  // Id, level and items. At level 15 gift 9 can be claimed, 8 is out of reach and 7 is claimed by
  // the message below, so the rows run 9, 8, 7.
  for (const LevelGiftVO& gift : std::vector<LevelGiftVO>{
           {7, 5, "101001|2"}, {8, 40, "101001,101002,101003,101004|6"}, {9, 10, "101003|4,101005"}}) {
    Welfare_Panel_LevelGiftProxy::Instance()->LevelGiftDataList.push_back(New<LevelGiftVO>(gift));
  }
  ForgetSent();
  Receive(ProtocolOut::CMD_LEVELGIFT_REWARD, "7");
  const auto rows = page->Node().AllBelow<Welfare_Panel_LevelGiftItem>();
  EXPECT_EQ(ItemsIn(rows.at(0)->iconFather), "101003x4 101005");
  EXPECT_EQ(Seen(rows.at(0)->weiDaDao) + Seen(rows.at(1)->weiDaDao) + Seen(rows.at(2)->weiDaDao), "-未达成已领取");
  EXPECT_EQ(ItemsOf(std::vector{page->icon}), "101004x6");
  Press(rows.at(0)->lingQuBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_LEVELGIFT_REWARD, 9));
  Facade::RemoveMediator(mediator.MediatorName());
}

TEST_F(WelfarePanel, TheHiddenSevenDaysFollowTheServer) {
  auto& week = SevenDayAwardProxy::Instance();
  // Pairs of day and status: 1 can be signed, 2 is signed. Day 99 lies outside the week and
  // mustn't upset the rest.
  Receive(msg::S2CSevenDaySignInfo{.isReward = true, .isClose = false, .daySign = {{1, 1}, {2, 1}, {3, 3}, {99, 2}}});
  Receive(msg::S2CSignSevenDay{.day = 2, .isClose = false});
  EXPECT_EQ(week.SevenDayAwardInfoDic().At(1).status, 1);
  EXPECT_EQ(week.SevenDayAwardInfoDic().At(2).status, 2);
  EXPECT_TRUE(week.IsRedPoint && week.IsTabOpen());
  Receive(msg::S2CSignSevenDay{.day = 1, .isClose = true});
  EXPECT_FALSE(week.IsRedPoint || week.IsTabOpen());
}

}  // namespace G::rewardstest
