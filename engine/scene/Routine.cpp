/*
 * Runs coroutines on components, step by step. Start makes a run and resumes it up to its first
 * wait; a wait stores its kind and terms in the run, and Step or StepEndOfFrame resumes it once
 * they are met. Nested routines share the run of the outermost, whose leaf tells which one to
 * resume. Ended runs lose their host and stay in the list until Step sweeps them out.
 */
#include "engine/scene/Routine.h"

#include "engine/core/Census.h"
#include "engine/scene/Clock.h"
#include "engine/scene/Component.h"
#include "engine/scene/FrameHooks.h"
#include "engine/scene/SceneNode.h"

namespace engine {

struct RoutineRun {
  RoutineRun(Component& host, Routine routine) : host(&host), routine(std::move(routine)) {}

  Component* host;  // none once ended
  Routine routine;
  Routine::Handle leaf;  // the innermost waiting routine
  wait::Kind kind = wait::Kind::Frame;
  double due = 0;
  int frame = 0;  // in which the wait began
  std::function<bool()> test;
  bool inStep = false, stopped = false;
  [[no_unique_address]] Census::Entry<Census::Timers> counted;
};

struct RoutineState {
  std::vector<std::shared_ptr<RoutineRun>> runs;
  RoutineRun* current = nullptr;
};

static RoutineState routines;

// The inner routine takes over the run and becomes its leaf. Returning its handle starts it at
// once, while the waiting one stays suspended.
std::coroutine_handle<> Routine::await_suspend(Handle waiting) {
  RoutineRun* run = waiting.promise().run;
  handle_.promise().run = run;
  handle_.promise().above = waiting;
  run->leaf = handle_;
  return handle_;
}

void Routine::await_resume() const {
  // An error of the inner routine comes out at the co_await of the outer one, which may catch it.
  if (handle_ && handle_.promise().error) std::rethrow_exception(handle_.promise().error);
}

std::coroutine_handle<> Routine::promise_type::Leave::await_suspend(Handle ended) noexcept {
  const Handle above = ended.promise().above;
  // The outermost has nobody above it, so control returns to Resume, which can still read its
  // result.
  if (!above) return std::noop_coroutine();
  ended.promise().run->leaf = above;
  return above;
}

void wait::For::await_suspend(Routine::Handle waiting) {
  RoutineRun& run = *waiting.promise().run;
  run.kind = kind;
  run.due = Clock::Time() + static_cast<double>(seconds);
  run.frame = Clock::FrameCount();
  run.test = std::move(test);
}

bool RoutineStopped() { return routines.current && routines.current->stopped; }

bool RoutineHandle::Running() const {
  const auto run = run_.lock();
  return run && run->host && !run->stopped;
}

RoutineHandle Routines::Start(Component& host, Routine routine) {
  RoutineHandle handle;
  if (!host.Alive() || !host.Node().ActiveInScene()) {
    Output::Write(OutputKind::Error, "routine not started: the node is inactive", Describe(host));
    return handle;
  }
  auto run = std::make_shared<RoutineRun>(host, std::move(routine));
  run->leaf = run->routine.handle_;
  // Must be set before the first step, since each wait finds its run through the promise.
  run->leaf.promise().run = run.get();
  handle.run_ = run;
  ++host.routines_;
  routines.runs.push_back(run);
  Resume(run);
  return handle;
}

void Routines::Resume(const std::shared_ptr<RoutineRun>& run) {
  // A step may start another routine, so the outer one is put back afterwards.
  RoutineRun* const outer = std::exchange(routines.current, run.get());
  run->inStep = true;
  run->leaf.resume();
  run->inStep = false;
  routines.current = outer;
  const Routine::Handle top = run->routine.handle_;
  if (top.done() && top.promise().error) {
    FrameHooks::Run(*run->host, "routine", [&] { std::rethrow_exception(top.promise().error); });
  }
  if (top.done() || run->stopped) End(*run);
}

// Works in two stages if called from the routine's own step: a running coroutine can't be
// destroyed, so it is only marked, and Resume or Step calls again once the step is over.
void Routines::End(RoutineRun& run) {
  run.stopped = true;
  if (run.inStep || !run.host) return;  // it ends at its next wait
  --run.host->routines_;
  // Cleared before the routine is freed, so that a destructor in it that stops this run finds
  // nothing left to do.
  run.host = nullptr;
  run.test = nullptr;
  const Routine ended = std::move(run.routine);  // frees what it held
}

void Routines::Stop(const RoutineHandle& routine) {
  if (const auto run = routine.run_.lock()) End(*run);
}

void Routines::StopAll(const Component& host) {
  for (std::size_t i = 0; i < routines.runs.size(); ++i) {
    if (const auto run = routines.runs[i]; run->host == &host) End(*run);
  }
}

void Routines::Step() {
  // A small allowance for rounding: at time 2, a wait due at 2.000005 is over.
  const double now = Clock::Time() + 1e-5;
  for (std::size_t i = 0; i < routines.runs.size(); ++i) {
    const auto run = routines.runs[i];  // the list may grow below
    if (!run->host || run->inStep || run->frame == Clock::FrameCount()) continue;
    bool due = run->kind == wait::Kind::Frame || (run->kind == wait::Kind::Time && run->due <= now);
    if (run->kind == wait::Kind::Test) {
      run->inStep = true;  // the test may stop its own routine
      try {
        due = run->test();
      } catch (...) {
        // Thrown again inside the border, which reports it.
        FrameHooks::Run(*run->host, "routine", [] { throw; });
        run->stopped = true;
      }
      run->inStep = false;
      if (run->stopped) End(*run);
    }
    if (due && run->host) Resume(run);
  }
  std::erase_if(routines.runs, [](const auto& run) { return !run->host; });
}

void Routines::StepEndOfFrame() {
  // Routines started during this pass are left out. The frame of the wait isn't compared, so it
  // may end in the frame that began it.
  const std::size_t count = routines.runs.size();
  for (std::size_t i = 0; i < count; ++i) {
    const auto run = routines.runs[i];
    if (run->host && !run->inStep && run->kind == wait::Kind::EndOfFrame) Resume(run);
  }
}

void Routines::Clear() { routines = {}; }

// Takes its arguments by value, as they must outlive the call and last through the wait.
static Routine RunAfter(float seconds, std::function<void()> act) {
  co_await Seconds(seconds);
  act();
}

RoutineHandle After(const Ref<Component>& host, float seconds, std::function<void()> act) {
  return host ? host->StartRoutine(RunAfter(seconds, std::move(act))) : RoutineHandle();
}

}  // namespace engine
