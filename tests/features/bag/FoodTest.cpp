#include "features/bag/FoodProxy.h"
#include "hud/redpoints/RedPointMgr.h"
#include "net/messages/Bag.h"
#include "tests/features/bag/BagTest.h"

namespace G::bagtest {

class Food : public BagTest {
 protected:
  static constexpr int kChicken = 101101, kFish = 101102, kCake = 101103, kFeature = 5341;
  static FoodProxy& Model() { return FoodProxy::Instance(); }
};

TEST_F(Food, TheLimitGrowsInStepsOfLevel) {
  const struct {
    int food, level, now, next;
  } cases[] = {
      {kChicken, 39, 5, 10}, {kChicken, 40, 10, 20}, {kChicken, 60, 20, 0}, {kFish, 9, 2, 2}, {kFish, 59, 2, 8}};
  for (const auto& [food, level, now, next] : cases) {
    GiveRole({.level = level});
    const auto info = Model().GetFoodLimitInfo(food);
    EXPECT_EQ(info.nowUseLimit.maxUseCount, now) << level;
    EXPECT_EQ(info.nextUseLimit ? info.nextUseLimit->maxUseCount : 0, next) << level;
  }
}

TEST_F(Food, ThePointIsLitWhileThereIsSomethingToEatOrToDraw) {
  GiveItem(kCake);
  Receive(msg::S2CFood{.foodMsg = {{.foodItemId = kCake, .useCount = 2}}});
  EXPECT_FALSE(RedPointMgr::CheckState(RedPointType::FOOD));
  OpenFeature(kFeature);
  EXPECT_TRUE(RedPointMgr::CheckState(RedPointType::FOOD));

  Heard changed(N::CHANGE_FOOD_REDPOINT);
  Receive(msg::S2CUseFood{.foodItemId = kCake, .useCount = 3});
  EXPECT_EQ(changed.Take<int>(), std::vector{kCake});
  EXPECT_FALSE(FoodProxy::isShowRedFood());
  Receive(msg::S2CDrawData{.canDrawCount = 1});
  EXPECT_TRUE(FoodProxy::isShowRedFood());
}

}  // namespace G::bagtest
