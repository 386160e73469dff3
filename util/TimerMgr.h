#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/scene/Component.h"
#include "util/Singleton.h"

namespace G {

// Timers by name. A name is by custom the caller's class and the purpose: "NaviMediator.UpdateFrameTimer".
class TimerMgr : public ScriptletSingleton<TimerMgr> {
 public:
  // Runs the action after each interval, count times or, with a count below 1, until it is removed. A running timer
  // of the same name is replaced.
  void CreateTimerByTime(const std::string& timerName, std::function<void()> action, float intervalTime, int count);
  void CreateTimerByFrame(const std::string& timerName, std::function<void()> action, int intervalFrame, int count);
  void RemoveTimer(const std::string& timerName);
  void Clear();
  bool HasTimer(const std::string& timerName) const { return dicTimers.contains(timerName); }

 private:
  std::function<void()> Forget(const std::string& timerName);

  std::map<std::string, RoutineHandle> dicTimers;
};

// Counts a number of seconds down: each second `left` falls by 1 and `tick` gets it. At 0 the timer goes and `end`
// runs. A tick that answers false, because its view has gone, stops it without `end`. A start at 0 or below ticks once.
void CountDown(const std::string& timer, int seconds, std::function<bool(int left)> tick,
               std::function<void()> end = {});

}  // namespace G
