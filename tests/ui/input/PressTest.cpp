/*
 * Sends clicks, held presses and finger movements to small sets of nodes and compares what the
 * handlers wrote to a shared log, or how far something moved. Ui calls act on a node directly,
 * while Input touches go in as screen points and need a step of the engine to arrive. Nodes are
 * hung into the game layer unless a test needs one in front of it.
 */
#include "engine/assets/Sprite.h"
#include "engine/assets/Texture.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "tests/Touchable.h"
#include "tests/WindowTest.h"
#include "ui/UISequence.h"
#include "ui/helpers/UIHelper.h"
#include "ui/input/PointerClickListener.h"
#include "ui/input/PressListeners.h"
#include "ui/input/ScrollControl.h"
#include "ui/widgets/Slider_Nad.h"

namespace press_test {
namespace {

using engine::Ref;
using engine::SceneNode;
using engine::TouchPhase;
using engine::Ui;
using G::UIManager;

class PressTest : public WindowTest {
 protected:
  static Ref<SceneNode> On(std::string_view name, G::CanvasLayerOption layer = G::CanvasLayerOption::Game) {
    return SceneNode::Make(name, RefTo(&UIManager::GetCanvasLayer(layer)->Node()));
  }
  std::string log;
};

TEST_F(PressTest, OneHandlerTakesTheClick) {
  const auto node = On("Button");
  node->Add<engine::Image>();
  node->Add<engine::Button>()->interactable = false;
  G::Click(node, [this] { log += "a"; });
  // Takes the place of the handler set on the node, because both end up on the same click.
  G::Click(node->Get<engine::Button>(), [this] { log += "b"; });
  EXPECT_TRUE(Ui::Click(node));
  EXPECT_EQ(log, "b") << "also on a button that is switched off";
  // An empty reference must be accepted without a fault.
  G::Click(Ref<SceneNode>(), [] {});
}

TEST_F(PressTest, AnEnabledClickAsksTheButtonEachTime) {
  const auto node = On("Button");
  node->Add<engine::Image>();
  const auto button = node->Add<engine::Button>();
  // Unlike a plain click, this one heeds the switch at every press: nothing, then "x", then
  // nothing again, with a dot after each.
  G::ClickEnabled(button, [this] { log += "x"; });
  for (const bool interactable : {false, true, false}) {
    button->interactable = interactable;
    Ui::Click(node);
    log += ".";
  }
  EXPECT_EQ(log, ".x..");
}

TEST_F(PressTest, CloseButtonsAreEasyToHit) {
  const auto node = On("BtnClose");
  const auto image = node->Add<engine::Image>();
  const auto sprite = engine::Sprite::Make(engine::Texture::Make(4, 4));
  sprite->name = "nui_btn_guanbi";
  image->SetSprite(sprite);
  // The second call replaces the handler and must not add a second child. That child takes the
  // touches over from the image and gives the finger an area of 56 by 52.
  for (int i = 0; i < 2; ++i) G::Click(node, [this] { log += "x"; });
  ASSERT_EQ(node->ChildCount(), 1);
  EXPECT_FALSE(image->catchesTouches);
  EXPECT_EQ(node->Child(0)->Rect()->Size(), (engine::Vector2{56, 52}));
  EXPECT_TRUE(Ui::Click(node->Child(0)));
  EXPECT_EQ(log, "x");
}

TEST_F(PressTest, TellsALongPressFromATap) {
  const auto node = On("Node");
  node->Add<engine::Image>();
  const auto listener = G::PointerLongDownListener::Get(node);
  listener->downTime = 1;
  listener->CallBack = [this](const Ref<SceneNode>&, bool isPass) { log += isPass ? "long " : "tap "; };
  listener->CallBack1 = [this](const Ref<SceneNode>&) { log += "up "; };
  // With a limit of one second, half a second is a tap, told after "up". Two seconds are long, and
  // that is told while the finger is still down, so before "up".
  for (const float seconds : {0.5f, 2.0f}) {
    Ui::Press(node);
    engine_.Run(seconds);
    Ui::Release(node);
  }
  Ui::Press(node);
  // Neither "long" nor "up" may follow from this press, however long the node is shown afterwards.
  node->SetActive(false);
  node->SetActive(true);
  engine_.Run(2);
  EXPECT_EQ(log, "up tap long up ") << "hidden, it never sees the release";
}

TEST_F(PressTest, RepeatsWhileHeld) {
  const auto node = On("Plus");
  node->Add<engine::Image>();
  const auto trigger = node->Add<G::RepeatPressEventTrigger>();
  trigger->m_OnLongpress = [this] { log += "+"; };
  // The first plus comes with the press itself, and 1.2 seconds of holding bring two more.
  Ui::Press(node);
  EXPECT_EQ(log, "+");
  engine_.Run(1.2f);
  EXPECT_EQ(log, "+++");
  // Time spent hidden must not be made up for when the node is shown again.
  node->SetActive(false);
  engine_.Run(1);
  node->SetActive(true);
  engine_.Run(2);
  EXPECT_EQ(log, "+++") << "hidden, it never sees the release";
}

TEST_F(PressTest, ScrollsWithAFingerThatBeganInside) {
  const auto node = On("Area");
  const auto control = node->Add<G::ScrollControl>();
  const auto scroll = On("Scroll")->Add<engine::ScrollView>();
  // With the view's own handling off, only the control can move the content.
  scroll->SetEnabled(false);
  scroll->content = SceneNode::Make("Content", RefTo(&scroll->Node()));
  control->rect = scroll;
  const auto drag = [&](float x, float y) {
    engine::Input::Touch(0, TouchPhase::Began, x, y);
    engine_.Step();
    engine::Input::Touch(0, TouchPhase::Moved, x + 5, y + 20);
    engine_.Step();
    engine::Input::Touch(0, TouchPhase::Ended, x + 5, y + 20);
    engine_.Step();
    return scroll->content->Rect()->Anchored();
  };
  // Twenty screen points come to about 17.8 on the canvas. The sideways 5 leave no trace, as x
  // stays 0.
  const engine::Vector2 followed{0, 20 * 640 / 720.f};  // the canvas is 640 high, the screen 720
  EXPECT_EQ(drag(10, 10), (engine::Vector2{0, 0})) << "outside";
  EXPECT_EQ(drag(640, 360), followed);
  // The content stays where the last drag left it. A control still at work would have moved it a
  // second time.
  control->StopControl();
  EXPECT_EQ(drag(640, 360), followed);
}

TEST_F(PressTest, MovesASliderByItsHandleAlone) {
  const auto slider = Touchable(On("Slider"))->Add<G::Slider_Nad>();
  slider->handle = SceneNode::Make("Handle", RefTo(&slider->Node()));
  slider->handle->Add<engine::Image>();
  slider->handle->Rect()->SetSize({50, 50});
  slider->SetQuietly(0);
  int ends = 0;
  slider->onEndDrag = [&](const engine::PointerData&) { ++ends; };
  // The slider accepts the drag, but as it began beside the handle neither the value nor the end
  // of the drag is reported.
  EXPECT_TRUE(Ui::Drag(RefTo(&slider->Node()), {30, 0}));
  EXPECT_EQ(slider->Value(), 0) << "beside the handle";
  EXPECT_EQ(ends, 0);
  EXPECT_TRUE(Ui::Drag(slider->handle, {80, 0}));  // so fast that it leaves the handle at once
  EXPECT_GT(slider->Value(), 0);
  EXPECT_EQ(ends, 1);
}

TEST_F(PressTest, KnowsTouchesOnWindows) {
  const auto window = On("Window"), part = SceneNode::Make("Part", window);
  part->Add<engine::Image>();
  // Finger 0 touches an empty corner, finger 1 the part in the middle.
  engine::Input::Touch(0, TouchPhase::Began, 10, 10);
  engine::Input::Touch(1, TouchPhase::Began, 640, 360);
  engine_.Step();
  // False although finger 1 is on a window; the list below is what tells the fingers apart.
  EXPECT_FALSE(G::UIHelper::CheckRaycastGuiElements());
  EXPECT_EQ(G::UIHelper::CheckRaycastGuiElementsList(), std::vector<int>{1});
  // With a window given, touches on it or its parts are left out. Finger 1 turns up only once
  // something in a higher layer covers the window.
  EXPECT_TRUE(G::UIHelper::CheckRaycastGuiElementsList(window).empty());
  const auto front = SceneNode::Make("Front", &UIManager::GetCanvasLayer(G::CanvasLayerOption::Quit)->Node());
  front->Add<engine::Image>();
  engine_.Step();
  EXPECT_EQ(G::UIHelper::CheckRaycastGuiElementsList(window), std::vector<int>{1});
}

TEST_F(PressTest, SequencesTakeTurns) {
  using G::SequenceOrder;
  const auto add = [this](SequenceOrder order, std::string name) {
    G::UISequence::EnSequence(
        order, [this, name] { log += name; }, 0.2f);
  };
  // Only "a" can start at once. "c" then overtakes the waiting "b" because of its order, but
  // doesn't cut short the 0.2 seconds of "a".
  add(SequenceOrder::One, "a");
  add(SequenceOrder::One, "b");
  add(SequenceOrder::Two, "c");
  engine_.Run(0.15f);
  EXPECT_EQ(log, "a");
  engine_.Run(2);
  EXPECT_EQ(log, "acb");
}

}  // namespace
}  // namespace press_test
