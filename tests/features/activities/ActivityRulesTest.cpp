/*
 * Checks how the hall judges its activities: whether their hours are running, when they run next,
 * which state the server's counts put them in, and in which order they are listed. The tests write
 * their own table or use the content's, set the clock where it matters, and then ask the hall.
 * Counts are given after the table, since writing a table resets the hall.
 */
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/GiveVip.h"
#include "tests/OpenFeature.h"
#include "tests/features/activities/ActivityTest.h"
#include "ui/helpers/KitLite.h"

namespace G {
namespace {

class ActivityRules : public ActivityTest {
 protected:
  // Hour and minute are split by a bar, moments by commas, and moments are taken in pairs:
  // 10:00-11:00 and 19:30-20:00.
  static constexpr char kTwice[] = "10|00,11|00,19|30,20|00";

  static void Sort(Activities& list, int (*score)(const ActivityVO& vo)) {
    std::ranges::stable_sort(list, std::greater(), [score](const auto& vo) { return score(*vo); });
  }
};

TEST_F(ActivityRules, AWindowIsOpenBetweenItsEnds) {
  const std::string allDay = TextOf(22500116);
  // Both ends are outside the window: 10:00:00 and 11:00:00 are closed, 10:00:01 and 10:59:59
  // open. Empty hours mean open all day. A moment without a partner is ignored, so 10, 11, 12
  // works as 10 to 11, and a lone 10 gives no window at all.
  const struct {
    std::string times;
    int hour, minute, second;
    bool open, over;
    std::string start, shown;
  } cases[] = {
      {kTwice, 0, 0, 0, false, false, "10:00", "10:00-11:00"},
      {kTwice, 10, 0, 0, false, false, "10:00", "19:30-20:00"},
      {kTwice, 10, 0, 1, true, false, "10:00", "10:00-11:00"},
      {kTwice, 10, 59, 59, true, false, "10:00", "10:00-11:00"},
      {kTwice, 11, 0, 0, false, false, "10:00", "19:30-20:00"},
      {kTwice, 19, 45, 0, true, false, "19:30", "19:30-20:00"},
      {kTwice, 20, 0, 0, false, false, "19:30", allDay},
      {kTwice, 20, 0, 1, false, true, "", "19:30-20:00"},
      {kTwice, 23, 59, 0, false, false, "", "19:30-20:00"},
      {"", 0, 0, 0, true, false, "", allDay},
      {"23|00,1|00", 23, 30, 0, false, true, "", "23:00-1:00"},
      {"23|00,1|00", 0, 30, 0, false, false, "23:00", "23:00-1:00"},
      {"10|00", 10, 30, 0, false, true, "", allDay},
      {"10|00,11|00,12|00", 10, 30, 0, true, false, "10:00", "10:00-11:00"},
      {"10|00,11|00,12|00", 12, 30, 0, false, true, "", "10:00-11:00"},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(Format("{0} at {1}:{2}:{3}", c.times, c.hour, c.minute, c.second));
    GiveActivities({{.times = c.times}});
    SetTime(c.hour, c.minute, c.second);
    EXPECT_EQ(Hall::activityInOpenTime(5104), c.open);
    EXPECT_EQ(Hall::activityPassLastOpenTime(5104), c.over);
    EXPECT_EQ(Hall::getActivityStartTime(5104).Text(), c.start);
    EXPECT_EQ(Hall::getActShowTime(5104), c.shown);
  }
}

TEST_F(ActivityRules, AMalformedTimeClosesThatActivityOnly) {
  // Noon is inside 11:00-13:00, so 5106 is open and sorts first. In the fourth string the first
  // pair is good too, yet minute 61 in the second pair closes the whole row.
  for (const char* times : {"x|00,13|00", "11|00,13", "11|00,25|00", "11|00,13|00,14|00,15|61", ","}) {
    GiveActivities({{.id = 5104, .times = times}, {.id = 5106, .times = "11|00,13|00"}});
    Activities list = Hall::Instance()->getListActivityVO();
    Sort(list, Hall::getSortScore);
    EXPECT_EQ(IdsOf(list), (std::vector{5106, 5104})) << times;
    EXPECT_FALSE(Hall::IsActivityOpen(5104, false)) << times;
  }
}

TEST_F(ActivityRules, TheDayChangesAtMidnight) {
  GiveActivities({{.id = 1, .days = "1|3|5", .stars = "2|1", .recommended = 1},
                  {.id = 2, .stars = "3|0", .recommended = 1},
                  {.id = 3, .days = "7", .stars = "9"}});
  const auto today = [] { return IdsOf(Hall::Instance()->getTodayList()); };
  SetTime(23, 59, 59);
  EXPECT_EQ(today(), (std::vector{2, 1}));
  Hall::Instance()->updateActivityVO(2, 1, false, 0, 0);
  EXPECT_EQ(today(), (std::vector{1, 2}));
  // Hour 24 is Thursday 0:00, a day that row 1 does not list.
  SetTime(24, 0);
  EXPECT_EQ(today(), std::vector{2});
  SetTime(0, 0, 0, kSunday);
  EXPECT_EQ(today(), (std::vector{2, 3}));
}

TEST_F(ActivityRules, ARefusalNamesTheLevelOrTheHours) {
  // Level 30 against 31 refuses row 1, and Wednesday refuses row 2. Row 3 names just day 1 but has
  // no hours, and it counts as open: the days alone do not refuse.
  GiveActivities(
      {{.id = 1, .level = 31}, {.id = 2, .days = "1|5", .times = kTwice}, {.id = 3, .days = "1", .level = 30}});
  EXPECT_FALSE(Hall::IsActivityOpen(1, true));
  EXPECT_EQ(Tips(), TextOf(21800626));
  EXPECT_FALSE(Hall::IsActivityOpen(2, true));
  EXPECT_EQ(Tips(), TextOf(21800627) + KitLite::getOpenTime("1|5") + "10:00-11:00-19:30-20:00");
  EXPECT_FALSE(Hall::IsActivityOpen(1, false) || Hall::IsActivityOpen(4, true));
  EXPECT_TRUE(Hall::IsActivityOpen(3, true));
  EXPECT_EQ(Tips(), "");
}

TEST_F(ActivityRules, TheNextRunSkipsTheDaysThatAreClosed) {
  using enum ActivityTiming::State;
  // Day 15 is the Wednesday. Before a run the distance is the time to its start: 11:01 to 19:30 is
  // 509 minutes. During a run it is the time since the start, so 11:00, which still counts as
  // running here, gives 60. After the last run the next listed day is sought: Friday 21:00 to
  // Monday 10:00 is 61 hours, and to the next Friday 157.
  const struct {
    std::string days;
    int day, hour, minute;
    ActivityTiming::State state;
    std::string run;
    int minutes;
  } cases[] = {
      {"1|3|5", kWednesday, 9, 0, Later, "15 10:00-11:00", 60},
      {"1|3|5", kWednesday, 10, 0, Running, "15 10:00-11:00", 0},
      {"1|3|5", kWednesday, 11, 0, Running, "15 10:00-11:00", 60},
      {"1|3|5", kWednesday, 11, 1, Later, "15 19:30-20:00", 509},
      {"1|3|5", kWednesday, 21, 0, OverForToday, "17 10:00-11:00", 37 * 60},
      {"1|3|5", kFriday, 21, 0, OverForToday, "20 10:00-11:00", 61 * 60},
      {"1|3|5", kTuesday, 9, 0, Later, "15 10:00-11:00", 25 * 60},
      {"5", kFriday, 21, 0, OverForToday, "24 10:00-11:00", 157 * 60},
      {"", kSunday, 21, 0, OverForToday, "20 10:00-11:00", 13 * 60},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(Format("{0} on day {1} at {2}:{3}", c.days, c.day, c.hour, c.minute));
    GiveActivities({{.days = c.days, .times = kTwice}});
    SetTime(c.hour, c.minute, 0, c.day);
    const ActivityTiming timing = Hall::GetActivityState(5104);
    EXPECT_EQ(timing.state, c.state);
    EXPECT_EQ(timing.start.Text("dd HH:mm-") + timing.end.Text("HH:mm"), c.run);
    EXPECT_EQ(timing.distance, c.minutes * 60);
    // Tuesday's case is Later but the run is tomorrow, so this stricter variant must not call it
    // LaterToday.
    EXPECT_EQ(Hall::GetActivityState1(5104).state == LaterToday, c.state == Later && c.day == kWednesday);
  }
}

TEST_F(ActivityRules, TellsTheTimesOfARow) {
  EXPECT_EQ(Hall::Instance()->getActivityVO(5115)->buildOpenTimeStr(), "12:00-13:00，19:30-20:00");
  // The first number picks start (1) or end (2), the second the window, counted from 0. A third
  // window does not exist and reads as 0:00.
  EXPECT_EQ(Hall::getTimeValue(5115, 1, 1), (std::array{19, 30}));
  EXPECT_EQ(Hall::getTimeValue(5115, 2, 0), (std::array{13, 0}));
  EXPECT_EQ(Hall::getTimeValue(5115, 1, 2), (std::array{0, 0}));
  EXPECT_EQ(Hall::GetTimesInTimeOfGuildLort(), (ActivitySchedule{12, 5, 12, 20, true}));
  EXPECT_EQ(Hall::GetActivityTimesOfInAnyTime(5101), ActivitySchedule{});
}

TEST_F(ActivityRules, TheServersCountsDecideTheState) {
  using enum ActivityState;
  GiveActivities({{.id = 1, .times = kTwice, .recommended = 5, .most = 8}, {.id = 2, .level = 31}});
  const auto hall = Hall::Instance();
  // The reward rate is rewards divided by 5, rounded up and at least 1: 5 gives 1, 6 gives 2, 11
  // gives 3. Noon lies outside both windows, so an open above 0 overrules the hours. At 5 runs
  // with box 0 a box waits; at 8, the most, the row is complete even while open.
  const struct {
    Count count;
    ActivityState state;
    int rate;
  } cases[] = {
      {{.id = 1, .num = 4, .rewards = 5}, RequireLvMeetAndNotOpen, 1},
      {{.id = 1, .num = 4, .open = 2, .rewards = 6}, RequireLvMeetAndOpen, 2},
      {{.id = 1, .num = 5, .rewards = 10}, HaveBoxToTake, 2},
      {{.id = 1, .num = 7, .open = 1, .box = 1, .rewards = 11}, RequireLvMeetAndOpen, 3},
      {{.id = 1, .num = 8, .open = 1, .box = 1}, Compeleted, 1},
  };
  for (const auto& [count, state, rate] : cases) {
    // The entry without a row must be skipped without spoiling the one behind it.
    GiveCounts({{.id = 99, .num = 300}, count});
    EXPECT_EQ(hall->getActivityVO(1)->getActivityState(), state) << count.num;
    EXPECT_EQ(hall->getActivityVO(1)->rewardRate, rate) << count.rewards;
  }

  EXPECT_EQ(hall->getActivityVO(2)->getActivityState(), RequireLvtNotMeet);
  GiveRole({.level = 31});
  hall->updateListActivityByLv();
  EXPECT_EQ(hall->getActivityVO(2)->getActivityState(), RequireLvMeetAndOpen);

  LogOut();
  EXPECT_EQ(hall->getActivityVO(1)->num, 0);
  EXPECT_FALSE(hall->isActivityOpenFromServer(1));
}

TEST_F(ActivityRules, AVipHasMoreVisitsOfAnIsland) {
  const auto most = [](int id) { return Hall::Instance()->getActivityVO(id)->MaxNum1(); };
  GiveVip(3);
  EXPECT_EQ((std::array{most(5101), most(5103), most(5148)}), (std::array{10, 4, 2}));
}

TEST_F(ActivityRules, ListsWaitingBoxesFirstAndWhatIsDoneLast) {
  // Row 7 has a waiting box, row 1 a taken one. Positions fall from row 2 to row 5, so the first
  // order cannot come from them: at noon 5 is open, 4 starts at 19:00, 3 at 20:00, and 2 is past.
  // The daily order follows the positions.
  GiveActivities({{.id = 1, .position = 9, .recommended = 1},
                  {.id = 2, .times = "9|00,10|00", .position = 5},
                  {.id = 3, .times = "20|00,21|00", .position = 4},
                  {.id = 4, .times = "19|00,21|00", .position = 3},
                  {.id = 5, .position = 2},
                  {.id = 6, .position = 1, .stars = "1|1"},
                  {.id = 7, .recommended = 1}});
  GiveCounts({{.id = 1, .num = 1, .box = 1}, {.id = 7, .num = 1}});
  Activities list = Hall::Instance()->getListActivityVO();
  Sort(list, Hall::getSortScore);
  EXPECT_EQ(IdsOf(list), (std::vector{7, 6, 5, 4, 3, 2, 1}));
  Sort(list, Hall::getDailyScore);
  EXPECT_EQ(IdsOf(list), (std::vector{7, 6, 2, 3, 4, 5, 1}));
}

TEST_F(ActivityRules, RedPointsTellOfBoxesAndOfWhatRunsNow) {
  const auto lit = [] {
    return std::pair(RedPointChecker::CheckPoint(RedPointType::ACTIVITY_NORMAL),
                     RedPointChecker::CheckPoint(RedPointType::ACTIVITY_LIMITTIME));
  };
  GiveCounts({{.id = 5101, .num = 10}, {.id = 5109, .open = 1}});
  EXPECT_EQ(lit(), std::pair(false, false));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ACTIVITY_MAIN);
  EXPECT_EQ(lit(), std::pair(true, false));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_LIMITED);
  EXPECT_EQ(lit(), std::pair(true, true));
  // 5109 is no longer open, but its run left a box untaken, which keeps the second point lit. 5102
  // with 10 runs does not light the first.
  GiveCounts({{.id = 5101, .num = 10, .box = 1}, {.id = 5102, .num = 10}, {.id = 5109, .num = 1}});
  EXPECT_EQ(lit(), std::pair(false, true));
  GiveCounts({{.id = 5109, .num = 1, .open = 1, .box = 1}, {.id = 5115, .open = 1}});  // not on Wednesdays
  EXPECT_EQ(lit(), std::pair(false, false));
  Receive(ProtocolOut::CMD_ROLE_LIVENESS, Varint{20}, Varint{20});
  EXPECT_EQ(lit(), std::pair(true, false));
}

}  // namespace
}  // namespace G
