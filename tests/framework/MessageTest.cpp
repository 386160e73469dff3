/*
 * Tests two ways of passing messages, Notifier and MessagerMgr, and beside them the pools and
 * singletons. Listeners write to a shared trace, which Take empties, so an expectation covers what
 * happened since the one before. Destroyed listeners have to drop out by themselves.
 */
#include "framework/MessagerMgr.h"
#include "framework/Notifier.h"
#include "tests/EngineTest.h"
#include "util/Pools.h"
#include "util/Singleton.h"

namespace G::MessageTests {

std::string trace;

std::string Take() { return std::exchange(trace, {}); }

enum class Step { Make, Drop };
// Has the same value as Step::Make, so going by the number alone would mix the two up.
enum class Other { Make };
constexpr auto EnumTable(Step) {
  return std::to_array<engine::EnumEntry<Step>>({{Step::Make, "Make"}, {Step::Drop, "Drop"}});
}

struct Operator : Object {
  explicit Operator(std::string name) : name(std::move(name)) { notifier.Add(Step::Make, this, &Operator::OnMake); }
  void OnMake(const Notification& step) { trace += name + std::to_string(step.Params.at(0).As<int>()) + " "; }
  std::string name;
  // Initialised before the constructor's body runs, so Add can use it there. It dies with its
  // Operator, which ends the listening.
  Notifier notifier{this};
};

TEST(Notifier, TellsAllListenersTheLatestFirst) {
  Operator a("a");
  auto b = std::make_unique<Operator>("b");
  a.notifier.Send(Step::Make, {1});
  a.notifier.Send(Step::Drop);
  a.notifier.Send(Other::Make);
  EXPECT_EQ(Take(), "b1 a1 ");
  // Asleep, a hears nothing but stays registered: Awake brings it back without a new Add.
  a.notifier.Sleep();
  Notifier::Instance().Send(Step::Make, {2});
  EXPECT_EQ(Take(), "b2 ");
  b.reset();
  a.notifier.Awake();
  Notifier::Instance().Send(Step::Make, {3});
  EXPECT_EQ(Take(), "a3 ");
  try {
    a.notifier.Add(Step::Make, [](const Notification&) {});
    FAIL();
  } catch (const Fault& fault) {
    EXPECT_STREQ(fault.what(), "Make has added");
  }
  a.notifier.Destory();
  Notifier::Instance().Send(Step::Make, {4});
  EXPECT_EQ(Take(), "");
  EXPECT_THROW(Notifier{Ref<Object>()}, Fault);
}

struct Controller : Object {
  explicit Controller(std::string name) : name(std::move(name)) {}
  void Talk(const Any&, const Ptr<MsgArgs>& args) {
    trace += name + (args ? std::to_string(args->paramList.size()) : "-") + " ";
  }
  void Once(const Any&, const Ptr<MsgArgs>&) {
    trace += "once ";
    // Removes itself in the middle of a send, by an equal handler built anew.
    MessagerMgr::getInstance().delMessageLister(this, "TALK", {this, &Controller::Once});
  }
  std::string name;
};

class MessagerMgrTest : public EngineTest {};

TEST_F(MessagerMgrTest, HandlersOfOneReceiverStayTogether) {
  auto& bus = MessagerMgr::getInstance();
  Controller a("a");
  auto b = std::make_unique<Controller>("b");
  bus.addMessageLister(&a, "TALK", {&a, &Controller::Talk});
  bus.addMessageLister(b.get(), "TALK", {b.get(), &Controller::Talk});
  bus.addMessageLister(&a, "TALK", {&a, &Controller::Once});
  // Receivers come in the order of their first registration, each with its handlers together, so
  // a's Once runs before b's Talk.
  bus.sendMessage("TALK");
  EXPECT_EQ(Take(), "a- once b- ");
  // The first argument doesn't pick a receiver: b hears it too.
  bus.sendMessage(&a, "TALK", {1, "x"});
  EXPECT_EQ(Take(), "a2 b2 ");
  bus.delMessageLister(&a, "TALK", {&a, &Controller::Talk});
  // With its last handler gone a lost its place, so it now comes after b.
  bus.addMessageLister(&a, "TALK", {&a, &Controller::Talk});
  bus.sendMessage("TALK");
  EXPECT_EQ(Take(), "b- a- ");
  b.reset();
  bus.sendMessage("TALK");
  bus.sendMessage("OTHER");
  EXPECT_EQ(Take(), "a- ");
  EXPECT_THROW(bus.addMessageLister(&a, "TALK", {}), Fault);
}

TEST(ObjectPool, HandsOutTheLastReleased) {
  F::ObjectPool<std::string> pool;
  auto a = pool.Get(), b = pool.Get();
  const auto* last = b.get();
  pool.Release(std::move(a));
  pool.Release(std::move(b));
  EXPECT_EQ(pool.Get().get(), last);
  EXPECT_EQ(pool.countAll(), 2);

  auto list = F::ListPool<int>::Get();
  // Three ones go in, and a list from the pool still comes out empty.
  list->assign(3, 1);
  F::ListPool<int>::Release(std::move(list));
  EXPECT_TRUE(F::ListPool<int>::Get()->empty());
}

struct TimerMgr : ScriptletSingleton<TimerMgr> {};
struct MainLoop : Component, Placed<MainLoop> {};

class SingletonTest : public EngineTest {};

TEST_F(SingletonTest, IsFoundOrMadeUntilTheClientQuits) {
  const auto made = TimerMgr::Instance();
  EXPECT_EQ(made->Node().Name(), "S_TimerMgr");
  EXPECT_EQ(TimerMgr::Instance(), made);
  DestroyNow(&made->Node());
  EXPECT_TRUE(TimerMgr::Instance());
  EXPECT_NE(TimerMgr::Instance(), made);
  // Destroyed before the quit, so that Instance would have to make a new one, which it no longer
  // does.
  DestroyNow(&TimerMgr::Instance()->Node());
  engine_.Quit();
  EXPECT_FALSE(TimerMgr::Instance());

  EXPECT_FALSE(MainLoop::Instance());
  const auto placed = SceneNode::Make("Utility")->Add<MainLoop>();
  EXPECT_EQ(MainLoop::Instance(), placed);
}

}  // namespace G::MessageTests
