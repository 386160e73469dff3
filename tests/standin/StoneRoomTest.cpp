/*
 * Digs in the first stone room until its fragments are complete, delves it and checks that the
 * second room unlocks and stays so after a new login.
 */
#include "config/records/StoneroomPo.h"
#include "features/sidedungeons/StoneRoomProxy.h"
#include "tests/standin/WholeRoad.h"

namespace G::roadtest {

TEST_F(WholeRoad, AStoneRoomIsDugOutAndDelvedAndOpensTheNext) {
  constexpr int kEnough = 60;
  auto& rooms = StoneRoomProxy::Instance();
  ASSERT_TRUE(ReachLogin());
  ASSERT_TRUE(Pass(road.IntoGame()) && village.Promote());
  ASSERT_TRUE(player.Await([&] { return rooms.RoomCount() > 0; }));
  rooms.ShowStoneRoom(1);
  const auto room = rooms.Room(1);
  // Counts copies too, so it grows even when a dig brings a fragment already owned. The loop
  // relies on that: after the fifth dig, with digs at 4, at least 5 must be found.
  const auto found = [&] {
    int sum = 0;
    for (const int fragment : room->Po->ListFragment()) sum += room->CountOf(fragment);
    return sum;
  };
  for (int digs = 0; room->FragmentsOwned() < room->FragmentsInAll(); ++digs) {
    ASSERT_LT(digs, kEnough);
    rooms.SendStoneroomRandom();
    ASSERT_TRUE(player.Await([&] { return found() > digs; }));
  }
  EXPECT_TRUE(rooms.IsLocked(2));
  rooms.SendStoneroomDelve();
  EXPECT_TRUE(player.Await([&] { return room->IsDelved() && !rooms.IsLocked(2); }));

  ASSERT_TRUE(LogOut() && Pass(road.IntoGame()));
  EXPECT_TRUE(player.Await([&] { return rooms.GetCurStoneroomMaxIntegrateId() == 1 && !rooms.IsLocked(2); }));
}

}  // namespace G::roadtest
