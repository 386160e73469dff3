/*
 * Taps buttons that send a request and counts what went out, to show that one spot on the screen
 * pays once until an answer or enough time has gone by. Paid takes the requests out as it counts
 * them, so a figure covers just the taps since the call before.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/UiRect.h"
#include "engine/widgets/Image.h"
#include "net/messages/Chat.h"
#include "tests/GameTest.h"
#include "tests/Tap.h"
#include "ui/UIManager.h"
#include "ui/input/Asking.h"
#include "ui/input/PointerClickListener.h"

namespace G {

// A button that pays, and a player with real fingers.
class HastyTaps : public GameTest {
 protected:
  static Ref<SceneNode> Button(float x) {
    const auto node = SceneNode::Make("Pay", &UIManager::GetCanvasLayer(CanvasLayerOption::System)->Node());
    node->Add<engine::Image>();
    node->Rect()->SetSizeDelta({100, 100});
    node->Rect()->SetAnchored({x, 0});
    Click(node, [] { Request(kPay); });
    return node;
  }
  // The offset counts from the middle of the screen and lands on the button made with the same
  // offset.
  static void Tap(float x = 0) { ::Tap(Vector2{640 + x, 360}); }
  static int Paid() {
    int times = 0;
    while (SentCommand(kPay)) ++times;
    return times;
  }
  static constexpr int kPay = 17000;
};

TEST_F(HastyTaps, PayOnceUntilTheAnswer) {
  const auto button = Button(0);
  Tap();
  Tap();
  EXPECT_EQ(Paid(), 1);
  Run(0.6f);
  Tap();
  EXPECT_EQ(Paid(), 0) << "the answer is on its way";
  Receive(msg::S2CMailList{});
  Tap();
  Tap();
  EXPECT_EQ(Paid(), 1);
  Receive(msg::S2CMailList{});
  Tap();
  EXPECT_EQ(Paid(), 0) << "an answer this quick hasn't been seen yet";
  Run(2);
  Tap();
  EXPECT_EQ(Paid(), 1);
  Run(2);
  Tap();
  EXPECT_EQ(Paid(), 1) << "no answer came, and none may";
}

TEST_F(HastyTaps, MeanOnePlace) {
  const auto left = Button(-200), right = Button(200);
  Tap(-200);
  Tap(200);
  EXPECT_EQ(Paid(), 2);
  // Replaces the first handler. The button hides itself before it asks, which leaves its spot free
  // for the next one.
  Click(right, [=] { right->SetActive(false), Request(kPay); });
  Run(3);
  Tap(200);
  const auto next = Button(200);
  Tap(200);
  EXPECT_EQ(Paid(), 1) << "another one has come there";
}

TEST_F(HastyTaps, PayOnceThoughThePressFails) {
  Click(Button(0), [] {
    // The request is out before the fault, so the second tap must still be held back.
    Request(kPay);
    throw Fault("afterwards");
  });
  Tap();
  Tap();
  EXPECT_EQ(Paid(), 1);
  TakeCaught();
}

}  // namespace G
