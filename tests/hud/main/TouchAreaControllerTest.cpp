/*
 * The tests build a stick from plain pictures, play touches and keys to it and compare what it
 * tells. Its callbacks append to one string, which Finger and Keys return and empty, so each check
 * sees only what its own step caused. Both helpers also run frames, because input takes effect
 * only as frames pass.
 */
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/space/Camera.h"
#include "engine/widgets/Image.h"
#include "hud/main/DragEvent.h"
#include "hud/main/TouchAreaController.h"
#include "tests/Heard.h"
#include "tests/WindowTest.h"
#include "util/Format.h"

namespace G {

class TouchArea : public WindowTest {
 protected:
  TouchArea() {
    node = Picture("JoyStick", &UIManager::GetCanvasLayer(CanvasLayerOption::Game)->Node(), 400);
    thumb = Picture("Thumb", node, 66);
    stick = node->Add<TouchAreaController>();
    stick->init(UIManager::uiCamera(), Picture("New Joystick", node, 178), thumb, Picture("BG", node, 200),
                Picture("BG1", node, 20));
    stick->onMoveStart.Add([this] { events += "start "; });
    stick->onMove.Add([this](Vector2 push) { events += Format("{0:0},{1:0} ", push.x, push.y); });
    stick->onMoveEnd.Add([this] { events += "end "; });
    engine_.Run(0.1f);
  }

  static Ref<SceneNode> Picture(std::string_view name, const Ref<SceneNode>& parent, float size) {
    const auto picture = SceneNode::Make(name, parent);
    picture->Add<Image>();
    picture->Rect()->SetSize({size, size});
    return picture;
  }

  // In the stick's own units, from its centre. Answers what it has told since the last time.
  std::string Finger(TouchPhase phase, float x, float y) {
    const Vector3 at = UIManager::uiCamera()->WorldToScreen(node->Transform().Position() + Vector3{x, y, 0});
    Input::Touch(0, phase, at.x, at.y);
    engine_.Run(0.1f);
    return std::exchange(events, {});
  }
  std::string Keys(std::string_view held) {
    for (const char key : std::string_view("wasd")) {
      const bool down = held.find(key) != held.npos;
      // Passes on changes only: from "wad" to "d" the keys w and a are let go, while d stays down
      // without a second press.
      if (down != Input::KeyHeld(key)) Input::Key(key, down);
    }
    // Two frames, because a new press tells its start in the first and moves in the second. A key
    // that was already down moves in both, as "1,0 1,0 " shows.
    for (int frame = 0; frame < 2; ++frame) {
      engine_.Step();
      stick->keyBoardMove();
    }
    return std::exchange(events, {});
  }
  std::string Thumb() const { return Format("{0:0},{1:0}", thumb->Rect()->Anchored().x, thumb->Rect()->Anchored().y); }
  float Alpha() const { return thumb->Get<Image>()->ShownAlpha(); }

  Ref<SceneNode> node, thumb;
  Ref<TouchAreaController> stick;
  std::string events;
};

TEST_F(TouchArea, ThumbFollowsTheFingerAsFarAsTheRing) {
  EXPECT_FLOAT_EQ(Alpha(), 0.3f);
  EXPECT_EQ(Finger(TouchPhase::Began, 20, -30), "start ");
  EXPECT_EQ(Thumb(), "20,-30");
  EXPECT_FLOAT_EQ(Alpha(), 1);
  EXPECT_EQ(Finger(TouchPhase::Moved, 2, 1), "2,1 ");
  // The finger is 80 from the centre, and the push is cut to about 56 in the same direction: -48 *
  // 0.7 is -33.6, shown as -34, and 64 * 0.7 is 44.8, shown as 45.
  EXPECT_EQ(Finger(TouchPhase::Moved, -48, 64), "-34,45 ");
  stick->Hold();
  EXPECT_EQ(std::exchange(events, {}), "-34,45 ") << "a finger that rests pushes on";
  // Only the ending is compared, since a last push may come before it.
  EXPECT_TRUE(Finger(TouchPhase::Ended, -48, 64).ends_with("end "));
  EXPECT_EQ(Thumb(), "0,0");
  EXPECT_FLOAT_EQ(Alpha(), 0.3f);
}

TEST_F(TouchArea, PressBesideTheRingStartsWithoutMovingTheThumb) {
  Heard guide("START_DO_NOVICE");
  // The ring's picture reaches 89 from the centre and the touch area 200, so 150 lies between the
  // two.
  EXPECT_EQ(Finger(TouchPhase::Began, 150, 0), "start ");
  EXPECT_EQ(Thumb(), "0,0");
  EXPECT_EQ(guide.Take<int>(), std::vector{102});
}

TEST_F(TouchArea, HidingEndsOnlyAMoveThatIsUnderWay) {
  // Hidden and shown with no finger down: an end told here would stand before "start " in the next
  // check.
  node->SetActive(false);
  node->SetActive(true);
  EXPECT_EQ(Finger(TouchPhase::Began, 20, 0), "start ");
  node->SetActive(false);
  // The end was told when the stick was hidden; lifting the finger afterwards adds no second one.
  EXPECT_EQ(Finger(TouchPhase::Ended, 20, 0), "end ");
  EXPECT_EQ(Thumb(), "0,0");
}

TEST_F(TouchArea, KeysMoveFromTheFrameAfterTheirPress) {
  // Of two opposite keys one wins: w over s gives 0,1 and a over d gives -1,0.
  for (const auto& [held, told] : {std::pair{"ws", "start 0,1 "},
                                   {"ad", "start -1,0 "},
                                   {"wad", "start -1,1 "},
                                   {"d", "1,0 1,0 "},
                                   {"sd", "start 1,-1 "}}) {
    EXPECT_EQ(Keys(held), told) << held;
  }
  EXPECT_EQ(Thumb(), "40,-40");
  EXPECT_EQ(Keys(""), "end ");
  EXPECT_EQ(Thumb(), "0,0");
  // Keys has already emptied the events, so the "end " below comes from the hiding alone.
  Keys("w");
  node->SetActive(false);
  EXPECT_EQ(std::exchange(events, {}), "end ") << "nobody would stop the hero";
}

TEST_F(TouchArea, RelayTellsThePhasesOfADrag) {
  const auto list = Picture("List", node->Parent(), 100);
  list->Add<DragEvent>()->onDragHandler.Add([this](int phase) { events += std::to_string(phase); });
  ASSERT_TRUE(Ui::Drag(list, {0, 40}));
  // The middle phase may be told many times in one drag, so runs of equal digits shrink to one:
  // "12223" becomes "123".
  events.erase(std::ranges::unique(events).begin(), events.end());
  EXPECT_EQ(events, "123");
}

}  // namespace G
