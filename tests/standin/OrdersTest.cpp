#include "tests/standin/SecondPlayer.h"

namespace G::roadtest {

// A server that has ended answers none.
TEST_F(Players, OrdersForARoleDoNothingBeforeOnePlays) {
  const auto guest = Connect();
  guest->Hear();
  for (const char* order : {"beast", "errand", "expire", "fall", "give", "pay", "promote", "quiz", "retell", "rise",
                            "rout", "spoils", "toil"}) {
    EXPECT_NO_THROW(standIn.Order(order)) << order;
  }
}

TEST_F(Players, NoBeastComesBeforeOneIsChosen) {
  const auto player = Join("燕十三", false);
  EXPECT_NO_THROW(standIn.Order("beast"));
}

}  // namespace G::roadtest
