/*
 * An Animator is driven beside a component that writes down the calls it gets, and the tests
 * compare that text and the state shown. States come from Script or from a controller read from
 * JSON. Time passes with the engine's Run or Step, or by Advance where a test needs an exact
 * moment; a Play or CrossFade shows only at the next such evaluation. Heard empties the record, so
 * a check sees just what came since the last one.
 */
#include "engine/motion/Animator.h"
#include "engine/scene/Binder.h"
#include "tests/EngineTest.h"

namespace engine::animatortest {

struct Receiver : Component {
  std::string heard;
  void Fields(Binder& b) override {
    b.Op("OnHit", &Receiver::OnHit);
    b.Op("OnText", &Receiver::OnText);
    b.Op("OnStep", &Receiver::OnStep);
    b.Op("OnNumber", &Receiver::OnNumber);
  }
  void OnHit(ClipEvent event) { heard += "hit:" + std::to_string(event.state == NameHash("attack").value) + " "; }
  void OnText(std::string text) { heard += text + " "; }
  void OnStep() { heard += "step "; }
  void OnNumber(int number) { heard += std::to_string(number) + " "; }
  // Adds 1 for layer 0 and 2 for layer 1, so a sum of 3 fits one pass over both.
  void LookAtPass(int layer) override { looks += layer + 1; }
  int looks = 0;
};

struct Teller : StateHook {
  // Static because the hooks are made from the controller's JSON and the test holds none of them.
  // It outlives a test, so it must be cleared before use.
  static inline std::string heard;
  int index = 0;
  void Fields(JsonFields& f) override { f("index", index); }
  void Entered(Animator&) override { heard += "+" + std::to_string(index); }
  void Left(Animator&) override { heard += "-" + std::to_string(index); }
};

class AnimatorTest : public EngineTest {
 protected:
  AnimatorTest()
      : node_(SceneNode::Make("Model")), animator_(node_->Add<Animator>()), receiver_(node_->Add<Receiver>()) {}
  std::string Heard() { return std::exchange(receiver_->heard, {}); }
  Ref<AnimatorController> Controller(std::string_view json) {
    return Ref<AnimatorController>(
        dynamic_cast<AnimatorController*>(AnimatorController::Read(Json::Parse(json)).Get()));
  }

