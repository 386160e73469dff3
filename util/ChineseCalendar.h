#pragma once

#include "util/DateTime.h"
#include "util/Names.h"

namespace G {

class ChineseCalendarException : public Fault {
 public:
  using Fault::Fault;
};

// A day in the lunar calendar, from 1900 to 2049, with all that a calendar shows about it. A leap month carries the
// number of the month that it follows. Years, months, days and hours also have names of a stem and a branch, which
// come round after sixty.
class ChineseCalendar {
 public:
  static constexpr int MinYear = 1900, MaxYear = 2050;

  explicit ChineseCalendar(DateTime dt);
  // A lunar date.
  ChineseCalendar(int year, int month, int day, bool leapMonthFlag);

  DateTime Date() const { return _date; }
  int WeekDay() const { return _date.WeekDay() % 7; }  // Sunday 0 to Saturday 6
  std::string WeekDayStr() const;
  std::string DateString() const;
  bool IsLeapYear() const;

  int ChineseYear() const { return year_; }
  int ChineseMonth() const { return month_; }
  int ChineseDay() const { return day_; }
  bool IsChineseLeapMonth() const { return isLeapMonth_; }
  bool IsChineseLeapYear() const { return LeapMonth(year_) > 0; }
  std::string ChineseYearString() const;
  std::string ChineseMonthString() const;  // without the mark of a leap month
  std::string ChineseDayString() const;
  std::string ChineseDateString() const;

  std::string ChineseHour() const;
  std::string GanZhiYearString() const;
  std::string GanZhiMonthString() const;
  std::string GanZhiDayString() const;
  std::string GanZhiDateString() const { return GanZhiYearString() + GanZhiMonthString() + GanZhiDayString(); }

  int Animal() const { return (_date.Year() - 1900) % 12 + 1; }  // 1 rat to 12 pig
  std::string AnimalString() const;
  std::string Constellation() const;         // the star sign
  std::string ChineseConstellation() const;  // the lunar mansion

  // Empty when there is none. Terms before and after are looked for in the same year.
  std::string ChineseTwentyFourDay() const;
  std::string ChineseTwentyFourPrevDay() const;
  std::string ChineseTwentyFourNextDay() const;
  std::string DateHoliday() const;
  std::string ChineseCalendarHoliday() const;
  std::string WeekDayHoliday() const;
  std::string GetHolidayStr() const;  // the first of them

  ChineseCalendar NextDay() const { return ChineseCalendar(_date + DateTime::kDay); }
  ChineseCalendar PervDay() const { return ChineseCalendar(_date + -DateTime::kDay); }

 private:
  struct Tables;

  static int LeapMonth(int year);  // 0: none
  static int LeapMonthDays(int year);
  static int MonthDays(int year, int month);
  static int YearDays(int year);
  static DateTime TermDay(int year, std::size_t term);
  int DayOfCycle(DateTime start, int length) const;

  DateTime _date;
  DateTime _datetime;  // with the time of day
  int year_ = 0, month_ = 0, day_ = 0;
  bool isLeapMonth_ = false;
};

}  // namespace G
