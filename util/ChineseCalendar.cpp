/*
 * Turns a day into a lunar date and back, and words the result for display. Both constructors
 * count days from Tables::kMinDay through the year table: the one from a DateTime takes whole
 * years and months off the count, the one from a lunar date adds them up. Either way _date and the
 * lunar fields describe the same day, and the text methods read them without changing them. Stem
 * and branch names come from remainders of year, month and day counts, solar terms from a mean
 * year length, and holidays from fixed tables.
 */
#include "util/ChineseCalendar.h"

#include <bit>
#include <chrono>

#include "util/Format.h"

namespace G {

struct ChineseCalendar::Tables {
  struct Holiday {
    int month, day;
    std::string_view name;
  };
  struct WeekHoliday {
    int month, week, weekDay;  // the week counts from 1, Sunday is 0
    std::string_view name;
  };
  struct Term {
    std::string_view name;
    int minutes;  // since the year's first one
  };
  struct StarSign {
    int last;  // month and day in one number
    std::string_view name;
  };

  // The day before the first lunar day of 1900, so the distance from it counts from 1: 1900-01-31
  // gives 1.
  static constexpr DateTime kMinDay{-25538 * DateTime::kDay};          // 1900-01-30
  static constexpr DateTime kMaxDay{29219 * DateTime::kDay};           // 2049-12-31
  // Opens a cycle of sixty days: DayOfCycle() gives 0 here, which is the first stem with the first
  // branch.
  static constexpr DateTime kGanZhiStartDay{-25577 * DateTime::kDay};  // 1899-12-22
  static constexpr DateTime kMansionDay{13769 * DateTime::kDay};       // 2007-09-13
  static constexpr int kGanZhiStartYear = 1864;

  // Bits 0 to 3: after which month the leap month comes, 0 for none. Bits 15 down to 4: whether months 1 to 12 have 30
  // days instead of 29. Bit 16: the same for the leap month.
  static constexpr auto kYears = std::to_array<int>({
      // clang-format off
      0x04BD8, 0x04AE0, 0x0A570, 0x054D5, 0x0D260, 0x0D950, 0x16554, 0x056A0, 0x09AD0, 0x055D2,  // 1900
      0x04AE0, 0x0A5B6, 0x0A4D0, 0x0D250, 0x1D255, 0x0B540, 0x0D6A0, 0x0ADA2, 0x095B0, 0x14977,  // 1910
      0x04970, 0x0A4B0, 0x0B4B5, 0x06A50, 0x06D40, 0x1AB54, 0x02B60, 0x09570, 0x052F2, 0x04970,  // 1920
      0x06566, 0x0D4A0, 0x0EA50, 0x06E95, 0x05AD0, 0x02B60, 0x186E3, 0x092E0, 0x1C8D7, 0x0C950,  // 1930
      0x0D4A0, 0x1D8A6, 0x0B550, 0x056A0, 0x1A5B4, 0x025D0, 0x092D0, 0x0D2B2, 0x0A950, 0x0B557,  // 1940
      0x06CA0, 0x0B550, 0x15355, 0x04DA0, 0x0A5B0, 0x14573, 0x052B0, 0x0A9A8, 0x0E950, 0x06AA0,  // 1950
      0x0AEA6, 0x0AB50, 0x04B60, 0x0AAE4, 0x0A570, 0x05260, 0x0F263, 0x0D950, 0x05B57, 0x056A0,  // 1960
      0x096D0, 0x04DD5, 0x04AD0, 0x0A4D0, 0x0D4D4, 0x0D250, 0x0D558, 0x0B540, 0x0B6A0, 0x195A6,  // 1970
      0x095B0, 0x049B0, 0x0A974, 0x0A4B0, 0x0B27A, 0x06A50, 0x06D40, 0x0AF46, 0x0AB60, 0x09570,  // 1980
      0x04AF5, 0x04970, 0x064B0, 0x074A3, 0x0EA50, 0x06B58, 0x055C0, 0x0AB60, 0x096D5, 0x092E0,  // 1990
      0x0C960, 0x0D954, 0x0D4A0, 0x0DA50, 0x07552, 0x056A0, 0x0ABB7, 0x025D0, 0x092D0, 0x0CAB5,  // 2000
      0x0A950, 0x0B4A0, 0x0BAA4, 0x0AD50, 0x055D9, 0x04BA0, 0x0A5B0, 0x15176, 0x052B0, 0x0A930,  // 2010
      0x07954, 0x06AA0, 0x0AD50, 0x05B52, 0x04B60, 0x0A6E6, 0x0A4E0, 0x0D260, 0x0EA65, 0x0D530,  // 2020
      0x05AA0, 0x076A3, 0x096D0, 0x04BD7, 0x04AD0, 0x0A4D0, 0x1D0B6, 0x0D250, 0x0D520, 0x0DD45,  // 2030
      0x0B5A0, 0x056D0, 0x055B2, 0x049B0, 0x0A577, 0x0A4B0, 0x0AA50, 0x1B255, 0x06D20, 0x0ADA0,  // 2040
      0x14B63,  // 2050
      // clang-format on
  });

