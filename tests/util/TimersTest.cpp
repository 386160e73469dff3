/*
 * Drives timers of several kinds by stepping the engine by hand and checks when their callbacks
 * run. Most callbacks append a letter to a shared log, so one string shows both the count and the
 * order of the calls. TimerController stands apart: it moves on only when the test calls update
 * after a step.
 */
#include <thread>

#include "tests/EngineTest.h"
#include "util/DelayDestroy.h"
#include "util/DoActionDeleVO.h"
#include "util/ExactTimeRecord.h"
#include "util/RunDown.h"
#include "util/TimerController.h"
#include "util/TimerMgr.h"
#include "util/Worker.h"

namespace G::timerstest {

class Timers : public EngineTest {
 protected:
  // Full seconds later, in steps that hit them exactly.
  void Pass(float seconds) {
    // A quarter is exact in binary, so four steps add up to exactly one second. A remainder below
    // a quarter is cut off.
    for (int i = 0; i < static_cast<int>(seconds * 4); ++i) engine_.Step(0.25f);
  }
  std::function<void()> Note(const std::string& text) {
    // The text is copied into the callback, but the log is reached through this, so the callback
    // must not run after the test object is gone.
    return [this, text] { log += text; };
  }

  std::string log;
  Ref<Worker> worker = SceneNode::Make("Worker")->Add<Worker>();
};

TEST_F(Timers, QueuedActionsRunInOrderAndSurviveEachOther) {
  Worker::Excute([&] {
    log += "a";
    // What is queued while the queue runs waits for the next step, so "c" comes before "d" and
    // "e".
    Worker::Excute(Note("d"));
    // An action may wait for a thread that itself hands something in.
    std::thread([&] { Worker::Excute(Note("e")); }).join();
  });
  // The fault is caught and counted, and the action queued behind it still runs.
  Worker::Excute([] { throw Fault("lost"); });
  Worker::Excute(Note("c"));
  engine_.Step();
  EXPECT_EQ(log, "acd");
  EXPECT_EQ(TakeCaught(), 1u);
  engine_.Step();
  EXPECT_EQ(log, "acde");
}

TEST_F(Timers, DelaysRunTheirCountThenTheCompletion) {
  // Three runs two seconds apart fall at 2, 4 and 6 seconds, and the completion follows the third.
  // The checks lie at 1.75, 4 and 14 seconds.
  Worker::DelayByTime(Note("t"), 2, 3, Note("!"));
  Pass(1.75f);
  EXPECT_EQ(log, "");
  Pass(2.25f);
  EXPECT_EQ(log, "tt");
  Pass(10);
  EXPECT_EQ(log, "ttt!");

  log.clear();
  // A count of -1 has no end, so the completion never comes. Fourteen frames hold two full waits
  // of five.
  const auto endless = Worker::DelayByFrame(Note("f"), 5, -1, Note("!"));
  for (int i = 0; i < 14; ++i) engine_.Step();
  EXPECT_EQ(log, "ff");
  Worker::StopTimer(endless);
  for (int i = 0; i < 14; ++i) engine_.Step();
  EXPECT_EQ(log, "ff");
}

TEST_F(Timers, StoppedFromItsOwnActionATimerDoesNotComplete) {
  RoutineHandle timer;
  // The action takes the handle by reference, since it is assigned only when DelayByTime returns,
  // a second before the first run. That run is also the last, yet stopping there must still hold
  // back the completion.
  timer = Worker::DelayByTime([&] { Worker::StopTimer(timer); }, 1, 1, Note("!"));
  Pass(3);
  EXPECT_EQ(log, "");
}

TEST_F(Timers, ANamedTimerReplacesTheOneOfItsName) {
  const auto timers = TimerMgr::Instance();
  timers->CreateTimerByTime("A", Note("f"), 1, 3);
  Pass(1.5f);
  // The new timer counts from its own start: made at 1.5 seconds, it is due at 3.5. At 3.25 the
  // log still holds the single "f" from second 1, so the old timer did not run at 2.
  timers->CreateTimerByTime("A", Note("g"), 2, 1);
  Pass(1.75f);
  EXPECT_EQ(log, "f");
  EXPECT_TRUE(timers->HasTimer("A"));
  Pass(5);
  EXPECT_EQ(log, "fg");
  EXPECT_FALSE(timers->HasTimer("A"));
  timers->RemoveTimer("A");

  // A count of 0 repeats without end. "A" clears everything in second 1, so "B", due in second 2,
  // never runs.
  timers->CreateTimerByTime(
      "A", [&] { timers->Clear(); }, 1, 0);
  timers->CreateTimerByTime("B", Note("b"), 2, 0);
  Pass(5);
  EXPECT_EQ(log, "fg") << "all at once, also from one of them";
}

TEST_F(Timers, ACountDownEndsOnceAndStopsWithItsView) {
  const auto show = [this](int left) {
    log += std::to_string(left);
    return left != 7;  // there the view has gone
  };
  // The first call comes after a second with the number already lowered: 2 shows 1, then 0, then
  // completes. A start at 0 therefore still shows -1 once.
  CountDown("C", 2, show, Note("!"));
  Pass(5);
  EXPECT_EQ(log, "10!");
  log.clear();
  CountDown("C", 0, show, Note("!"));
  Pass(5);
  EXPECT_EQ(log, "-1!");
  log.clear();
  // A false from the callback ends the count without the completion: 9 shows 8 and 7, then
  // nothing.
  CountDown("C", 9, show, Note("!"));
  Pass(5);
  EXPECT_EQ(log, "87");
  log.clear();
  const auto anew = [&](int left) {
    log += std::to_string(left);
    // This starts a count of the same name from the last tick of the old one. The new one replaces
    // it, so "?" is never logged.
    if (left == 0) CountDown("C", 2, show, Note("!"));
    return true;
  };
  CountDown("C", 1, anew, Note("?"));
  Pass(5);
  EXPECT_EQ(log, "010!");
}

TEST_F(Timers, SecondsStaySecondsWhateverTheFramesAre) {
  int runs = 0, left = 0, model = 100;
  Worker::DelayByTime([&] { ++runs; }, 1, 0);
  RunDown("R", model);
  const auto count = [&](int now) {
    left = now;
    return true;
  };
  CountDown("C", 100, count);
  // Seconds do not fall on these frames. If a tick began its next wait at the late frame, each
  // second would take 30 frames, or 1.02 seconds, and 90.2 seconds would give 88 runs instead of
  // 90.
  constexpr float kFrame = 0.034f;
  for (int i = 0; i * kFrame < 90.2f; ++i) engine_.Step(kFrame);
  EXPECT_EQ(std::tuple(runs, left, model), std::tuple(90, 10, 10));
  // A sleeping machine and a slow story stretch no opening hours.
  engine_.Away(5);
  Clock::SetTimeScale(0.5f);
  Pass(2);
  // The five seconds away and the two stepped at half speed count in full: 10 - 7 = 3.
  EXPECT_EQ(std::pair(left, model), std::pair(3, 3));
}

TEST_F(Timers, PolledTimersTickAndComplete) {
  auto& controller = TimerController::getInstance();
  const auto timer = controller.createTimer(1, 3), endless = controller.createTimer(1, 0);
  EXPECT_EQ(timer->id, 10001);
  EXPECT_EQ(endless->id, 10002);
  timer->addTimerEventListener([&](Timer&) { log += "t"; });
  timer->addTimerCompleteEventListener([&](Timer&) { log += "!"; });
  endless->addTimerEventListener([&](Timer& self) {
    log += "e";
    // The endless timer deletes itself from within its own listener, once the log has nine
    // letters.
    if (log.size() > 8) controller.deleteTimer(endless);
  });
  timer->start();
  endless->start();
  const auto pass = [&](int seconds) {
    for (int i = 0; i < 10 * seconds; ++i) {
      engine_.Step(0.1f);
      controller.update();
    }
  };
  pass(10);
  EXPECT_EQ(log, "tetet!eee");
  // A stopped timer has no delay left: started like this it would tick in every frame.
  timer->start();
  pass(1);
  EXPECT_FALSE(timer->isRuning);
  // Giving delay and count anew makes the finished timer usable again: one tick after two seconds,
  // then the completion.
  timer->start(2, 1);
  pass(3);
  EXPECT_EQ(log, "tetet!eeet!");
}

TEST_F(Timers, AWindowOfTimeAnnouncesItsEndOnlyWhenAsked) {
  ExactTimeRecord window(5);
  window.AddOutdatedEvent(Note("!"));
  EXPECT_TRUE(window.IsStarted());
  Pass(4);
  EXPECT_FLOAT_EQ(window.GetRemainSec(), 1);
  EXPECT_FALSE(window.IsOutdated());
  // Six seconds have passed and the window is over, but the event stays silent until it is
  // dispatched by hand.
  Pass(2);
  EXPECT_TRUE(window.IsOutdated());
  EXPECT_EQ(log, "");
  window.DispatchOutdatedEvent();
  EXPECT_EQ(log, "!");
}

TEST_F(Timers, AnAttachedTimerEndsWithItsComponent) {
  const auto owner = SceneNode::Make("Owner")->Add<DelayDestroy>();
  owner->delayTime = 3;
  float elapsed = 0;
  ScriptletExt::AttachTimer(
      owner, 1, Note("!"), [&](float seconds) { elapsed = seconds; }, true);
  Pass(1.5f);
  EXPECT_EQ(log, "!");
  // The reported time starts again with each round, so 1.5 seconds in it is 0.5.
  EXPECT_FLOAT_EQ(elapsed, 0.5f);
  Pass(5);
  EXPECT_FALSE(owner);
  // The owner goes at about three seconds. Whether the tick due at that moment still runs is left
  // open, hence at most three.
  EXPECT_LE(log.size(), 3u);
}

TEST(QuestSteps, RefuseNoActionAndANegativeWait) {
  EXPECT_THROW(DoActionDeleVO(nullptr), Fault);
  EXPECT_THROW(DoActionDeleVO([] {}, -0.5f), Fault);
  EXPECT_FALSE(DoActionDeleVO([] {}, 0).IsAsynWaiting());
  EXPECT_TRUE(DoActionDeleVO([] {}, 1).IsAsynWaiting());
}

}  // namespace G::timerstest
