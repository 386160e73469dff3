#include "engine/canvas/Ui.h"
#include "engine/device/Input.h"
#include "engine/widgets/Text.h"
#include "features/pets/PetNotes.h"
#include "framework/Note.h"
#include "standin/Tour.h"
#include "tests/standin/RisingRole.h"
#include "tests/sweep/Dots.h"
#include "tests/sweep/Excused.h"
#include "tests/sweep/FirstPage.h"
#include "ui/UIManager.h"
#include "ui/input/PointerClickListener.h"

namespace G::roadtest {

class Touring : public RisingRole {
 protected:
  // The window, or what it has opened over itself.
  void ExpectEscapeCloses(const sight::Node& window) {
    static constexpr sweep::Excused kBusy[] = {{"CommonTipsView", "a gain shows for a second at least"},
                                               {"EquipReceive", "forging takes its time"},
                                               {"HunShi", "a search takes its time"},
                                               {"LoadingSceneView", "goes with the scene's arrival"},
                                               {"PetSummonResultView", "the cards turn first, and skipping takes two"},
                                               {"RedEnvelopeBroadcastTemplate", "goes by itself"},
                                               {"RedEnvelopeEndTemplate", "the packet opens first"}};
    const std::string name = window->Name(), before = TextsOf(window);
    const std::size_t open = sight::Windows().size();
    if (sight::Windows().back() != window || sweep::Excused::Has(kBusy, name)) return;
    const auto closes = [&] {
      const auto windows = sight::Windows();
      return windows.size() <= open && (windows.empty() || windows.back() != window || TextsOf(window) != before);
    };
    constexpr int kMost = 3;  // tips on it go first, and a gain's takes no key in its first second
    for (int i = 0; i < kMost; ++i) {
      for (const bool down : {true, false}) {
        engine::Input::Key(engine::Input::kEscape, down);
        player.Wait([] { return false; }, 0.1f);
      }
      // Some close with the server's answer.
      if (player.Wait(closes, 1.5f) || (player.HearEcho() && player.Wait(closes, 0.3f))) return;
    }
    ADD_FAILURE() << "the Escape key doesn't close " << name << ", which shows " << before;
  }

  static bool CoversItself(const sight::Node& window) {
    const auto close = sight::CloseButton(window);
    const auto met = close ? engine::Ui::Touch(*close) : nullptr;
    return met && !met->IsBelow(*close) && met->IsBelow(*window);
  }

 private:
  static std::string TextsOf(const sight::Node& window) {
    std::string texts;
    for (const auto& text : window->AllBelow<engine::Text>()) texts += text->GetText() + " ";
    return texts;
  }
};

TEST_F(Touring, StopsAtAWindowThatStaysOpenAndElseGetsThrough) {
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && Pass(village.Stations()) && village.Promote());
  Tour tour(player);

  NoteSender::SendNotification(NotificationConstant::SHOW_SOUL_VIEW);
  ASSERT_TRUE(player.Wait([] { return ::Player::Sees("SoulView"); }));
  Click(sight::CloseButton(RefTo(&UIManager::GetUI("SoulView")->Node())), [] {});
  EXPECT_FALSE(Pass(tour.Stations()));
  UIManager::CleanAllUIExcept();

  tour.onPress = [&](const auto& window, const auto&) {
    sweep::Dots::NotePoints();
    if (CoversItself(window)) ExpectEscapeCloses(window);
  };
  tour.onPage = [](const auto&) { sweep::Dots::NotePoints(); };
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
    const auto press = [&](const auto& tab) { tour.Reach(tab) && tour.Settle(); };
    tour.onPage = [&](const auto& window) {
      EXPECT_EQ(sweep::FirstPage::Lack(window, press), "") << "at level " << level;
    };
    EXPECT_TRUE(Pass(std::vector{tour.Stations().front()})) << "at level " << level;
  }
}

}  // namespace G::roadtest
