/*
 * Tests the rotating rank events, both the daily recharge page and the power rankings. The fixture
 * fills small reward tables and sets the server's day, which decides the rotation in force, before
 * a test opens kinds through server messages. The panel then offers a tab for each open kind, asks
 * the server for the current standing when one is chosen, and redraws as answers come. Small
 * readers turn goods, awards and standings into strings for comparison.
 */
#include "config/helpers/GameApp.h"
#include "config/records/RotateRankPo.h"
#include "config/records/RotateTodayPayRankPo.h"
#include "features/events/EventNotes.h"
#include "features/events/OwnNotes.h"
#include "features/events/RotateActivityProxy.h"
#include "features/events/rotating/RotateActivityPlanPanelMediator.h"
#include "features/events/rotating/RotatePowerRankView.h"
#include "features/events/rotating/RotateTodayPayRankMediator.h"
#include "features/pets/PetNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "net/messages/Events.h"
#include "net/messages/Pvp.h"
#include "tests/EditRow.h"
#include "tests/GiveTables.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/welfare/TracksTest.h"

namespace G::rewardstest {

// Day 9 falls into rotation 1, which the tests rely on unless they move the day themselves.
class RotatingRanks : public TracksTest {
 protected:
  static constexpr std::int64_t kHour = 3'600'000;

  RotatingRanks() {
    GameApp::serverDayAt0 = 9;
    // The second number is the rotation and the third separates recharge ranks (1) from goods (2).
    // For goods the fifth is the purchase limit, followed by the old and the reduced price. Row 6
    // belongs to rotation 2 and shows up from day 10.
    for (const RotateTodayPayRankPo& row : {RotateTodayPayRankPo{1, 1, 1, "1|1", 1000, "", "", "101007|2,100003|800"},
                                            {2, 1, 1, "2|3", 500, "", "", "101006|4"},
                                            {3, 1, 2, "", 3, "100003|25", "100003|5", "101002|6"},
                                            {4, 1, 2, "", 1, "100004|75", "100004|60", "102003|10"},
                                            {6, 2, 2, "", 5, "100003|100", "100003|60", "103006|10"}}) {
      EditRow<RotateTodayPayRankPo>(row.id) = row;  // the page keeps them
    }
    // Rows with a 1 in second place reward a span of ranks, so "2|3" covers ranks 2 and 3. Those
    // with a 2 reward a power that must be reached, such as 600.
    GiveTable<RotateChongWuRankPo>(R"([1, 1, "1|1", "105634|50,100003|500"], [2, 1, "2|3", "105634|30"],
                                      [3, 1, "4|10", "105634|15"], [11, 2, "600", "105634|4"],
                                      [12, 2, "1200", "105634|8"])");
    GiveTable<RotateZuoQiRankPo>(R"([1, 1, "1|1", "107022|20"], [11, 2, "3000", "107022|2"])");
  }

  // Two of goods 3 are already bought, which leaves one of its limit of 3. Rank 0 stands for not
  // being ranked and shows as "-".
  static void OpenTodayPay() {
    const msg::RotateTodayPayMsg today{.rotateTodayPayBuyMsg = {{3, 2}}, .rank = 0, .pay = 120};
    Receive(
        msg::S2CRotateActivityOpen{RotateKind::TodayPay, kNow, kNow + 36 * kHour, New<msg::RotateTodayPayMsg>(today)});
  }
  // The event ends as many hours from kNow as its kind has for a number, so the time left tells
  // which tab is shown: kind 3 reads 2 full hours, kind 6 reads 5.
  static void OpenPower(int kind, int power, std::vector<msg::RotatePowerRankRewardMsg> states = {}) {
    const msg::RotatePowerRankMsg standing{kind, power, states, Leader("风清", 2, 88000), 17};
    Receive(msg::S2CRotateActivityOpen{kind, kNow, kNow + kind * kHour, {}, New<msg::RotatePowerRankMsg>(standing)});
  }
  static Ptr<msg::RotatePowerFirstMsg> Leader(const char* name, int career, int power) {
    return New<msg::RotatePowerFirstMsg>(msg::RotatePowerFirstMsg{name, career, power});
  }
  static Ref<RotateActivityPlanPanelView> Open(Any tab = {}) {
    Notify(N::SHOW_ROTATEACTIVITYPLAN_PANEL_VIEW, tab);
    Run(1);
    return View<RotateActivityPlanPanelView>();
  }
  // The toggles start at index 0 and the kinds at 1.
  static void Choose(int kind) {
    Press(View<RotateActivityPlanPanelView>()->listToggle.at(kind - 1));
    Run(0.5f);
  }

