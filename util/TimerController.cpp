/*
 * Polls timers against Clock::FixedTime(), for both lists of the controller. A timer made by Add
 * stays idle until start() is called; then update() tells onTimer at each interval and, after the
 * last tick, onTimerComplete. A finished timer stays in its list until deleteTimer or clear.
 */
#include "util/TimerController.h"

#include "engine/scene/Clock.h"

namespace G {

void Timer::start() {
  if (stopped) return;  // without a delay it would tick in every frame
  lastUpdateTime = Clock::FixedTime();
  isRuning = true;
  isCircly = repeatCount == 0;
}

void Timer::start(float newDelay, int newRepeatCount) {
  delay = newDelay;
  repeatCount = newRepeatCount;
  stopped = false;
  start();
}

void Timer::stop() {
  repeatCount = 0;
  lastUpdateTime = 0;
  delay = 0;
  isRuning = false;
  stopped = true;
}

void Timer::update() {
  if (!isRuning) return;
  const float now = Clock::FixedTime();
  if (now - lastUpdateTime < delay) return;
  // With a repeatCount of 3 the comparison sees 3, 2 and 1, so the third tick is the last. An
  // endless timer skips the decrement.
  const bool last = !isCircly && repeatCount-- < 2;
  Tell(onTimer);
  if (!last) {
    lastUpdateTime = now;
    return;
  }
  Tell(onTimerComplete);
  stop();
}

void Timer::Tell(const TimerEvent& listener) {
  const TimerEvent act = listener;  // it may replace itself
  if (act) act(*this);
}

Ptr<Timer> TimerController::Add(Timers& list, float delay, int repeatCount) {
  auto timer = New<Timer>(delay, repeatCount);
  timer->id = guid++;
  list.push_back(timer);
  return timer;
}

void TimerController::deleteTimer(const Ptr<Timer>& timer) {
  timer->stop();
  if (std::erase(timers, timer) == 0) std::erase(fixedTimers, timer);
}

void TimerController::Walk(const Timers& list) {
  for (std::size_t i = 0; i < list.size(); ++i) {
    const auto timer = list.at(i);  // its listener may delete it
    engine::Guard("timer", [&] { timer->update(); });
  }
}

void TimerController::clear() {
  for (auto* list : {&timers, &fixedTimers}) {
    // Others may still hold the timer, so it is stopped as well as dropped.
    for (const auto& timer : *list) timer->stop();
    list->clear();
  }
}

}  // namespace G
