/*
 * Tests the panel of timed activities, its pages, the requests they send and the red points they
 * light. A test starts an activity with a message holding the player's records and the base
 * records, opens the panel and compares the page's widgets as short strings. It then presses
 * buttons, looks at the request sent, and plays the server by receiving an answer, after which the
 * same page and red point are read again. The proxy keeps the activities between messages, so
 * restarting a kind updates a page that is already open. Hunts, cooldowns and countdowns also
 * depend on the game time that a test lets pass.
 */
#include "features/events/EventNotes.h"
#include "features/events/ExcitingActivityProxy.h"
#include "features/events/OwnNotes.h"
#include "features/events/exciting/CostLeagueMediator.h"
#include "features/events/exciting/ExcitingActivityMediator.h"
#include "features/events/exciting/ExcitingServerRechargeMediator.h"
#include "features/events/exciting/ExcitingStepsMediator.h"
#include "features/events/exciting/ExcitingThemeGiftMediator.h"
#include "features/events/exciting/HuntTreasureMediator.h"
#include "features/events/exciting/SevenLoginMediator.h"
#include "features/events/exciting/SpecialTimeMediator.h"
#include "features/items/ItemNotes.h"
#include "features/items/ResourcePointType.h"
#include "features/recharge/gifts/OptionalGiftMediator.h"
#include "features/shop/PayOrPrompt.h"
#include "features/shop/ShopNotes.h"
#include "hud/HudNotes.h"
#include "hud/main/CommonTips.h"
#include "hud/main/CommonTipsView.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/Asked.h"
#include "net/messages/Events.h"
#include "net/messages/Items.h"
#include "tests/EnterScene.h"
#include "tests/GiveItem.h"
#include "tests/Tap.h"
#include "tests/features/recharge/RewardsTest.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

namespace G::rewardstest {

// The helpers play the server and turn widgets into text, so that a test is left with its records,
// its presses and the strings it expects.
class ExcitingActivities : public PaidRewardsTest {
 protected:
  using Kind = ExcitingActivityType;
  using Event = msg::S2CActivityOpen;
  // The pages write the starting month without a leading zero and the ending month with one; the
  // comparison is exact.
  static constexpr char kPeriod[] = "5月15日-05月21日";

