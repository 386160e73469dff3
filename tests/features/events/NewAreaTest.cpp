/*
 * Checks the new-area panel by sending it raw activity records and the messages of other features,
 * then reading its tabs and pages back as text. The records go into a shared proxy, from which the
 * panel decides which tabs to list and the pages build their rows. Some tabs also depend on
 * another feature's own state, which a test must supply as well. Opening, closing and list changes
 * take time, so the helpers run the clock before anything is read. Claims and purchases are judged
 * by the command sent, and the server's reply is then played in by hand.
 */
#include "config/helpers/GameApp.h"
#include "config/records/StartSLabelPo.h"
#include "features/bosses/rewards/BossFirstKillMediator.h"
#include "features/bosses/rewards/BossRewardMediator.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/newarea/ActivityConsumeMediator.h"
#include "features/events/newarea/ActivityFunctionalMediator.h"
#include "features/events/newarea/ActivityFundMediator.h"
#include "features/events/newarea/FundTrackMediator.h"
#include "features/events/newarea/NewAreaActivityPanel.h"
#include "features/events/newarea/NewAreaDrawMediator.h"
#include "features/events/newarea/NewAreaPage.h"
#include "features/events/newarea/NewAreaRechargePage.h"
#include "features/events/newarea/StartSLTabData.h"
#include "features/events/newarea/TotalRechargeGoldMediator.h"
#include "features/games/GameNotes.h"
#include "features/games/appraisal/AppraisalView.h"
#include "features/recharge/NewServerRechargeProxy.h"
#include "features/recharge/newserver/NewServerRechargeView.h"
#include "features/shop/ShopNotes.h"
#include "features/welfare/offers/OpenServerGiftMediator.h"
#include "features/welfare/offers/OpenServerOnlyBuyMediator.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Bosses.h"
#include "net/messages/Games.h"
#include "tests/GiveTables.h"
#include "tests/Tap.h"
#include "tests/features/welfare/TracksTest.h"
#include "tests/hud/main/Overheard.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G::rewardstest {

class NewArea : public TracksTest {
 protected:
  using Kind = NewAreaActivityIds;
  // In the checks below the arguments after this command are the activity's kind, its id, the key
  // of the reward and a count of 1. For example, 9, 12, 800, 1 claims the 800 reward of record 12,
  // which is of kind 9.
  static constexpr int kClaim = ProtocolIn::CMD_OPERATING_GET_AWARD;

  // The text fields mean different things from kind to kind. For the recharge kinds param3 holds
  // what was claimed and param4 what was earned, as "key|count" pairs. For kinds 9 and 10 params
  // lists the claimed keys. secondsLeft counts from kNow.
  struct Record {
    int id, kind;
    int param0 = 0;
    std::string params, param3, param4;
    int secondsLeft = 3600;
  };

