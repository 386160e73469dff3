/*
 * Plays the server and the player against the draw feature: messages bring the running activity,
 * the tier and the winners, button presses answer them, and the checks read the texts shown and
 * the requests sent. Open chains the steps the view depends on, first the activity list, then its
 * info, then the notification that shows it, and keeps the result in view. UnderPointer and
 * Winners read through that field, so it has to be set before they are called and set again after
 * the window was closed and reopened. Time is advanced by hand with Run, which is how a test looks
 * at the wheel during and after its turn.
 */
#include "features/games/GameNotes.h"
#include "features/games/LuckDrawProxy.h"
#include "features/games/luckdraw/LuckDrawView.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/Tap.h"
#include "tests/features/games/DrawsTest.h"
#include "ui/paging/PageView.h"
#include "util/TimerMgr.h"

namespace G::rewardstest {

class FortuneDraw : public DrawsTest {
 protected:
  static constexpr int kActivity = 7, kCharm = 107901;

  // The default time is 2 days, 3 hours and 65 seconds, which the view splits into "2" and
  // "3:01:05". Reward 99 and the winner of tier 99 are there to be dropped: neither turns up in
  // the lists that the later tests compare.
  static void GiveInfo(int tier, int seconds = 2 * 86400 + 3 * 3600 + 65) {
    Receive(msg::S2CZhaocaijinbaoInfo{.id = kActivity,
                                      .luckId = tier,
                                      .endPlusTime = seconds,
                                      .chargeValue = 30,
                                      .shenfulist = {{1, 2}, {2, 1}, {99, 0}, {3, 0}, {4, 0}},
                                      .record = {{"甲", 1, 1.5f}, {"无", 99, 2}}});
  }
  static void GiveWin(const std::string& name, int tier) {
    Receive(msg::S2CBroadZhaocaiReward{New<msg::ZhaocaiRecordMsg>(msg::ZhaocaiRecordMsg{name, tier, 2.5f})});
  }
  void Open(int tier) {
    Receive(msg::S2CZhaocaijinbao{{kActivity}});
    GiveInfo(tier);
    Notify(N::SHOW_LUCKDRAW_VIEW);
    view = View<LuckDrawView>();
  }
  // The slots turn with the wheel, so the one with the greatest height on screen is the one at the
  // top, where the pointer is.
  std::string UnderPointer() const {
    return std::ranges::max(view->multiple, {}, [](const auto& slot) { return slot->Node().Transform().Position().y; })
        ->GetText();
  }
  Lines Winners() const {
    Lines lines;
    for (const auto& row : view->recordContent->AllBelow<LuckDrawRecordItem>())
      lines.push_back(Seen(row->texPlayerName) + Seen(row->texMultiple));
    return lines;
  }

