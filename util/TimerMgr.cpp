/*
 * Keeps routines started through Worker under names and builds countdowns on them. Each creation
 * removes the name's old routine first and hands Worker a Forget callback that erases the entry
 * when called. CountDown and EachSecond start endless one-second timers, which end through
 * RemoveTimer; RunDown is a CountDown that writes into a caller's variable.
 */
#include "util/TimerMgr.h"

#include "engine/scene/Clock.h"
#include "util/EachSecond.h"
#include "util/Numbers.h"
#include "util/RunDown.h"
#include "util/Worker.h"

namespace G {

void TimerMgr::CreateTimerByTime(const std::string& timerName, std::function<void()> action, float intervalTime,
                                 int count) {
  // Otherwise the assignment would overwrite the old handle, and that routine could no longer be
  // stopped by name.
  RemoveTimer(timerName);
  dicTimers[timerName] = Worker::DelayByTime(std::move(action), intervalTime, count, Forget(timerName));
}

void TimerMgr::CreateTimerByFrame(const std::string& timerName, std::function<void()> action, int intervalFrame,
                                  int count) {
  RemoveTimer(timerName);
  dicTimers[timerName] = Worker::DelayByFrame(std::move(action), intervalFrame, count, Forget(timerName));
}

void TimerMgr::RemoveTimer(const std::string& timerName) {
  const auto found = dicTimers.find(timerName);
  if (found == dicTimers.end()) return;
  Worker::StopTimer(found->second);
  dicTimers.erase(found);
}

void TimerMgr::Clear() {
  // The map is emptied before the first stop, so the loop walks a list that no callback through
  // dicTimers can change.
  for (const auto& [name, timer] : std::exchange(dicTimers, {})) Worker::StopTimer(timer);
}

std::function<void()> TimerMgr::Forget(const std::string& timerName) {
  return WhenAlive(RefTo(this), [this, timerName] { dicTimers.erase(timerName); });
}

void CountDown(const std::string& timer, int seconds, std::function<bool(int left)> tick, std::function<void()> end) {
  // Fixes the end once. If the first tick of 10 seconds comes after 3.1 instead of 1, left is the
  // smaller of 9 and 7, so 7.
  const float over = Clock::RealTime() + static_cast<float>(seconds);
  const auto step = [timer, over, left = seconds, tick = std::move(tick), end = std::move(end)]() mutable {
    // What is left runs out in real time, also while a story plays slowly or the machine sleeps.
    left = std::min(left - 1, std::max(ToInt(Round(over - Clock::RealTime())), 0));
    const bool shown = tick(left);
    if ((shown && left > 0) || engine::RoutineStopped()) return;  // stopped: the tick has started it anew
    // The name is free before end runs, so end may start a timer under it.
    TimerMgr::Instance()->RemoveTimer(timer);
    if (shown && end) end();
  };
  TimerMgr::Instance()->CreateTimerByTime(timer, step, 1, 0);
}

void EachSecond(const std::string& timer, std::function<bool()> show) {
  TimerMgr::Instance()->RemoveTimer(timer);
  // The first call happens at once, and a false answer means no timer is created.
  if (!show()) return;
  const auto tick = [timer, show = std::move(show)] {
    if (!show() && !engine::RoutineStopped()) TimerMgr::Instance()->RemoveTimer(timer);
  };
  TimerMgr::Instance()->CreateTimerByTime(timer, tick, 1, 0);
}

void RunDown(const std::string& timer, int& seconds, std::function<void()> ended) {
  CountDown(timer, seconds, [&seconds, last = seconds, ended = std::move(ended)](int left) mutable {
    // Applies only the difference since the last tick, so outside changes survive: seconds lowered
    // from 50 to 40 becomes 39. The variable is held by reference and must outlive the timer.
    seconds = std::max(seconds - std::exchange(last, left) + left, 0);
    if (seconds == 0 && ended) ended();
    return seconds > 0;
  });
}

}  // namespace G
