#pragma once

#include "ui/Window.h"
#include "util/TimerMgr.h"

namespace G {

// A named timer without an end, which goes when its window has. `window` is a member of a controller.
inline void EachSecondOf(const WindowBase& window, const std::string& timer, std::function<void()> tick) {
  const auto guarded = [&window, timer, tick = std::move(tick)] {
    window ? tick() : TimerMgr::Instance()->RemoveTimer(timer);
  };
  TimerMgr::Instance()->CreateTimerByTime(timer, guarded, 1, 0);
}

}  // namespace G
