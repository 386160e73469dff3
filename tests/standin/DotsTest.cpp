/*
 * Brings one player through login into the game, promotes him, then runs LookBehind and Follow on
 * one Dots.
 */
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/Dots.h"

namespace G::roadtest {

class Following : public WholeRoad {};

TEST_F(Following, EachDotToWhatItMeans) {
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && village.Promote());
  sweep::Dots dots(player);
  dots.LookBehind();
  dots.Follow();
}

}  // namespace G::roadtest
