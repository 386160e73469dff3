#pragma once

#include <optional>
#include <vector>

#include "util/Cell.h"
#include "util/DateTime.h"

namespace G {

// The daily windows of an activity, "12|00,13|00,19|30,20|00". None runs past midnight, and their ends are outside.
// An empty text is open all day; one with a window that can't be read has no windows, and never opens.
class OpeningHours {
 public:
  struct Time {
    int minutes = 0;   // after midnight
    std::string text;  // "19:30", with the digits of the table
  };
  struct Window {
    Time start, end;
  };

  explicit OpeningHours(Cell openTime);

  bool IsOpen(DateTime now) const;
  bool IsOver(DateTime now) const;                    // after its last time, until 23:59
  std::optional<Time> NextStart(DateTime now) const;  // of the first window that hasn't ended
  // The window that runs or comes next, else the last one. None in the very second in which that begins or ends.
  std::optional<Window> Shown(DateTime now) const;

  // To the second. The ends are minutes after midnight.
  static bool IsBetween(DateTime now, int start, int end);

 private:
  static std::optional<Time> Read(std::string_view time);

  bool allDay_ = false;
  std::vector<Window> windows_;
  std::optional<Time> last_;  // may be a start without an end
};

}  // namespace G