  static constexpr std::string_view kDigits = "零一二三四五六七八九";
  static constexpr std::string_view kStems = "甲乙丙丁戊己庚辛壬癸";
  static constexpr std::string_view kBranches = "子丑寅卯辰巳午未申酉戌亥";
  static constexpr std::string_view kAnimals = "鼠牛虎兔龙蛇马羊猴鸡狗猪";
  static constexpr std::string_view kWeekDays = "日一二三四五六";
  static constexpr std::string_view kTens = "初十廿";
  static constexpr auto kMonths = std::to_array<std::string_view>(
      {"正月", "二月", "三月", "四月", "五月", "六月", "七月", "八月", "九月", "十月", "十一月", "腊月"});
  // The first entry belongs to kMansionDay, and the rest follow day by day.
  static constexpr auto kMansions = std::to_array<std::string_view>(
      {"角木蛟", "亢金龙", "女土蝠", "房日兔", "心月狐", "尾火虎", "箕水豹", "斗木獬", "牛金牛", "氐土貉",
       "虚日鼠", "危月燕", "室火猪", "壁水獝", "奎木狼", "娄金狗", "胃土彘", "昴日鸡", "毕月乌", "觜火猴",
       "参水猿", "井木犴", "鬼金羊", "柳土獐", "星日马", "张月鹿", "翼火蛇", "轸水蚓"});
  // The minutes must ascend, as the searches for the previous and next term stop at the first hit.
  static constexpr auto kTerms = std::to_array<Term>(
      {{"小寒", 0},      {"大寒", 21208},  {"立春", 42467},  {"雨水", 63836},  {"惊蛰", 85337},  {"春分", 107014},
       {"清明", 128867}, {"谷雨", 150921}, {"立夏", 173149}, {"小满", 195551}, {"芒种", 218072}, {"夏至", 240693},
       {"小暑", 263343}, {"大暑", 285989}, {"立秋", 308563}, {"处暑", 331033}, {"白露", 353350}, {"秋分", 375494},
       {"寒露", 397447}, {"霜降", 419210}, {"立冬", 440795}, {"小雪", 462224}, {"大雪", 483532}, {"冬至", 504758}});
  // Sorted by last day for the binary search in Constellation(). The sign that spans the turn of
  // the year is listed twice, up to 119 and again up to 1231.
  static constexpr auto kSigns = std::to_array<StarSign>({
      {119, "摩羯座"},
      {218, "水瓶座"},
      {320, "双鱼座"},
      {419, "白羊座"},
      {520, "金牛座"},
      {620, "双子座"},
      {722, "巨蟹座"},
      {822, "狮子座"},
      {922, "处女座"},
      {1022, "天秤座"},
      {1121, "天蝎座"},
      {1221, "射手座"},
      {1231, "摩羯座"},
  });

  static constexpr auto kSolarHolidays = std::to_array<Holiday>({
      {1, 1, "元旦"},
      {2, 14, "情人节"},
      {3, 8, "妇女节"},
      {3, 12, "植树节"},
      {4, 1, "愚人节"},
      {5, 1, "劳动节"},
      {5, 4, "青年节"},
      {7, 1, "建党节"},
      {8, 1, "建军节"},
      {9, 10, "教师节"},
      {10, 1, "国庆节"},
      {12, 24, "平安夜"},
      {12, 25, "圣诞节"},
  });
  static constexpr auto kLunarHolidays = std::to_array<Holiday>({
      {1, 1, "春节"},
      {1, 15, "元宵节"},
      {5, 5, "端午节"},
      {7, 7, "七夕"},
      {7, 15, "中元节"},
      {8, 15, "中秋节"},
      {9, 9, "重阳节"},
      {12, 8, "腊八节"},
      {12, 23, "扫房"},
      {12, 24, "掸尘"},
  });
  static constexpr auto kWeekHolidays = std::to_array<WeekHoliday>({
      {5, 2, 0, "母亲节"},
      {6, 3, 0, "父亲节"},
      {11, 4, 4, "感恩节"},
  });