  // Sends the number of records and then their fields one after another, without names, so the
  // order must match what the reader expects. The constants 71 to 75 only fill places that no test
  // varies. The end time is sent in seconds, while kNow is in milliseconds. A later call updates
  // the records it names and leaves the others in the proxy.
  static void Give(const auto&... records) {
    const auto bytes = [](const Record& r) {
      return Bytes(Varint{r.id}, Varint{r.kind}, Varint{71}, Varint{static_cast<int>(kNow / 1000) + r.secondsLeft},
                   Varint{72}, Varint{r.param0}, Varint{73}, Varint{74}, r.params, r.param3, r.param4, "75");
    };
    Receive(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, std::int16_t{sizeof...(records)}, bytes(records)...);
  }
  // Runs the clock until the panel is up, then returns the page asked for, which is empty if
  // another page is shown. Without a kind the first tab is chosen.
  template <class Page = NewAreaActivityPanel>
  static Ref<Page> Open(int kind = Kind::None) {
    Notify(N::OPEN_NEWAREAACTIVITY, kind);
    Run(1.1f);
    return View<Page>();
  }
  // "17* 1!": chosen, with a dot.
  static std::string Tabs() {
    const auto describe = [](const NewAreaActivityItem& tab) {
      return Format("{0}{1}{2}", tab.GetData<Ptr<StartSLTabData>>()->Po->activityId, Shown(tab.m_GoFrame, "*"),
                    Shown(tab.m_GoRedPoint, "!"));
    };
    return text::Join(RowsOf<NewAreaActivityItem>(View<NewAreaActivityPanel>()->m_Dl, describe), " ");
  }
  // The place counts from the top of the list as it stands and is not an activity kind, so it
  // depends on which tabs are listed.
  static void Choose(int place) {
    Press(RowOf<NewAreaActivityItem>(View<NewAreaActivityPanel>()->m_Dl, place));
    Settle();
  }
  // A hidden label gives an empty string, so text left over in it cannot be mistaken for something
  // the player sees.
  static std::string Said(const Ref<Text>& label) { return Shown(label, label->GetText().c_str()); }
  static std::string StateOf(const NewAreaRewardRow& row) { return Said(row.weiDaDao) + Shown(row.lingQuBtn, "claim"); }
  // Joins the visible parts of a row without separators. A row gives just "claim" when its button
  // is the only one of these parts on show.
  static Lines RechargeRows(const Ref<NewAreaRechargePage>& page) {
    return RowsOf<RechargeRewardItem>(page, [](const RechargeRewardItem& row) {
      return Said(row.Count) + Said(row.RewardCount) + Said(row.Completed) + Shown(row.GetRewardBtn, "claim");
    });
  }
};

TEST_F(NewArea, ThePanelListsWhatRunsAndIsNotUsedUp) {
  Open();
  EXPECT_EQ(Tabs(), "");
  // Kind 9 has all three of its rewards claimed, so it gets no tab. Kind 10 has two of three
  // claimed and stays. Kind 20 is missing too: the test of the other features' pages shows it once
  // its feature is unlocked and its message is in.
  Give(Record{.id = 1, .kind = 1, .param4 = "100|1"}, Record{.id = 12, .kind = 9, .params = "200,800,2000"},
       Record{.id = 13, .kind = 10, .params = "5101,5146"}, Record{.id = 19, .kind = 17}, Record{.id = 22, .kind = 20},
       Record{.id = 25, .kind = 23});
  // Tab 16 has no record in the list above. It appears because this proxy says that it is open.
  NewServerRechargeProxy::Instance().isOpen = true;
  Receive(msg::S2COpenServerGift{.openServerGiftMsg = {{.id = 1}}});
  EXPECT_TRUE(Open<ActivityFundPage>());
  EXPECT_EQ(Tabs(), "17* 16 23 1! 10");

  Choose(1);
  EXPECT_TRUE(View<NewServerRechargeView>() && !View<ActivityFundPage>());
  Choose(2);
  EXPECT_EQ(View<OpenServerGiftView>()->txtBuy->GetText(), TextOf(19910115));
  EXPECT_EQ(Tabs(), "17 16 23* 1! 10");

  Press(View<NewAreaActivityPanel>()->m_BtnClose);
  Run(1);
  EXPECT_FALSE(View<NewAreaActivityPanel>());
  EXPECT_TRUE(Open<OpenServerGiftView>(Kind::OpenServerGift));
  Notify(N::CLOSE_NEWAREAACTIVITY);
  // The used-up fund is asked for by its kind. The panel still opens, but no tab is chosen and the
  // page container stays empty.
  Open(Kind::ConsumeFund);
  EXPECT_EQ(Tabs(), "17 16 23 1! 10");
  EXPECT_EQ(View<NewAreaActivityPanel>()->m_GoPageContainer->ChildCount(), 0);
}

