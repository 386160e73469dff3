/*
 * Checks the carnival from the server's message to its page: the countdown, the list of tasks, the
 * rewards for points, and the tab inside the collect view. CarnivalProxy keeps the state, and an
 * open page must follow each message, point and timer without being opened again. The tests
 * therefore hold on to one page and change the state beneath it, also while another tab covers it.
 */
#include "features/events/CarnivalProxy.h"
#include "features/events/EventNotes.h"
#include "features/events/carnival/CarnivalMediator.h"
#include "features/games/GameNotes.h"
#include "features/games/collect/CollectMediator.h"
#include "features/role/RoleInfoProxy.h"
#include "features/shop/ShopNotes.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Events.h"
#include "tests/EnterScene.h"
#include "tests/features/welfare/TracksTest.h"
#include "util/TimerMgr.h"

namespace G::rewardstest {

class Carnival : public TracksTest {
 protected:
  static constexpr int kPoints = 100080;

  Carnival() { OpenFeature(OpenSystemType::OPEN_SYSTEM_CARNIVAL); }

  // The time is given as the seconds left, not as a date. A message with another period starts a
  // different carnival.
  static void Give(int seconds, msg::CarnivalMsg carnival = {.period = 1}) {
    Receive(msg::S2CCarnivalMsg{.endTime = seconds, .carnivalMsg = New<msg::CarnivalMsg>(carnival)});
  }
  static Ref<CarnivalView> Open() { return OpenPage<CarnivalView>(N::SHOW_CARNIVAL_VIEW); }
};

TEST_F(Carnival, ItCountsDownAndEndsByItself) {
  Give(90'061);
  const auto page = Open();
  // 90061 seconds are one day, one hour, one minute and one second, so four seconds later the
  // minute is gone.
  EXPECT_EQ(page->texEndTimer->GetText(), "1天01小时01分钟");
  Run(4);
  EXPECT_EQ(page->texEndTimer->GetText(), "1天01小时00分钟");

  Give(2);
  EXPECT_TRUE(CarnivalProxy::Instance().IsOpen());
  Run(4);
  EXPECT_FALSE(CarnivalProxy::Instance().IsOpen());
  EXPECT_EQ(page->texEndTimer->GetText(), "0天00小时00分钟");
  // A timer left running after the end would go on counting for a carnival that is over.
  EXPECT_FALSE(TimerMgr::Instance()->HasTimer("CarnivalEndTimer"));
  Give(90'061);
  EXPECT_EQ(page->texEndTimer->GetText(), "1天01小时01分钟") << "of the next carnival";
  Notify(N::CLOSE_CARNIVAL_VIEW);
  EXPECT_FALSE(View<CarnivalView>());

  Give(100);
  HvsdkGameHandler::Sdk = {};  // with a channel, the logout would wait for its answer
  LogOut();
  Run(2);
  EXPECT_EQ(CarnivalProxy::Instance().endTimer, 0);
}

TEST_F(Carnival, TasksAreListedOpenThenLockedThenDone) {
  EnterScene();
  // One of five rounds is done, hence four are left, while the progress of 2 out of 3 comes from
  // the quest. The refresh further down names a single task and must leave this count alone.
  Give(100, {.period = 1, .carnivalTaskMsg = {{.taskId = 5596830, .count = 1}}});
  const auto page = Open();
  GiveQuests({{.id = 5596830, .count = 2}});
  Receive(msg::S2CCarnivalTaskRefresh{
      .carnivalTaskMsg = New<msg::CarnivalTaskMsg>(msg::CarnivalTaskMsg{.taskId = 5596810, .count = 2})});
  const auto describe = [](const auto& row) {
    // A dash stands for a text that the row doesn't show, which lets one string cover open, locked
    // and finished tasks.
    return Format("{0} {1} {2} {3}{4}{5}", Seen(row.texDesc), Seen(row.rewardIcon->txtItemCount), Seen(row.texCount),
                  Seen(row.texUnlock), Shown(row.btnGo, " go"), Shown(row.complete, " done"));
  };
  EXPECT_EQ(RowsOf<CarnivalTaskItem>(page, describe),
            (Lines{"完成充值(<color=#3CBE2A>2</color>/3) X20 剩余任务次数:4 - go",
                   "击败城外流寇(<color=#3CBE2A>0</color>/80) - - 达到<color=#ff0000>" +
                       RoleInfoProxy::GetRankLevelStrByLv(50) + "</color>解锁任务",
                   "击败城外流寇 X20 - - done"}));

  Heard recharge(N::COMMERCETOTALVIEW_OPEN);
  Press(RowOf<CarnivalTaskItem>(page, 0)->btnGo);
  EXPECT_EQ(recharge.Times(), 1);

  // The second period brings its own tasks, and the counts of the first are dropped: the one row
  // starts with all eight rounds.
  Give(100, {.period = 2});
  EXPECT_EQ(RowsOf<CarnivalTaskItem>(page, [](const auto& row) { return Seen(row.texCount); }),
            Lines{"剩余任务次数:8"});
}

TEST_F(Carnival, PointsEarnTheRewardsOfThePeriod) {
  GivePoint(kPoints, 59);
  Give(100, {.period = 1, .carnivalRewardMsg = {{.rewardId = 1, .state = 1}}});
  EXPECT_FALSE(Lit(RedPointType::COLLECT_CARNIVAL));
  const auto page = Open();
  // The second reward asks for 60 points, so 59 leave the red point dark and one more lights it on
  // the open page.
  GivePoint(kPoints, 60);
  EXPECT_TRUE(Lit(RedPointType::COLLECT_CARNIVAL));
  EXPECT_EQ(page->texScore->GetText(), "我的积分: <color=#d66731>60</color>");
  const auto describe = [](const auto& row) {
    return ItemsOf(row.rewardList) + Shown(row.btnReceive, " claim") + Shown(row.effectRoot, " glow") +
           Shown(row.received, " taken") + Shown(row.insufficient, " lacking");
  };
  // The rows keep the order of the rewards. One that has been taken stays in its place, so index 1
  // is the same reward before and after the claim.
  EXPECT_EQ(RowsOf<CarnivalRewardItem>(page, describe),
            (Lines{"100003x15 taken", "100003x40 101001x3 claim glow", "101003x5 lacking"}));

  Press(RowOf<CarnivalRewardItem>(page, 1)->btnReceive);
  EXPECT_EQ(Sent<msg::C2SGetCarnivalRewardMsg>()->rewardId, 2);
  GivePoint(kPoints, 61);  // another glow is on its way
  // The row changes on this answer, not on the press. A glow started by the 61st point must not
  // appear on a reward that is already taken.
  Receive(msg::S2CGetCarnivalRewardMsg{.rewardId = 2});
  EXPECT_FALSE(Lit(RedPointType::COLLECT_CARNIVAL));
  EXPECT_EQ(RowsOf<CarnivalRewardItem>(page, describe).at(1), "100003x40 101001x3 taken");
}

TEST_F(Carnival, ItsPageCatchesUpBehindAnotherTabAndOutlastsItsEnd) {
  Give(8);
  Receive(msg::S2CCumulativeCost{.period = 1, .periodAwards = "", .endDay = 1});
  Notify(N::SHOW_COLLECT_VIEW);
  const auto hub = View<CollectView>();
  const auto carnivalTab = hub->toggles.at(2), costTab = hub->toggles.at(4);
  Press(carnivalTab);
  const auto page = View<CarnivalView>();
  Run(0.2f);
  Press(costTab);
  // The points arrive while the page is hidden, so it must catch up when its tab is shown again.
  GivePoint(kPoints, 60);
  Press(carnivalTab);
  // Ten seconds outlast the eight of the carnival. The page a player is looking at stays, and its
  // tab is gone only when the view is opened anew.
  Run(10);
  EXPECT_TRUE(RowOf<CarnivalRewardItem>(page, 1)->effectRoot->Active());
  EXPECT_TRUE(page->IsLive());

  Press(hub->btnClose);
  Notify(N::SHOW_COLLECT_VIEW);
  EXPECT_FALSE(View<CollectView>()->toggles.at(2)->IsLive());
}

}  // namespace G::rewardstest
