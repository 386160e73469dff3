#pragma once

#include <concepts>
#include <coroutine>
#include <functional>
#include <memory>
#include <utility>

#include "engine/core/Object.h"

namespace engine {

class Component;

// A stepwise operation: it waits with co_await and goes on in a later frame. Runs on a component, see StartRoutine.
class Routine {
 public:
  struct promise_type;
  using Handle = std::coroutine_handle<promise_type>;

  Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, {})) {}
  Routine& operator=(Routine&& other) noexcept {
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Routine() {
    if (handle_) handle_.destroy();
  }

  // Waiting for a routine runs it in place of the waiting one.
  bool await_ready() const { return !handle_ || handle_.done(); }
  std::coroutine_handle<> await_suspend(Handle waiting);
  void await_resume() const;

 private:
  friend class Routines;
  explicit Routine(Handle handle) : handle_(handle) {}
  Handle handle_;
};

namespace wait {

enum class Kind : unsigned char { Frame, Time, EndOfFrame, Test };

// What a routine waits for. `frame` keeps it from ending in the frame that began it.
struct For {
  Kind kind = Kind::Frame;
  float seconds = 0;
  std::function<bool()> test = {};

  bool await_ready() const { return false; }
  void await_suspend(Routine::Handle waiting);
  void await_resume() const {}
};

}  // namespace wait

inline wait::For NextFrame() { return {wait::Kind::Frame}; }
inline wait::For Seconds(float seconds) { return {wait::Kind::Time, seconds}; }
inline wait::For EndOfFrame() { return {wait::Kind::EndOfFrame}; }
inline wait::For Until(std::function<bool()> test) { return {wait::Kind::Test, 0, std::move(test)}; }

// True when the running routine was stopped from inside its own step.
bool RoutineStopped();

struct RoutineRun;

// Names a started routine.
class RoutineHandle {
 public:
  bool Running() const;

 private:
  friend class Routines;
  std::weak_ptr<RoutineRun> run_;
};

// The one delay of the client: act runs after the seconds unless the host was switched off or has gone.
RoutineHandle After(const Ref<Component>& host, float seconds, std::function<void()> act);

struct Routine::promise_type {
  RoutineRun* run = nullptr;
  Handle above;  // the routine that waits for this one
  std::exception_ptr error;

  struct Leave {
    bool await_ready() const noexcept { return false; }
    std::coroutine_handle<> await_suspend(Handle ended) noexcept;
    void await_resume() const noexcept {}
  };

  Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
  std::suspend_always initial_suspend() noexcept { return {}; }
  Leave final_suspend() noexcept { return {}; }
  void return_void() {}
  void unhandled_exception() { error = std::current_exception(); }

  wait::For await_transform(wait::For awaited) { return awaited; }
  Routine await_transform(Routine awaited) { return awaited; }
  // A request: anything held by a handle that says when it is done.
  template <class T>
  requires requires(const T& request) {
    { request->Done() } -> std::convertible_to<bool>;
  }
  wait::For await_transform(const T& request) {
    return Until([request] { return request->Done(); });
  }
};

// Runs the routines of all components. Called by the frame loop.
class Routines {
 public:
  static RoutineHandle Start(Component& host, Routine routine);
  static void Stop(const RoutineHandle& routine);
  static void StopAll(const Component& host);
  static void Step();
  static void StepEndOfFrame();
  static void Clear();

 private:
  static void Resume(const std::shared_ptr<RoutineRun>& run);
  static void End(RoutineRun& run);
};

}  // namespace engine