TEST_F(NewArea, ThePagesOfOtherFeaturesReachTheirControllers) {
  OpenFeatures({OpenSystemType::OPEN_SYSTEM_BOSSREWARD, OpenSystemType::OPEN_SYSTEM_BOSS_FIRST_KILL});
  // These records only say that the activities run. What the pages show, such as the 1/2 of the
  // boss reward, comes from the messages that follow.
  Give(Record{.id = 21, .kind = 19}, Record{.id = 22, .kind = 20}, Record{.id = 26, .kind = 24});
  Receive(msg::S2CBossReward{.isEnd = true, .bossRewardMsg = New<msg::BossRewardMsg>(2, 1, 0)});
  Receive(msg::S2CBossFirstKill{.bossFirstKillMsg = {{204001151, 0, 1, "甲"}}});
  Receive(msg::S2COpenDay{.openDay = 2, .openDay0 = 3});
  Receive(msg::S2COpenServerOnlyBuy{.openServerOnlyBuyMsg = {{.id = 3}}});
  EXPECT_TRUE(Open<BossRewardView>()->TxtDes->GetText().ends_with("1/2"));
  EXPECT_EQ(Tabs(), "19* 20! 24");
  Choose(1);
  EXPECT_TRUE(RowOf<BossFirstKillItem>(View<BossFirstKillView>(), 0)->red->Active());
  Choose(2);
  EXPECT_TRUE(RowOf<OpenServerOnlyBuyItem>(View<OpenServerOnlyBuyView>(), 0)->itemCell->itemPo);
}

TEST_F(NewArea, EachDrawCostsMoreThanTheLastAndIsPaidOnce) {
  constexpr int kDraw = ProtocolIn::CMD_OPERATING_CHOU_INFO;
  const auto drawn = [](int times, int place = 9) {
    Receive(ProtocolOut::CMD_OPERATING_CHOU_INFO, Varint{times}, Varint{place});
  };
  // 150 jade pays for the first draw at 100 but not for the second at 335, whose price then turns
  // red.
  GivePoint(kJade, 150);
  Give(Record{.id = 15, .kind = 12});
  const auto page = Open<NewAreaDrawPage>();
  EXPECT_EQ(Said(page->price) + " " + Said(page->multiples.back()), "100 5倍");
  Tap(page->btnDraw);
  EXPECT_TRUE(WasSent(kDraw));
  // Empties the tips collected so far, so that the next check sees nothing but the prize.
  Tips();
  // Places count from one, so kMultiples is the last place and matches the 5倍 label at the back of
  // the list.
  drawn(1, NewAreaDrawPage::kMultiples);
  EXPECT_EQ(Tips(), "恭喜抽中5倍");
  EXPECT_EQ(Said(page->price), "<color=#A3342C>335</color>");
  Heard prompt(N::SHOW_INSUFFICIENT_JADE);
  // The five taps fall within 1.6 seconds of the answer and must not raise the prompt. The press
  // after the loop comes 3.2 seconds after the answer, and by then the lack of jade has to be
  // announced.
  for (int i = 0; i < 5; ++i) {
    Tap(page->btnDraw);
    Run(0.4f);
  }
  EXPECT_EQ(prompt.Times(), 0) << "he taps on, and hasn't seen the price";
  Run(1.2f);
  Press(page->btnDraw);
  EXPECT_EQ(prompt.Times(), 1);
  EXPECT_FALSE(SentCommand(kDraw));
  drawn(3);
  EXPECT_TRUE(page->usedUp->Active() && !page->offer->Active());
}

