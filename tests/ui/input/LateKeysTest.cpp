/*
 * Presses the space bar at a steady pace while windows come and go, and reads from the collected
 * names which window took each key. Window announces itself to LateKeys when it is made, and from
 * then on early keys are dropped unless the player has just closed something himself.
 */
#include "engine/canvas/UiRect.h"
#include "engine/device/Input.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Image.h"
#include "tests/WindowTest.h"
#include "ui/input/HotKey.h"
#include "ui/input/LateKeys.h"
#include "ui/input/LateTaps.h"

namespace G {

class LateKeysTest : public WindowTest {
 protected:
  // One that the space bar presses.
  Ref<SceneNode> Window(const std::string& name, CanvasLayerOption layer, std::function<void()> act = {}) {
    const auto node = SceneNode::Make(name, &UIManager::GetCanvasLayer(layer)->Node());
    node->Add<engine::Image>();
    node->Add<engine::Button>()->clicked.Add([=, this] {
      said += name;
      if (act) act();
    });
    HotKey::Add(node, {' '});
    LateKeys::Came(*node);
    return node;
  }
  std::string Keys(int times, float apart) {
    said.clear();
    for (int i = 0; i < times; ++i) {
      for (const bool down : {true, false}) {
        // Down and up take 0.1 seconds each, which is why 0.2 come off the gap below.
        engine::Input::Key(' ', down);
        engine_.Run(0.1f);
      }
      engine_.Run(apart - 0.2f);
    }
    return said;
  }

  std::string said;
};

TEST_F(LateKeysTest, NoneReachesAWindowThatNobodyCanHaveSeenYet) {
  Window("n", CanvasLayerOption::Game);
  EXPECT_EQ(Keys(1, 0.6f), "");
  EXPECT_EQ(Keys(3, 0.3f), "nnn");
  Window("f", CanvasLayerOption::Window);
  EXPECT_EQ(Keys(3, 0.3f), "f") << "he keys on";
}

TEST_F(LateKeysTest, OneThatWasMeantForATalkDoesNothingBehindIt) {
  Window("m", CanvasLayerOption::Main);
  // Declared first, because the handler needs the window that the call is still making.
  Ref<SceneNode> talk;
  talk = Window("t", CanvasLayerOption::Game, [&] {
    if (said == "tt") engine::Destroy(talk);
  });
  talk->Add<TappedThrough>();
  engine_.Run(1);
  // Of five keys two end the talk, two are lost and one gets through to the main window.
  EXPECT_EQ(Keys(5, 0.8f), "ttm") << "he keys on without looking";
}

TEST_F(LateKeysTest, WhoeverHasLeftAWindowHimselfMeansTheMainScreen) {
  Window("m", CanvasLayerOption::Main);
  // With this even the first key counts, although the window has only just come.
  LateKeys::Closed();
  EXPECT_EQ(Keys(3, 0.3f), "mmm");
}

}  // namespace G
