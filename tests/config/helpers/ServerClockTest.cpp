/*
 * Checks the server's clock, the dates and durations made from it, and the daily opening windows.
 * SetCurrentTime gives GameApp a moment in milliseconds, which then runs on, and the zone set on
 * Clock turns it into local dates. The fixture fixes that zone at eight hours ahead of UTC, so
 * results don't depend on the machine. Plain spans of time need no clock and are tested without
 * the fixture.
 */
#include "config/helpers/GameApp.h"
#include "config/helpers/ShowTimeUtil.h"
#include "config/records/ServerLevelPo.h"
#include "engine/scene/Clock.h"
#include "tests/EngineTest.h"
#include "util/DayWindows.h"

namespace G::serverclocktest {

constexpr std::int64_t kMoment = 1700000000000;  // 2023-11-14 22:13:20 UTC, a Tuesday

class ServerClock : public EngineTest {
 protected:
  ServerClock() {
    Clock::SetZone([](std::int64_t) { return 8 * 3600; });
  }
};

TEST_F(ServerClock, RunsOnInRealTime) {
  GameApp::SetCurrentTime(kMoment);
  // Server time must go on while the game's own time stands still. GameApp::init sets the scale
  // back to 1.
  Clock::SetTimeScale(0);
  engine_.Away(2.5f);
  EXPECT_NEAR(static_cast<double>(GameApp::getServerTime() - kMoment), 2500, 1);
  GameApp::init();
  EXPECT_EQ(Clock::TimeScale(), 1);
}

TEST_F(ServerClock, ShowsTheDateOfTheDevicesZone) {
  GameApp::SetCurrentTime(kMoment);
  EXPECT_EQ(GameApp::getDateTime(), DateTime(2023, 11, 15, 6, 13, 20));
  // Days count from Monday as 1 to Sunday as 7, so this Wednesday is 3.
  EXPECT_EQ(GameApp::getWeekDay(), 3);
  EXPECT_EQ(GameApp::getDateTimeBeijingForZeroOClock(), DateTime(2023, 11, 15));
  EXPECT_EQ(GameApp::getDateTimeBeijingTomorrowForZeroOClock(), DateTime(2023, 11, 16));
  EXPECT_EQ(GameApp::convertToDateTime(0), DateTime(1970, 1, 1, 8));
  EXPECT_EQ(DateTime(2023, 11, 19).WeekDay(), 7);
  // Summer time is that of the date, not of today.
  Clock::SetZone([](std::int64_t at) { return at < kMoment ? 7200 : 3600; });
  // A second before kMoment it is 22:13:19 UTC, which two hours ahead is past midnight. From
  // kMoment on the zone is only one hour ahead, which gives 23.
  EXPECT_EQ(GameApp::convertToDateTime(kMoment - 1000).Hour(), 0);
  EXPECT_EQ(GameApp::convertToDateTime(kMoment).Hour(), 23);
}

TEST_F(ServerClock, TheOpeningDayFollowsTheServersLevel) {
  const ServerLevelPo table[] = {{1, 1, 10}, {2, 5, 20}, {3, 9, 30}};
  const Rows<ServerLevelPo> rows(table, 3);
  // A listed level gives its day. Below the first row and above the last one, the nearest row
  // counts, but a level between rows, such as 25, gives the fallback 77.
  for (const auto& [level, day] : {std::pair{5, 1}, {10, 1}, {20, 5}, {25, 77}, {30, 9}, {40, 9}}) {
    EXPECT_EQ(GameApp::OpenDay(rows, level, 77), day) << level;
  }
  EXPECT_EQ(GameApp::OpenDay({nullptr, 0}, 20, 77), 77);
}

TEST(Dates, AreCheckedAndPrinted) {
  EXPECT_THROW(DateTime(2023, 2, 29), Fault);
  EXPECT_THROW(DateTime(2023, 2, 28, 24), Fault);
  const DateTime early(1969, 12, 31, 23, 59, 58);
  EXPECT_EQ(early.Text("yyyy/M/d H:mm:ss yy年"), "1969/12/31 23:59:58 69年");
  // A default DateTime is the start of 1970.
  EXPECT_EQ(early.Midnight() + DateTime::kDay, DateTime());
}

TEST(ShowTime, Spans) {
  using S = ShowTimeUtil;
  EXPECT_EQ(S::buildTimeShowString(3725), "01:02:05");
  EXPECT_EQ(S::buildTimeShowString(65), "01:05");
  // 90061 seconds are 86400 + 3600 + 60 + 1. Days and hours are shown only when there are any.
  EXPECT_EQ(S::buildTimeShowString(90061), "01:01:01:01");
  EXPECT_EQ(S::buildTimeShowString(-5), "00:00");
  EXPECT_EQ(S::GetTime(3725), "01:02:05");
  // GetTime has no days, so the hours run on past 24.
  EXPECT_EQ(S::GetTime(360000), "100:00:00");
  EXPECT_EQ(S::GetTime(-1), "00:00:00");
  EXPECT_EQ(MinSec(3909), "65:09");
  EXPECT_EQ(MinSec(9, "："), "00：09");
  // Without the language table the unit words are empty.
  EXPECT_EQ(S::buildTimeShowStringWithChar(3605, "<", ">"), "<105>");
  EXPECT_EQ(S::buildTimeShowStringWithChar(0, "<", ">"), "<0>");
  // Without a second argument only the largest unit is told, rounded down: 125 seconds are 2
  // minutes.
  EXPECT_EQ(S::convertSecToStr(90000), "1");
  EXPECT_EQ(S::convertSecToStr(125), "2");
  EXPECT_EQ(S::convertSecToStr(0), "0");
  EXPECT_EQ(S::convertSecToStr(3605, "none"), "105");
  EXPECT_EQ(S::convertSecToStr(0, "none"), "none");
  S::onStaminaTick(10.5f, 12);
  // Of the 1.5 seconds left, only the whole one counts; past the end it stays at 0.
  EXPECT_EQ(S::staminaRecoverLeftTime, 1);
  S::onStaminaTick(13, 12);
  EXPECT_EQ(S::staminaRecoverLeftTime, 0);
}

TEST(ShowTime, Durations) {
  constexpr std::int64_t hour = 3600000;
  EXPECT_EQ(ShowTimeUtil::TimeCDHMS(hour + 123000), "01:02:03");
  // Whole days are dropped, so 25 hours show as one.
  EXPECT_EQ(ShowTimeUtil::TimeCDHMS(25 * hour), "01:00:00");
  EXPECT_EQ(ShowTimeUtil::TimeCDMS(hour + 123000), "02:03");
  EXPECT_EQ(ShowTimeUtil::GetTime(-5), "00:00:00");
  EXPECT_EQ(ShowTimeUtil::GetTime(360000), "100:00:00");
}

TEST_F(ServerClock, MomentsAreMeasuredFromIt) {
  using S = ShowTimeUtil;
  GameApp::SetCurrentTime(kMoment);
  Clock::SetUtc(kMoment);
  const std::int64_t second = kMoment / 1000;
  EXPECT_EQ(S::TicksFormat(kMoment), "2023-11-15 06:13:20");
  EXPECT_EQ(S::buildHourMinByLong(kMoment), "06:13");
  EXPECT_EQ(S::GetLeftTime(kMoment - 30000, 60), 30);
  // Half a second is left, which rounds down to 0.
  EXPECT_EQ(S::GetLeftTime(kMoment - 59500, 60), 0);
  EXPECT_EQ(S::GetLeftTime(kMoment - 99000, 60), 0);
  // From 06:13:20 to 23:59:59 on the same day.
  EXPECT_EQ(S::GetDateTime(DateTime(2023, 11, 15, 23, 59, 59)), 17 * 3600 + 46 * 60 + 39);
  // The whole day is dropped and 61 seconds remain.
  EXPECT_EQ(S::GetSecond(second - 86400 - 61), 61);
  EXPECT_EQ(S::GetTimeBySecond(second + 61), "00:01:01");
  EXPECT_EQ(S::GetTimeBySecond(GameApp::getDateTime(), second + 61), "0:1:1");
  EXPECT_EQ(S::DateDiff(DateTime(), DateTime(1970, 1, 3, 1), true), "2:1:0:0");
}

TEST(OpeningTimes, ComeInPairs) {
  // Times are minutes of the day, so 13|30 is 13 * 60 + 30 = 810. Unreadable or missing minutes
  // count as 0, and the fifth time has no partner and is left out.
  const auto windows = DayWindows("12|00,13|30,19|x,20,21|00");
  ASSERT_EQ(windows.size(), 2u);
  EXPECT_EQ(windows[0].start, 720);
  EXPECT_EQ(windows[0].end, 810);
  EXPECT_EQ(windows[1].start, 1140);
  EXPECT_EQ(windows[1].end, 1200);
  EXPECT_TRUE(DayWindows("").empty());
}

}  // namespace G::serverclocktest