TEST_F(NewArea, TheFundsAreBoughtAndTheirRewardsTaken) {
  constexpr int kInfo = ProtocolOut::CMD_FOUND_INFO, kTake = ProtocolOut::CMD_FOUND_AWARD_GET;
  const std::string locked = TextOf(21801399), early = TextOf(21801397), taken = TextOf(21801398);
  const auto states = [](const Ref<FundTrackPage>& page) {
    Run(0.5f);
    return RowsOf<FundTrackRow>(page, StateOf);
  };
  Give(Record{.id = 17, .kind = 14}, Record{.id = 18, .kind = 15});
  const auto fund = Open<FundTrackPage>(Kind::LevelFund);
  EXPECT_TRUE(WasSent(kInfo, 1));
  // The first number names the fund and the second says whether it is bought. Until then every row
  // is locked, even those whose level is already reached.
  Receive(kInfo, Varint{1}, Varint{0});
  EXPECT_EQ(states(fund), (Lines{locked, locked, locked}));
  Press(fund->buyBtn);
  EXPECT_EQ(OrderedKey(), 4001);
  Receive(kInfo, Varint{1}, Varint{1}, "");
  EXPECT_EQ(states(fund), (Lines{"claim", "claim", early}));
  EXPECT_FALSE(fund->buyBtn->IsLive());
  Press(RowOf<FundTrackRow>(fund, 0)->lingQuBtn);
  EXPECT_TRUE(WasSent(kTake, 1));
  // The reply names reward 1, which moves to the end of the list as taken, so the remaining rows
  // move up by one.
  Receive(kTake, Varint{1});
  EXPECT_EQ(states(fund), (Lines{"claim", early, taken}));

  Choose(0);
  const auto bowl = View<FundTrackPage>();
  // The second fund uses the same page class, but its packet carries one more number. Its rewards
  // have keys of their own: the row pressed here is claimed as 12, where the first fund's was 1.
  Receive(kInfo, Varint{2}, Varint{1}, "11", Varint{0});
  EXPECT_EQ(states(bowl).at(1), "claim");
  Press(RowOf<FundTrackRow>(bowl, 1)->lingQuBtn);
  EXPECT_TRUE(WasSent(kTake, 12));
}

TEST_F(NewArea, TheAppraisalIsToldToStopAndItsWaitingPrizesAreAskedForOnce) {
  Give(Record{.id = 20, .kind = 18}, Record{.id = 1, .kind = 1});
  Receive(msg::S2COpenServerAppraisal{.appraisalInfo = {{1}}});
  // The order matters: the appraisal page must be told to hide before the panel announces the next
  // page.
  Overheard heard({N::OPEN_APPRAISAL_VIEW, N::HIDE_APPRAISAL_VIEW, N::SHOW_NEWAREAACTIVITYPAGE});
  Open();
  EXPECT_EQ(Tabs(), "18*! 1");
  Choose(1);
  EXPECT_EQ(heard.Take(), "OPEN_APPRAISAL_VIEW:AppraisalView HIDE_APPRAISAL_VIEW SHOW_NEWAREAACTIVITYPAGE");

  // The first page has already asked for its state. Forgetting that request makes sure the one
  // found below comes from the second page.
  ForgetSent();
  Choose(0);  // its controller has destroyed the first page
  EXPECT_EQ(View<AppraisalView>()->Node().Parent(), View<NewAreaActivityPanel>()->m_GoPageContainer);
  EXPECT_EQ(Sent<msg::C2SGetOpenServerAppraisal>()->appraisalId, 1);

  const msg::GetOpenServerAppraisal state{1, 250, 0, {0, 0, 0, 0, 0}};
  Receive(msg::S2CGetOpenServerAppraisal{50, false, New<msg::GetOpenServerAppraisal>(state)});
  Receive(msg::S2CDoAppraisalReady{{3, 3, 3}, {8, 9, 9}});
  // Closing twice must not ask for the waiting prizes twice. The eight seconds leave time for a
  // late second request to show itself before the last check.
  Notify(N::CLOSE_NEWAREAACTIVITY);
  Notify(N::CLOSE_NEWAREAACTIVITY);
  Run(8);
  EXPECT_EQ(Sent<msg::C2SDoAppraisal>()->count, 3);
  EXPECT_FALSE(Sent<msg::C2SDoAppraisal>());
}

TEST_F(NewArea, TheNextDrawIsPaidWithBothJadesTogether) {
  const auto drawn = [](int times) {
    Receive(ProtocolOut::CMD_OPERATING_CHOU_INFO, Varint{times}, Varint{9});
    return NewAreaProxy::Instance()->CanDraw();
  };
  // The two currencies make 335 together, exactly the price of the second draw, though neither
  // would do alone.
  GivePoint(kJade, 300);
  GivePoint(100005, 35);
  EXPECT_FALSE(drawn(0)) << "no draw runs";
  Give(Record{.id = 1, .kind = Kind::LuckDraw});
  // Each call changes the number of draws before it answers, so the order counts; a braced list is
  // evaluated from left to right. After one draw 335 is enough, after two the price is higher, and
  // after three no draw is left.
  EXPECT_EQ((std::array{drawn(1), drawn(2), drawn(3)}), (std::array{true, false, false}));
}

