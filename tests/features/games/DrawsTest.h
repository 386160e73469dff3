#pragma once

#include "net/messages/Games.h"
#include "tests/GiveItem.h"
#include "tests/features/recharge/RewardsTest.h"

namespace G::rewardstest {

// What the tests of draws and offers share.
class DrawsTest : public RewardsTest {
 protected:
  static constexpr int kJade = 100003;

  DrawsTest() { GiveBagCells(20); }
};

}  // namespace G::rewardstest
