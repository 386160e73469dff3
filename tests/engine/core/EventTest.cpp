/*
 * Checks events, whose listeners may die, leave or throw while they are called, and the value type
 * that carries arguments of any kind. Listeners bound to an object are found again by object and
 * method together. Values read back only as their own kind or a fitting one, and otherwise throw.
 */
#include "engine/core/Event.h"
#include "tests/EngineTest.h"

namespace engine::eventtest {

struct Ear : Object {
  int heard = 0;
  void Hear(int by) { heard += by; }
  void HearTwice(int by) { heard += 2 * by; }
  using Object::EndLife;
};

using Events = EngineTest;

TEST_F(Events, ListenersAreEqualByObjectAndOperation) {
  Ear ear, other;
  Event<int> event;
  event.Add(&ear, &Ear::Hear);
  // The next removal names this object with the other method and so matches nothing: 1 + 2 = 3.
  event.Add(&other, &Ear::HearTwice);
  event.Remove(&other, &Ear::Hear);
  event.Raise(1);
  EXPECT_EQ(ear.heard + other.heard, 3);
  event.Remove(&ear, &Ear::Hear);
  other.EndLife();
  event.Raise(1);
  EXPECT_EQ(ear.heard + other.heard, 3);
}

TEST_F(Events, ListenersOfDeadObjectsDontPileUp) {
  Event<int> event;
  for (int i = 0; i < 1000; ++i) {
    Ear ear;
    event.Add(&ear, &Ear::Hear);
  }
  EXPECT_LT(event.Count(), 10u);
}

TEST_F(Events, TheListMayChangeWhileItRuns) {
  Event<> event;
  std::string log;
  event.Add([&] {
    log += "a";
    // The round under way still calls b; c, added meanwhile, waits for the second round.
    event.RemoveAll();
    event.Add([&] { log += "c"; });
    throw Fault("the next one is still called");
  });
  event.Add([&] { log += "b"; });
  event.Raise();
  event.Raise();
  EXPECT_EQ(log, "abc");
  EXPECT_EQ(TakeCaught(), 1u);
}

struct Base {
  int value = 1;
};
struct Left {
  int padding = 0;
};
// Base comes second, so reading through it needs an adjusted pointer; an unadjusted one could meet
// the padding 0 instead of 1.
struct Derived : Left, Base {};
enum class Fruit { Apple, Pear };

TEST_F(Events, AnyValueReadsBackAsItsKind) {
  EXPECT_EQ(Any(Fruit::Pear).As<int>(), 1);
  EXPECT_EQ(Any(1).As<Fruit>(), Fruit::Pear);
  EXPECT_EQ(Any("text").As<std::string>(), "text");
  EXPECT_EQ(Any(0.5f).As<float>(), 0.5f);
  EXPECT_EQ(Any(New<Derived>()).As<Ptr<Base>>()->value, 1);
  EXPECT_EQ(ListOf(1, "b").at(1).As<Str>(), Str("b"));
  Ear ear;
  EXPECT_EQ(Any(&ear).As<Ref<Object>>(), Ref<Object>(&ear));
  EXPECT_FALSE(Any().As<Ptr<Base>>());

  EXPECT_THROW(Any(1).As<bool>(), Fault);
  EXPECT_THROW(Any(1).As<float>(), Fault);
  EXPECT_THROW(Any(300).As<std::uint8_t>(), Fault);
  EXPECT_THROW(Any().As<int>(), Fault);
  EXPECT_FALSE(Any(New<Base>()).Try<Ptr<Derived>>());
}

}  // namespace engine::eventtest
