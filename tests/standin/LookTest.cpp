#include "standin/Tour.h"
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/Look.h"

namespace G::roadtest {

class Looking : public WholeRoad {};

TEST_F(Looking, AtAllThatATourOpens) {
  constexpr int kFrames = 8, kEach = 4;  // a window comes to rest in so many, and a glance at some will do
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && Pass(village.Stations()) && village.Promote());
  player.InterruptWhen([frame = 0]() mutable {
    if (++frame % kEach == 0) sweep::Look::OnceSeen(kFrames / kEach + 1);
    return false;
  });
  Tour tour(player);
  EXPECT_TRUE(Pass(tour.Stations()));
  sweep::Look::AtPages();
}

}  // namespace G::roadtest
