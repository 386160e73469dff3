#pragma once

#include <functional>
#include <mutex>
#include <vector>

#include "engine/scene/Component.h"
#include "util/Singleton.h"

namespace G {

// Where other threads hand work to the main thread, and the delays of the whole client. The main scene carries it;
// before that scene is loaded, nothing is delayed.
class Worker : public Component, public Placed<Worker> {
 public:
  using Action = std::function<void()>;

  // From any thread: runs in order in the next frame. What a running action adds still runs in the same frame.
  static void Excute(Action action);

  // Runs the action after each interval, count times or, with a count below 1, until it is stopped. The completion
  // follows the last run; a stopped timer has none.
  static RoutineHandle DelayByTime(Action action, float time, int count, Action completion = {});
  static RoutineHandle DelayByTime(Action action, float time, Action completion = {});
  static RoutineHandle DelayByFrame(Action action, int frame, int count, Action completion = {});
  static RoutineHandle DelayByFrame(Action action, int frame, Action completion = {});
  static void StopTimer(const RoutineHandle& timer);

 protected:
  void Created() override;
  void Frame() override;

 private:
  struct Interval {
    float seconds = 0;
    int frames = 0;  // above 0: counts these instead
  };
  static RoutineHandle Start(Action action, Interval interval, int count, Action completion);
  static Routine Repeat(Action action, Interval interval, int count, Action completion);

  static inline std::mutex lock_;
  static inline std::vector<Action> queue_;
  static inline thread_local std::vector<Action>* running_ = nullptr;  // what this thread runs just now
};

struct ScriptletExt {
  // Runs until the component has gone, whether or not its node is active. onUpdate gets the seconds elapsed.
  static RoutineHandle AttachTimer(Ref<Component> component, float duration, std::function<void()> onComplete,
                                   std::function<void(float)> onUpdate = {}, bool isLooped = false,
                                   bool useRealTime = false);
};

}  // namespace G