  Ref<LuckDrawView> view;
};

TEST_F(FortuneDraw, OpensOnlyWhileTheFirstActivityRuns) {
  Receive(msg::S2CZhaocaijinbao{{kActivity, 8}});
  EXPECT_EQ(Sent<msg::C2SGetZhaocaijinbaoInfo>()->id, kActivity);
  EXPECT_EQ(Sent<msg::C2SGetZhaocaijinbaoInfo>()->id, 8);
  // Info for the second activity of the list must not open the window; it takes info for the first
  // one, 7, which follows below.
  Receive(msg::S2CZhaocaijinbaoInfo{.id = 8, .luckId = 1, .endPlusTime = 500});
  Notify(N::SHOW_LUCKDRAW_VIEW);
  EXPECT_EQ(Tips(), "不在活动时间");

  // Three seconds are left and four go by, so the clock has to stop at zero instead of running
  // below it.
  GiveInfo(1, 3);
  Notify(N::SHOW_LUCKDRAW_VIEW);
  Run(4);
  EXPECT_EQ(Seen(View<LuckDrawView>()->texHour), "0:00:00");
  GiveInfo(1);
  LogOut();
  EXPECT_EQ(LuckDrawProxy::Instance().ZhaocaijinbaoEndTimer(), 0);
}

TEST_F(FortuneDraw, TakesTheStakeOnlyFromWhoHasIt) {
  Open(2);
  EXPECT_EQ(Format("{0} {1} {2}", Seen(view->texDay), Seen(view->texHour), Seen(view->texCostJade)), "2 3:01:05 335");
  GivePoint(kJade, 335);
  GiveItem(kCharm);
  // The result is dropped on purpose: it takes away the tips so far, and the check after the press
  // sees that press's tip alone.
  Tips();
  EXPECT_EQ(Seen(view->texJadeNum) + " " + Seen(view->texCostGold), "335 1/2");
  Press(view->btnLuckDraw);
  EXPECT_EQ(Tips(), "金宝神符不足");
  EXPECT_TRUE(view->shenfuPanel->Active());
  EXPECT_FALSE(Sent<msg::C2SDoZhaocaijinbao>());

  GiveInfo(2);  // leads back, since the player didn't ask for the rewards
  GiveItem(kCharm);
  Tips();
  Press(view->btnLuckDraw);
  EXPECT_EQ(Sent<msg::C2SDoZhaocaijinbao>()->luckId, 2);

  Heard shop(N::COMMERCETOTALVIEW_OPEN);
  // One jade less than the stake of 335, while the two charms are still there, so the jade alone
  // sends the player to the shop. GivePoint sets the amount; were it added to the 335 from before,
  // the draw would go through.
  GivePoint(kJade, 334);
  Press(view->btnLuckDraw);
  EXPECT_EQ(shop.Take<int>(), std::vector{2});
  EXPECT_FALSE(Sent<msg::C2SDoZhaocaijinbao>());
}

TEST_F(FortuneDraw, TheWheelStopsWithThePrizeUnderThePointer) {
  Open(1);
  // The multiple 77 has to end at 5 although the case before left 1.5 at the top, so the wheel may
  // not just stay where it was.
  const std::pair<float, const char*> cases[] = {{1.1f, "1.1"}, {5, "5"}, {3, "3"}, {1.5f, "1.5"}, {77, "5"}};
  for (const auto& [won, shown] : cases) {
    Receive(msg::S2CDoZhaocaijinbao{1, won});
    Run(4);
    EXPECT_EQ(UnderPointer(), shown);
  }
  // The window shows tier 1, so a result for tier 99 must not start the turn.
  Receive(msg::S2CDoZhaocaijinbao{99, 2});
  EXPECT_FALSE(TimerMgr::Instance()->HasTimer("LuckDrawPlateRotate"));

  // Closing the window in mid-turn gives up the turn: the reopened wheel rests at 5 and not at the
  // 2 that was won.
  Receive(msg::S2CDoZhaocaijinbao{1, 2});
  Press(view->btnMainClose);
  Notify(N::SHOW_LUCKDRAW_VIEW);
  Run(4);
  view = View<LuckDrawView>();
  EXPECT_EQ(UnderPointer(), "5");
}

// The server tells of the next tier while the wheel turns.
TEST_F(FortuneDraw, TheNextTierWaitsUntilThePrizeWasSeen) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ZHAOCAIJINBAO);
  Open(1);
  // Enough jade and charms for several draws, so a press that sends nothing was held back by the
  // wheel and not by a lack of means.
  GivePoint(kJade, 1000);
  GiveItem(kCharm, 3);
  Tap(view->btnLuckDraw);
  Tap(view->btnLuckDraw);
  EXPECT_TRUE(Sent<msg::C2SDoZhaocaijinbao>());
  EXPECT_FALSE(Sent<msg::C2SDoZhaocaijinbao>()) << "in haste";
  Receive(msg::S2CDoZhaocaijinbao{1, 1.3f});
  // The new stake shows at once, but the slots keep the multiples of tier 1 until the prize has
  // been seen. After 2.5 seconds 1.3 is at the top, and 2 seconds later the wheel of tier 2 has
  // taken its place with 4 there.
  GiveInfo(2);
  EXPECT_EQ(Seen(view->texCostJade), "335");
  Press(view->btnLuckDraw);
  EXPECT_FALSE(Sent<msg::C2SDoZhaocaijinbao>()) << "while it turns";
  Run(2.5f);
  EXPECT_EQ(UnderPointer(), "1.3");
  Run(2);
  EXPECT_EQ(UnderPointer(), "4");
  Press(view->btnLuckDraw);
  EXPECT_EQ(Sent<msg::C2SDoZhaocaijinbao>()->luckId, 2);
}

