#include "util/ChineseCalendar.h"

namespace chinese_calendar_test {
namespace {

using G::ChineseCalendar;
using G::ChineseCalendarException;
using G::DateTime;

TEST(ChineseCalendarTest, NamesTheDay) {
  struct Case {
    DateTime date;
    std::string_view lunar, ganZhi, holiday;
  };
  const Case cases[] = {
      {{1900, 1, 30}, "农历一九零零年正月", "庚子年戊寅月癸卯日", ""},
      {{1900, 1, 31}, "农历一九零零年正月初一", "庚子年戊寅月甲辰日", "春节"},
      {{2023, 1, 21}, "农历二零二二年腊月三十", "壬寅年癸丑月己卯日", "除夕"},
      {{2023, 3, 22}, "农历二零二三年闰二月初一", "癸卯年乙卯月己卯日", ""},
      {{2023, 4, 20}, "农历二零二三年三月初一", "癸卯年丙辰月戊申日", "谷雨"},
      {{2023, 9, 29}, "农历二零二三年八月十五", "癸卯年辛酉月庚寅日", "中秋节"},
      {{2024, 2, 4}, "农历二零二三年腊月廿五", "癸卯年乙丑月戊戌日", "立春"},
      {{2024, 2, 10}, "农历二零二四年正月初一", "甲辰年丙寅月甲辰日", "春节"},
      {{2024, 5, 12}, "农历二零二四年四月初五", "甲辰年己巳月丙子日", "母亲节"},
      {{2024, 5, 19}, "农历二零二四年四月十二", "甲辰年己巳月癸未日", ""},
      {{2024, 6, 16}, "农历二零二四年五月十一", "甲辰年庚午月辛亥日", "父亲节"},
      {{2024, 11, 28}, "农历二零二四年十月廿八", "甲辰年乙亥月丙申日", "感恩节"},
      {{2049, 12, 31}, "农历二零四九年腊月初七", "己巳年丁丑月庚辰日", ""},
  };
  for (const auto& [date, lunar, ganZhi, holiday] : cases) {
    const ChineseCalendar day(date);
    EXPECT_EQ(day.ChineseDateString(), lunar);
    EXPECT_EQ(day.GanZhiDateString(), ganZhi) << lunar;
    EXPECT_EQ(day.GetHolidayStr(), holiday) << lunar;
  }
}

// Both ways must agree on every day, and each day must follow the one before.
TEST(ChineseCalendarTest, ConvertsEveryDayBack) {
  int before = 0;
  for (DateTime date(1900, 1, 31); date <= DateTime(2049, 12, 31); date = date + DateTime::kDay) {
    const ChineseCalendar day(date);
    const ChineseCalendar back(day.ChineseYear(), day.ChineseMonth(), day.ChineseDay(), day.IsChineseLeapMonth());
    ASSERT_EQ(back.Date(), date) << day.ChineseDateString();
    ASSERT_TRUE(day.ChineseDay() == before + 1 || (day.ChineseDay() == 1 && before >= 29)) << day.ChineseDateString();
    before = day.ChineseDay();
  }
}

TEST(ChineseCalendarTest, FindsTheTermsAround) {
  const ChineseCalendar spring(DateTime(2024, 2, 10)), january(DateTime(2024, 1, 3)), december(DateTime(2024, 12, 31));
  EXPECT_EQ(spring.ChineseTwentyFourPrevDay(), "立春[2024-02-04]");
  EXPECT_EQ(spring.ChineseTwentyFourNextDay(), "雨水[2024-02-19]");
  EXPECT_EQ(january.ChineseTwentyFourPrevDay(), "");
  EXPECT_EQ(december.ChineseTwentyFourNextDay(), "");
}

TEST(ChineseCalendarTest, KnowsSignsMansionsAndHours) {
  const auto mansion = [](int month, int day) {
    return ChineseCalendar(DateTime(2007, month, day)).ChineseConstellation();
  };
  EXPECT_EQ(mansion(9, 13), "角木蛟");
  EXPECT_EQ(mansion(9, 12), "轸水蚓");
  EXPECT_EQ(mansion(10, 11), "角木蛟");
  const auto sign = [](int month, int day) { return ChineseCalendar(DateTime(2024, month, day)).Constellation(); };
  EXPECT_EQ(sign(1, 19), "摩羯座");
  EXPECT_EQ(sign(1, 20), "水瓶座");
  EXPECT_EQ(sign(3, 21), "白羊座");
  EXPECT_EQ(sign(12, 22), "摩羯座");
  const auto hour = [](int hour, int minute) {
    return ChineseCalendar(DateTime(2024, 2, 10, hour, minute)).ChineseHour();
  };
  EXPECT_EQ(hour(1, 0), "甲子");
  EXPECT_EQ(hour(1, 1), "乙丑");
  EXPECT_EQ(hour(23, 0), "乙亥");
  EXPECT_EQ(hour(23, 30), "甲子");
  const ChineseCalendar day(DateTime(2024, 2, 10));
  EXPECT_EQ(day.AnimalString(), "龙");
  EXPECT_EQ(day.WeekDayStr(), "星期六");
  EXPECT_EQ(day.NextDay().WeekDayStr(), "星期日");
}

TEST(ChineseCalendarTest, RefusesWhatTheTableLacks) {
  const auto refusal = [](auto make) -> std::string {
    try {
      make();
      return "";
    } catch (const ChineseCalendarException& error) {
      return error.what();
    }
  };
  EXPECT_EQ(refusal([] { ChineseCalendar(DateTime(1900, 1, 30)).PervDay(); }), "超出可转换的日期");
  EXPECT_EQ(refusal([] { ChineseCalendar(DateTime(2049, 12, 31)).NextDay(); }), "超出可转换的日期");
  EXPECT_EQ(refusal([] { ChineseCalendar(2023, 3, 1, true); }), "非法农历日期");
  EXPECT_EQ(refusal([] { ChineseCalendar(2051, 1, 1, false); }), "非法农历日期");
  EXPECT_EQ(refusal([] { ChineseCalendar(2023, 2, 30, true); }), "不合法的农历日期");
}

}  // namespace
}  // namespace chinese_calendar_test
