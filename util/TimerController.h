#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/core/Census.h"
#include "util/Singleton.h"

namespace G {

// A timer that somebody polls. It measures from one tick to the next, so late ticks are not made up for.
class Timer {
 public:
  using TimerEvent = std::function<void(Timer&)>;

  Timer(float delay, int repeatCount) : delay(delay), repeatCount(repeatCount) {}

  int id = -1;
  std::string name;
  float delay;  // seconds between two ticks
  Any param;
  bool isRuning = false;
  int repeatCount;  // ticks still to come; 0 at the start: endless

  void addTimerEventListener(TimerEvent listener) { onTimer = std::move(listener); }
  void addTimerCompleteEventListener(TimerEvent listener) { onTimerComplete = std::move(listener); }

  // A stopped timer has lost its delay and needs the second form.
  void start();
  void start(float delay, int repeatCount);
  void stop();
  void update();

 private:
  void Tell(const TimerEvent& listener);

  TimerEvent onTimer, onTimerComplete;
  float lastUpdateTime = 0;
  bool isCircly = false, stopped = false;
  [[no_unique_address]] engine::Census::Entry<engine::Census::Timers> counted;
};

// The polled timers of a scene, ticked once a frame or once a fixed step until the scene is cleared.
class TimerController : public Singleton<TimerController> {
 public:
  static TimerController& getInstance() { return Instance(); }

  Ptr<Timer> createTimer(float delay, int repeatCount) { return Add(timers, delay, repeatCount); }
  Ptr<Timer> createFixedTimer(float delay, int repeatCount) { return Add(fixedTimers, delay, repeatCount); }
  void deleteTimer(const Ptr<Timer>& timer);
  void update() { Walk(timers); }
  void fixedUpdate() { Walk(fixedTimers); }
  void clear();

 private:
  using Timers = std::vector<Ptr<Timer>>;
  Ptr<Timer> Add(Timers& list, float delay, int repeatCount);
  static void Walk(const Timers& list);

  int guid = 10001;
  Timers timers, fixedTimers;
};

}  // namespace G
