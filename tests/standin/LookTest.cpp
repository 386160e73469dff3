#include "standin/Tour.h"
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/Look.h"

namespace G::roadtest {

class Looking : public WholeRoad {};

TEST_F(Looking, AtAllThatATourOpens) {
  constexpr int kFrames = 8;  // in which a window comes to rest
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && Pass(village.Stations()) && village.Promote());
  player.InterruptWhen([] {
    sweep::Look::OnceSeen(kFrames);
    return false;
  });
  Tour tour(player);
  EXPECT_TRUE(Pass(tour.Stations()));
}

}  // namespace G::roadtest
