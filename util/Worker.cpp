#include "util/Worker.h"

#include "engine/scene/Clock.h"

namespace G {

void Worker::Excute(Action action) {
  if (running_) {
    running_->push_back(std::move(action));
    return;
  }
  const std::lock_guard hold(lock_);
  queue_.push_back(std::move(action));
}

void Worker::Created() {
  engine::AtReset([] {
    const std::lock_guard hold(lock_);
    queue_.clear();
  });
}

void Worker::Frame() {
  // The lock is free while the actions run: one of them may wait for a thread that is about to hand in another.
  std::vector<Action> actions;
  {
    const std::lock_guard hold(lock_);
    actions.swap(queue_);
  }
  running_ = &actions;
  for (std::size_t i = 0; i < actions.size(); ++i) {
    const Action action = std::move(actions.at(i));
    engine::Guard("Worker", action);
  }
  running_ = nullptr;
}

RoutineHandle Worker::DelayByTime(Action action, float time, int count, Action completion) {
  return Start(std::move(action), {.seconds = time}, count, std::move(completion));
}
RoutineHandle Worker::DelayByTime(Action action, float time, Action completion) {
  return DelayByTime(std::move(action), time, 1, std::move(completion));
}
RoutineHandle Worker::DelayByFrame(Action action, int frame, int count, Action completion) {
  return Start(std::move(action), {.frames = std::max(frame, 1)}, count, std::move(completion));
}
RoutineHandle Worker::DelayByFrame(Action action, int frame, Action completion) {
  return DelayByFrame(std::move(action), frame, 1, std::move(completion));
}

void Worker::StopTimer(const RoutineHandle& timer) {
  if (const auto host = Instance()) host->StopRoutine(timer);
}

RoutineHandle Worker::Start(Action action, Interval interval, int count, Action completion) {
  const auto host = Instance();
  if (!host) return {};
  return host->StartRoutine(Repeat(std::move(action), interval, count, std::move(completion)));
}

Routine Worker::Repeat(Action action, Interval interval, int count, Action completion) {
  float due = Clock::Time();
  for (int run = 0; count < 1 || run < count; ++run) {
    for (int frame = 0; frame < interval.frames; ++frame) co_await NextFrame();
    if (interval.frames == 0) {
      // Each run comes up to a frame late; counted from there, an hour would last a minute longer.
      due = std::max(due + interval.seconds, Clock::Time());
      co_await Seconds(due - Clock::Time());
    }
    engine::Guard("timer", action);
    if (engine::RoutineStopped()) co_return;
  }
  if (completion) completion();
}

RoutineHandle ScriptletExt::AttachTimer(Ref<Component> component, float duration, std::function<void()> onComplete,
                                        std::function<void(float)> onUpdate, bool isLooped, bool useRealTime) {
  const auto run = [](Ref<Component> component, float duration, std::function<void()> onComplete,
                      std::function<void(float)> onUpdate, bool isLooped, bool useRealTime) -> Routine {
    const auto now = useRealTime ? &Clock::RealTime : &Clock::Time;
    do {
      const float start = now();
      for (float elapsed = 0;;) {
        co_await NextFrame();
        if (!component) co_return;
        elapsed = now() - start;
        if (onUpdate) onUpdate(elapsed);
        if (elapsed >= duration) break;
      }
      if (onComplete) onComplete();
    } while (isLooped);
  };
  const auto host = Worker::Instance();
  if (!host) return {};
  return host->StartRoutine(
      run(std::move(component), duration, std::move(onComplete), std::move(onUpdate), isLooped, useRealTime));
}

}  // namespace G