  // Each of these characters takes three bytes in UTF-8, so sign 2 of kBranches is bytes 6 to 8,
  // "寅". Strings passed here must not mix in characters of another length.
  static std::string_view Sign(std::string_view signs, int i) {
    return signs.substr(3 * static_cast<std::size_t>(i), 3);
  }
  // Both arguments may run past their lists but must not be negative. Passing one number twice
  // walks the cycle of sixty: 13 gives stem 3 and branch 1, "丁丑".
  static std::string GanZhi(int stem, int branch) {
    return std::string(Sign(kStems, stem % 10)).append(Sign(kBranches, branch % 12));
  }
  static std::string HolidayOn(std::span<const Holiday> holidays, int month, int day) {
    const auto found = std::ranges::find_if(holidays, [&](const auto& h) { return h.month == month && h.day == day; });
    return std::string(found == holidays.end() ? "" : found->name);
  }
};

// The lookup throws std::out_of_range for a year outside the table, here and in the three methods
// below.
int ChineseCalendar::LeapMonth(int year) { return Tables::kYears.at(year - MinYear) & 0xF; }

int ChineseCalendar::LeapMonthDays(int year) {
  return LeapMonth(year) == 0 ? 0 : 29 + (Tables::kYears.at(year - MinYear) >> 16 & 1);
}

// Month 1 is read from bit 15 and month 12 from bit 4. For 1900, 0x04BD8, bit 15 is clear and bit
// 14 is set, so month 1 has 29 days and month 2 has 30.
int ChineseCalendar::MonthDays(int year, int month) {
  return 29 + (Tables::kYears.at(year - MinYear) >> (16 - month) & 1);
}

int ChineseCalendar::YearDays(int year) {
  // The mask keeps the twelve month bits and drops the leap month's number and its length bit,
  // which LeapMonthDays() accounts for. 1900 has 7 long months and a leap month of 29 days: 348 +
  // 7 + 29 = 384.
  const auto longMonths = static_cast<unsigned>(Tables::kYears.at(year - MinYear)) & 0xFFF0;
  return 12 * 29 + std::popcount(longMonths) + LeapMonthDays(year);
}

ChineseCalendar::ChineseCalendar(DateTime dt) : _date(dt.Midnight()), _datetime(dt) {
  if (dt < Tables::kMinDay || dt > Tables::kMaxDay) throw ChineseCalendarException("超出可转换的日期");
  // What is left of the days once whole years and months are taken off.
  day_ = static_cast<int>((_date - Tables::kMinDay) / DateTime::kDay);
  // The comparison is strict because day_ counts from 1: a rest equal to the year's length is that
  // year's last day.
  for (year_ = MinYear; day_ > YearDays(year_); ++year_) day_ -= YearDays(year_);
  // The leap month comes right after the month whose number it shares, so it is tried before
  // month_ moves on. If the rest fits into it, the loop breaks with month_ unchanged; otherwise
  // its days come off as well.
  for (month_ = 1; day_ > MonthDays(year_, month_); ++month_) {
    day_ -= MonthDays(year_, month_);
    if (month_ != LeapMonth(year_)) continue;
    isLeapMonth_ = day_ <= LeapMonthDays(year_);
    if (isLeapMonth_) break;
    day_ -= LeapMonthDays(year_);
  }
}

ChineseCalendar::ChineseCalendar(int year, int month, int day, bool leapMonthFlag)
    : year_(year), month_(month), day_(day), isLeapMonth_(leapMonthFlag) {
  const bool inRange = year >= MinYear && year <= MaxYear && month >= 1 && month <= 12 && day >= 1 && day <= 30;
  // inRange has to be tested first, because LeapMonth() can't look up a year outside the table. A
  // leap date is accepted just for the month that the table names for that year.
  if (!inRange || (leapMonthFlag && month != LeapMonth(year))) throw ChineseCalendarException("非法农历日期");
  if (day > (leapMonthFlag ? LeapMonthDays(year) : MonthDays(year, month))) {
    throw ChineseCalendarException("不合法的农历日期");
  }
  // The day itself is the start of the sum, matching the count from 1 in the other constructor.
  // For day 1 of leap month 8 in 1900, months 1 to 7 add 206 and the ordinary month 8 adds 30, so
  // 237 days after kMinDay give 1900-09-24.
  int days = day;
  for (int y = MinYear; y < year; ++y) days += YearDays(y);
  for (int m = 1; m < month; ++m) days += MonthDays(year, m);
  // Past the leap month, its days lie before this date. In a year without one, LeapMonth() is 0
  // and the days added are 0 too.
  if (month > LeapMonth(year)) days += LeapMonthDays(year);
  // The ordinary month of the same number comes before its leap month.
  if (leapMonthFlag) days += MonthDays(year, month);
  _date = Tables::kMinDay + days * DateTime::kDay;
}

std::string ChineseCalendar::WeekDayStr() const {
  return std::string("星期").append(Tables::Sign(Tables::kWeekDays, WeekDay()));
}

std::string ChineseCalendar::DateString() const { return "公元" + _date.Text("yyyy年M月d日"); }

// Asks about the solar year; IsChineseLeapYear() is the lunar counterpart.
bool ChineseCalendar::IsLeapYear() const { return std::chrono::year(_date.Year()).is_leap(); }

std::string ChineseCalendar::ChineseYearString() const {
  std::string text;
  // Digit by digit, so 2024 becomes "二零二四年".
  for (const char digit : std::to_string(year_)) text += Tables::Sign(Tables::kDigits, digit - '0');
  return text + "年";
}

std::string ChineseCalendar::ChineseMonthString() const { return std::string(Tables::kMonths.at(month_ - 1)); }

std::string ChineseCalendar::ChineseDayString() const {
  // The round tens need words of their own, since the default branch would end them in "零". Day 0
  // comes from kMinDay, the day before the first lunar month. Otherwise the tens pick "初", "十" or
  // "廿": 23 gives "廿三".
  switch (day_) {
    case 0:
      return "";
    case 10:
      return "初十";
    case 20:
      return "二十";
    case 30:
      return "三十";
    default:
      return std::string(Tables::Sign(Tables::kTens, day_ / 10)).append(Tables::Sign(Tables::kDigits, day_ % 10));
  }
}

std::string ChineseCalendar::ChineseDateString() const {
  return "农历" + ChineseYearString() + (isLeapMonth_ ? "闰" : "") + ChineseMonthString() + ChineseDayString();
}

// Never negative, also for dates before the start.
int ChineseCalendar::DayOfCycle(DateTime start, int length) const {
  const auto days = static_cast<int>((_date.Midnight() - start) / DateTime::kDay);
  // The remainder of a negative count is negative or 0, so the length is added before the second
  // remainder. The day before the start gives -1, then 27 for a length of 28.
  return (days % length + length) % length;
}

// Periods of two hours, from 23:01 on. The day's stem tells the first one's.
std::string ChineseCalendar::ChineseHour() const {
  // Any minute past the full hour counts as the next hour: 23:00 is still period 11, 23:01 gives
  // 24 / 2 % 12 = 0, and 14:30 gives 15 / 2 = 7.
  const int period = (_datetime.Hour() + (_datetime.Minute() != 0 ? 1 : 0)) / 2 % 12;
  // Twelve periods move the ten stems on by two a day, so the pattern repeats after five days. On
  // day 3 of the five, period 7 has stem 2 * 3 + 7 = 13, taken as 3: "丁未".
  return Tables::GanZhi(2 * DayOfCycle(Tables::kGanZhiStartDay, 5) + period, period);
}

std::string ChineseCalendar::GanZhiYearString() const {
  // 1900 gives 36, which is stem 6 and branch 0, "庚子".
  const int year = year_ - Tables::kGanZhiStartYear;
  return Tables::GanZhi(year, year) + "年";
}

// The first month's branch is the third one; the year's stem tells its stem.
std::string ChineseCalendar::GanZhiMonthString() const {
  // Twelve months move the stems on by two a year. The first month of 1900 gives 2 * 36 + 2 = 74,
  // stem 4 with branch 2: "戊寅". A leap month gets the name of the month it follows.
  return Tables::GanZhi(2 * (year_ - Tables::kGanZhiStartYear) + month_ + 1, month_ + 1) + "月";
}

std::string ChineseCalendar::GanZhiDayString() const {
  const int day = DayOfCycle(Tables::kGanZhiStartDay, 60);
  return Tables::GanZhi(day, day) + "日";
}

std::string ChineseCalendar::AnimalString() const { return std::string(Tables::Sign(Tables::kAnimals, Animal() - 1)); }

std::string ChineseCalendar::Constellation() const {
  const int day = _date.Month() * 100 + _date.Day();
  // Finds the first sign whose last day is not before this one: 119 is still "摩羯座", 120 is "水瓶座".
  // The last entry is 1231, so there is always a hit.
  return std::string(std::ranges::lower_bound(Tables::kSigns, day, {}, &Tables::StarSign::last)->name);
}

std::string ChineseCalendar::ChineseConstellation() const {
  return std::string(Tables::kMansions.at(DayOfCycle(Tables::kMansionDay, 28)));
}

// Adds mean years and the term's offset to the first term of 1900, then drops the time of day.
// Term 1 of 1900 lies 21208 minutes, or 14 days 17:28, after January 6, 02:05, which is January
// 20.
DateTime ChineseCalendar::TermDay(int year, std::size_t term) {
  constexpr double kYearMinutes = 525948.76;
  const double minutes = (year - 1900) * kYearMinutes + Tables::kTerms.at(term).minutes;
  return (DateTime(1900, 1, 6, 2, 5) + std::llround(minutes * 60000)).Midnight();
}

std::string ChineseCalendar::ChineseTwentyFourDay() const {
  for (std::size_t term = 0; term < Tables::kTerms.size(); ++term) {
    // Both sides are midnights, so equality means the same day.
    if (TermDay(_date.Year(), term) == _date) return std::string(Tables::kTerms[term].name);
  }
  return "";
}

std::string ChineseCalendar::ChineseTwentyFourPrevDay() const {
  // Counts down to 0 with an unsigned index, so the test comes before the decrement takes effect.
  // A term on the day itself is not a previous one.
  for (std::size_t term = Tables::kTerms.size(); term-- > 0;) {
    const DateTime day = TermDay(_date.Year(), term);
    if (day < _date) return Format("{0}[{1}]", Tables::kTerms[term].name, day.Text("yyyy-MM-dd"));
  }
  return "";
}

std::string ChineseCalendar::ChineseTwentyFourNextDay() const {
  for (std::size_t term = 0; term < Tables::kTerms.size(); ++term) {
    const DateTime day = TermDay(_date.Year(), term);
    // Strictly later, so a term on the day itself is passed over; after the year's last term the
    // result is empty.
    if (day > _date) return Format("{0}[{1}]", Tables::kTerms[term].name, day.Text("yyyy-MM-dd"));
  }
  return "";
}

std::string ChineseCalendar::DateHoliday() const {
  return Tables::HolidayOn(Tables::kSolarHolidays, _date.Month(), _date.Day());
}

std::string ChineseCalendar::ChineseCalendarHoliday() const {
  // A leap month repeats the number of the month before it and would otherwise repeat its
  // holidays.
  if (isLeapMonth_) return "";
  // The last day of the year varies, so it can't stand in the table: it is day 30 in 1900 and day
  // 29 in 1901.
  if (month_ == 12 && day_ == MonthDays(year_, 12)) return "除夕";
  return Tables::HolidayOn(Tables::kLunarHolidays, month_, day_);
}

std::string ChineseCalendar::WeekDayHoliday() const {
  // Counts occurrences of a weekday, not calendar weeks: days 8 to 14 are week 2, so the second
  // Sunday of a month falls there whatever day the month starts on.
  const int month = _date.Month(), week = (_date.Day() - 1) / 7 + 1;
  for (const auto& holiday : Tables::kWeekHolidays) {
    if (holiday.month == month && holiday.week == week && holiday.weekDay == WeekDay()) {
      return std::string(holiday.name);
    }
  }
  return "";
}

std::string ChineseCalendar::GetHolidayStr() const {
  // The order is the precedence. 2020-10-01 is both "中秋节" and "国庆节", and the lunar name wins.
  for (const auto& name : {ChineseCalendarHoliday(), DateHoliday(), ChineseTwentyFourDay()}) {
    if (!name.empty()) return name;
  }
  return WeekDayHoliday();
}

}  // namespace G