// Tier 0 means that no draw is left. The button turns grey immediately, while the stake of 1000
// gives way to a dash after the wheel has stopped.
TEST_F(FortuneDraw, TheLastDrawLeavesAGreyButtonAndNoCost) {
  Open(3);
  Receive(msg::S2CDoZhaocaijinbao{3, 2});
  GiveInfo(0);
  EXPECT_EQ(Seen(view->texCostJade), "1000");
  EXPECT_EQ(Seen(view->txtBtnLuckDraw) + Grey(view->txtBtnLuckDraw), TextOf(21200019) + " grey");
  Run(4);
  EXPECT_EQ(Seen(view->texCostJade), "-");
}

TEST_F(FortuneDraw, ListsTheLastWinnersOfThePlayersTier) {
  Open(1);
  GiveWin("别", 2);
  EXPECT_EQ(Winners(), Lines{"甲喜提玉璧150获得<color=#ff0101>1.5</color>倍返还"});
  // With 甲 from the info, tier 1 now has 22 winners. The list keeps 20, so 甲 and "0" drop out and
  // "1" comes first. The amount is the tier's stake times the multiple: 100 x 2.5 = 250.
  for (int i = 0; i < 21; ++i) GiveWin(std::to_string(i), 1);
  ASSERT_EQ(Winners().size(), 20u);
  EXPECT_EQ(Winners().front(), "1喜提玉璧250获得<color=#ff0101>2.5</color>倍返还");
}

TEST_F(FortuneDraw, RewardsLieInPagesAndAreClaimed) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ZHAOCAIJINBAO);
  Open(1);
  EXPECT_TRUE(Lit(RedPointType::LUCKDRAW_SHENFU));
  Press(view->btnOpenShenfu);
  // Here the player opened the rewards himself, so the info refreshes them and doesn't lead back
  // to the wheel.
  GiveInfo(1);
  EXPECT_EQ(Seen(view->texRechargeNum), "活动内已充值30元");
  const auto entries = view->shenfuContent->AllBelow<JinbaoshenfuItem>();
  Lines lines;
  for (const auto& entry : entries) {
    lines.push_back(Format("{0} {1} {2} {3}{4}{5}", entry->Node().Parent()->Index(), Seen(entry->texNum),
                           ItemsIn(RefTo(&entry->Node())), Shown(entry->unfinished, "open"),
                           Shown(entry->btnReceive, "ready"), Shown(entry->finish, "taken")));
  }
  // The leading number is the page: three rewards fit on one, and the fourth starts page 1. The 30
  // paid turns green from the moment it reaches the threshold, so 30/30 counts and 30/98 doesn't.
  EXPECT_EQ(
      lines,
      (Lines{"0 <color=#4eff00>30</color>/6元 107901x2 taken", "0 <color=#4eff00>30</color>/30元 107901x3 ready",
             "0 <color=#ff1e00>30</color>/98元 107901x4 open", "1 <color=#ff1e00>30</color>/198元 107901x5 open"}));
  Run(0.1f);
  // Two presses on a list of two pages: the second one must not run past the last page.
  Press(view->btnRight);
  Press(view->btnRight);
  EXPECT_EQ(view->pageView->getPageIndex(), 1);

  Press(entries.at(1)->btnReceive);
  EXPECT_EQ(Sent<msg::C2SGetjinbaoshenfuReward>()->shenfuId, 2);
  // State 2 marks a reward as taken. Reward 2 was the one ready to claim, so the red point has to
  // go out with it.
  Receive(msg::S2CGetjinbaoshenfuReward{{{2, 2}}});
  EXPECT_TRUE(view->shenfuContent->Below<JinbaoshenfuItem>()->finish->Active());
  EXPECT_FALSE(Lit(RedPointType::LUCKDRAW_SHENFU));

  Press(view->btnShenfuClose);
  Receive(msg::S2CGetjinbaoshenfuReward{{{3, 2}}});
  EXPECT_FALSE(view->shenfuPanel->Active()) << "the answer brings them back";
}

}  // namespace G::rewardstest
