/*
 * Shows the time left as days and hours, at once and then by a named timer.
 */
#include "ui/widgets/DayClock.h"

#include "ui/Widgets.h"
#include "util/TimerMgr.h"

namespace G {

void StartDayClock(const std::string& timer, const Ref<Text>& label, int seconds) {
  const auto show = [label](int left) {
    // Whole hours, rounded down: 100000 seconds are 27 hours, shown as 1 day and "03".
    const int hours = left / 3600;
    if (label) Localize(label, 23210024, hours / 24, Format("{0:00}", hours % 24));
    return bool(label);
  };
  show(seconds);
  // With no time left, an earlier countdown of this name must not go on writing to its label.
  seconds > 0 ? CountDown(timer, seconds, show) : TimerMgr::Instance()->RemoveTimer(timer);
}

}  // namespace G
