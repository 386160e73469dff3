#pragma once

#include <array>
#include <vector>

#include "util/Text.h"

namespace G {

// A daily opening time, in minutes after midnight. Whether the ends belong to it is up to the caller.
struct DayWindow {
  int start = 0, end = 0;

  std::array<int, 2> StartsOfHalves() const { return {start * 60, (start + end) * 30}; }  // in seconds
};

// "12|00,13|00,19|30,20|00": hours and minutes in pairs of start and end. An unreadable number is 0, and a start
// without an end is left out.
inline std::vector<DayWindow> DayWindows(Cell openTime) {
  std::vector<int> times;
  text::EachPiece(openTime.Text(), ',', [&](std::string_view time) {
    const std::size_t bar = std::min(time.find('|'), time.size());
    const int hour = text::Int(time.substr(0, bar), 0);
    times.push_back(hour * 60 + text::Int(time.substr(std::min(bar + 1, time.size())), 0));
  });
  std::vector<DayWindow> windows;
  for (std::size_t i = 0; i + 1 < times.size(); i += 2) windows.push_back({times.at(i), times.at(i + 1)});
  return windows;
}

// The same as they are shown, with the digits of the table: "12:00-13:00", the separator, "19:30-20:00".
inline std::string DayWindowsText(Cell openTime, std::string_view separator) {
  std::vector<std::string> times, windows;
  text::EachPiece(openTime.Text(), ',', [&](std::string_view time) { times.emplace_back(time); });
  for (std::size_t i = 0; i + 1 < times.size(); i += 2) windows.push_back(times.at(i) + "-" + times.at(i + 1));
  return text::Replaced(text::Join(windows, separator), "|", ":");
}

}  // namespace G
