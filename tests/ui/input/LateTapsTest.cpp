/*
 * Taps on stacked windows at different paces and reads from the collected names which of them took
 * the taps. When a window closes or a new one opens, taps still meant for the old sight must be
 * lost until the player pauses, taps elsewhere or has had time to look. The handlers look at the
 * names so far to decide when to close or open something, so Said, which empties them, is called
 * only between the rounds.
 */
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "tests/WindowTest.h"
#include "ui/WindowKind.h"
#include "ui/input/LateTaps.h"
#include "ui/look/Looks.h"

namespace G {

class LateTapsTest : public WindowTest {
 protected:
  // A window that is one button in the middle of the screen.
  Ref<SceneNode> Window(const std::string& name, std::function<void()> act = {}) {
    const auto node = SceneNode::Make(name, &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node());
    node->Add<engine::Image>();
    node->Rect()->SetSizeDelta({400, 300});
    node->Add<engine::Button>()->clicked.Add([=, this] {
      said += name;
      if (act) act();
    });
    return node;
  }
  void Tap(int times, float x = 640) {
    for (int i = 0; i < times; ++i) {
      // A tap lasts 0.2 seconds, half of it down and half of it up.
      for (const auto phase : {engine::TouchPhase::Began, engine::TouchPhase::Ended}) {
        engine::Input::Touch(0, phase, x, 360);
        engine_.Run(0.1f);
      }
    }
  }
  // One every half a second.
  void TapOn(int times, float x = 640) {
    for (int i = 0; i < times; ++i) {
      Tap(1, x);
      engine_.Run(0.3f);
    }
  }
  std::string Said() { return std::exchange(said, {}); }

  std::string said;
};

TEST_F(LateTapsTest, NoneReachesWhatLiesBehindTheWindowThatItMeant) {
  Window("b");
  Ref<SceneNode> front;
  front = Window("f", [&] {
    // The third tap closes the front window, and the two that follow at once are lost.
    if (said == "fff") engine::Destroy(front);
  });
  Tap(5);
  EXPECT_EQ(Said(), "fff");
  Tap(2);
  EXPECT_EQ(Said(), "b") << "the moment has passed";
}

TEST_F(LateTapsTest, PartsThatTakeTurnsAreMeantOneByOne) {
  const auto window = SceneNode::Make("window", &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node());
  Ref<SceneNode> first;
  const auto part = [&](const char* name, std::function<void()> act) {
    const auto node = Window(name, std::move(act));
    node->Add<TakesTurns>();
    node->SetParent(window, false);
    return node;
  };
  // Made first, so it lies behind the next part.
  part("s", {});
  first = part("f", [&] {
    if (said == "ff") first->SetActive(false);
  });
  // Two taps hide the front part and the other two are lost. Only after half a second of rest does
  // the part behind it take one.
  Tap(4);
  EXPECT_EQ(Said(), "ff");
  engine_.Run(0.5f);
  Tap(1);
  EXPECT_EQ(Said(), "s");
}

TEST_F(LateTapsTest, WhoTapsThroughATalkOnceASecondIsShieldedAsLong) {
  Window("b");
  Ref<SceneNode> talk;
  talk = Window("t", [&] {
    if (said == "tt") engine::Destroy(talk);
  });
  talk->Add<TappedThrough>();
  // With 0.2 seconds for the tap and 0.8 of rest they come once a second: two for the talk, one
  // lost and one for the window behind.
  for (int i = 0; i < 4; ++i) {
    Tap(1);
    engine_.Run(0.8f);
  }
  EXPECT_EQ(Said(), "ttb") << "the third tap was meant for the talk";
}

TEST_F(LateTapsTest, ATalkThatEndsByItselfIsShieldedToo) {
  Window("b");
  const auto talk = Window("t");
  talk->Add<TappedThrough>();
  Tap(1);
  // The last tap is long past when the talk goes, so the shield has to start from its end and not
  // from that tap.
  engine_.Run(4);
  engine::Destroy(talk);
  engine_.Run(0.2f);
  Tap(1);
  EXPECT_EQ(Said(), "t");
  engine_.Run(2);
  Tap(1);
  EXPECT_EQ(Said(), "b");
}

TEST_F(LateTapsTest, WhatTheUseOfAnItemHasOpenedWaitsForAPause) {
  const auto use = Window("u", [&] { Window("n"); });
  use->Add<TakesTurns>();
  use->Add<TappedThrough>();
  // The first tap opens the new window right under the finger. The other five come without a long
  // enough pause and are lost.
  TapOn(6);
  EXPECT_EQ(Said(), "u");
  engine_.Run(0.5f);
  Tap(1);
  EXPECT_EQ(Said(), "n");
}

TEST_F(LateTapsTest, AQuestionWaitsForAPauseOrAnotherSpot) {
  for (const bool pauses : {true, false}) {
    // The first round asks and is answered after a pause at the same spot. The second pays and is
    // answered without one, from 30 points further right.
    WindowKind::Note("q", {.asks = pauses, .pays = !pauses});
    Window("b", [this] { Window("q")->Add<BaseUIView>(); });
    // One tap opens the question, and the other four at this pace don't answer it.
    TapOn(5);
    EXPECT_EQ(Said(), "b");
    if (pauses) engine_.Run(0.5f);
    TapOn(2, pauses ? 640 : 670);
    EXPECT_EQ(Said(), pauses ? "qq" : "q") << "the first one beside only shows that he has looked";
    engine_.Run(2);
  }
}

TEST_F(LateTapsTest, WhoClosesOneWindowAfterAnotherNeedNotWaitButMeansNoOther) {
  for (const bool newsCome : {false, true}) {
    // The last one made lies in front, so "a" is closed before "b".
    for (const char* name : {"b", "a"}) {
      const auto close = [name] {
        // Looked up by name at the tap, since the handler is made before its window.
        engine::Destroy(UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node().Find(name));
      };
      Window(name, close)->Add<Looks>()->plate = "Close";
    }
    engine_.Run(2);
    Tap(1);
    engine_.Run(0.2f);
    // Without news the second tap closes the next window after a short moment. If a window has
    // come in between, the tap reaches neither that one nor the one behind it.
    if (newsCome) {
      Window("n");
      engine_.Run(0.3f);
    }
    Tap(1);
    EXPECT_EQ(Said(), newsCome ? "a" : "ab");
  }
}

TEST_F(LateTapsTest, NoneReachesAWindowThatHasJustCome) {
  Window("b", [&] {
    if (said == "bb") Window("n");
  });
  Tap(4);
  EXPECT_EQ(Said(), "bb");
  // Still on the new window, which reaches 200 to either side of the middle, but away from the
  // spot where the lost taps fell.
  Tap(1, 700);
  EXPECT_EQ(Said(), "n") << "beside the last tap";
}

}  // namespace G
