#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

#include "util/DateTime.h"

namespace G {

// Times as the windows show them. A time stamp is a moment in milliseconds since 1970 and is shown in the device's
// zone; a duration is a span in milliseconds and is shown as a clock that started at midnight, without whole days.
struct ShowTimeUtil {
  using Span = std::array<int, 4>;  // days, hours, minutes, seconds

  static Span getLeftDayHourMinSec(int seconds);

  // "01:02:05": days and hours only when there are any.
  static std::string buildTimeShowString(int seconds) { return buildTimeShowString(NotBelow0(seconds)); }
  static std::string buildTimeShowString(const Span& span);
  // The same with unit words, from the largest unit that is not 0 down to the seconds.
  static std::string buildTimeShowStringWithChar(int seconds, std::string_view prev, std::string_view next) {
    return buildTimeShowStringWithChar(NotBelow0(seconds), prev, next);
  }
  static std::string buildTimeShowStringWithChar(const Span& span, std::string_view prev, std::string_view next);
  // Only the largest unit, at most hours.
  static std::string convertSecToStr(int seconds);
  // All units from the largest; defaultStr for 0 and less.
  static std::string convertSecToStr(int seconds, std::string_view defaultStr);

  // "25:00:00": hours go on past 24. A time below 0 counts as 0.
  static std::string GetTime(std::int64_t seconds);
  static std::array<std::string, 3> GetDateTime(int seconds);

  // Time stamps.
  static std::string TicksFormat(std::int64_t time) { return TicksToDataTime(time).Text("yyyy-MM-dd HH:mm:ss"); }
  static std::string buildHourMinByLong(std::int64_t time) { return TicksToDataTime(time).Text("HH:mm"); }
  static DateTime TicksToDataTime(std::int64_t time);
  static DateTime GetDateTimeBySeconds(std::int64_t seconds) { return TicksToDataTime(seconds * 1000); }
  // Whole seconds until `duration` seconds after a moment have passed on the server's clock.
  static int GetLeftTime(std::int64_t _lastTime, int duration);

  // Durations. The last three take their form from the language table.
  static std::string buildMinSec(std::int64_t duration) { return buildDateTime(duration).Text("mm:ss"); }
  static std::string buildHourMinSec(std::int64_t duration) { return buildDateTime(duration).Text("HH:mm:ss"); }
  static std::string TimeCDHMS(std::int64_t duration) { return buildHourMinSec(duration); }
  static std::string TimeCDMS(std::int64_t duration) { return buildMinSec(duration); }
  static std::string buildMinSecByLong(std::int64_t duration);
  static std::string buildHour(std::int64_t duration);
  static std::string buildMin(std::int64_t duration);
  static DateTime buildDateTime(std::int64_t duration) { return DateTime(duration); }

  // Differences of two moments, whichever is the later. Whole days drop out unless they are asked for.
  static std::string DateDiff(DateTime a, DateTime b, bool showDay);
  static std::string GetTimeBySecond(DateTime time, std::int64_t seconds);
  static std::string GetTimeBySecond(std::int64_t seconds);  // from the device's own clock
  static int GetSecond(std::int64_t seconds);                // from the server's clock
  static int GetDateTime(DateTime time);                     // from the server's clock

  static inline int staminaRecoverLeftTime = 0;  // seconds
  static void onStaminaTick(float runTime, float cd);

 private:
  static Span NotBelow0(int seconds) { return getLeftDayHourMinSec(seconds < 0 ? 0 : seconds); }
};

// "65:09": minutes are not wrapped at 60.
std::string MinSec(int seconds, std::string_view colon = ":");

}  // namespace G
