#include <gtest/gtest.h>

#include "util/RandomUtil.h"

namespace G {
namespace {

TEST(RandomUtil, DrawsWithinBothEnds) {
  Random::Seed(7);
  std::set<int> drawn;
  for (int i = 0; i < 500; ++i) drawn.insert(RandomUtil::getRandomInt(1, 6));
  EXPECT_EQ(drawn, (std::set<int>{1, 2, 3, 4, 5, 6}));
  EXPECT_EQ(RandomUtil::getRandomInt(5, 5), 5);
  EXPECT_EQ(RandomUtil::getRandomInt(3, 1), 0);
  for (int i = 0; i < 500; ++i) {
    ASSERT_FALSE(RandomUtil::randomPercentage(0) || RandomUtil::random1W(0));
    ASSERT_TRUE(RandomUtil::randomPercentage(100) && RandomUtil::random1W(10000));
  }
}

TEST(RandomUtil, PicksByWeight) {
  Random::Seed(7);
  EXPECT_EQ(RandomUtil::randomByWeight({0, 5, 0}), 1);
  EXPECT_EQ(RandomUtil::randomByWeight({0, 0}), -1);
  EXPECT_EQ(RandomUtil::randomByWeight({}), -1);
  int first = 0;
  for (int i = 0; i < 4000; ++i) first += RandomUtil::randomByWeight({1, 3}) == 0;
  EXPECT_NEAR(first, 1000, 150);
}

TEST(RandomUtil, Shuffles) {
  Random::Seed(7);
  const std::vector<int> list{1, 2, 3};
  std::map<std::vector<int>, int> orders;
  for (int i = 0; i < 6000; ++i) ++orders[RandomUtil::randomSortList(list)];
  EXPECT_EQ(orders.size(), 6u);
  for (const auto& [order, count] : orders) EXPECT_NEAR(count, 1000, 150);

  std::vector<int> rest;
  rest.push_back(RandomUtil::randomOutList(list, rest));
  std::ranges::sort(rest);
  EXPECT_EQ(rest, list);
  EXPECT_EQ(RandomUtil::GroupNumberToDic({3, 1, 3}), (std::map<int, int>{{1, 1}, {3, 2}}));
}

}  // namespace
}  // namespace G