TEST_F(NewArea, AnEmptyListHidesTheEntryAndALogoutForgetsTheRecords) {
  const auto area = NewAreaProxy::Instance();
  EXPECT_FALSE(RedPointMgr::CheckState(RedPointType::NEW_SERVER_FUND));
  Give(Record{.id = 1, .kind = 1});
  EXPECT_TRUE(area->isInRechargeActivity);
  // An empty list ends the recharge entry but keeps the record itself. Only the logout below
  // removes it.
  Receive(ProtocolOut::CMD_OPERATING_ACTIVITY_INFO, std::int16_t{0});
  EXPECT_TRUE(!area->isInRechargeActivity && area->ContainActivityByActivityId(1));
  HvsdkGameHandler::Sdk = {};  // a channel would ask its host first
  LogOut();
  EXPECT_FALSE(area->ContainActivityByActivityId(1));
}

TEST_F(NewArea, ACumulativeRewardIsTakenAsOftenAsEarned) {
  // For ever.
  GiveTable<StartSLabelPo>(R"([1, 0, "", 0, 0, 0, 0, 0, 0, 0, 1, "100|500|1000", "", "",
                               "101001|101002,101002,101001|102003", "5|1,2,20|3", "", 0, 0, 1])");
  // The 500 reward was earned twice and claimed once, so one is still to be had. The 100 reward is
  // used up, and 640 falls short of 1000.
  Give(Record{.id = 1, .kind = 1, .param0 = 640, .param3 = "100|1,500|1", .param4 = "100|1,500|2"});
  const auto page = Open<AccumulativeRechargePage>();
  const std::string taken = TextOf(21801398), lacking = "<color=#49F676FF>640</color>/<color=#FFFFFFFF>1000</color>";
  EXPECT_EQ(RechargeRows(page), (Lines{taken, "claim", lacking}));
  EXPECT_EQ(page->AccumulativeMoney->GetText() + Shown(page->Time, " ends"), "640");
  EXPECT_EQ(ItemsOf(RowOf<RechargeRewardItem>(page, 2)->RewardList), "101001x20 102003x3");

  Press(RowOf<RechargeRewardItem>(page, 1)->GetRewardBtn);
  EXPECT_TRUE(WasSent(kClaim, 1, 1, 500, 1));
  Receive(ProtocolOut::CMD_OPERATING_GET_AWARD);
  EXPECT_EQ(Tips(), TextOf(21800144));
  // Entries that do not fit must do no harm: 7 is no tier of this table, 1000 lacks a count in one
  // list and has an unreadable one in the other. The 1000 row still shows plain progress, and the
  // 100 row can be claimed again because its claim is no longer listed.
  Give(Record{.id = 1, .kind = 1, .param0 = 640, .param3 = "7|1,500|2,1000", .param4 = "100|1,500|2,1000|x"});
  EXPECT_EQ(RechargeRows(page), (Lines{"claim", taken, lacking}));
}

TEST_F(NewArea, AnOrdersRewardHasALimitAndItsPageCountsDownToTheEnd) {
  // For 60 three claims exhaust the limit, although five were earned. For 300 one of two is
  // claimed and no further one is earned yet. For 980 one is earned and unclaimed, so that is the
  // claim expected to go out.
  Give(Record{
      .id = 3, .kind = 3, .param0 = 640, .param3 = "60|3,300|1", .param4 = "60|5,300|1,980|1", .secondsLeft = 5});
  const auto page = Open<SingleOrderRechargePage>();
  const auto open = [](int claimed, int limit) {
    return Format("{0}(<color=#49F676FF>{1}</color>/{2})claim", TextOf(21801407), claimed, limit);
  };
  EXPECT_EQ(RechargeRows(page), (Lines{TextOf(21801408), open(1, 2), open(0, 1)}));
  EXPECT_EQ(page->AccumulativeMoney->GetText(), "640");
  Press(RowOf<RechargeRewardItem>(page, 1)->GetRewardBtn);
  Press(RowOf<RechargeRewardItem>(page, 2)->GetRewardBtn);
  EXPECT_TRUE(WasSent(kClaim, 3, 3, 980, 1));
  EXPECT_NE(page->Time->GetText(), TextOf(22500117));
  // Six seconds pass the five that were left, so the countdown must switch to its final text while
  // the page stays open.
  GameApp::SetCurrentTime(kNow + 6000);  // the server's clock may be known only now
  Run(0.1f);
  EXPECT_EQ(page->Time->GetText(), TextOf(22500117));
}

