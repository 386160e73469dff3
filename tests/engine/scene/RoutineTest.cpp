/*
 * Checks how routines run, wait, fail and stop. StartRoutine() runs a body up to its first wait,
 * and each engine step then resumes those whose wait is over. The bodies write into a log that the
 * tests compare after each step.
 */
#include "engine/scene/Routine.h"
#include "tests/EngineTest.h"

namespace engine::routinetest {

struct Host : Component {};

Routine Inner(std::string& log) {
  log += "in ";
  co_await Seconds(0.1f);
  log += "inner ";
}

Routine Outer(std::string& log, bool& open) {
  log += "start ";
  co_await Inner(log);
  co_await EndOfFrame();
  log += "end ";
  const auto opened = [&open] { return open; };
  co_await Until(opened);
  log += "open ";
}

Routine Failing() {
  co_await NextFrame();
  throw Fault("inside");
}

Routine Guarded(std::string& log) {
  try {
    co_await Failing();
  } catch (const Fault& fault) {
    log += fault.what();
  }
}

class Routines : public EngineTest {
 protected:
  Ref<Host> host = SceneNode::Make("Host")->Add<Host>();
  std::string log;
};

TEST_F(Routines, RunToTheirFirstWaitAndGoOnWhenItEnds) {
  bool open = false;
  const auto routine = host->StartRoutine(Outer(log, open));
  EXPECT_EQ(log, "start in ");
  engine_.Step(0.05f);
  EXPECT_EQ(log, "start in ");
  // The two steps add up to the 0.1 seconds of Inner. Outer then goes on within the same step, as
  // the end of that frame is still to come.
  engine_.Step(0.05f);
  EXPECT_EQ(log, "start in inner end ");
  engine_.Step();
  EXPECT_TRUE(routine.Running());
  open = true;
  engine_.Step();
  EXPECT_EQ(log, "start in inner end open ");
  EXPECT_FALSE(routine.Running());
}

TEST_F(Routines, AnErrorReachesTheWaitingRoutineOrTheLog) {
  host->StartRoutine(Guarded(log));
  host->StartRoutine(Failing());
  engine_.Step();
  EXPECT_EQ(log, "inside");
  // Guarded catches the error of the routine it waits for. The second Failing has nobody waiting,
  // so its error is the one counted here.
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(Routines, StoppedFromInsideGoesOnToTheNextWait) {
  RoutineHandle handle;
  const auto body = [](Ref<Host> host, RoutineHandle& handle, std::string& log) -> Routine {
    // The handle is assigned only after StartRoutine() returns, so the body must wait once before
    // it reads it.
    co_await NextFrame();
    host->StopRoutine(handle);
    log += RoutineStopped() ? "stopped " : "running ";
    co_await NextFrame();
    log += "never ";
  };
  handle = host->StartRoutine(body(host, handle, log));
  engine_.Run(0.2f);
  EXPECT_EQ(log, "stopped ");
}

TEST_F(Routines, ATestMayStopItsOwnRoutine) {
  const auto body = [](std::function<bool()> test, std::string& log) -> Routine {
    co_await Until(test);
    log += "never ";
  };
  // The captured text is read after the stop, so the running test must stay alive until it
  // returns. Its true no longer resumes the routine.
  const auto stop = [this, said = std::string(50, 'x')] {
    host->StopRoutines();
    log += said;
    return true;
  };
  const auto routine = host->StartRoutine(body(stop, log));
  engine_.Run(0.2f);
  EXPECT_EQ(log, std::string(50, 'x'));
  EXPECT_FALSE(routine.Running());
}

TEST_F(Routines, ADelayEndsWithItsHost) {
  int calls = 0;
  After(host, 0.1f, [&] { ++calls; });
  After(nullptr, 0, [&] { ++calls; });
  engine_.Run(0.2f);
  // The one call is the host's. A delay given no host does not run, just as one whose host was
  // destroyed.
  EXPECT_EQ(calls, 1);
  After(host, 0.1f, [&] { ++calls; });
  Destroy(RefTo(&host->Node()));
  engine_.Run(0.2f);
  EXPECT_EQ(calls, 1);
}

}  // namespace engine::routinetest
