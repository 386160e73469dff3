/*
 * Drives a Tour through the game's windows and hangs checks on its callbacks. The first test wants
 * the tour to fail while SoulView stands open and to succeed once the screen is cleared; the
 * second repeats one station at four levels. The callbacks hold references to the test's own
 * objects and are set before Pass runs the stations, since that is when they are called.
 */
#include "engine/canvas/Ui.h"
#include "features/pets/PetNotes.h"
#include "framework/Note.h"
#include "standin/Tour.h"
#include "tests/standin/RisingRole.h"
#include "tests/sweep/Dots.h"
#include "tests/sweep/Escape.h"
#include "tests/sweep/FirstPage.h"
#include "tests/sweep/Fresh.h"
#include "ui/UIManager.h"
#include "ui/input/PointerClickListener.h"

namespace G::roadtest {

class Touring : public RisingRole {
 protected:
  void ExpectEscapeCloses(const sight::Node& window) {
    // Some close with the server's answer.
    const auto wait = [this](const auto& reached, float seconds) {
      // A wait of a second or less has one try. A longer one that runs out listens for the
      // server's echo and then looks again for 0.3 seconds, so a window that closes on an answer
      // still counts.
      return player.Wait(reached, seconds) || (seconds > 1 && player.HearEcho() && player.Wait(reached, 0.3f));
    };
    EXPECT_EQ(sweep::Escape::Press(window, wait), "");
  }

  static bool CoversItself(const sight::Node& window) {
    // Touches the spot of the close button: true if what answers lies outside the button but
    // inside the same window. Without a button, or where nothing answers, it is false.
    const auto close = sight::CloseButton(window);
    const auto met = close ? engine::Ui::Touch(*close) : nullptr;
    return met && !met->IsBelow(*close) && met->IsBelow(*window);
  }
};

TEST_F(Touring, StopsAtAWindowThatStaysOpenAndElseGetsThrough) {
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && Pass(village.Stations()) && village.Promote());
  Tour tour(player);

  NoteSender::SendNotification(NotificationConstant::SHOW_SOUL_VIEW);
  ASSERT_TRUE(player.Wait([] { return TestPlayer::Sees("SoulView"); }));
  Click(sight::CloseButton(RefTo(&UIManager::GetUI("SoulView")->Node())), [] {});
  EXPECT_FALSE(Pass(tour.Stations()));
  UIManager::CleanAllUIExcept();

  tour.onPress = [&](const auto& window, const auto&) {
    sweep::Dots::NotePoints();
    if (CoversItself(window)) ExpectEscapeCloses(window);
  };
  sweep::Fresh fresh(player, standIn);
  tour.onPage = [&](const auto& window) {
    sweep::Dots::NotePoints();
    fresh.AfterPage(window);
  };
  tour.onClose = [&](const auto& window) { ExpectEscapeCloses(window); };
  EXPECT_TRUE(Pass(tour.Stations()));
  sweep::Dots::ExpectPoints();
  EXPECT_NE(tour.Report().find("features/pets: "), std::string::npos);
}

// To all but veterans a level opens what they see.
TEST_F(Touring, FindsAPageBehindEachEntryAtAnyLevel) {
  ASSERT_TRUE(BeginAt(10));
  for (const int level : {10, 15, 20, 25}) {
    ASSERT_TRUE(RiseTo(level));
    Tour tour(player);
    tour.glances = true;
    // Settle is called just when Reach has succeeded.
    const auto press = [&](const auto& tab) { tour.Reach(tab) && tour.Settle(); };
    tour.onPage = [&](const auto& window) {
      EXPECT_EQ(sweep::FirstPage::Lack(window, press), "") << "at level " << level;
    };
    EXPECT_TRUE(Pass(std::vector{tour.Stations().front()})) << "at level " << level;
  }
}

}  // namespace G::roadtest