TEST_F(NewArea, EachDailyRechargePageShowsAndClaimsItsOwnRecord) {
  Give(Record{.id = 2, .kind = 2, .param0 = 310, .param3 = "60|1", .param4 = "60|1,300|1"},
       Record{.id = 4, .kind = 4, .param0 = 70, .param4 = "60|1"});
  const auto total = Open<DailyCumulativeRechargePage>();
  EXPECT_EQ(RechargeRows(total),
            (Lines{TextOf(21801398), "claim", "<color=#49F676FF>310</color>/<color=#FFFFFFFF>980</color>"}));
  Press(RowOf<RechargeRewardItem>(total, 1)->GetRewardBtn);
  EXPECT_TRUE(WasSent(kClaim, 2, 2, 300, 1));

  Choose(1);
  const auto orders = View<DailyRechargePage>();
  Press(RowOf<RechargeRewardItem>(orders, 0)->GetRewardBtn);
  EXPECT_TRUE(WasSent(kClaim, 4, 4, 60, 1));
  Give(Record{.id = 4, .kind = 4, .param0 = 70, .param3 = "60|1", .param4 = "60|1"});
  // The new record 4 changes this page only. The page shown earlier keeps the 310 of record 2, so
  // the two do not mix up their sums.
  EXPECT_EQ(RechargeRows(orders).at(0), TextOf(21801408));
  EXPECT_EQ(total->AccumulativeMoney->GetText() + " " + orders->AccumulativeMoney->GetText(), "310 70");
}

TEST_F(NewArea, TheTotalsRewardsAreSortedByStateAndKnownByTheirWholeKey) {
  // 100 is claimed and 10 is not, though "100" begins with "10". A search for part of the text
  // would wrongly mark 10 as taken.
  Give(Record{.id = 5, .kind = 5, .param0 = 120, .param3 = "100|1", .param4 = "10|1,100|1"});
  const auto page = Open<TotalRechargeGoldView>();
  const auto rows = RowsOf<TotalRechargeTypeGoldItemView>(
      page, [](const auto& row) { return ItemsIn(row.parent) + " " + Said(row.txtState) + Said(row.txtProgress); });
  EXPECT_EQ(rows, (Lines{"101001x5 101002x1 " + TextOf(21801414),
                         "101001x20 102003x3 <color=#47F675FF>120</color>/<color=#FFFFFFFF>1000</color>",
                         "101002x2 " + TextOf(21801398)}));
  // Rows are ordered claimable, unfinished, taken. Pressing from the bottom gives the tip for a
  // taken reward first, then the one for a missing sum, and last the claim for 10.
  for (int i : {2, 1, 0}) Press(RowOf<TotalRechargeTypeGoldItemView>(page, i)->btnTakeReward);
  EXPECT_EQ(Tips(), TextOf(21801412) + "\n" + TextOf(21801411));
  EXPECT_TRUE(WasSent(kClaim, 5, 5, 10, 1));
  EXPECT_EQ(Tabs(), "5*!");

  // The claimed keys come without counts here and must still be read as taken, which puts out the
  // red point.
  Give(Record{.id = 5, .kind = 5, .param0 = 120, .param3 = "10,100"});
  EXPECT_EQ(ItemsIn(RowOf<TotalRechargeTypeGoldItemView>(page, 2)->parent), "101002x2");
  EXPECT_FALSE(NewAreaProxy::Instance()->showRedPoint());
}

