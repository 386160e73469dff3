/*
 * Tests the timers that GameCDMgr keeps by key. Starting one gives a cooldown to which tick and
 * end listeners are added, and update() moves them all on, on even frames. The listeners write
 * letters to a shared log, so one string shows who was told, how often and in which order. Time
 * passes through Pass(), which steps the engine before it updates the manager.
 */
#include "engine/scene/Clock.h"
#include "tests/EngineTest.h"
#include "world/combat/GameCDMgr.h"

namespace G::gamecdmgrtest {

class Cooldowns : public EngineTest {
 protected:
  // Steps of a quarter second, each on an even frame.
  void Pass(float seconds) {
    // The product is cut to whole steps, so lengths should be multiples of a quarter: 0.9 would
    // run three.
    for (int i = 0; i < static_cast<int>(seconds * 4); ++i) {
      engine_.Step(0.25f);
      Clock::SetFrameCount(2);
      manager.update();
    }
  }
  TimeEvent Note(const std::string& text) {
    return [this, text](GameCD&) { log += text; };
  }

  GameCDMgr& manager = GameCDMgr::getInstance();
  std::string log;
};

TEST_F(Cooldowns, TickAndEnd) {
  // The rate of 0.9 is met at the quarter steps 1.0 and 2.0. The second tick falls together with
  // the end and is told before it.
  const auto cooldown = manager.startCDTimer(5, 2, 0.9f);
  cooldown->addTimeTickListener({}, Note("t"));
  cooldown->addTimeEndListener({}, Note("!"));
  EXPECT_TRUE(manager.checkGameCD(5));
  Pass(1.5f);
  EXPECT_EQ(log, "t");
  EXPECT_FLOAT_EQ(cooldown->leftTime(), 0.5f);
  Pass(3);
  EXPECT_EQ(log, "tt!");
  EXPECT_FALSE(manager.getGameCD(5));
  EXPECT_FALSE(manager.checkGameCD(5));
}

TEST_F(Cooldowns, WorkOnEvenFramesOnly) {
  // Even a cooldown of 0 seconds lives until the next update on an even frame.
  manager.startCDTimer(5, 0)->addTimeEndListener({}, Note("!"));
  EXPECT_TRUE(manager.checkGameCD(5));  // still, in this frame
  Clock::SetFrameCount(3);
  manager.update();
  EXPECT_EQ(log, "");
  Clock::SetFrameCount(4);
  manager.update();
  EXPECT_EQ(log, "!");
}

TEST_F(Cooldowns, ADelayIsMovedByNoOther) {
  manager.startDelay(1)->addTimeEndListener({}, Note("a"));
  Pass(0.75f);
  // The second delay gets a timer of its own, due at 1.75 seconds, and leaves the first due at 1.
  manager.startDelay(1)->addTimeEndListener({}, Note("b"));
  Pass(0.75f);
  EXPECT_EQ(log, "a");
  Pass(0.75f);
  EXPECT_EQ(log, "ab");
}

TEST_F(Cooldowns, ARestartKeepsRateAndListeners) {
  const auto first = manager.startCDTimer(5, 1, 9);
  first->addTimeEndListener({}, Note("a"));
  Pass(0.5f);
  // The same object comes back with its rate of 9 and its listener; the time alone starts over, so
  // the end moves from 1 to 1.5 seconds.
  const auto second = manager.startCDTimer(5, 1, 0);
  EXPECT_EQ(first, second);
  EXPECT_EQ(second->rate, 9);
  second->addTimeEndListener({}, Note("b"));
  Pass(0.75f);
  EXPECT_EQ(log, "");
  Pass(1);
  EXPECT_EQ(log, "ab");
  // A negative length becomes 0, and the last flag makes the cooldown permanent whatever its
  // length.
  EXPECT_EQ(manager.startCDTimer(5, -1)->cd, 0);
  EXPECT_EQ(manager.startCDTimer(5, 1, 1, {}, true)->cd, GameCDMgr::permanentCD);
}

TEST_F(Cooldowns, StartedAgainByItsEndItRunsOn) {
  int ends = 0;
  std::function<void(GameCD&)> again = [&](GameCD&) {
    // An end uses up its listeners, so this one must add itself again. The "b" is told after the
    // restart and still does not pass into the new run.
    if (++ends < 3) manager.startCDTimer(5, 1)->addTimeEndListener({}, again);
  };
  manager.startCDTimer(5, 1)->addTimeEndListener({}, again);
  manager.getGameCD(5)->addTimeEndListener({}, Note("b"));
  Pass(1);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(log, "b");
  EXPECT_TRUE(manager.getGameCD(5));
  Pass(5);
  EXPECT_EQ(ends, 3);
  EXPECT_EQ(log, "b");
}

TEST_F(Cooldowns, ATickThatARestartAddsAgainGoesOn) {
  const auto owner = SceneNode::Make("A");
  const TimeEvent tick = Note("t");
  manager.startCDTimer(5, 1, 0)->addTimeTickListener(owner, tick);
  manager.getGameCD(5)->addTimeEndListener(
      {}, [&](GameCD&) { manager.startCDTimer(5, 1, 0)->addTimeTickListener(owner, tick); });
  Pass(1);
  log.clear();
  // At rate 0 each update ticks. The listener added during the end must outlive the clearing of
  // the old ones.
  Pass(0.75f);
  EXPECT_EQ(log, "ttt");
}

TEST_F(Cooldowns, ListenersMayLeaveWhileTheyAreTold) {
  const auto a = SceneNode::Make("A"), b = SceneNode::Make("B");
  const auto cooldown = manager.startCDTimer(5, 1, 0);
  cooldown->addTimeTickListener(a, [&](GameCD& cd) {
    log += "a";
    // Removes the owner's end listener too, so "x" is not written, and "b" is still told in this
    // same round.
    cd.removeListener(a);
  });
  cooldown->addTimeTickListener(b, Note("b"));
  cooldown->addTimeEndListener(a, Note("x"));
  // Removing with true tells the end listeners; from within the end it must not tell them twice.
  cooldown->addTimeEndListener({}, [&](GameCD& cd) { manager.removeCD(cd.key, true); });
  cooldown->addTimeEndListener({}, Note("!"));
  Pass(0.5f);
  EXPECT_EQ(log, "abb");
  Pass(2);
  EXPECT_EQ(log, "abbbb!");
}

TEST_F(Cooldowns, TheSameListenerOfAnOwnerCountsOnce) {
  const auto owner = SceneNode::Make("Owner");
  const TimeEvent note = Note("n");
  const auto cooldown = manager.startCDTimer(5, 1);
  for (int i = 0; i < 2; ++i) {
    cooldown->addTimeEndListener(owner, note);
    cooldown->addTimeEndListener({}, note);
  }
  manager.removeCD(5, true);
  // The owner's double counts once and the two without an owner count both, which makes three.
  EXPECT_EQ(log, "nnn");
  manager.startCDTimer(5, 1)->addTimeEndListener({}, note);
  manager.removeCD(5);
  Pass(2);
  EXPECT_EQ(log, "nnn");
}

TEST_F(Cooldowns, AQueueRunsStepByStep) {
  const auto step = [this](const char* text) { return [this, text] { log += text; }; };
  // The empty step is passed over. The last has run by 11.5 seconds, so the times do not add up to
  // 15. The manager empties the caller's own list.
  const List<QueEvent> steps{{1, step("a")}, {2, step("b")}, {3, {}}, {9, step("d")}};
  manager.runTimeEvent(steps, 5);
  Pass(1.5f);
  EXPECT_EQ(log, "a");
  Pass(10);
  EXPECT_EQ(log, "abd");
  EXPECT_TRUE(steps->empty());
}

}  // namespace G::gamecdmgrtest
