#include "standin/Tour.h"
#include "tests/standin/WholeRoad.h"
#include "tests/sweep/Keep.h"

namespace G::roadtest {

// A tour of its own, beside that of the look: together they would be the longest test by far.
class Keeping : public WholeRoad {};

TEST_F(Keeping, WhatThePlayerHasChosenOnAllThatATourOpens) {
  ASSERT_TRUE(Pass(road.ToLogin(false)) && Pass(road.IntoGame()) && Pass(village.Stations()) && village.Promote());
  sweep::Keep keep(player, standIn);
  Tour tour(player);
  tour.onPress = [&](const auto& window, const auto& button) { keep.AfterPress(window, button); };
  tour.onPage = [&](const auto& window) { keep.AfterPage(window); };
  EXPECT_TRUE(Pass(tour.Stations()));
}

}  // namespace G::roadtest