TEST_F(NewArea, SpendingAndFunctionRewardsAreClaimedByTheirOwnKeys) {
  Give(Record{.id = 12, .kind = 9, .param0 = 800, .params = "200"},
       Record{.id = 13, .kind = 10, .params = "5131", .param3 = "5101"});
  const auto spending = Open<ActivityConsumePage>();
  EXPECT_EQ(RowsOf<ActivityConsumeItem>(spending, [](const auto& row) { return StateOf(row) + Said(row.txtProgress); }),
            (Lines{TextOf(21801398), "claim", "<color=#49F676FF>800</color>/<color=#FFFFFFFF>2000</color>"}));
  Press(RowOf<ActivityConsumeItem>(spending, 1)->lingQuBtn);
  EXPECT_TRUE(WasSent(kClaim, 9, 12, 800, 1));

  Choose(1);
  const auto functions = View<ActivityFunctionalPage>();
  EXPECT_EQ(RowsOf<ActivityFunctionalItem>(functions, StateOf), (Lines{"claim", TextOf(21801397), TextOf(21801398)}));
  const auto first = RowOf<ActivityFunctionalItem>(functions, 0);
  EXPECT_EQ(first->titleText->GetText(), "完成<color=#D35E35>师门任务</color>");
  Press(first->lingQuBtn);
  EXPECT_TRUE(WasSent(kClaim, 10, 13, 5101, 1));
}

TEST_F(NewArea, TheInvestmentIsBoughtAndPaysAsTheLevelRises) {
  Give(Record{.id = 19, .kind = 17});
  const auto page = Open<ActivityFundPage>(Kind::InvestLevel);
  GivePoint(kJade, 880);
  Press(page->buyBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_INVESTFUND_BUY, 17));

  // A param0 of 1 marks the fund as bought, params lists the claimed level and param3 names 40.
  // That row still says the level is too low, and the red point stays dark, until the role reaches
  // 40.
  Give(Record{.id = 19, .kind = 17, .param0 = 1, .params = "20", .param3 = "40"});
  const auto rows = [&] {
    return RowsOf<ActivityFundItem>(page, [](const auto& row) {
      return StateOf(row) + Shown(row.AlreadyGet, "taken") + Shown(row.txtProgress, "too low");
    });
  };
  EXPECT_FALSE(page->buyBtn->IsLive() || Lit(RedPointType::NEW_SERVER_FUND));
  EXPECT_EQ(rows(), (Lines{"taken", "too low", TextOf(21801399)}));
  GiveLevel(40);
  EXPECT_TRUE(Lit(RedPointType::NEW_SERVER_FUND));
  EXPECT_EQ(rows().at(1), "claim");
  Press(RowOf<ActivityFundItem>(page, 1)->lingQuBtn);
  EXPECT_TRUE(WasSent(kClaim, 17, 19, 40, 1));
}

TEST_F(NewArea, TheDailyFundSharesThePageAtItsOwnPrice) {
  // Both funds use one page class, so the price and the kind sent must follow the chosen tab: 680
  // and kind 7 here, 880 and kind 17 for the other.
  Give(Record{.id = 19, .kind = 17}, Record{.id = 14, .kind = 7});
  Open();
  Choose(1);
  GivePoint(kJade, 680);
  Press(View<ActivityFundPage>()->buyBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_INVESTFUND_BUY, 7));
  GiveLevel(20);
  Give(Record{.id = 14, .kind = 7, .param0 = 1, .param3 = "20"});
  EXPECT_FALSE(View<ActivityFundPage>()->buyBtn->IsLive());
  Press(RowOf<ActivityFundItem>(View<ActivityFundPage>(), 0)->lingQuBtn);
  EXPECT_TRUE(WasSent(kClaim, 7, 14, 20, 1));

  // Record 14 alone was sent again above, yet the other fund is still listed. The 680 jade given
  // for the daily fund does not cover its 880, so the press prompts and sends no purchase.
  Choose(0);
  EXPECT_EQ(Said(View<ActivityFundPage>()->price), "880");
  Heard prompt(N::SHOW_INSUFFICIENT_JADE);
  Press(View<ActivityFundPage>()->buyBtn);
  EXPECT_EQ(prompt.Times(), 1);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_INVESTFUND_BUY));
}

}  // namespace G::rewardstest
