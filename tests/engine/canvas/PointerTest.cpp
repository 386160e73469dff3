/*
 * Plays touches, mouse and keys into the engine and checks which nodes hear of them and in which
 * order. A touch is queued in pixels, a frame runs, and witness components append what reached
 * them to one string owned by the fixture, so a single comparison covers both the nodes and their
 * order. The tests go from plain hits to bubbling, dragging, scrolling and sliders, and then to
 * clicks made by program. Positions are in canvas units from the middle, which the fixture
 * converts.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScale.h"
#include "engine/canvas/EventSystem.h"
#include "engine/canvas/FadeGroup.h"
#include "engine/canvas/PointerTrigger.h"
#include "engine/canvas/Raycaster.h"
#include "engine/canvas/Ui.h"
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/device/Screen.h"
#include "engine/space/Camera.h"
#include "engine/space/Records.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "engine/widgets/ScrollView.h"
#include "engine/widgets/Slider.h"
#include "tests/EngineTest.h"

namespace engine::pointertest {

// Writes down what reaches it, and handles it or not.
struct Witness : Component {
  // Borrowed from the fixture and set when the witness is attached; it must be set before an event
  // arrives and outlive the node.
  std::string* said = nullptr;
  // What the witness answers decides whether an event goes on to the parent. Drags are off by
  // default, so a watched row leaves them to the list around it.
  bool handles = true, drags = false;
  bool PointerEvent(PointerKind kind, PointerData&) override {
    // Indexed by the number of the kind, so the names must keep the order of the enumeration.
    // Kinds with an empty name are neither written down nor handled.
    static constexpr std::array kNames{"click", "down", "up", "enter", "exit", "begin", "drag",
                                       "end",   "drop", "",   "",      "",     "",      ""};
    const std::string_view name = kNames.at(static_cast<std::size_t>(kind));
    const bool pull = kind == PointerKind::BeginDrag || kind == PointerKind::Drag || kind == PointerKind::EndDrag;
    // A drag that isn't wanted is refused before it is written, so the log shows only the node
    // that really took it.
    if (name.empty() || (pull && !drags)) return false;
    *said += Node().Name() + "." + std::string(name) + " ";
    return handles;
  }
};

// A canvas on a screen of 1280 × 720: at the reference height of 640 it is 1137.8 wide.
class Pointers : public EngineTest {
 protected:
  // Builds the least that touches need: a camera, and a canvas that scales, can be hit and is seen
  // by that camera.
  Pointers() {
    const auto eye = SceneNode::Make("Eye")->Add<Camera>();
    eye->orthographic = true;
    canvas_ = SceneNode::Make("Canvas");
    canvas_->Add<CanvasScale>();
    canvas_->Add<Raycaster>();
    canvas_->Add<Canvas>()->SetCamera(eye);
  }
  // Makes a node that can be hit: the image is what catches touches, and tests switch that off
  // where the node should let them through. The place is relative to the parent, not to the
  // canvas.
  Ref<SceneNode> Box(std::string_view name, const Ref<SceneNode>& parent, Vector2 at, Vector2 size) {
    const auto node = SceneNode::Make(name, parent);
    node->Add<Image>();
    node->Rect()->SetAnchored(at);
    node->Rect()->SetSizeDelta(size);
    return node;
  }
  Ref<Witness> Watch(const Ref<SceneNode>& node, bool handles = true) {
    const auto witness = node->Add<Witness>();
    // All witnesses write into the same string, which is what makes the order between nodes
    // visible.
    witness->said = &said_;
    witness->handles = handles;
    return witness;
  }
  // In units of the canvas from its middle; 9/8 pixels each.
  void Touch(TouchPhase phase, float x, float y, int finger = 0) {
    // The middle of the screen is (640, 360), so x = 50 becomes pixel 640 + 56.25. Each call runs
    // a frame of its own, so its events are already written when it returns.
    Input::Touch(finger, phase, 640 + x * 1.125f, 360 + y * 1.125f);
    engine_.Step();
  }
  // Empties the log while reading it, so each check sees only what came since the last one.
  std::string Said() { return std::exchange(said_, {}); }

  Ref<SceneNode> canvas_;
  std::string said_;
};

TEST_F(Pointers, TheCanvasFitsTheScreen) {
  engine_.Step();
  // The smaller ratio of screen to reference sets the scale. Here that is the height, 720 / 640 =
  // 1.125, which leaves 1280 / 1.125 = 1137.8 across. On the square screen the width decides, and
  // the canvas is 1136 both ways.
  EXPECT_EQ(canvas_->Rect()->Size(), (Vector2{640 * 16 / 9.0f, 640}));
  Screen::SetResolution(640, 640);
  engine_.Step();
  EXPECT_EQ(canvas_->Rect()->Size(), (Vector2{1136, 1136}));
}

TEST_F(Pointers, TheFrontNodeTakesTheTouch) {
  // Back reaches from -100 to 100 and Front from 0 to 100. So 50 hits both, -50 only Back and -150
  // neither.
  const auto back = Box("Back", canvas_, {0, 0}, {200, 200}), front = Box("Front", canvas_, {50, 0}, {100, 100});
  Watch(back);
  Watch(front);
  const auto tap = [&](float x) {
    Touch(TouchPhase::Began, x, 0);
    Touch(TouchPhase::Ended, x, 0);
    return Said();
  };
  const std::string frontTap = "Front.enter Front.down Front.up Front.click Front.exit ";
  const std::string backTap = "Back.enter Back.down Back.up Back.click Back.exit ";
  EXPECT_EQ(tap(50), frontTap);
  EXPECT_EQ(tap(-50), backTap);
  EXPECT_EQ(tap(-150), "");
  // A picture that catches nothing lets the touch fall to what lies behind it, and so does a group
  // that doesn't block.
  front->Get<Image>()->catchesTouches = false;
  EXPECT_EQ(tap(50), backTap);
  front->Get<Image>()->catchesTouches = true;
  front->Add<FadeGroup>()->blocksTouches = false;
  EXPECT_EQ(tap(50), backTap);
  front->Get<FadeGroup>()->blocksTouches = true;
  // Later siblings lie in front, so Back now covers Front until Front gets a canvas of its own
  // with a higher order.
  back->ToLast();
  EXPECT_EQ(tap(50), backTap);
  front->Add<Canvas>()->sortingOrder = 1;
  EXPECT_EQ(tap(50), frontTap);
  // With raycasters of their own, too, the order of the nodes decides, not which was shown last.
  front->Get<Canvas>()->sortingOrder = 0;
  for (const auto& node : {front, back}) {
    node->GetOrAdd<Canvas>();
    node->Add<Raycaster>();
  }
  // Switching Front off and on makes it the one shown last, while Back remains the later sibling
  // and still wins.
  front->SetActive(false);
  front->SetActive(true);
  EXPECT_EQ(tap(50), backTap);
}

TEST_F(Pointers, TheMouseActsWhereItWasPressed) {
  const auto box = Box("Box", canvas_, {0, 0}, {100, 100});
  Watch(box)->drags = true;
  Input::Mouse(0, true, 640, 360);
  Input::Mouse(0, false, 640, 360);
  // Press and release were queued together without a frame between them, and both must still be
  // played in order. There is no exit, since unlike a lifted finger the mouse stays over the box.
  engine_.Run(0.1f);
  EXPECT_EQ(Said(), "Box.enter Box.down Box.up Box.click ");
  Input::Mouse(0, true, 640, 360);
  Input::Mouse(0, true, 660, 360);
  // The release lies 260 pixels from the middle, far outside the box. It still ends the press and
  // the drag there, but after a drag there is no click.
  Input::Mouse(0, false, 900, 360);
  engine_.Run(0.1f);
  EXPECT_EQ(Said(), "Box.down Box.begin Box.drag Box.exit Box.drag Box.up Box.end ");
}

TEST_F(Pointers, WhatANodeDoesNotHandleGoesUp) {
  const auto panel = Box("Panel", canvas_, {0, 0}, {300, 300}), row = Box("Row", panel, {0, 0}, {100, 100});
  Watch(panel);
  Watch(row, false);
  Touch(TouchPhase::Began, 0, 0);
  // Entering tells the whole chain of parents. The press goes up only because Row doesn't handle
  // it, and so Panel is the one that took it.
  EXPECT_EQ(Said(), "Row.enter Panel.enter Row.down Panel.down ");
  // At 120 the finger has left Row, which ends at 50, but not Panel, which ends at 150.
  Touch(TouchPhase::Moved, 120, 0);
  EXPECT_EQ(Said(), "Row.exit ") << "the panel is still under the finger";
  Touch(TouchPhase::Moved, 400, 0);
  Touch(TouchPhase::Ended, 400, 0);
  EXPECT_EQ(Said(), "Panel.exit Panel.up ") << "the release reaches who took the press, wherever the finger is";
  Touch(TouchPhase::Began, 0, 0);
  Said();
  // Row is removed between press and release, so the release must not depend on the node that was
  // hit first.
  Destroy(row);
  Touch(TouchPhase::Ended, 400, 0);
  EXPECT_EQ(Said(), "Panel.exit Panel.up ") << "also when what lay under the finger has gone";
}

TEST_F(Pointers, AListTakesTheDragOverFromItsRows) {
  const auto list = Box("List", canvas_, {0, 0}, {300, 300}), row = Box("Row", list, {0, 0}, {300, 100});
  const auto target = Box("Target", canvas_, {400, 0}, {100, 100});
  Watch(list)->drags = true;
  Watch(row);
  Watch(target);
  Touch(TouchPhase::Began, 0, 0);
  // Two units are 2.25 pixels, too little to begin a drag.
  Touch(TouchPhase::Moved, 2, 0);
  EXPECT_EQ(Said(), "Row.enter List.enter Row.down ") << "a shaky finger doesn't drag";
  Touch(TouchPhase::Moved, 50, 0);
  // Row doesn't drag, so its parent takes over. Row gets its release at once and no click, which
  // keeps scrolling from pressing rows.
  EXPECT_EQ(Said(), "List.begin List.drag Row.up ");
  Touch(TouchPhase::Ended, 400, 0);
  // The finger lifts over Target: List, which owns the drag, gets the last move and the end, while
  // the drop goes to the node under the finger.
  EXPECT_EQ(Said(), "Row.exit List.exit Target.enter List.drag Target.drop List.end Target.exit ");
}

TEST_F(Pointers, OnlyWhatAScrollViewMovesIsOutOfReachBesideIt) {
  const auto list = Box("List", canvas_, {0, 0}, {100, 100}), moved = Box("Moved", list, {0, 0}, {100, 100});
  // Both lie outside the list, which ends at 50: Row starts 75 above the middle and Button 75 to
  // the right. Only Row is below the viewport, so only Row is cut off.
  const auto row = Box("Row", moved, {0, 100}, {50, 50}), button = Box("Button", list, {100, 0}, {50, 50});
  list->Add<ScrollView>()->viewport = moved;
  Watch(row);
  Watch(button);
  for (const Vector2 at : {Vector2{0, 100}, {100, 0}}) {
    Touch(TouchPhase::Began, at.x, at.y);
    Touch(TouchPhase::Ended, at.x, at.y);
  }
  EXPECT_EQ(Said(), "Button.enter Button.down Button.up Button.click Button.exit ");
}

TEST_F(Pointers, AListIsPulledBetweenItsRowsToo) {
  const auto paper = Box("Paper", canvas_, {0, 0}, {400, 400});
  const auto list = SceneNode::Make("List", canvas_), content = Box("Content", list, {0, 0}, {100, 300});
  list->NeedRect().SetSizeDelta({100, 100});
  // Neither the list nor its content catches touches, so the paper behind is what gets hit. The
  // view must find the finger by its own area.
  content->Get<Image>()->catchesTouches = false;
  const auto view = list->Add<ScrollView>();
  view->content = content;
  // Without gliding on, the content moves exactly as far as the finger, and one pull can't disturb
  // the next.
  view->inertia = false;
  const auto pull = [&](float x) {
    const float before = content->Rect()->Anchored().y;
    // The distance is taken before the finger lifts, so it holds only what the drag itself did.
    Touch(TouchPhase::Began, x, 0);
    Touch(TouchPhase::Moved, x, 30);
    const float moved = content->Rect()->Anchored().y - before;
    Touch(TouchPhase::Ended, x, 30);
    return moved;
  };
  EXPECT_FLOAT_EQ(pull(0), 30);
  EXPECT_EQ(pull(100), 0) << "beside it";
  paper->ToLast();
  EXPECT_EQ(pull(0), 0) << "covered";
}

TEST_F(Pointers, ADraggedSliderFollowsTheFinger) {
  const auto slider = Box("Slider", canvas_, {0, 0}, {200, 20})->Add<Slider>();
  slider->changed.Add([](float) {});  // else it is a display
  Touch(TouchPhase::Began, -50, 0);
  // The slider reaches from -100 to 100, so -50 is a quarter of the way. Once pressed it follows x
  // alone, even 300 above it, and a finger beyond the end gives 1.
  EXPECT_NEAR(slider->Value(), 0.25f, 0.001f);
  Touch(TouchPhase::Moved, 50, 300);
  EXPECT_NEAR(slider->Value(), 0.75f, 0.001f);
  Touch(TouchPhase::Ended, 900, 0);
  EXPECT_EQ(slider->Value(), 1);
  slider->interactable = false;
  Touch(TouchPhase::Began, -50, 0);
  EXPECT_EQ(slider->Value(), 1);
}

TEST_F(Pointers, ButtonsSayWhetherTheyCanBeClicked) {
  const auto node = Box("Go", canvas_, {0, 0}, {100, 50});
  const auto button = node->Add<Button>();
  Watch(node);
  int clicks = 0;
  button->clicked.Add([&] { ++clicks; });
  Ref<SceneNode> cover;
  // The cases run in order and build on each other: each act changes the scene the previous one
  // left, so they can't be moved or left out singly. The answer tells whether a touch would reach
  // the node, the count whether the button fired; a locked button is reached but doesn't fire.
  const struct {
    const char* what;
    std::function<void()> act;
    bool answer;
    int clicks;
  } cases[] = {
      {"plain", [] {}, true, 1},
      {"taking no touches", [&] { node->Get<Image>()->catchesTouches = false; }, false, 0},
      {"with a child that takes them",
       [&] {
         // From here on the child catches the touches and passes them up, while the node's own
         // picture stays switched off.
         Box("Area", node, {}, {100, 50});
       },
       true, 1},
      {"not interactable", [&] { button->interactable = false; }, true, 0},
      {"in a locked group", [&] { button->interactable = true, canvas_->Add<FadeGroup>()->interactable = false; }, true,
       0},
      {"in a group that lets touches through",
       [&] { canvas_->Get<FadeGroup>()->interactable = true, canvas_->Get<FadeGroup>()->blocksTouches = false; }, false,
       0},
      {"larger than what is before it",
       [&] {
         // The cover hides only the middle of the button, so a click must be judged by more than
         // its centre.
         canvas_->Get<FadeGroup>()->blocksTouches = true, cover = Box("Cover", canvas_, {}, {40, 40});
       },
       true, 1},
      {"behind it altogether",
       [&] {
         // 120 × 60 hides all of the 100 × 50, and no point is left to click.
         cover->Rect()->SetSizeDelta({120, 60});
       },
       false, 0},
      {"in front of it", [&] { cover->ToFirst(); }, true, 1},
      {"cut off by a mask",
       [&] {
         // The mask reaches from 155 to 245 above the middle. The button keeps its place around 0
         // when it changes parents, so none of it shows through.
         Box("Mask", canvas_, {0, 200}, {90, 90})->Add<Mask>();
         node->SetParent(canvas_->Find("Mask"));
       },
       false, 0},
      {"hidden", [&] { node->SetParent(canvas_), node->SetActive(false); }, false, 0},
  };
  for (const auto& one : cases) {
    one.act();
    said_.clear();
    clicks = 0;
    EXPECT_EQ(Ui::Click(node), one.answer) << one.what;
    EXPECT_EQ(clicks, one.clicks) << one.what;
    EXPECT_EQ(said_.find("Go.click") != said_.npos, one.answer) << one.what << ": other listeners get the click too";
  }
}

TEST_F(Pointers, TouchesCloseUpWhenAnEarlierOneLifts) {
  Input::Touch(7, TouchPhase::Began, 10, 10);
  Input::Touch(8, TouchPhase::Began, 20, 20);
  engine_.Step();
  // A lifted finger stays in the list for one more frame, with its last movement. Then it goes,
  // and finger 8 moves from the second place to the first, so a place in the list doesn't identify
  // a finger.
  Input::Touch(7, TouchPhase::Ended, 10, 15);
  engine_.Step();
  EXPECT_EQ(Input::Touches().at(0).phase, TouchPhase::Ended);
  EXPECT_EQ(Input::Touches().at(0).delta, (Vector2{0, 5}));
  engine_.Step();
  ASSERT_EQ(Input::Touches().size(), 1u);
  EXPECT_EQ(Input::Touches().at(0).finger, 8);
  EXPECT_EQ(Input::Touches().at(0).phase, TouchPhase::Stationary);

  Input::Key(Input::kEscape, true);
  // Pressed and released before any frame has run. The two are spread over two frames, so a quick
  // tap isn't lost to code that looks once per frame.
  Input::Key(Input::kEscape, false);
  EXPECT_FALSE(Input::KeyPressed(Input::kEscape));
  engine_.Step();
  EXPECT_TRUE(Input::KeyPressed(Input::kEscape));
  engine_.Step();
  EXPECT_TRUE(Input::KeyReleased(Input::kEscape));
  EXPECT_FALSE(Input::KeyHeld(Input::kEscape));
}

TEST_F(Pointers, ATriggersListMayBeReplacedByItsOwnCallback) {
  const auto node = Box("Node", canvas_, {}, {10, 10});
  const auto trigger = node->Add<PointerTrigger>();
  trigger->entries = {{PointerKind::Click, [&](PointerData&) {
                         said_ += "1";
                         // This replaces the list that holds the running callback. The second
                         // click then finds only the entry for the press, which adds the 2.
                         trigger->entries = {{PointerKind::Down, [&](PointerData&) { said_ += "2"; }}};
                       }}};
  Ui::Click(node);
  Ui::Click(node);
  EXPECT_EQ(Said(), "12");
}

}  // namespace engine::pointertest
