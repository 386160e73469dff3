/*
 * Checks when the hooks of a component run and in what order, along with what the scene does
 * around them: copying, sending, finding, timed calls and routines. A Teller writes its text and
 * one letter per hook into the shared string, and Heard() hands that string out and empties it, so
 * an expectation sees just what came since the last one. Most tests set up nodes while they are
 * off, switch them on and move time with engine_.Step().
 */
#include "engine/scene/Binder.h"
#include "engine/scene/Scene.h"
#include "tests/EngineTest.h"

namespace engine::lifetest {

std::string heard;  // what the hooks said, in order

struct Teller : Component {
  std::string says;
  Ref<SceneNode> inner, outer;
  std::function<void()> onCreated;
  void Fields(Binder& b) override {
    b.PartIfAny(inner, "Inner");
    b.Field(outer, "outer");
    b.Field(says, "says");
    b.Op("Say", &Teller::Say);
  }
  void Say(std::string text) { heard += text; }
  void Created() override {
    // Written before the callback runs, so a callback that throws or destroys the node still
    // leaves its "c" behind.
    heard += says + "c ";
    if (onCreated) onCreated();
  }
  void Enabled() override { heard += says + "e "; }
  void Started() override { heard += says + "s "; }
  void Frame() override { heard += says + "f "; }
  void Disabled() override { heard += says + "d "; }
  void Destroyed() override { heard += says + "x "; }
};

class Life : public EngineTest {
 protected:
  // The string outlives the engine of each test, whose end still runs Disabled and Destroyed and
  // writes into it.
  Life() { heard.clear(); }
  // Not active yet, so that its fields can be set before its hooks run.
  Ref<Teller> Add(std::string says, const Ref<SceneNode>& parent = {}) {
    const auto node = SceneNode::Make(says, parent);
    // On a node that is off, Created waits for the first activation. On an active one it would run
    // inside Add(), before says is set.
    node->SetActive(false);
    const auto teller = node->Add<Teller>();
    teller->says = std::move(says);
    return teller;
  }
  static std::string Heard() { return std::exchange(heard, {}); }
};

TEST(EndOfTheEngine, TakesTheOldestRootLast) {
  struct TwoRoots : Life {
    void TestBody() override {
      for (const char* name : {"A", "B"}) Add(name)->Node().SetActive(true);
      Heard();
    }
  };
  // The temporary, and the engine with it, is gone at the end of this statement. Only then are the
  // last hooks in the string, which is why this is a plain TEST around a fixture of its own.
  TwoRoots().TestBody();
  EXPECT_EQ(heard, "Bd Bx Ad Ax ");
}

TEST_F(Life, HooksFollowTheStateOfTheNode) {
  const auto a = Add("a");
  const auto b = Add("b", RefTo(&a->Node()));
  b->Node().SetActive(true);
  EXPECT_EQ(Heard(), "");
  a->Node().SetActive(true);
  // Created runs for the whole branch before Enabled runs for any of it, parent first, so an
  // Enabled hook can count on its children being created.
  EXPECT_EQ(Heard(), "ac bc ae be ");
  engine_.Step();
  EXPECT_EQ(Heard(), "as bs af bf ");
  b->SetEnabled(false);
  engine_.Step();
  EXPECT_EQ(Heard(), "bd af ");
  b->SetEnabled(true);
  a->Node().SetActive(false);
  EXPECT_EQ(Heard(), "be ad bd ");
  a->Node().SetActive(true);
  engine_.Step();
  // Neither "ac" nor "as" comes again: Created and Started run once in a life, Enabled at each
  // return.
  EXPECT_EQ(Heard(), "ae be af bf ");
  Destroy(RefTo(&a->Node()));
  // The reference turns false at once, while the object stays readable until the step has ended.
  // After that, access throws.
  EXPECT_FALSE(b);
  EXPECT_EQ(b->says, "b");  // the running frame may finish with it
  engine_.Step();
  EXPECT_EQ(Heard(), "ad ax bd bx ");
  EXPECT_THROW(b->says.clear(), Fault);
}

TEST_F(Life, WhatIsMadeWithinAFrameStartsBeforeItsOwnFrames) {
  struct Late : Component {
    void Started() override { heard += "start "; }
    void LateFrame() override { heard += "late "; }
  };
  struct Maker : Component {
    Ref<Late> made;
    void Frame() override {
      if (!made) made = SceneNode::Make("Late")->Add<Late>();
    }
  };
  SceneNode::Make("Maker")->Add<Maker>();
  engine_.Step();
  // The new component has no LateFrame in the step that made it, since its Started has not run
  // yet.
  EXPECT_EQ(Heard(), "");
  engine_.Step();
  EXPECT_EQ(Heard(), "start late ");
}

TEST_F(Life, SwitchedOffOrDestroyedWhileCreatedIsNeverEnabled) {
  const auto off = Add("o");
  off->onCreated = [&] { off->Node().SetActive(false); };
  off->Node().SetActive(true);
  const auto gone = Add("g");
  gone->onCreated = [&] { Destroy(RefTo(&gone->Node())); };
  gone->Node().SetActive(true);
  engine_.Step();
  // No "od" and no "gd" either: what was never enabled is not disabled. Only the destroyed one
  // gets its "x".
  EXPECT_EQ(Heard(), "oc gc gx ");
}

TEST_F(Life, AFailingHookCostsOnlyItself) {
  const auto a = Add("a"), b = Add("b");
  a->onCreated = [] { throw Fault("broken"); };
  a->Node().SetActive(true);
  b->Node().SetActive(true);
  EXPECT_EQ(Heard(), "ac ae bc be ");
  EXPECT_EQ(Output::Caught().at(0).source, "Created of Teller on a");
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(Life, WhatFailsForeverDoesNotFillTheMemory) {
  for (int i = 0; i < 2000; ++i) Guard("test", [] { throw Fault("again"); });
  EXPECT_EQ(TakeCaught(), 1000u);
}

TEST_F(Life, ACopyPointsIntoItselfAndIsWholeBeforeItsHooksRun) {
  const auto a = Add("a");
  const auto inner = SceneNode::Make("Inner", RefTo(&a->Node()));
  const auto elsewhere = SceneNode::Make("Elsewhere");
  a->inner = inner;
  a->outer = elsewhere;
  a->Node().SetActive(true);
  Heard();
  const auto copy = SceneNode::Copy(a);
  // The texts were copied before Created ran, or this would read "c e ". inner lies within the
  // copied branch and is turned to the copy's own child; outer lies outside and stays as it was.
  EXPECT_EQ(Heard(), "ac ae ");
  EXPECT_EQ(copy->Node().Name(), "a(Clone)");
  EXPECT_EQ(copy->inner, copy->Node().Child(0));
  EXPECT_EQ(copy->outer, elsewhere);
}

TEST_F(Life, OperationsAreCalledByNameOnActiveNodes) {
  const auto a = Add("a");
  a->Node().Send("Say", "no");
  a->Node().SetActive(true);
  Heard();
  a->Node().Send("Say", "yes");
  a->Node().Send("Sing", 1);
  EXPECT_EQ(Heard(), "yes");
  a->Node().Send("Say", 5);  // a number where a text belongs
  // The one error is the number. "Sing", which no component offers, is passed over without one.
  EXPECT_EQ(TakeCaught(), 1u);
}

TEST_F(Life, NodesAreFoundByPath) {
  const auto a = SceneNode::Make("A");
  const auto b = SceneNode::Make("B", a);
  const auto c = SceneNode::Make("C", b);
  EXPECT_EQ(a->Find("B/C"), c);
  // The world search may begin below a root, whereas Find() on a node takes the path from its
  // direct children, so "C" alone fails on A.
  EXPECT_EQ(World::Find("B/C"), c);
  EXPECT_FALSE(a->Find("C"));
  b->SetActive(false);
  EXPECT_EQ(a->Find("B/C"), c);
  // The world search passes over nodes that are off; the search from a node does not.
  EXPECT_FALSE(World::Find("A/B/C"));
  EXPECT_THROW(a->SetParent(c), Fault);
  c->SetParent(nullptr);
  EXPECT_TRUE(c->ActiveInScene());
}

TEST_F(Life, AHiddenNodeKeepsItsCallsAndLosesItsRoutines) {
  struct Caller : Component {
    int calls = 0, steps = 0;
    void Fields(Binder& b) override { b.Op("Tick", &Caller::Tick); }
    void Tick() { ++calls; }
    Routine Count() {
      for (;;) {
        co_await NextFrame();
        ++steps;
      }
    }
  };
  const auto caller = SceneNode::Make("Caller")->Add<Caller>();
  caller->CallEvery("Tick", 0.1f, 0.1f);
  const auto routine = caller->StartRoutine(caller->Count());
  engine_.Step(0.35f);
  // Calls fell due at 0.1, 0.2 and 0.3 within the one step of 0.35, but a routine goes on just
  // once a step. The next 0.1 reaches 0.45 and brings the call due at 0.4, although the node is
  // hidden.
  EXPECT_EQ(caller->calls, 3);  // as often as it fell due
  EXPECT_EQ(caller->steps, 1);
  caller->Node().SetActive(false);
  EXPECT_FALSE(routine.Running());
  engine_.Step(0.1f);
  EXPECT_EQ(caller->calls, 4);
  EXPECT_EQ(caller->steps, 1);
  caller->StartRoutine(caller->Count());  // refused on a hidden node
  caller->StopCalls("Tick");
  EXPECT_FALSE(caller->IsCalling("Tick"));
  engine_.Step(1);
  EXPECT_EQ(caller->calls, 4);
}

}  // namespace engine::lifetest
