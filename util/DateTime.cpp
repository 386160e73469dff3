/*
 * Converts between a count of milliseconds and calendar fields with the help of std::chrono, and
 * reads and writes dates as text. The fields are not stored: each getter for a date part works it
 * out again from the count.
 */
#include "util/DateTime.h"

#include <array>
#include <charconv>
#include <chrono>

#include "engine/core/Fault.h"

namespace G {

static std::chrono::sys_days DateTimeDays(DateTime time) {
  // Midnight() rounds down even before 1970, which the division alone would not: -1 ms becomes
  // -kDay and so day -1, not day 0.
  return std::chrono::sys_days(std::chrono::days(time.Midnight().Milliseconds() / DateTime::kDay));
}
static std::chrono::year_month_day DateTimeDate(DateTime time) { return DateTimeDays(time); }

DateTime::DateTime(int year, int month, int day, int hour, int minute, int second) {
  const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
  const bool inDay = hour >= 0 && hour < 24 && minute >= 0 && minute < 60 && second >= 0 && second < 60;
  if (!date.ok() || !inDay) throw engine::Fault(engine::Fault::Kind::Range, "no such date");
  milliseconds_ = std::chrono::sys_days(date).time_since_epoch().count() * kDay +
                  (hour * 3600 + minute * 60 + second) * std::int64_t{1000};
}

// Takes up to six runs of digits in order and skips whatever stands around them, a minus sign
// included. Fewer than three numbers, or one out of its range, give none; missing time parts stay
// 0.
std::optional<DateTime> DateTime::Parse(std::string_view text) {
  constexpr std::array<std::pair<int, int>, 6> kRanges{{{1, 9999}, {1, 12}, {1, 31}, {0, 23}, {0, 59}, {0, 59}}};
  std::array<int, 6> parts{};
  std::size_t count = 0;
  for (auto at = text.find_first_of("0123456789"); at != text.npos && count < parts.size(); ++count) {
    const auto [end, error] = std::from_chars(text.data() + at, text.data() + text.size(), parts.at(count));
    const auto [least, most] = kRanges.at(count);
    if (error != std::errc() || parts.at(count) < least || parts.at(count) > most) return {};
    at = text.find_first_of("0123456789", end - text.data());
  }
  if (count < 3) return {};
  const auto [year, month, day, hour, minute, second] = parts;
  // The day is added to the first of the month, so a day past the month's end runs on instead of
  // raising: 2023-02-31 becomes 2023-03-03.
  return DateTime(year, month, 1, hour, minute, second) + (day - 1) * kDay;
}

int DateTime::Year() const { return static_cast<int>(DateTimeDate(*this).year()); }
int DateTime::Month() const { return static_cast<int>(static_cast<unsigned>(DateTimeDate(*this).month())); }
int DateTime::Day() const { return static_cast<int>(static_cast<unsigned>(DateTimeDate(*this).day())); }
int DateTime::WeekDay() const { return static_cast<int>(std::chrono::weekday(DateTimeDays(*this)).iso_encoding()); }

// Handles one run of equal bytes at a time. Characters beyond ASCII pass through whole, as none of
// their UTF-8 bytes equals a pattern letter.
std::string DateTime::Text(std::string_view pattern) const {
  std::string text;
  for (std::size_t i = 0; i < pattern.size();) {
    const char letter = pattern[i];
    const std::size_t end = std::min(pattern.find_first_not_of(letter, i), pattern.size());
    const std::size_t width = end - i;
    int value = 0;
    switch (letter) {
      case 'y':
        // One or two letters give the year's last two digits, three or more the full year.
        value = width > 2 ? Year() : Year() % 100;
        break;
      case 'M':
        value = Month();
        break;
      case 'd':
        value = Day();
        break;
      case 'H':
        value = Hour();
        break;
      case 'm':
        value = Minute();
        break;
      case 's':
        value = Second();
        break;
      default:
        text.append(width, letter);
        i = end;
        continue;
    }
    const std::string digits = std::to_string(value);
    // The width is a minimum: May is "5" for "M" and "05" for "MM", while a longer number is never
    // cut.
    text.append(width > digits.size() ? width - digits.size() : 0, '0');
    text += digits;
    i = end;
  }
  return text;
}

}  // namespace G
