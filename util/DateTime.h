#pragma once

#include <compare>
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

namespace G {

// A date with a time of day, to the millisecond and without a zone.
class DateTime {
 public:
  static constexpr std::int64_t kDay = 24 * 60 * 60 * 1000;  // milliseconds

  constexpr DateTime() = default;  // the start of 1970
  explicit constexpr DateTime(std::int64_t milliseconds) : milliseconds_(milliseconds) {}
  // Raises when there is no such date.
  DateTime(int year, int month, int day, int hour = 0, int minute = 0, int second = 0);

  // "2024-05-15 20:00:00", with any marks between the numbers; the time may be left out. None for anything else.
  static std::optional<DateTime> Parse(std::string_view text);

  int Year() const;
  int Month() const;
  int Day() const;
  int WeekDay() const;  // Monday 1 to Sunday 7
  int Hour() const { return static_cast<int>(OfDay() / 3600000); }
  int Minute() const { return static_cast<int>(OfDay() / 60000 % 60); }
  int Second() const { return static_cast<int>(OfDay() / 1000 % 60); }

  constexpr std::int64_t Milliseconds() const { return milliseconds_; }  // since the start of 1970
  constexpr std::int64_t OfDay() const { return (milliseconds_ % kDay + kDay) % kDay; }
  constexpr DateTime Midnight() const { return DateTime(milliseconds_ - OfDay()); }  // at the start of the day

  // "yyyy-MM-dd HH:mm:ss"; one letter less gives a number without leading zeros. Other letters stay as they are.
  std::string Text(std::string_view pattern) const;

  friend constexpr DateTime operator+(DateTime time, std::int64_t milliseconds) {
    return DateTime(time.milliseconds_ + milliseconds);
  }
  friend constexpr std::int64_t operator-(DateTime a, DateTime b) { return a.milliseconds_ - b.milliseconds_; }
  friend constexpr auto operator<=>(const DateTime&, const DateTime&) = default;

 private:
  std::int64_t milliseconds_ = 0;
};

}  // namespace G