  static ExcitingActivityProxy& Model() { return ExcitingActivityProxy::Instance(); }
  // The id and both dates are overwritten here, so callers fill in just the records. Starting a
  // kind that already runs is allowed, and several tests use it to send new records to an open
  // page.
  static void Start(Kind kind, Event event = {}) {
    event.id = static_cast<int>(kind);
    event.startTime = kNow;
    event.endTime = "2024-05-21";
    Receive(std::move(event));
  }
  static void End(Kind kind) { Receive(msg::S2CActivityClose{.id = static_cast<int>(kind)}); }
  // Opens the panel, and answers its first page or itself.
  template <class V>
  static Ref<V> Open() {
    Notify(N::SHOW_EXCITING_ACTIVITY_VIEW);
    Run(1);
    return View<V>();
  }
  // Describes the items in the order of the scene tree. Hidden ones are left out: a panel with
  // three running kinds yields three toggles, though it holds more.
  template <class Item>
  static Lines Each(const Ref<Component>& parent, auto describe) {
    Lines lines;
    for (const auto& item : parent->Node().AllBelow<Item>()) lines.push_back(describe(*item));
    return lines;
  }
  // Buttons that are hidden add nothing, while a step without a reward keeps the blank after its
  // word, as in "(300/500) pay ".
  static std::string Offer(const PayTargetRow& row) {
    return Shown(row.btnGet, " get ") + Shown(row.btnGoWay, " pay ") + Shown(row.gobjStates.at(2), " taken ") +
           ItemsIn(row.gobjLayoutReward);
  }
  static Lines Steps(const Ref<PayStepsView>& page) {
    return Each<ExcitingStepRow>(page->LoopScrollRect, [](const auto& row) { return Seen(row.txtName) + Offer(row); });
  }
  // The steps 11, 12 and 13 stand at 100, 300 and 500. The part "7" in the second reward has no
  // count and is dropped, and the third step has no reward at all.
  static void StartRecharge(int total, const char* taken) {
    Start(Kind::CumulativeRecharge,
          {.activityCumulativeRechargeMsg = New<msg::ActivityCumulativeRechargeMsg>(total, taken),
           .activityCumulativeRechargeBaseMsg = {
               {11, 100, "101001|2,101002|3"}, {12, 300, "101003|4,7"}, {13, 500, ""}}});
  }
  // The second number of a base record picks the card, so gifts 11 and 12 share the first one. The
  // third is the price, which on card three is a product key. The player's records are out of
  // order on purpose, and 99 has no base record and must not show.
  static void StartThemeGifts(int productKey) {
    Start(Kind::ThemeGift, {.activityThemeGiftMsg = {{33, 0}, {21, 0}, {99, 0}, {11, 0}},
                            .activityThemeGiftBaseMsg = {{11, 1, 0, "101001|2"},
                                                         {12, 1, 80, "101002|3"},
                                                         {21, 2, 60, "101003|4"},
                                                         {33, 3, productKey, "102001|5"}}});
  }
  // The wait is in seconds until the next free hunt, and the count is the hunts made so far. The
  // stage at 5 is already taken; 77 matches no base record and gets no box.
  static Ptr<msg::ActivityWabaoMsg> Hunts(int wait, int count) {
    return New<msg::ActivityWabaoMsg>(msg::ActivityWabaoMsg{wait, count, {{5, 1}, {10, 0}, {20, 0}, {77, 0}}});
  }
  // A base record holds a treasure of the wheel first, then a stage's reward and the number of
  // hunts it needs: 5, 10 and 20.
  static Ref<HuntTreasureView> OpenHunt(int wait, int count) {
    Start(Kind::HuntTreasure, {.activityWabaoMsg = Hunts(wait, count),
                               .activityWabaoBaseMsg = {{1, "101001|2", 0, 0, "102001|6", 5},
                                                        {2, "101002|3", 0, 0, "102002|7", 10},
                                                        {3, "101003|4", 0, 0, "102003|8", 20}}});
    return Open<HuntTreasureView>();
  }
  // How many were asked for.
  static int AwaitHunt() {
    Ptr<msg::C2SActivityWabao> hunt;
    return Until([&] { return bool(hunt = Sent<msg::C2SActivityWabao>()); }) ? hunt->type : 0;
  }
};

TEST_F(ExcitingActivities, ThePanelTurnsToTheFirstKindWhenOneEnds) {
  // An unlocked feature alone isn't enough to show the panel; an activity has to run as well.
  OpenFeature(OpenSystemType::OPEN_SYSTEM_EXCITING_ACTIVITY);
  EXPECT_FALSE(Model().ShowExcitingActivity());
  // Started in another order than the tabs are expected in, which shows that the panel sorts them
  // itself.
  for (const Kind kind : {Kind::HuntTreasure, Kind::ThemeGift, Kind::OptionalGift}) Start(kind);
  EXPECT_TRUE(Model().ShowExcitingActivity());
  const auto panel = Open<ExcitingActivityView>();
  EXPECT_EQ(Each<Toggle>(panel, [](const auto& tab) { return tab.Node().Name(); }),
            (Lines{"ThemeGift", "OptionalGift", "HuntTreasure"}));
  EXPECT_EQ(Seen(View<ExcitingThemeGiftView>()->TxtCountDown), kPeriod);

  Press(panel->toggles.at(4));
  EXPECT_TRUE(View<OptionalGiftView>());
  EXPECT_FALSE(View<ExcitingThemeGiftView>());
  // A kind that starts while the panel is open neither takes the player off the current page nor
  // adds its tab.
  Start(Kind::CostLeague);
  EXPECT_TRUE(View<OptionalGiftView>());
  EXPECT_FALSE(panel->toggles.at(8)->IsLive()) << "until it is opened again";
  // The hunt isn't the page on show, yet its end still sends the panel back to its first page.
  End(Kind::HuntTreasure);
  EXPECT_EQ(Seen(View<ExcitingThemeGiftView>()->TxtCountDown), kPeriod);
  EXPECT_FALSE(View<OptionalGiftView>());

  Heard closed(N::UPDATE_EXCITING_ACTIVITY_VIEW), hidden(N::HIDE_COST_LEAGUE_VIEW);
  // The hunt has already ended above, so three of these four kinds are still running, and three
  // updates are expected. The panel is gone once none is left.
  for (const Kind kind : {Kind::ThemeGift, Kind::OptionalGift, Kind::HuntTreasure, Kind::CostLeague}) End(kind);
  EXPECT_EQ(std::pair(closed.Times(), hidden.Times()), std::pair(3, 1));
  EXPECT_FALSE(panel);
}

TEST_F(ExcitingActivities, EveryPageBearsAnActivityWithoutRecords) {
  // The events carry nothing but id and dates, so pressing through the tabs makes the pages cope
  // with absent records.
  for (int kind = 1; kind <= 9; ++kind) Start(static_cast<Kind>(kind));
  // The second visit would show tabs left over from the first as a count above 9.
  for (const char* visit : {"first", "second"}) {
    const auto panel = Open<ExcitingActivityView>();
    for (const auto& tab : panel->toggles) Press(tab);
    EXPECT_EQ(panel->tabParent->ChildCount(), 9) << visit;
    Press(panel->btnClose);
    EXPECT_FALSE(panel) << visit;
  }
  HvsdkGameHandler::Sdk = {};  // with a channel, the logout would wait for its answer
  LogOut();
  EXPECT_TRUE(Model().dicActivity.empty());
}

TEST_F(ExcitingActivities, AnUnreadableRewardCostsItsOwnActivityOnly) {
  const auto startLeague = [](const char* reward) {
    Start(Kind::CostLeague, {.activityCostLeagueMsg = {{1, 900, 120, false}},
                             .activityCostLeagueBaseMsg = {{1, 1000, 100, "101001|2"}, {2, 2000, 200, reward}}});
  };
  // The league first runs with readable rewards, so the test also covers an activity that turns
  // bad later.
  startLeague("101002|3");
  // Both messages are handled in the same frame, where a failure in the first could keep the
  // second from being handled.
  InOneFrame([&] {
    startLeague("101002|many");
    StartRecharge(300, "x|11");
  });
  // The one failure is the count "many". The "x" in the list of taken steps is skipped without
  // one, and step 11 beside it still counts.
  EXPECT_EQ(TakeCaught(), 1u);
  EXPECT_EQ(Each<Toggle>(Open<ExcitingActivityView>(), [](const auto& tab) { return tab.Node().Name(); }),
            Lines{"CumulativeRecharge"});
  EXPECT_EQ(Steps(View<ExcitingRechargeView>()).at(0), "(100/100) taken 101001x2 101002x3");
  // With an own score of 120 against 100 the first target would be claimable, so a dark red point
  // shows that the whole activity was dropped, not just its second target.
  EXPECT_FALSE(Lit(RedPointType::EXCITING_COST_LEAGUE));
}

TEST_F(ExcitingActivities, ARechargeStepIsClaimedOnceTheTotalReachesIt) {
  StartRecharge(300, "11");
  EXPECT_TRUE(Lit(RedPointType::EXCITING_RECHARGE));
  const auto page = Open<ExcitingRechargeView>();
  EXPECT_EQ(Seen(page->txtLeftTime), kPeriod);
  // Progress is capped at the step's target: 300 reads as 100/100 on the first step but as 300/500
  // on the last.
  EXPECT_EQ(Steps(page), (Lines{"(100/100) taken 101001x2 101002x3", "(300/300) get 101003x4", "(300/500) pay "}));
  Press(page->Node().AllBelow<ExcitingStepRow>().at(1)->btnGet);
  EXPECT_EQ(Sent<msg::C2SActivityCumulativeRechargeAward>()->id, 12);
  // The answer brings the whole record, a new total included. With 310 the step at 500 is still
  // out of reach and the others are taken, so the red point goes out.
  Receive(msg::S2CActivityCumulativeRechargeAward{New<msg::ActivityCumulativeRechargeMsg>(310, "11|12")});
  EXPECT_FALSE(Lit(RedPointType::EXCITING_RECHARGE));
  EXPECT_EQ(Steps(page), (Lines{"(100/100) taken 101001x2 101002x3", "(300/300) taken 101003x4", "(310/500) pay "}));
  Heard commerce(N::COMMERCETOTALVIEW_OPEN);
  Press(page->Node().AllBelow<ExcitingStepRow>().at(2)->btnGoWay);
  EXPECT_EQ(commerce.Take<int>(), std::vector{2});
}

TEST_F(ExcitingActivities, ANewPeriodForgetsTheStepsTakenInTheLast) {
  StartRecharge(300, "11|12");
  // If the old list survived, step 11 would read as taken and there would be nothing to claim at a
  // total of 100.
  StartRecharge(100, "");
  EXPECT_TRUE(Lit(RedPointType::EXCITING_ACTIVITY));
  const auto page = Open<ExcitingRechargeView>();
  EXPECT_EQ(Steps(page).at(0), "(100/100) get 101001x2 101002x3");
  StartRecharge(500, "11");  // paid meanwhile
  EXPECT_EQ(Steps(page), (Lines{"(100/100) taken 101001x2 101002x3", "(300/300) get 101003x4", "(500/500) get "}));
  // This message has base records but no record of the player. The steps shrink to one and the
  // total reads 0, while step 11, listed as taken in the message before, still shows as taken.
  Start(Kind::CumulativeRecharge, {.activityCumulativeRechargeBaseMsg = {{11, 100, ""}}});
  EXPECT_EQ(Steps(page), Lines{"(0/100) taken "}) << "told without the player's own record";
}

TEST_F(ExcitingActivities, TheCostPageHasItsOwnTotalAndRequest) {
  Start(Kind::CumulativeCost, {.activityCumulativeCostMsg = New<msg::ActivityCumulativeCostMsg>(70, ""),
                               .activityCumulativeCostBaseMsg = {{4, 50, "101001|2"}}});
  const auto page = Open<ExcitingCostView>();
  EXPECT_TRUE(Lit(RedPointType::EXCITING_COST));
  Press(page->Node().AllBelow<ExcitingStepRow>().at(0)->btnGet);
  EXPECT_EQ(Sent<msg::C2SActivityCumulativeCostAward>()->id, 4);
  // Kept in a variable because the same answer is received twice: once while the activity runs and
  // once after its end.
  const msg::S2CActivityCumulativeCostAward award{New<msg::ActivityCumulativeCostMsg>(70, "4")};
  Receive(award);
  EXPECT_EQ(Steps(page), Lines{"(50/50) taken 101001x2"});

  End(Kind::CumulativeCost);
  Heard updated(N::UPDATE_EXCITING_COST_VIEW);
  // An answer that comes after the end must not wake the page, as there is no activity left to put
  // the record in.
  Receive(award);
  EXPECT_EQ(updated.Times(), 0);
}

TEST_F(ExcitingActivities, EitherScoreReachesATargetOfTheLeague) {
  // A player's record holds the target's id, the server's score, the own score and whether it is
  // taken. The base record has the two scores to reach in the same order.
  Start(Kind::CostLeague, {.activityCostLeagueMsg = {{1, 900, 120, false}, {2, 900, 120, false}},
                           .activityCostLeagueBaseMsg = {{1, 1000, 100, "101001|2"}, {2, 2000, 200, "101002|3"}}});
  const auto page = Open<CostLeagueView>();
  const auto rows = [&] {
    return Each<CostLeagueItem>(page->LoopScrollRect, [](const auto& row) {
      return Seen(row.txtServerScore) + " " + Seen(row.txtOwnScore) + Offer(row);
    });
  };
  // The first target is claimable through the own score, 120 against 100, although the server has
  // 900 of 1000. The second has reached neither score.
  EXPECT_EQ(rows(), (Lines{"900/1000 100/100 get 101001x2", "900/2000 120/200 pay 101002x3"}));
  Press(page->Node().AllBelow<CostLeagueItem>().at(0)->btnGet);
  EXPECT_EQ(Sent<msg::C2SActivityCostLeagueAward>()->id, 1);
  Receive(msg::S2CActivityCostLeagueAward{New<msg::ActivityCostLeagueMsg>(1, 950, 120, true)});
  // The refresh replaces the record of target 2; target 3 has no base record and gets no row. With
  // 950 of 2000 and 150 of 200 nothing can be claimed.
  Receive(msg::S2CActivityCostLeagueRefresh{{{2, 950, 150, false}, {3, 950, 150, false}}});
  EXPECT_FALSE(Lit(RedPointType::EXCITING_COST_LEAGUE));
  // The new server score applies to both records: the first goes from 950 to a capped 1000/1000,
  // and the second reaches 2000 and becomes claimable while its own score stays at 150.
  Receive(msg::S2CActivityCostLeagueScore{2000});
  EXPECT_EQ(rows(), (Lines{"1000/1000 100/100 taken 101001x2", "2000/2000 150/200 get 101002x3"}));
  EXPECT_TRUE(Lit(RedPointType::EXCITING_COST_LEAGUE));
}

TEST_F(ExcitingActivities, ThemeGiftsAreBoughtWithIngotsAndGiveWayToTheNext) {
  StartThemeGifts(6001);
  const auto page = Open<ExcitingThemeGiftView>();
  const auto cards = [&] {
    return Each<ThemeGiftCard>(page, [](const auto& card) {
      return Seen(card.TxtPrice) + " " + ItemsIn(card.GridReward) + Shown(card.GobjRedPoint, "!") +
             (card.TxtNull->IsLive() ? " bought" : Grey(card.BtnBuy->Node().template Get<Image>()));
    });
  };
  // Uses Tap instead of Press, and cards are counted from 0, so card 1 is the gift for silver.
  const auto buy = [&](int card) { Tap(page->EveryDayGiftItems.at(card)->BtnBuy); };
  // The free gift carries the red mark, the one for 60 silver is grey as the player has none, and
  // the product 6001 is shown with its price of 12.
  EXPECT_EQ(cards(), (Lines{"0 101001x2!", "60 101003x4 grey", "12 102001x5"}));
  EXPECT_TRUE(Lit(RedPointType::EXCITING_THEMEGIFT));
  // The page is already open, so the card has to lose its grey when the new balance comes in.
  Receive(msg::S2CPointMsg{.pointId = ResourcePointType::SILVERINGOT, .num = 60});
  EXPECT_EQ(cards().at(1), "60 101003x4");
  buy(1);
  EXPECT_EQ(Sent<msg::C2SActivityBuyThemeGift>()->giftId, 21);
  buy(0);
  EXPECT_EQ(Sent<msg::C2SActivityBuyThemeGift>()->giftId, 11);
  Receive(msg::S2CActivityBuyThemeGift{New<msg::ActivityThemeGiftMsg>(21, 1)});
  // The answer names gift 12, not the 11 that was asked for: it takes over the first card, with
  // its own price of 80.
  Receive(msg::S2CActivityBuyThemeGift{New<msg::ActivityThemeGiftMsg>(12, 0)});
  EXPECT_EQ(cards(), (Lines{"80 101002x3 grey", "60 101003x4 bought", "12 102001x5"}));

  Heard prompt(N::HANDLER_GOLD_NOT_HAVE);
  buy(0);
  EXPECT_EQ(prompt.Times(), 0) << "the second half of a double tap";
  // Lets the pause after a tap run out, so that the next one counts.
  Run(1);
  EXPECT_FALSE(Lit(RedPointType::EXCITING_THEMEGIFT));

  buy(0);
  EXPECT_FALSE(Sent<msg::C2SActivityBuyThemeGift>());
  // The shortage message carries the way to go on: once there is enough gold, ActionBuy sends the
  // request for the same gift that the tap could not buy.
  const auto shortage = prompt.Take<Ptr<GoldNotHaveMessage>>().at(0);
  EXPECT_EQ(shortage->GoldNeedNum, 80);
  GivePoint(ResourcePointType::GOLDINGOT, 80);
  shortage->ActionBuy();
  Settle();
  EXPECT_EQ(Sent<msg::C2SActivityBuyThemeGift>()->giftId, 12);

  // A restart with gift 11 already bought and no successor: a price of 0 alone must not light the
  // red point.
  Start(Kind::ThemeGift, {.activityThemeGiftMsg = {{11, 1}}, .activityThemeGiftBaseMsg = {{11, 1, 0, "101001|2"}}});
  EXPECT_FALSE(Lit(RedPointType::EXCITING_THEMEGIFT)) << "it was free, and is taken";
}

TEST_F(ExcitingActivities, AMissingThemeGiftLeavesTheOthersTheirCards) {
  // Nothing is meant for the first card. If cards were filled in the order of the records instead
  // of by their number, the gift for 60 would land on it.
  Start(Kind::ThemeGift, {.activityThemeGiftMsg = {{21, 0}, {11, 0}},
                          .activityThemeGiftBaseMsg = {{11, 3, 6001, "101001|2"}, {21, 2, 60, "101003|4"}}});
  const auto page = Open<ExcitingThemeGiftView>();
  EXPECT_EQ(Each<ThemeGiftCard>(page, [](const auto& card) { return Seen(card.TxtPrice); }), (Lines{"60", "12"}));
  EXPECT_FALSE(page->EveryDayGiftItems.at(0)->IsLive());
}

TEST_F(ExcitingActivities, MissingSilverIsToldOnAPressAndNotOnShowing) {
  StartThemeGifts(6001);
  // One silver short of the price of 60.
  GivePoint(ResourcePointType::SILVERINGOT, 59);
  // Listens before the page is opened, so a prompt caused by merely showing the page would be
  // counted too.
  Heard prompt(N::SHOW_INSUFFICIENT_JADE);
  Press(Open<ExcitingThemeGiftView>()->EveryDayGiftItems.at(1)->BtnBuy);
  EXPECT_EQ(prompt.Times(), 1);
  EXPECT_EQ(Tips(), Localized(24000301, Find<NewItemPo>(ResourcePointType::SILVERINGOT)->name()));
  EXPECT_FALSE(Sent<msg::C2SActivityBuyThemeGift>());
}

TEST_F(ExcitingActivities, AGiftForMoneyIsOrderedOnceInFifteenSeconds) {
  // Asks the proxy directly, without the page, so the limit is proved to lie in the proxy. A key
  // of 0 means that nothing was ordered.
  const auto order = [] {
    Model().ReqC2SActivityBuyThemeGift(33);
    Settle();
    return OrderedKey();
  };
  StartThemeGifts(4444);  // no product, and so no cooldown
  EXPECT_EQ(order(), 0);
  EXPECT_EQ(Tips(), "商品不存在");
  StartThemeGifts(6001);
  EXPECT_EQ(order(), 6001);
  // After 4.5 of the 15 seconds 10.5 are left, which the tip rounds up to 11. The 12 seconds below
  // bring the sum to 16.5, past the limit.
  Run(4.5f);
  EXPECT_EQ(order(), 0);
  EXPECT_EQ(Tips(), Localized(22200077, 11));
  Run(12);
  EXPECT_EQ(order(), 6001);
}

TEST_F(ExcitingActivities, DailyTiersAndTheirBoxesAreClaimed) {
  // The player has paid 400 today and taken the tier at 60. A day entry lists a target, the days
  // on which it was met and a state, where 1 can be claimed. Base records of type 2 are the daily
  // tiers, those of type 3 the boxes, which need their target met on 3 or 5 days.
  Start(Kind::ServerRecharge,
        {.activityServerRechargeMsg = New<msg::ActivityServerRechargeMsg>(
             msg::ActivityServerRechargeMsg{2, 400, "60", {{3, {{60, 4, 1}}}, {5, {{60, 4, 0}}}}}),
         .ActivityServerRechargeBaseMsg = {{1, 2, 60, 1, "", "101001|2"},
                                           {2, 2, 980, 1, "", "101002|3"},
                                           {3, 2, 300, 1, "", "101003|4"},
                                           {4, 3, 60, 3, "box_1", "102001|5"},
                                           {5, 3, 300, 3, "box_2", "102002|6"},
                                           {6, 3, 60, 5, "box_3", "102003|7"}}});
  const auto page = Open<ExcitingServerRechargeView>();
  const auto tiers = [&] {
    return Each<RechargeTierRow>(page->rechargeLoop, [](const auto& row) { return ItemsOf(row.rewardIcons); });
  };
  const auto boxes = [&] {
    return Each<RechargeBoxIcon>(page->giftLoop,
                                 [](const auto& box) { return Seen(box.texProgress) + Shown(box.receive, " taken"); });
  };
  EXPECT_EQ(Seen(page->texDay), Format("活动时间：<color=#24ff00>{0}</color>", kPeriod));
  EXPECT_EQ(Seen(page->dayHeads.at(0)) + Seen(page->dayHeads.at(1)) + Seen(page->dayHeads.at(2)), "累充3天累充5天-");
  // The tier at 300 can be claimed and comes first, the one at 980 is out of reach, and the one at
  // 60 is taken and goes last.
  EXPECT_EQ(tiers(), (Lines{"101003x4", "101002x3", "101001x2"}));
  // Boxes are sorted by target and then by days, unlike the base records. The 4 days met are
  // capped at 3/3 on the first, and the box for 300 has no record and starts at 0.
  EXPECT_EQ(boxes(), (Lines{"<color=#24ff00>3/3</color>", "4/5", "0/3"}));

  Press(page->rechargeLoop->Node().AllBelow<RechargeTierRow>().at(0)->btnClick);
  EXPECT_EQ(Sent<msg::C2SActivityGetEveryday>()->needTarget, 300);
  Receive(msg::S2CActivityGetEveryday{300});
  // The tier just taken moves behind the one at 980. The red point stays lit, as the box for 3
  // days at 60 is still waiting.
  EXPECT_EQ(tiers(), (Lines{"101002x3", "101001x2", "101003x4"}));
  EXPECT_TRUE(Lit(RedPointType::EXCITING_OPEN_SERVER_RECHARGE));

  // A press on a box just selects it and lists its reward; the claim is sent by the separate
  // button and names both the days and the target.
  Press(page->giftLoop->Node().AllBelow<RechargeBoxIcon>().at(0)->btnClick);
  EXPECT_EQ(ItemsOf(page->itemList), "102001x5");
  Press(page->btnReceive);
  const auto claim = Sent<msg::C2SActivityGetTarget>();
  EXPECT_EQ(std::pair(claim->day, claim->needTarget), std::pair(3, 60));
  Receive(msg::S2CActivityGetTarget{3, 60});
  // There is no record for 3 days at 300, so the answer has to be able to mark a box as taken
  // without one.
  Receive(msg::S2CActivityGetTarget{3, 300});
  EXPECT_EQ(boxes(), (Lines{"<color=#24ff00>3/3</color> taken", "4/5", "0/3 taken"}));
  EXPECT_FALSE(Lit(RedPointType::EXCITING_OPEN_SERVER_RECHARGE));
}

TEST_F(ExcitingActivities, APackWaitsWhileItIsChosenAndNotSoldOut) {
  // A pack holds the number bought and four chosen rewards; an empty last one means that the
  // choice is unfinished.
  const auto pack = [](int bought, const char* last) {
    return New<msg::ActivitySelectGiftSingleMsg>(bought, "101001|2", "101002|3", "101003|4", last);
  };
  // None of the three packs waits: the first is sold out with 5 of 5, the second lacks its last
  // choice, and the third has no base record. Filling in that last choice below is enough to light
  // the red point.
  Start(
      Kind::OptionalGift,
      {.activitySelectGiftMsg = New<msg::ActivitySelectGiftMsg>(pack(5, "102001|5"), pack(4, ""), pack(0, "102001|5")),
       .activitySelectGiftBaseMsg = {{7, 6001, 5, "", "", "", ""}, {8, 6001, 5, "", "", "", "102001|5"}}});
  const auto page = Open<OptionalGiftView>();
  EXPECT_FALSE(Lit(RedPointType::EXCITING_OPTIONAL_GIFT));
  Receive(msg::S2CActivitySelectGift{8, pack(4, "102001|5")});
  EXPECT_EQ(ItemsOf(page->OptionalGiftItems.at(1)->itemCells), "101001x2 101002x3 101003x4 102001x5");
  EXPECT_TRUE(Lit(RedPointType::EXCITING_OPTIONAL_GIFT));
}

TEST_F(ExcitingActivities, TheLatestLoginDayIsMarked) {
  // Day 1 has two rewards, but its cell shows the first one alone.
  Start(Kind::SevenLogin,
        {.activitySevenLoginMsg = New<msg::ActivitySevenLoginMsg>(msg::ActivitySevenLoginMsg{{{1, 0}, {2, 0}, {3, 0}}}),
         .activitySevenLoginBaseMsg = {{1, "101001|2,102001|9"}, {2, "101002|3"}, {3, "101003|4"}}});
  const auto page = Open<SevenLoginView>();
  const auto days = [&] {
    return Each<SevenLoginItemView>(page, [](const auto& day) {
      return ItemsOf(std::array{day.itemCell}) + Grey(day.itemCell->imgItemIcon) + Shown(day.imgRed, "!") +
             Shown(day.imgReward, " taken") + Shown(day.imgNow, " now");
    });
  };
  EXPECT_EQ(days(), (Lines{"101001x2 grey", "101002x3 grey", "101003x4 grey"}));
  // State 1 can be claimed and 2 is taken. Day 9 doesn't exist and must change nothing; the mark
  // goes to day 2, the latest with a state other than 0.
  for (const auto& [day, state] : {std::pair(1, 1), {2, 2}, {9, 1}}) {
    Receive(msg::S2CActivitySevenLoginRefresh{New<msg::ActivitySevenLoginDayMsg>(day, state)});
  }
  EXPECT_EQ(days(), (Lines{"101001x2!", "101002x3 taken now", "101003x4 grey"}));
  EXPECT_TRUE(Lit(RedPointType::EXCITING_SEVEN_LOGIN));
  Press(page->items.at(0)->btnGet);
  EXPECT_EQ(Sent<msg::C2SActivitySevenLoginGet>()->day, 1);
  Receive(msg::S2CActivitySevenLoginRefresh{New<msg::ActivitySevenLoginDayMsg>(1, 2)});
  EXPECT_FALSE(Lit(RedPointType::EXCITING_SEVEN_LOGIN));
  // Makes day 3 claimable, so that the check after the end has a red point to put out.
  Receive(msg::S2CActivitySevenLoginRefresh{New<msg::ActivitySevenLoginDayMsg>(3, 1)});
  EXPECT_TRUE(RedPointChecker::CheckPoint(RedPointType::EXCITING_SEVEN_LOGIN));
  End(Kind::SevenLogin);
  EXPECT_FALSE(RedPointChecker::CheckPoint(RedPointType::EXCITING_SEVEN_LOGIN)) << "its reward can't be taken any more";
}

TEST_F(ExcitingActivities, ASpecialTimeTellsWhetherItIsMissed) {
  // The hours are a list separated by bars, and the page shows its first and last: "10|11|12"
  // becomes 10:00-12:00, and a lone 20 is both start and end.
  Start(Kind::SpecialTime,
        {.activitySpecialTimeMsg = New<msg::ActivitySpecialTimeMsg>(msg::ActivitySpecialTimeMsg{{{5, 0}, {6, 0}}}),
         .activitySpecialTimeBaseMsg = {{5, "10|11|12", "101001|2"}, {6, "20", "101002|3"}}});
  const auto page = Open<SpecialTimeView>();
  const auto slots = [&] {
    return Each<SpecialTimeItemView>(
        page, [](const auto& slot) { return Seen(slot.txtTime) + Seen(slot.txtButton) + Grey(slot.txtButton); });
  };
  // Both slots have state 0 and are grey, yet their buttons bear different texts, chosen by the
  // time of day.
  EXPECT_EQ(slots(), (Lines{"10:00-12:00" + TextOf(19911334) + " grey", "20:00-20:00" + TextOf(19911333) + " grey"}));
  // The grey text doesn't block the press: the request is still sent, with the slot's id.
  Press(page->night->button);
  EXPECT_EQ(Sent<msg::C2SActivitySpecialTimeGet>()->id, 6);
  Receive(msg::S2CActivitySpecialTimeRefresh{New<msg::ActivitySpecialTimeSingleMsg>(5, 2)});
  Receive(msg::S2CActivitySpecialTimeRefresh{New<msg::ActivitySpecialTimeSingleMsg>(6, 1)});
  EXPECT_EQ(slots(), (Lines{"10:00-12:00" + TextOf(19910034) + " grey", "20:00-20:00" + TextOf(19910033)}));
  EXPECT_TRUE(Lit(RedPointType::EXCITING_SPECIAL_TIME));
}

TEST_F(ExcitingActivities, AHuntIsSentOnceTheChestHasOpenedAndEndsWithItsTip) {
  EnterScene();
  // Nine items are enough for ten hunts, and the tip below names this price.
  GiveItem(ExcitingActivityProxy::kHuntItem, 9);
  const auto page = OpenHunt(0, 5);
  EXPECT_EQ(ItemsOf(page->list), "101001x2 101002x3 101003x4");
  EXPECT_TRUE(Lit(RedPointType::EXCITING_HUNT_TREASURE));
  Press(page->btnTen);
  // After 3.2 seconds the chest is still opening: the treasures have shrunk to nothing, but no
  // request has been sent.
  Run(3.2f);
  EXPECT_FALSE(Sent<msg::C2SActivityWabao>());
  EXPECT_EQ(page->list.at(0)->Node().Transform().LocalScale(), Vector3());
  EXPECT_EQ(AwaitHunt(), 10);

  Heard tips(N::SHOW_COMMON_TIPS_VIEW);
  // The 3725 seconds read as 01:02:05, and the free button is hidden until they have passed.
  Receive(msg::S2CActivityWabao{10, {{102001, 6}}, Hunts(3725, 15)});
  EXPECT_EQ(Seen(page->txtFreeTime) + Seen(page->txtCount) + Shown(page->btnFree, "free"),
            "01:02:05后免费已挖宝次数：15");
  // 3718.8 seconds are left and are rounded up to 3719, which is 01:01:59. The mask stays on while
  // the tip is open.
  Run(6.2f);
  EXPECT_EQ(Seen(page->txtFreeTime), "01:01:59后免费");
  EXPECT_TRUE(page->mask->Active());
  const auto tip = View<CommonTipsView>();
  const auto offer = tips.Take<Ptr<GetRewardTips>>().at(0);
  EXPECT_EQ(Format(offer->txtButtonStr, offer->num) + Format(" {0} ", offer->itemNum) + ItemsIn(RefTo(&tip->Node())),
            "探宝10次 9 102001x6");
  // Hunting again from the tip sends the request at once, without the wait for the chest.
  Press(tip->btnAgain);
  EXPECT_EQ(Sent<msg::C2SActivityWabao>()->type, 10);
  Press(tip->btnOk);
  EXPECT_FALSE(page->mask->Active());
  EXPECT_EQ(page->list.at(0)->Node().Transform().LocalScale(), Vector3::One);
}

TEST_F(ExcitingActivities, OnlyTheFreeHuntNeedsNoItemAndNoAnswerFreesThePage) {
  const auto page = OpenHunt(0, 0);
  // The player has no item here, so the request proves that the free hunt costs none.
  Press(page->btnFree);
  EXPECT_EQ(AwaitHunt(), 1);
  AnyAsked::Refused();
  EXPECT_FALSE(page->mask->Active());

  // Ten hunts need 9 items, so with 5 the player is sent to the sources of the 4 that are missing,
  // and the page isn't masked.
  GiveItem(ExcitingActivityProxy::kHuntItem, 5);
  Heard sources(N::SHOW_GET_WAY_VIEW);
  Press(page->btnTen);
  const auto wanted = sources.Take<List<int>>().at(0);
  EXPECT_EQ(std::pair(wanted.at(0), wanted.at(1)), std::pair(ExcitingActivityProxy::kHuntItem, 4));
  EXPECT_FALSE(page->mask->Active());
}

TEST_F(ExcitingActivities, TheTreasuresCircleUpright) {
  const auto page = OpenHunt(0, 0);
  const auto turn = [](const Ref<SceneNode>& node) { return node->Transform().LocalEuler().z; };
  const float before = turn(page->rewardConter);
  Run(2);
  // The wheel turns by 30 degrees a second; the tolerance allows for the length of the frames.
  EXPECT_NEAR(turn(page->rewardConter) - before, 60, 2);
  for (const auto& cell : page->list) {
    // The holder of a treasure turns back by as much as the wheel turns forward. The remainder
    // makes a sum of 360 count as 0.
    EXPECT_NEAR(std::remainder(turn(page->rewardConter) + turn(cell->Node().Parent()), 360), 0, 0.01);
  }
}

TEST_F(ExcitingActivities, AHuntWhoseResultWentDownWithTheLineFreesThePage) {
  EnterScene();
  const auto page = OpenHunt(0, 0);
  Press(page->btnFree);
  EXPECT_EQ(AwaitHunt(), 1);
  AnyAsked::NoAnswer();
  // The lost answer alone doesn't free the page in this case; the activity being told anew does,
  // and it brings the hunts' current state along.
  Start(Kind::HuntTreasure, {.activityWabaoMsg = Hunts(3725, 1)});  // as whoever comes back is told
  EXPECT_FALSE(page->mask->Active());

  GiveItem(ExcitingActivityProxy::kHuntItem, 9);
  // The next free hunt is 3725 seconds away, so this one is paid for with the items just given.
  Press(page->btnOne);
  EXPECT_EQ(AwaitHunt(), 1);
  Receive(msg::S2CActivityWabao{1, {{102001, 6}}, Hunts(3725, 2)});
  Press(View<CommonTipsView>()->btnAgain);
  AnyAsked::NoAnswer();
  // The same loss, but with the tip still open: the tip has to go along with the mask.
  Start(Kind::HuntTreasure, {.activityWabaoMsg = Hunts(3725, 3)});
  Run(0.5f);
  EXPECT_FALSE(View<CommonTipsView>()) << "it shows what the hunt before has found";
  EXPECT_FALSE(page->mask->Active());
}

TEST_F(ExcitingActivities, AHuntThatIsLeftForAnotherTabIsCalledOff) {
  Start(Kind::CostLeague);
  const auto page = OpenHunt(0, 0);
  const auto tabs = View<ExcitingActivityView>()->toggles;
  Press(page->btnFree);
  // One second is well within the opening of the chest, so the request is still pending when the
  // tab changes.
  Run(1);
  // Goes to the league and back to the hunt. The page must come back without its mask, with its
  // treasures at full size and without sending the old request.
  for (const int tab : {8, 7}) Press(tabs.at(tab));
  EXPECT_FALSE(page->mask->Active());
  EXPECT_EQ(AwaitHunt(), 0);
  for (const auto& cell : page->list) EXPECT_EQ(cell->Node().Transform().LocalScale(), Vector3::One);
}

TEST_F(ExcitingActivities, AStageIsClaimedWhenReachedAndElseShowsItsRewards) {
  const auto page = OpenHunt(600, 10);
  const auto stages = [&] {
    return Each<HuntTreasureStage>(page, [](const auto& box) {
      return Seen(box.txtNeed) + Shown(box.redPoint, "!") + Shown(box.received, " taken");
    });
  };
  // With 10 hunts made the stage at 10 is reached exactly and can be claimed, while the one at 20
  // can't.
  EXPECT_EQ(stages(), (Lines{"5 taken", "10!", "20"}));
  Press(page->targetList.at(1)->button);
  EXPECT_EQ(Sent<msg::C2SActivityWabaoStageReward>()->stageRewardNeed, 10);
  Receive(msg::S2CActivityWabaoStageReward{New<msg::ActivityWabaoRewardStateMsg>(10, 1)});
  EXPECT_EQ(stages(), (Lines{"5 taken", "10 taken", "20"}));
  // The red point has no other reason to be lit: the free hunt is 600 seconds away, there are no
  // items, and the last stage isn't reached.
  EXPECT_FALSE(Lit(RedPointType::EXCITING_HUNT_TREASURE));
  Heard contents(N::SHOW_CHEST_TIP_VIEW);
  // A press on a stage out of reach sends its reward to the chest tip.
  Press(page->targetList.at(2)->button);
  EXPECT_EQ(contents.Take<Str>().at(0).Text(), "102003|8");
}

}  // namespace G::rewardstest