  static Lines Goods() {
    return RowsOf<RotateTodayBuyItem>(View<RotateTodayPayRankView>()->ScrollViewBuy, [](const auto& row) {
      return Format("{0} {1}>{2} {3} {4}{5}", row.itemCell->itemPo->id, Seen(row.txtPrice), Seen(row.txtDiscountPrice),
                    Seen(row.txtDiscountNum), Seen(row.txtLimitBuyNum), Shown(row.soldOut, "sold"));
    });
  }
  // The list gets a moment to redraw first, since tests call this right after a message.
  static Lines Awards() {
    Run(0.2f);
    return RowsOf<RotatePowerAwardItem>(View<RotatePowerRankView>()->ScrollViewAward, [](const auto& row) {
      return Format("{0} {1} {2}{3}{4}", Seen(row.TxtGoal), ItemsIn(row.GobjGrid), Shown(row.BtnAward, "claim"),
                    Shown(row.No, "far"), Shown(row.GobjStates.at(1), "taken"));
    });
  }
  // Reads the player's rank and power, then the avatar, name and power of the leader. "17 599,
  // clan_2 风清 88000" is rank 17 with power 599 behind a leader with 88000.
  static std::string Standing() {
    const auto page = View<RotatePowerRankView>();
    const auto first = page->FristRankItem;
    return Format("{0}{1} {2}, {3} {4} {5}", Seen(page->TxtRank), Shown(page->TxtDontExistRank, "none"),
                  Seen(page->TxtPower), Seen(first->imgAvatar), Seen(first->TxtName), Seen(first->TxtPower));
  }
};

TEST_F(RotatingRanks, ThePanelHasATabForEachOpenKind) {
  EXPECT_FALSE(Open());
  EXPECT_EQ(Tips(), TextOf(21800788));
  OpenPower(RotateKind::MartialArt, 0);
  OpenPower(RotateKind::Pet, 0);
  // Two kinds are open by now, but the tab asked for isn't, and that is refused like an empty
  // panel.
  EXPECT_FALSE(Open(0));
  EXPECT_EQ(Tips(), TextOf(21800788));

  const auto panel = Open();
  // One sign per toggle: "-" is hidden, "X" chosen and "o" open but not chosen. In "--X--o--" kind
  // 3 is chosen and kind 6 is open.
  const auto tabs = [&] {
    std::string all;
    for (const auto& toggle : panel->listToggle) all += !toggle->IsLive() ? "-" : toggle->IsOn() ? "X" : "o";
    return all;
  };
  EXPECT_EQ(tabs(), "--X--o--");
  EXPECT_EQ(Sent<msg::C2SRotatePowerRankNowMsg>()->type, RotateKind::Pet);
  EXPECT_EQ(Seen(panel->txtLeftTime), "0天02小时");
  const auto page = View<RotatePowerRankView>();

  Choose(RotateKind::MartialArt);
  EXPECT_EQ(Sent<msg::C2SRotatePowerRankNowMsg>()->type, RotateKind::MartialArt);
  EXPECT_EQ(Seen(page->Name) + Seen(page->Title) + Seen(page->Icon), "name_6title_6icon_6");
  EXPECT_EQ(Seen(panel->txtLeftTime), "0天05小时");

  Receive(msg::S2CRotateActivityClose{RotateKind::Pet});
  // A closed kind loses the choice to the one still open but keeps its tab until the panel opens
  // again.
  EXPECT_EQ(tabs(), "--o--X--") << "until it is opened again";
  Open();
  EXPECT_EQ(tabs(), "-----X--");
}

TEST_F(RotatingRanks, TheRotationFollowsTheServersDay) {
  // The cases fit seven rotations of two days counted from day 8. Day 10 gives (10 - 8) / 2 + 1 =
  // 2, day 21 gives 7, and day 22 starts over at 1. Before day 8 the result turns negative: day 2
  // gives -3 + 1 = -2.
  const std::pair<int, int> cases[] = {{2, -2}, {8, 1}, {9, 1}, {10, 2}, {21, 7}, {22, 1}};
  for (const auto& [day, rotation] : cases) {
    GameApp::serverDayAt0 = day;
    EXPECT_EQ(RotateActivityProxy::GetCurrentRotate(1), rotation) << day;
  }
  // An argument that the proxy doesn't know yields 0.
  EXPECT_EQ(RotateActivityProxy::GetCurrentRotate(99), 0);
}

TEST_F(RotatingRanks, TodaysRechargeShowsItsRotationAndSellsWhatIsLeft) {
  OpenTodayPay();
  OpenPower(RotateKind::Gem, 0);
  Open();
  const auto page = View<RotateTodayPayRankView>();
  const auto standing = [&] { return Seen(page->txtRechargeMoney) + Seen(page->txtRank); };
  EXPECT_EQ(Seen(page->endTime), Localized(70002054, "5月16日"));
  EXPECT_EQ(standing(), "120-");
  EXPECT_TRUE(Sent<msg::C2SRotateTodayPayNowMsg>());
  Receive(msg::S2CRotateTodayPayNowMsg{.rank = 4, .pay = 650});
  // This is 650 paid and rank 4, written without a gap.
  EXPECT_EQ(standing(), "6504");
  EXPECT_EQ(RowsOf<RotateTodayRankItem>(page->ScrollViewRank,
                                        [](auto& row) { return Seen(row.txtName) + ItemsIn(row.grid); }),
            (Lines{"第1名（充值满1000）101007x2 100003x800", "第2-3名（充值满500）101006x4"}));
  // The label gives the part of the price still to pay in tenths: 5 of 25 is 2折, 60 of 75 is 8折.
  EXPECT_EQ(Goods(), (Lines{"101002 25>5 2折 今日还可购买1次", "102003 75>60 8折 今日还可购买1次"}));

  const auto buy = RowOf<RotateTodayBuyItem>(page->ScrollViewBuy, 0)->btnBuy;
  // One jade short of the reduced price of 5, so the press ends in a tip.
  GivePoint(kJade, 4);
  Press(buy);
  EXPECT_EQ(Tips(), Localized(24000301, CUtils::GetItemName(kJade)));
  EXPECT_FALSE(Sent<msg::C2SRotateTodayPayBuy>());
  GivePoint(kJade, 5);
  Press(buy);
  EXPECT_EQ(Sent<msg::C2SRotateTodayPayBuy>()->id, 3);
  // The answer carries the new total of 3 bought, not the one just added. That reaches the limit,
  // and the count gives way to the sold-out sign.
  Receive(msg::S2CRotateTodayPayBuy{New<msg::RotateTodayPayBuyMsg>(msg::RotateTodayPayBuyMsg{3, 3})});
  EXPECT_EQ(Goods().front(), "101002 25>5 2折 -sold");

  Choose(RotateKind::Gem);
  EXPECT_FALSE(page->IsLive());
  // The day moves while another tab is shown. Coming back to the page has to draw the goods of
  // rotation 2.
  GameApp::serverDayAt0 = 10;
  Choose(RotateKind::TodayPay);
  EXPECT_EQ(Goods(), (Lines{"103006 100>60 6折 今日还可购买5次"}));
  Press(page->btnRank);
  EXPECT_EQ(Sent<msg::C2SFindRankList>()->rankType, 40200);

  GameApp::serverDayAt0 = 9;
  Receive(msg::S2CRotateActivityOpen{RotateKind::TodayPay, kNow, kNow + kHour, New<msg::RotateTodayPayMsg>()});
  EXPECT_EQ(RotateActivityProxy::Instance().GetRotateTodayPayBuyCount(3), 3) << "what it doesn't list stays";
}

TEST_F(RotatingRanks, TheUpgradeButtonLeadsToTheRankedFeature) {
  OpenAllFeatures();
  OpenPower(RotateKind::Pet, 2999);
  const auto panel = Open();
  Heard pets(N::PET_TAB_SHOW);
  Press(View<RotatePowerRankView>()->BtnGoUpgrade);
  EXPECT_EQ(pets.Times(), 1);
  // Opening the panel already asked for the standing. Forgetting that request leaves the one sent
  // after the cover is gone.
  ForgetSent();
  // The first pass hides the panel and the second shows it again.
  for (const bool covered : {true, false}) panel->Node().SetActive(!covered);
  Settle();
  EXPECT_EQ(Sent<msg::C2SRotatePowerRankNowMsg>()->type, RotateKind::Pet);
}

TEST_F(RotatingRanks, APowerRewardIsClaimedOnceItsPowerIsReached) {
  // One point short of the goal of 600, with reward 11 reported as not taken.
  OpenPower(RotateKind::Pet, 599, {{11, 0}});
  EXPECT_FALSE(Lit(RedPointType::ROTATE_ACTIVITY_CHONGWU));
  Open();
  const auto page = View<RotatePowerRankView>();
  EXPECT_EQ(Standing(), "17 599, clan_2 风清 88000");
  EXPECT_EQ(ItemsIn(page->FristRankItem->GobjGrid), "105634x50 100003x500");
  // The leader's reward stands apart, so the list starts with the row for ranks 2 and 3.
  const auto tier = [](auto& row) { return Seen(row.TxtRanks) + " " + ItemsIn(row.GobjGrid); };
  EXPECT_EQ(RowsOf<RotatePowerRankItem>(page->ScrollViewRank, tier),
            (Lines{"第2至3名 105634x30", "第4至10名 105634x15"}));
  EXPECT_EQ(Awards(), (Lines{"战力达到600 105634x4 far", "战力达到1200 105634x8 far"}));

  // Exactly 600 reaches the goal. The kind's red point lights, and the one of the whole panel with
  // it.
  Receive(msg::S2CRotatePowerRankNowMsg{RotateKind::Pet, 9, 600, Leader("岳山", 5, 91000)});
  EXPECT_TRUE(Lit(RedPointType::ROTATE_ACTIVITY_CHONGWU));
  EXPECT_TRUE(Lit(RedPointType::ROTATE_ACTIVITY_PLAN));
  EXPECT_EQ(Standing(), "9 600, clan_5 岳山 91000");
  EXPECT_EQ(Awards(), (Lines{"战力达到600 105634x4 claim", "战力达到1200 105634x8 far"}));
  Press(RowOf<RotatePowerAwardItem>(page->ScrollViewAward, 0)->BtnAward);
  const auto claim = Sent<msg::C2SGetRotatePowerRankRewardMsg>();
  EXPECT_EQ(std::pair(claim->type, claim->id), std::pair(3, 11));
  // State 1 marks reward 11 as taken. Row 12 is still out of reach, so nothing is left to light
  // the red points.
  Receive(
      msg::S2CGetRotatePowerRankRewardMsg{3, New<msg::RotatePowerRankRewardMsg>(msg::RotatePowerRankRewardMsg{11, 1})});
  EXPECT_EQ(Awards().front(), "战力达到600 105634x4 taken");
  EXPECT_FALSE(Lit(RedPointType::ROTATE_ACTIVITY_PLAN));

  OpenPower(RotateKind::Pet, 600);  // the next round forgets the claim
  EXPECT_TRUE(Lit(RedPointType::ROTATE_ACTIVITY_CHONGWU));
  Receive(msg::S2CRotateActivityClose{RotateKind::Pet});
  EXPECT_FALSE(Lit(RedPointType::ROTATE_ACTIVITY_CHONGWU) || Lit(RedPointType::ROTATE_ACTIVITY_PLAN));
  HvsdkGameHandler::Sdk = {};  // a channel would keep the login screen to itself
  LogOut();
  EXPECT_FALSE(RotateActivityProxy::Instance().IsRotateActivityOpen());
  EXPECT_FALSE(RotateActivityProxy::Instance().isRedAll());
}

TEST_F(RotatingRanks, AKindThatTheServerHasNotDescribedShowsNobody) {
  OpenPower(RotateKind::Gem, 7000);
  // Opened without a standing. The later message brings rank 9 and power 50000, but no leader.
  Receive(msg::S2CRotateActivityOpen{RotateKind::Mount, kNow, kNow + kHour});
  Open();
  Choose(RotateKind::Mount);
  Receive(msg::S2CRotatePowerRankNowMsg{RotateKind::Mount, 9, 50000});
  // Neither the 50000 nor the 7000 of the other open kind gets through: the page shows no rank and
  // power 0, and the goal of 3000 stays far.
  EXPECT_EQ(Standing(), "-none 0, - " + TextOf(70002033) + " 0");
  EXPECT_EQ(Awards(), (Lines{"战力达到3000 107022x2 far"}));
}

}  // namespace G::rewardstest
