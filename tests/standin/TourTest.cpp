#include "features/pets/PetNotes.h"
#include "framework/Note.h"
#include "standin/Tour.h"
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/Dots.h"
#include "ui/UIManager.h"
#include "ui/input/PointerClickListener.h"

namespace G::roadtest {

class Touring : public WholeRoad {};

TEST_F(Touring, StopsAtAWindowThatStaysOpenAndElseGetsThrough) {
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && Pass(village.Stations()) && village.Promote());
  Tour tour(player);

  NoteSender::SendNotification(NotificationConstant::SHOW_SOUL_VIEW);
  ASSERT_TRUE(player.Wait([] { return ::Player::Sees("SoulView"); }));
  Click(sight::CloseButton(RefTo(&UIManager::GetUI("SoulView")->Node())), [] {});
  EXPECT_FALSE(Pass(tour.Stations()));
  UIManager::CleanAllUIExcept();

  tour.onPress = [](const auto&, const auto&) { sweep::Dots::NotePoints(); };
  tour.onPage = [](const auto&) { sweep::Dots::NotePoints(); };
  EXPECT_TRUE(Pass(tour.Stations()));
  sweep::Dots::ExpectPoints();
  EXPECT_NE(tour.Report().find("features/pets: "), std::string::npos);
}

}  // namespace G::roadtest
