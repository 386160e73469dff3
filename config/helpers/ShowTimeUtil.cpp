/*
 * Splits seconds into days, hours, minutes and seconds and writes them with colons or with words
 * from the language table. Time stamps go through GameApp, which moves them into the device's
 * zone, while durations are formatted as they are, as moments shortly after the start of 1970.
 * Countdowns mostly work on a Span from getLeftDayHourMinSec, and differences take the absolute
 * gap, so the order of the two moments doesn't matter.
 */
#include "config/helpers/ShowTimeUtil.h"

#include <cstdlib>

#include "config/KLocalization.h"
#include "config/helpers/GameApp.h"
#include "engine/scene/Clock.h"
#include "util/Format.h"
#include "util/Numbers.h"

namespace G {

static std::string ShowTimeWord(int id) { return KLocalization::GetLocalString(id).Text(); }
// The unit words of days, hours, minutes and seconds; minutes have two.
static constexpr std::array kShowTimeCountdown{21800053, 21800052, 21800051, 21800014};
static constexpr std::array kShowTimeRemaining{21800053, 21800052, 21800057, 21800014};

// The index in the span is also the index in words, so both must keep the order of days, hours,
// minutes, seconds. Units after `from` are written even when they are 0.
static std::string ShowTimeUnits(const ShowTimeUtil::Span& span, std::size_t from, const std::array<int, 4>& words) {
  std::string text;
  for (std::size_t i = from; i < span.size(); ++i) text += std::to_string(span[i]) + ShowTimeWord(words[i]);
  return text;
}

static int ShowTimeGap(DateTime a, DateTime b) {  // seconds without whole days
  // A gap of 90061000 milliseconds loses its whole day and gives 3661.
  return static_cast<int>(std::abs(a - b) % DateTime::kDay / 1000);
}

ShowTimeUtil::Span ShowTimeUtil::getLeftDayHourMinSec(int seconds) {
  return {seconds / 86400, seconds / 3600 % 24, seconds / 60 % 60, seconds % 60};
}

std::string ShowTimeUtil::buildTimeShowString(const Span& span) {
  std::string text;
  // Minutes and seconds are written even when they are 0, so 65 gives "01:05". Hours also stay
  // once there are days.
  for (std::size_t i = span[0] != 0 ? 0 : span[1] != 0 ? 1 : 2; i < span.size(); ++i) {
    if (!text.empty()) text += ':';
    if (span[i] < 10) text += '0';
    text += std::to_string(span[i]);
  }
  return text;
}

std::string ShowTimeUtil::buildTimeShowStringWithChar(const Span& span, std::string_view prev, std::string_view next) {
  // Stops at the seconds, so a span of zeros still shows 0 seconds.
  std::size_t from = 0;
  while (from < 3 && span[from] == 0) ++from;
  return std::string(prev) + ShowTimeUnits(span, from, kShowTimeCountdown) + std::string(next);
}

std::string ShowTimeUtil::convertSecToStr(int seconds) {
  const Span span = getLeftDayHourMinSec(seconds);
  for (std::size_t i = 1; i < span.size(); ++i) {
    // The second half lets 0 seconds be shown when hours and minutes are 0 too. Days are left out
    // by starting at 1.
    if (span[i] > 0 || (i == 3 && span[1] == 0 && span[2] == 0)) {
      return std::to_string(span[i]) + ShowTimeWord(kShowTimeRemaining[i]);
    }
  }
  return {};
}

std::string ShowTimeUtil::convertSecToStr(int seconds, std::string_view defaultStr) {
  if (seconds <= 0) return std::string(defaultStr);
  const Span span = getLeftDayHourMinSec(seconds);
  // Ends within the span because seconds is above 0 here, so at least one unit isn't 0.
  std::size_t from = 0;
  while (span[from] == 0) ++from;
  return ShowTimeUnits(span, from, kShowTimeRemaining);
}

std::string ShowTimeUtil::GetTime(std::int64_t seconds) {
  const std::int64_t left = std::max<std::int64_t>(seconds, 0);
  return Format("{0:00}:{1:00}:{2:00}", left / 3600, left / 60 % 60, left % 60);
}

std::array<std::string, 3> ShowTimeUtil::GetDateTime(int seconds) {
  const int left = std::max(seconds, 0);  // a countdown that is over shows zeros
  return {Format("{0:00}", left / 3600), Format("{0:00}", left / 60 % 60), Format("{0:00}", left % 60)};
}

DateTime ShowTimeUtil::TicksToDataTime(std::int64_t time) { return GameApp::convertToDateTime(time); }

int ShowTimeUtil::GetLeftTime(std::int64_t _lastTime, int duration) {
  // The 64-bit factor keeps a long duration from overflowing int when it is turned into
  // milliseconds.
  const std::int64_t left = _lastTime + duration * std::int64_t{1000} - GameApp::getServerTime();
  // The whole-number division comes before the conversion, so 1999 milliseconds left count as 1
  // second.
  return ToInt(static_cast<double>(std::max<std::int64_t>(left, 0) / 1000));
}

std::string ShowTimeUtil::buildMinSecByLong(std::int64_t duration) {
  return buildDateTime(duration).Text(ShowTimeWord(21800054));
}
std::string ShowTimeUtil::buildHour(std::int64_t duration) {
  return buildDateTime(duration).Text(ShowTimeWord(21800055));
}
std::string ShowTimeUtil::buildMin(std::int64_t duration) {
  return buildDateTime(duration).Text(ShowTimeWord(21800056));
}

std::string ShowTimeUtil::DateDiff(DateTime a, DateTime b, bool showDay) {
  // The gap is read as a moment, whose time of day is the gap without whole days. 3725000
  // milliseconds give "1:2:5", or "0:1:2:5" with the day.
  const DateTime gap(std::abs(a - b));
  const std::string clock = gap.Text("H:m:s");
  return showDay ? std::to_string(gap.Milliseconds() / DateTime::kDay) + ":" + clock : clock;
}

std::string ShowTimeUtil::GetTimeBySecond(DateTime time, std::int64_t seconds) {
  return DateDiff(time, GetDateTimeBySeconds(seconds), false);
}
std::string ShowTimeUtil::GetTimeBySecond(std::int64_t seconds) {
  // Both moments are moved into the device's zone before subtracting; moving only one would add
  // the zone's offset to the gap.
  return buildHourMinSec(std::abs(TicksToDataTime(Clock::UtcNow()) - GetDateTimeBySeconds(seconds)));
}
int ShowTimeUtil::GetSecond(std::int64_t seconds) {
  return ShowTimeGap(GameApp::getDateTimeBeijing(), GetDateTimeBySeconds(seconds));
}
int ShowTimeUtil::GetDateTime(DateTime time) {
  // `time` must already be in the device's zone, as the moment it is compared with is.
  return ShowTimeGap(GetDateTimeBySeconds(GameApp::getSreverSecond()), time);
}

void ShowTimeUtil::onStaminaTick(float runTime, float cd) { staminaRecoverLeftTime = std::max(ToInt(cd - runTime), 0); }

std::string MinSec(int seconds, std::string_view colon) {
  return Format("{0:00}{1}{2:00}", seconds / 60, colon, seconds % 60);
}

}  // namespace G
