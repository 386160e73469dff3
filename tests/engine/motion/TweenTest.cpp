/*
 * Tweens and sequences move a node, a plain number or a widget, and the tests run the engine to a
 * chosen time and compare the value with one worked out by hand. The callbacks from Linear write
 * into one string, which shows which of them ran, how often and in what order: "complete" belongs
 * to reaching the goal, "end" to being over, also by a kill. The curves are checked alone at the
 * end, without an engine.
 */
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/UiRect.h"
#include "engine/motion/Tween.h"
#include "engine/widgets/Image.h"
#include "tests/EngineTest.h"

namespace engine::tweentest {

class TweenTest : public EngineTest {
 protected:
  TweenTest() : node_(SceneNode::Make("A")) {}
  float X() { return node_->Transform().Position().x; }
  // With a linear ease the share of the way equals the share of the time, so places in mid-course
  // can be predicted.
  TweenOptions Linear() {
    return {.ease = Ease::Linear,
            .onStep = [this] { ++steps_; },
            .onComplete = [this] { heard_ += "complete "; },
            .onEnd = [this] { heard_ += "end "; }};
  }

  Ref<SceneNode> node_;
  std::string heard_;
  int steps_ = 0;
};

TEST_F(TweenTest, StartsFromTheValueAfterTheDelay) {
  auto options = Linear();
  options.delay = 0.5f;
  Tween::Move(node_, {20, 0, 0}, 1, options);
  engine_.Run(0.4f);
  // Moved during the delay: at 1.0 s, half of the way from 10 to 20 is 15. A start read at the
  // call would give 10.
  node_->Transform().SetPosition({10, 0, 0});
  EXPECT_EQ(steps_, 0);
  engine_.Run(0.6f);
  EXPECT_NEAR(X(), 15, 0.01);
  engine_.Run(0.5f);
  EXPECT_FLOAT_EQ(X(), 20);
  EXPECT_EQ(heard_, "complete end ");
  EXPECT_FALSE(Tween::IsTweening(node_));
}

TEST_F(TweenTest, EndsExactlyAtItsGoal) {
  float value = 1136;
  Tween::Value([&] { return value; }, [&](float now) { value = now; }, 33.3f, 0.1f);
  engine_.Run(0.2f);
  // Compared exactly: adding a rounded difference to 1136 could miss 33.3 in its last digits.
  EXPECT_EQ(value, 33.3f);
}

TEST_F(TweenTest, WithoutDurationItTakesEffectAtOnce) {
  Tween::Move(node_, {5, 0, 0}, 0, Linear());
  EXPECT_EQ(X(), 5);
  // The value is set within the call, but the callbacks wait for the next frame.
  EXPECT_EQ(heard_, "");
  engine_.Step();
  EXPECT_EQ(heard_, "complete end ");
}

TEST_F(TweenTest, KillRunsOnlyTheEndAndADestroyedTargetNothing) {
  const Tween killed = Tween::Move(node_, {5, 0, 0}, 1, Linear());
  engine_.Run(0.5f);
  killed.Kill();
  killed.Kill();
  engine_.Step();
  EXPECT_NEAR(X(), 2.5, 0.01);
  EXPECT_EQ(std::exchange(heard_, {}), "end ");

  const Tween lost = Tween::Move(node_, {5, 0, 0}, 1, Linear());
  Destroy(node_);
  EXPECT_FALSE(lost);
  EXPECT_FALSE(Tween::Move(node_, {5, 0, 0}, 1, Linear())) << "nor one that has just been destroyed";
  engine_.Run(2);
  EXPECT_EQ(heard_, "");

  auto options = Linear();
  // A tween of a plain number has no object of its own; the target ties it to one, which the
  // setter here destroys.
  const auto other = options.target = SceneNode::Make("B");
  Tween::Value([] { return 0.0f; }, [&](float) { Destroy(Ref<SceneNode>(static_cast<SceneNode*>(other.Get()))); }, 1.0f,
               0.01f, options);
  engine_.Run(1);
  EXPECT_EQ(heard_, "") << "nor when its last step destroys the target";
}

TEST_F(TweenTest, AKeptOneRunsAgainBetweenTheSameValues) {
  auto options = Linear();
  // A kept tween outlives its completion, so it tells no end and can run again; a paused one waits
  // for Play.
  options.kept = options.paused = true;
  const Tween tween = Tween::Move(node_, {10, 0, 0}, 1, options);
  engine_.Run(1);
  EXPECT_EQ(X(), 0);
  tween.Play();
  engine_.Run(1.1f);
  EXPECT_EQ(X(), 10);
  EXPECT_TRUE(tween);
  EXPECT_FALSE(tween.IsPlaying());
  EXPECT_EQ(std::exchange(heard_, {}), "complete ");
  // Restart goes from the remembered 0, not from 99: half of the way to 10 is 5.
  node_->Transform().SetPosition({99, 0, 0});
  tween.Restart();
  engine_.Run(0.5f);
  EXPECT_NEAR(X(), 5, 0.01);
  tween.Complete();
  EXPECT_EQ(X(), 10);
  EXPECT_EQ(heard_, "complete ");
}

TEST_F(TweenTest, LoopsGoThereAndBackInRealTime) {
  Clock::SetTimeScale(0);
  auto options = Linear();
  options.loops = -1;
  options.thereAndBack = options.realTime = options.wholeUnits = true;
  Tween::MoveLocal(node_, Axis::X, 10, 1, options);
  // At 1.5 s it is halfway back, at 1.82 s it stands at 1.8, rounded to 2, and at 2.32 s it is on
  // its way out again at 3.2, rounded to 3.
  const std::pair<float, float> cases[] = {{0.5f, 5}, {1, 5}, {0.32f, 2}, {0.5f, 3}};  // 0.5, 1.5, 1.82, 2.32
  for (auto [seconds, x] : cases) {
    engine_.Run(seconds);
    EXPECT_EQ(X(), x) << seconds;
  }
  EXPECT_EQ(heard_, "");
}

TEST_F(TweenTest, ASequenceRunsItsPartsInOrder) {
  const auto other = SceneNode::Make("B");
  Sequence sequence(Linear());
  // The first move lasts until 1 s, then come the call and the jump to 0, a wait until 1.5 s and
  // the last move until 2.5 s; the scaling runs beside the first move. The checks fall at 0.5, 1.2
  // and 2.0 s.
  sequence.Append(Tween::Move(node_, {10, 0, 0}, 1, {.ease = Ease::Linear}))
      .Call([this] { heard_ += "called "; })
      .Append(Tween::Move(node_, {0, 0, 0}, 0))
      .Wait(0.5f)
      .Append(Tween::Move(node_, {-10, 0, 0}, 1, {.ease = Ease::Linear}))
      .Insert(0, Tween::Scale(other, {3, 3, 3}, 1));
  EXPECT_TRUE(Tween::IsTweening(other));
  engine_.Run(0.5f);
  EXPECT_NEAR(X(), 5, 0.01);
  engine_.Run(0.7f);
  EXPECT_EQ(X(), 0);
  EXPECT_EQ(std::exchange(heard_, {}), "called ");
  EXPECT_FALSE(Tween::IsTweening(other));
  engine_.Run(0.8f);
  EXPECT_NEAR(X(), -5, 0.01);
  // The node stays at -5, yet the sequence runs out and tells both its completion and its end.
  Tween::KillAll(node_);
  engine_.Run(1);
  EXPECT_NEAR(X(), -5, 0.01);
  EXPECT_EQ(heard_, "complete end ");
}

TEST_F(TweenTest, ASequenceThatLostAllItsMotionsEnds) {
  const auto build = [this] {
    return Sequence(Linear()).Append(Tween::Move(node_, {10, 0, 0}, 1)).Wait(9).Call([this] { heard_ += "called "; });
  };
  // The returned handle is dropped and the sequence runs on. Once its only motion is killed it
  // just ends, without the wait of 9 s, the call or a completion.
  build();
  engine_.Step();
  Tween::KillAll(node_);
  EXPECT_EQ(std::exchange(heard_, {}), "end ");
  build();
  Destroy(node_);
  engine_.Run(11);
  EXPECT_EQ(heard_, "");
  Sequence empty(Linear());
  EXPECT_TRUE(empty);
  engine_.Step();
  EXPECT_EQ(heard_, "complete end ");
}

TEST_F(TweenTest, ASequenceLoopsFromItsStart) {
  auto options = Linear();
  options.loops = 3;
  Sequence(options)
      .Append(Tween::Move(node_, {10, 0, 0}, 0.5f, {.ease = Ease::Linear}))
      .Append(Tween::Move(node_, {20, 0, 0}, 0.5f, {.ease = Ease::Linear}))
      .Call([this] { heard_ += "called "; });
  engine_.Run(1.25f);
  // A round lasts 1 s, so this is a quarter of a second into the second one: 5 means that the
  // first move starts from 0 again, not from 20.
  EXPECT_NEAR(X(), 5, 0.5);
  engine_.Run(2);
  EXPECT_EQ(X(), 20);
  EXPECT_EQ(heard_, "called called called complete end ");
}

TEST_F(TweenTest, FailuresStayWithTheirTween) {
  Tween::Value([] { return 0.0f; }, [](float) { throw Fault("refused"); }, 1.0f, 1, Linear());
  auto options = Linear();
  options.onComplete = [] { throw Fault("failed"); };
  Tween::Move(node_, {1, 0, 0}, 0.1f, options);
  engine_.Run(1);
  // Just two faults in a second of frames: the setter that throws isn't called again.
  EXPECT_EQ(TakeCaught(), 2);
  EXPECT_EQ(X(), 1);
  EXPECT_EQ(heard_, "end ");
}

TEST_F(TweenTest, MotionsEndWhereTheyShould) {
  auto& place = node_->Transform();
  const auto expect = [&](const char* what, const Tween&, Vector3 position, Vector3 euler, Vector3 scale) {
    // The tween has started before this runs, as arguments are evaluated first. A case begins
    // where the one before left the node, so their order matters.
    engine_.Run(1.1f);
    EXPECT_LT(Distance(place.Position(), position), 0.01f) << what;
    EXPECT_LT(Distance(place.Euler(), euler), 0.05f) << what;
    EXPECT_LT(Distance(place.LocalScale(), scale), 0.01f) << what;
  };
  const Vector3 zero, one{1, 1, 1};
  expect("path", Tween::Path(node_, {{0, 0, 5}, {5, 0, 5}}, 1, false, 0.01f), {5, 0, 5}, {0, 90, 0}, one);
  expect("jump", Tween::Jump(node_, zero, 3, 2, 1), zero, {0, 90, 0}, one);
  expect("shake", Tween::Shake(node_, 1), zero, {0, 90, 0}, one);
  expect("punch", Tween::Punch(node_, one, 1), zero, {0, 90, 0}, one);
  expect("look", Tween::LookAt(node_, {-1, 0, 0}, 1), zero, {0, 270, 0}, one);
  expect("turn", Tween::Rotate(node_, {0, 10, 0}, 1), zero, {0, 10, 0}, one);
  expect("round", Tween::Rotate(node_, {0, 380, 0}, 1, RotateMode::Past360), zero, {0, 20, 0}, one);
  expect("scale", Tween::Scale(node_, one * 2, 1), zero, {0, 20, 0}, one * 2);
}

TEST_F(TweenTest, WidgetsFadeFillAndChangeColour) {
  const auto image = node_->Add<Image>();
  const auto group = node_->Add<FadeGroup>();
  Tween::Fade(image, 0, 1);
  Tween::Fade(group, 0.5f, 1);
  Tween::Fill(image, 0, 1);
  Tween::Size(node_, {50, 60}, 1);
  Tween::Anchored(node_, Axis::Y, 7, 1);
  EXPECT_TRUE(Tween::IsTweening(image));
  engine_.Run(1.1f);
  EXPECT_EQ(image->GetColor(), (Color{1, 1, 1, 0}));
  EXPECT_EQ(group->alpha, 0.5f);
  EXPECT_EQ(image->FillAmount(), 0);
  EXPECT_EQ(node_->Rect()->Size(), (Vector2{50, 60}));
  EXPECT_EQ(node_->Rect()->Anchored(), (Vector2{0, 7}));
  Tween::Colour(image, Color::Black, 0);
  EXPECT_EQ(image->GetColor(), Color::Black);
}

TEST(EaseTest, CurvesRunFromStartToEnd) {
  for (int number = 0; number <= 31; ++number) {
    const Ease ease = static_cast<Ease>(number);
    EXPECT_EQ(Eased(ease, 0), 0) << number;
    EXPECT_EQ(Eased(ease, 1), 1) << number;
    // Nearly there: no family may jump at its ends.
    EXPECT_NEAR(Eased(ease, 0.001f), 0, 0.05) << number;
    EXPECT_NEAR(Eased(ease, 0.999f), 1, 0.05) << number;
  }
  // Curve 6 at half time gives 1 - 0.5 x 0.5 = 0.75. Curve 27 passes 1 on its way, so a share
  // isn't bound to the range from 0 to 1. Curve 32, outside the loop above, is at 1 by half time.
  const std::tuple<int, float, float> cases[] = {{1, 0.25f, 0.25f},  {6, 0.5f, 0.75f},    {5, 0.5f, 0.25f},
                                                 {7, 0.75f, 0.875f}, {27, 0.5f, 1.0877f}, {30, 0.5f, 0.765625f},
                                                 {32, 0.5f, 1}};
  for (auto [number, time, share] : cases) EXPECT_NEAR(Eased(static_cast<Ease>(number), time), share, 0.0005) << number;
}

}  // namespace engine::tweentest
