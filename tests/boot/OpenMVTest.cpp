/*
 * Opens the window of the opening film and tries its three ways to close: the film's end, the
 * button after a tap, and the button when there is no film. `GiveFilm` comes before `Open`, which
 * returns once no window is loading and one more step has run.
 */
#include "boot/GameFsm.h"
#include "boot/OpenMVView.h"
#include "boot/OwnNotes.h"
#include "engine/core/Files.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/TextureImage.h"
#include "tests/WindowTest.h"

namespace G::openmvtest {

class OpenMVTest : public WindowTest {
 protected:
  static void GiveFilm() {
    WriteFile("packed/torvin.mp4", *engine::Files::Read("tests/engine/motion/colours.mp4"));
  }  // 3 s
  Ref<OpenMVView> Open() {
    NoteSender::SendNotification(NotificationConstant::OPEN_MV_SHOW);
    Settle();
    engine_.Step();
    // Null if the window didn't open.
    return Ref<OpenMVView>(dynamic_cast<OpenMVView*>(UIManager::GetUI("OpenMVView").Get()));
  }
  bool ClosesWithin(float seconds) {
    return engine_.RunUntil([] { return !UIManager::HasView("OpenMVView"); }, seconds);
  }
};

TEST_F(OpenMVTest, TheFilmClosesItsWindowAtItsEnd) {
  GiveFilm();
  const auto view = Open();
  ASSERT_TRUE(view);
  EXPECT_TRUE(view->videoSurface->Node().Active());
  EXPECT_FALSE(view->btnClose->Node().Active());
  EXPECT_EQ(GameFsm::LastEvent(), GameFsm::LOAD_OPEN_VIDEO_END);
  // The film lasts 3 s: after 2 s the window is still there, and within 2 more it has closed.
  EXPECT_FALSE(ClosesWithin(2));
  EXPECT_TRUE(ClosesWithin(2));
}

TEST_F(OpenMVTest, ATapShowsTheWayOut) {
  GiveFilm();
  const auto view = Open();
  ASSERT_TRUE(view);
  // The button is hidden until the film is tapped, so this click finds nothing to press.
  EXPECT_FALSE(Click("OpenMVView", "CloseButton"));
  EXPECT_TRUE(Click("OpenMVView", "VideoSurface"));
  EXPECT_TRUE(Click("OpenMVView", "CloseButton"));
  EXPECT_TRUE(ClosesWithin(1));
}

TEST_F(OpenMVTest, WithoutTheFilmThePlayerCanLeave) {
  ASSERT_TRUE(Open());
  engine_.Step();
  EXPECT_TRUE(Click("OpenMVView", "CloseButton"));
  EXPECT_TRUE(ClosesWithin(1));
}

}  // namespace G::openmvtest
