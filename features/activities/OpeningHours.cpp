/*
 * Turns a cell of times such as "12|0,13|0,19|30,20|0" into windows of minutes of the day, and
 * tells from the clock whether one is open, past or still to come. An empty cell means open all
 * day. NextStart and Shown take the first window that fits, so the windows have to be written in
 * the order of the day.
 */
#include "features/activities/OpeningHours.h"

#include <algorithm>

#include "util/Text.h"

namespace G {

OpeningHours::OpeningHours(Cell openTime) : allDay_(openTime.Empty()) {
  std::vector<std::optional<Time>> times;
  text::EachPiece(openTime.Text(), ',', [&](std::string_view time) { times.push_back(Read(time)); });
  std::vector<Window> windows;
  for (std::size_t i = 0; i + 1 < times.size(); i += 2) {
    // One unreadable time in a pair drops all windows, as the members are set only after the loop.
    // Nothing is then open or over.
    if (!times.at(i) || !times.at(i + 1)) return;
    windows.push_back({*times.at(i), *times.at(i + 1)});
  }
  windows_ = std::move(windows);
  last_ = times.back();
}

bool OpeningHours::IsOpen(DateTime now) const {
  const auto holds = [now](const Window& window) { return IsBetween(now, window.start.minutes, window.end.minutes); };
  return allDay_ || std::ranges::any_of(windows_, holds);
}

bool OpeningHours::IsOver(DateTime now) const {
  constexpr int kLastMinute = 23 * 60 + 59;
  // Without a readable last time this is never true.
  return last_ && IsBetween(now, last_->minutes, kLastMinute);
}

std::optional<OpeningHours::Time> OpeningHours::NextStart(DateTime now) const {
  constexpr int kMinute = 60 * 1000;
  for (const auto& [start, end] : windows_) {
    // A window counts until its later bound, so a running one is still answered. With windows from
    // 12:00 to 13:00 and from 19:30, 12:30 gives 12:00 and 13:01 gives 19:30.
    if (now.OfDay() <= std::max(start.minutes, end.minutes) * kMinute) return start;
  }
  return {};
}

std::optional<OpeningHours::Window> OpeningHours::Shown(DateTime now) const {
  const std::int64_t second = now.OfDay() / 1000;
  for (const Window& window : windows_) {
    const int start = window.start.minutes, end = window.end.minutes;
    const bool isLast = &window == &windows_.back();
    // Once the last window has passed it stays on show, instead of nothing.
    if (second < start * 60 || IsBetween(now, start, end) || (isLast && second > end * 60)) return window;
  }
  return {};
}

bool OpeningHours::IsBetween(DateTime now, int start, int end) {
  const std::int64_t second = now.OfDay() / 1000;
  // Both bounds are left out: 12:00 to 13:00 holds from 12:00:01 to 12:59:59.
  return start * 60 < second && second < end * 60;
}

std::optional<OpeningHours::Time> OpeningHours::Read(std::string_view time) {
  const std::size_t bar = time.find('|');
  if (bar == std::string_view::npos) return {};
  // The fallback of -1 lets the range check refuse unreadable numbers.
  const int hour = text::Int(time.substr(0, bar), -1), minute = text::Int(time.substr(bar + 1), -1);
  if (hour < 0 || hour >= 24 || minute < 0 || minute >= 60) return {};
  // "9|05" becomes minute 545 and the text "9:05".
  return Time{hour * 60 + minute, text::Replaced(std::string(time), "|", ":")};
}

}  // namespace G
