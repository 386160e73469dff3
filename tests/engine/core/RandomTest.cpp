/*
 * Checks that integers exclude their upper bound while floats are allowed to reach it, that an
 * empty range gives its bound, and that equal seeds repeat a number.
 */
#include <gtest/gtest.h>

#include <climits>
#include <set>

#include "engine/core/Random.h"

namespace engine {

TEST(Random, StaysInItsRangeAndReachesAllOfIt) {
  Random::Seed(5);
  std::set<int> seen;
  for (int i = 0; i < 200; ++i) {
    seen.insert(Random::Int(-2, 3));
    const float real = Random::Float(2, 4);
    EXPECT_TRUE(real >= 2 && real <= 4);
  }
  EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
  EXPECT_EQ(Random::Int(7, 7), 7);
  // The width of this range, 2^32 - 1, does not fit an int.
  EXPECT_LT(Random::Int(INT_MIN, INT_MAX), INT_MAX);
}

TEST(Random, ASeedRepeatsTheSameNumbers) {
  Random::Seed(9);
  const int first = Random::Int(0, 1 << 30);
  Random::Seed(9);
  EXPECT_EQ(Random::Int(0, 1 << 30), first);
}

}  // namespace engine
