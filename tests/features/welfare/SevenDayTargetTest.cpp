/*
 * Checks the seven-day targets: quests by day, a package for money and a line of point rewards.
 * The fixture builds one server state, and the tests feed it to the proxy, open the view and then
 * change quests, points or the clock. The state tells which quests are handed in while their
 * counts come from the quest list, so a row needs both. Days turn at five in the morning, which is
 * why much of the time arithmetic carries five extra hours.
 */
#include "config/helpers/GameApp.h"
#include "features/items/ItemNotes.h"
#include "features/welfare/OwnNotes.h"
#include "features/welfare/SevenDayTargetProxy.h"
#include "features/welfare/WelfareNotes.h"
#include "features/welfare/targets/SevenDayTargetCellList.h"
#include "features/welfare/targets/SevenDayTargetView.h"
#include "tests/features/welfare/TracksTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "ui/tabs/TabStrip.h"

namespace G::rewardstest {

class SevenDayTargets : public TracksTest {
 protected:
  static constexpr int kPoints = 100068, kPackage = 8002;
  static constexpr std::int64_t kHour = 3600'000;

  // Day 2 has three quests and a package, day 3 one quest. The first of six steps is taken.
  static void GiveState(int nowDay) {
    // A status string holds pairs of quest id and 1 for handed in or 0 for not. The parts x and
    // 77|0 are no quests of the event and must not become rows or break the reading of those after
    // them.
    msg::SevenDayTarget state{
        .period = 1,
        .nowDay = nowDay,
        .sevenDayToDay = {{.day = 2,
                           .sevenDayToPage = {{.pageId = 1, .targetStatus = "5591010|1,5591020|0,x,77|0,5591030|0"},
                                              {.pageId = 2, .targetStatus = "0"}}},
                          {.day = 3, .sevenDayToPage = {{.pageId = 1, .targetStatus = "5591040|0"}}}}};
    // Only index 0 gets status 1, the mark of a step that is taken.
    for (int i = 0; i < 6; ++i) state.sevenAwardStatus.push_back({.index = i, .status = i == 0});
    Receive(msg::S2CFindSevenDayTarget{.sevenDayTarget = New<msg::SevenDayTarget>(state)});
  }
  static Ref<SevenDayTargetView> Open() {
    GiveState(2);
    Notify(N::SHOW_SEVEN_DAY_TARGET_VIEW);
    return View<SevenDayTargetView>();
  }

  SevenDayTargetProxy& model = SevenDayTargetProxy::Instance();
};

TEST_F(SevenDayTargets, DaysTurnAtFiveAndTheClockStopsAfterTheSeventh) {
  const DateTime midnight = GameApp::getDateTime().Midnight();
  // kNow is noon, so the hour is set as a distance from twelve.
  const auto setHour = [](int hour) { GameApp::SetCurrentTime(kNow + (hour - 12) * kHour); };
  // The end is at five o'clock, 8 - nowDay days after today's midnight, and one day less before
  // five because the event's day then began yesterday. Day 1 at noon gives 7 days and 5 hours, or
  // 173 hours; at three o'clock it gives 6 days and 5 hours.
  const struct { int hour, nowDay, daysToTheEnd; } cases[] = {{12, 1, 7}, {3, 1, 6}, {5, 3, 5}, {12, 7, 1}};
  for (const auto [hour, nowDay, daysToTheEnd] : cases) {
    setHour(hour);
    GiveState(nowDay);
    EXPECT_EQ(model.EndDateTime() - midnight, (daysToTheEnd * 24 + 5) * kHour) << hour << " " << nowDay;
  }
  // A tenth of a second before five, the server already says day 3. The end must be the same as at
  // five sharp and not a day earlier.
  GameApp::SetCurrentTime(kNow - 7 * kHour - 100);
  GiveState(3);
  EXPECT_EQ(model.EndDateTime() - midnight, (5 * 24 + 5) * kHour) << "the server's day may begin a moment sooner";
  setHour(12);
  GiveState(7);
  Heard ticks(N::REFRESH_SEVEN_DAY_TARGET_TIME);
  Run(1.5f);
  EXPECT_EQ(ticks.Times(), 1);
  // Seventeen hours from noon of day 7 reach five the next morning, when the event is over: the
  // day reads 8 and the ticks cease.
  engine_.Away(17 * 3600);
  Run(2);
  EXPECT_EQ(model.NowDay(), 8);
  EXPECT_EQ(ticks.Times(), 0);
}

TEST_F(SevenDayTargets, TheEndHoldsWhenTheServersTimeComesLater) {
  GiveState(2);
  // A corrected clock isn't time gone by. Though it leaps 900 days ahead, the day must stay 2 and
  // not become 8.
  GameApp::SetCurrentTime(kNow + 900 * DateTime::kDay);
  Run(2);
  EXPECT_EQ(model.NowDay(), 2);
}

TEST_F(SevenDayTargets, QuestsAreListedByStateAndLightOnlyDaysThatHaveBegun) {
  const auto view = Open();
  GiveQuests(  // after the event's state, as at a login
      {{.id = 5591010}, {.id = 5591020, .count = 1}, {.id = 5591030, .count = 30}, {.id = 5591040, .count = 40}});
  const auto quests = [&] {
    return RowsOf<SevenDayTargetTaskItemCell>(view->listTask, [](const auto& row) {
      return row.txtCondition->GetText() + Shown(row.btnReceive, " take") + Shown(row.btnGoto, " go") +
             Shown(row.imgReceive, " done");
    });
  };
  // Quests to claim come first, then running ones, then those handed in. Quest 5591010 reads 10/10
  // without a count, because the event's state has it as handed in.
  EXPECT_EQ(quests(), (Lines{"30/30 take", "1/20 go", "10/10 done"}));
  // These are indexes, so 1 is day 2. The quest of day 3 is complete with 40, but its day hasn't
  // begun and mustn't light a point.
  EXPECT_EQ(StatesOf(view->imgDayTglHightList) + " " + StatesOf(view->imgDayRedPointList), "1 1");
  EXPECT_TRUE(model.GetIsShowRedPoint());
  Press(view->BtnTglDayList.at(2));
  EXPECT_EQ(Tips(), Localized(22200049, 3));

  Press(RowOf<SevenDayTargetTaskItemCell>(view->listTask, 0)->btnReceive);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TASK_SUBMIT, 5591030));
  // No new event state arrives here: the quest leaving the list after its claim is enough to count
  // it as handed in.
  RemoveQuest(5591030);
  EXPECT_EQ(quests(), (Lines{"1/20 go", "10/10 done", "30/30 done"}));
  EXPECT_EQ(StatesOf(view->imgDayRedPointList), "");
  EXPECT_FALSE(model.GetIsShowRedPoint());

  Receive(msg::S2CFindSevenDayTarget{.isEnd = true});
  EXPECT_FALSE(View<SevenDayTargetView>());
}