  Ref<SceneNode> node_;
  Ref<Animator> animator_;
  Ref<Receiver> receiver_;
};

TEST_F(AnimatorTest, AClassJoinsOnlyTheHooksItOverrides) {
  EXPECT_EQ(ClassOf<Receiver>().hooks, ClassInfo::LookAtPass);
  EXPECT_EQ(ClassOf<Animator>().hooks, ClassInfo::Animate);
}

TEST_F(AnimatorTest, EventsReachOperationsWithWhatTheyTake) {
  // Listed out of order, fired by time: 0.2 s reaches only the step at 0, and 0.6 s also the hit
  // at 0.3 and the text at 0.5. The last event sits on the very end of the clip and must still be
  // told.
  animator_->Script(
      "attack", {.length = 0.8f,
                 .events = {{0.5f, "OnText", 0, 0, "blade"}, {0, "OnStep"}, {0.3f, "OnHit"}, {0.8f, "OnNumber", 7}}});
  animator_->Play("attack");
  engine_.Run(0.2f);
  EXPECT_EQ(Heard(), "step ");
  engine_.Run(0.4f);
  EXPECT_EQ(Heard(), "hit:1 blade ");
  // Time counts in lengths of the clip: 0.6 s of 0.8 s is 0.75. Without a loop it runs on past 1.
  EXPECT_NEAR(animator_->State().time, 0.75, 0.05);
  engine_.Run(1);
  EXPECT_EQ(Heard(), "7 ");
  EXPECT_GT(animator_->State().time, 1);
}

TEST_F(AnimatorTest, LoopsRepeatTheirEventsAtTheAnimatorsSpeed) {
  animator_->Script("run", {.length = 0.5f, .loop = true, .events = {{0.25f, "OnStep"}}});
  animator_->speed = 2;
  animator_->Play("run");
  // One second at speed 2 is 2 s of the clip: four rounds of 0.5 s with one step in each.
  engine_.Run(1);
  EXPECT_EQ(Heard(), "step step step step ");
  animator_->speed = 0;
  engine_.Run(1);
  EXPECT_EQ(Heard(), "");
}

TEST_F(AnimatorTest, AChangeShowsAtTheNextEvaluation) {
  animator_->controller = Controller(R"({"states": {"idle": {"length": 2, "loop": true}, "die": {"length": 1}}})");
  animator_->Advance(0);
  EXPECT_EQ(animator_->State().name, "idle");
  animator_->Play("die", 0, 0.5f);
  EXPECT_EQ(animator_->State().name, "idle");
  animator_->Advance(0);
  EXPECT_EQ(animator_->State().name, "die");
  EXPECT_FLOAT_EQ(animator_->State().time, 0.5f);
  // Playing the current state again doesn't restart it, so 0.1 s more gives 0.6.
  animator_->Play("die");  // plays already
  animator_->Play("unknown");
  animator_->Advance(0.1f);
  EXPECT_FLOAT_EQ(animator_->State().time, 0.6f);
  // PlayAt takes seconds: 1 of idle's 2 s reads as 0.5.
  animator_->PlayAt("idle", 1);
  animator_->Advance(0);
  EXPECT_FLOAT_EQ(animator_->State().time, 0.5f);
}

TEST_F(AnimatorTest, ACrossFadeShowsBothStatesAndTellsTheHooks) {
  StateHook::Register<Teller>("Teller");
  Teller::heard.clear();
  animator_->controller = Controller(R"({"states": {
      "idle": {"hooks": [{"class": "Teller", "index": 1}]},
      "run": {"hooks": [{"class": "Teller", "index": 2}]}}})");
  animator_->Advance(0);
  EXPECT_FALSE(animator_->Next());
  animator_->CrossFade("run", 0.2f);
  // Half of the fade: idle is still the state, but run has been entered. At 0.25 s the fade of 0.2
  // s is over, and only then is idle left.
  animator_->Advance(0.1f);
  EXPECT_EQ(animator_->State().name, "idle");
  ASSERT_TRUE(animator_->Next());
  EXPECT_EQ(animator_->Next()->name, "run");
  EXPECT_EQ(Teller::heard, "+1+2");
  animator_->Advance(0.15f);
  EXPECT_EQ(animator_->State().name, "run");
  EXPECT_FALSE(animator_->Next());
  EXPECT_EQ(Teller::heard, "+1+2-1");
}

TEST_F(AnimatorTest, WithoutAControllerAllIsIgnored) {
  animator_->Play("idle");
  animator_->CrossFade("idle", 1);
  engine_.Step();
  EXPECT_EQ(animator_->State().name, NameHash());
  animator_->SetInt("MoveSubType", 4);
  animator_->SetBool("Run", true);
  EXPECT_EQ(animator_->Int("MoveSubType"), 4);
  EXPECT_TRUE(animator_->Bool("Run"));
  EXPECT_EQ(animator_->Int("JumpNum"), 0);
  EXPECT_EQ(receiver_->looks, 3);
}

TEST_F(AnimatorTest, AnEventMayPlayAnotherStateAtOnce) {
  struct Switcher : Component {
    void Fields(Binder& b) override { b.Op("Switch", &Switcher::Switch); }
    void Switch() {
      auto animator = Node().Get<Animator>();
      // Drops the controller while one of its events is being handled. The animator must not go on
      // with the old state's events: OnStep, due at the same moment, stays unheard. The state
      // "calm" comes from Script and so can be played without a controller.
      animator->controller = {};
      animator->Play("calm");
      animator->Advance(0);
    }
  };
  node_->Add<Switcher>();
  animator_->controller =
      Controller(R"({"states": {"wild": {"events": [{"time": 0, "call": "Switch"}, {"time": 0, "call": "OnStep"}]}}})");
  animator_->Script("calm", {});
  engine_.Step();
  EXPECT_EQ(animator_->State().name, "calm");
  EXPECT_EQ(Heard(), "");
}

}  // namespace engine::animatortest