TEST_F(SevenDayTargets, TheChosenDayStaysUntilAnotherOneBegins) {
  const auto view = Open();
  const auto chosen = [&] { return StatesOf(view->imgDayTglHightList); };
  Press(view->BtnTglDayList.at(0));
  // The same day told again keeps the player's choice of index 0; only the step to day 3 moves it
  // to index 2.
  GiveState(2);
  EXPECT_EQ(chosen(), "0");
  GiveState(3);
  EXPECT_EQ(chosen(), "2");
}

TEST_F(SevenDayTargets, APackageIsOrderedOnceInAWhileAndStampedWhenItIsDelivered) {
  const auto view = Open();
  Press(view->goTabToggleRoot->Below<WidgetData>()->M_Cwd->M_TabObjList.at(1));
  EXPECT_EQ(view->txtCurPrice->GetText() + "|" + view->txtOriginalPrice->GetText(), "¥ 12 购买|原价  ¥ 60");
  EXPECT_EQ(ItemsOf(view->listItem) + Shown(view->goTask, " tasks"), "101002x4 100004x200");
  Press(view->btnBuy);
  EXPECT_EQ(OrderedKey(), kPackage);
  Run(5.2f);
  Press(view->btnBuy);
  // After 5.2 seconds the tip tells 10 more to wait, and at 15.2 the button orders again.
  EXPECT_EQ(Tips(), Localized(22200077, 10));
  EXPECT_EQ(OrderedKey(), 0);
  Run(10);
  Press(view->btnBuy);
  EXPECT_EQ(OrderedKey(), kPackage);

  Receive(ProtocolOut::CMD_RECHARGED_TEMIDS, std::int16_t{1}, Varint{kPackage});
  EXPECT_EQ(Shown(view->btnBuy, "buy") + Shown(view->imgBuy, "bought"), "bought");
}

TEST_F(SevenDayTargets, TheLineGrowsWithThePointsAndAStepIsClaimedWhenItIsReached) {
  GivePoint(kPoints, 175);
  const auto track = Open()->targetList;
  const auto second = track->cells.at(1);
  const auto offset = [&] { return track->parent->Transform().LocalPosition().x; };
  EXPECT_EQ(track->cells.at(0)->imgFill->FillAmount(), 1);
  // Need 200 lies in the middle of the second step's piece of line. The 25 points that are lacking
  // make a quarter, so 175 gives 0.25 and 200 gives 0.5.
  EXPECT_EQ(second->imgFill->FillAmount(), 0.25f);
  EXPECT_EQ(offset(), -76);
  EXPECT_FALSE(model.GetIsShowRedPoint());

  GivePoint(kPoints, 200);
  Run(2);
  // The line grows over time and is about halfway from 0.25 to 0.5 after two seconds.
  EXPECT_NEAR(second->imgFill->FillAmount(), 0.375f, 0.02f);
  Run(3);
  EXPECT_EQ(second->imgFill->FillAmount(), 0.5f);
  EXPECT_EQ(second->txtNeedNum->GetText(), "<color=#39779B>200/200</color>");
  EXPECT_TRUE(model.GetIsShowRedPoint());
  Press(second->imgItemQuality);
  EXPECT_EQ(Sent<msg::C2SSevenDayAward>()->index, 1);
  Receive(msg::S2CSevenDayAward{.index = 1});
  EXPECT_EQ(Shown(second->imgMask, "taken") + Shown(second->imgRedPoint, "red"), "taken");

  GivePoint(kPoints, 450);
  for (const int index : {2, 3}) Receive(msg::S2CSevenDayAward{.index = index});
  // One step taken moved the strip by 76. With four of six taken it has moved by just two steps,
  // where it ends.
  EXPECT_EQ(offset(), -152);
  Heard sources(N::SHOW_GET_WAY_VIEW);
  // A step that is already taken isn't claimed again; its press shows where the item comes from.
  Press(track->cells.at(3)->imgItemQuality);
  EXPECT_EQ(sources.Times(), 1);
}

}  // namespace G::rewardstest
