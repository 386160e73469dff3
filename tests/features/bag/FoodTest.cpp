/*
 * Checks the food page and its model: limits by level, the red point, eating, and the draw with
 * its running mark. Open shows the page and delivers three chickens and one fish as already eaten,
 * and Draw goes on from there to a request that waits for its answer. From that point a test
 * either sends the drawn food or ends the draw in some other way.
 */
#include "config/records/FoodPo.h"
#include "config/records/NewItemPo.h"
#include "features/bag/BagNotes.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/food/FoodView.h"
#include "features/items/widgets/ItemCell.h"
#include "features/role/RoleNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "net/Asked.h"
#include "net/messages/Bag.h"
#include "tests/GiveTables.h"
#include "tests/features/bag/BagTest.h"

namespace G::bagtest {

class Food : public BagTest {
 protected:
  static constexpr int kChicken = 101101, kFish = 101102, kCake = 101103, kFeature = 5341;
  static FoodProxy& Model() { return FoodProxy::Instance(); }
  // Lets a second pass first, as the point on the screen follows later than the rule that
  // CheckState asks.
  static bool IsLit() {
    Run(1);
    return RedPointMgr::IsRedPointActive(RedPointType::FOOD);
  }
  static Ref<FoodView> Open() {
    Notify(N::SHOW_FOOD_VIEW, UIManager::ShowUI({.path = FoodView::kTemplate}));
    Receive(msg::S2CFood{.foodMsg = {{.foodItemId = kChicken, .useCount = 3}, {.foodItemId = kFish, .useCount = 1}}});
    return View<FoodView>();
  }
  static Ref<FoodView> Draw() {
    const auto page = Open();
    // Without a draw left the button would have nothing to send, so the count has to arrive before
    // the press.
    Receive(msg::S2CDrawData{.canDrawCount = 1});
    Press(page->btnDraw);
    EXPECT_TRUE(Sent<msg::C2SDrawFood>());
    return page;
  }
  static std::string Effects() {
    std::string effects;
    for (const auto& row : RowsOf<FoodEffectLoopItem>(View<FoodView>()->scrollRectEffect)) {
      // The sum so far, then the share of one use: three chickens at 30 and 2 give "90/30 6/2".
      effects += Format("{0}/{1} ", row->txtParam1->GetText(), row->txtParam2->GetText());
    }
    return effects;
  }
};

TEST_F(Food, TheLimitGrowsInStepsOfLevel) {
  // Chicken allows 5 at level 39, 10 at 40 and 20 at 60, where the 0 stands for no further step.
  // Fish already has its limit of 2 at level 0, with the same 2 as the next step.
  const struct {
    int food, level, now, next;
  } cases[] = {
      {kChicken, 39, 5, 10}, {kChicken, 40, 10, 20}, {kChicken, 60, 20, 0}, {kFish, 0, 2, 2}, {kFish, 59, 2, 8}};
  for (const auto& [food, level, now, next] : cases) {
    GiveRole({.level = level});
    const auto info = Model().GetFoodLimitInfo(food);
    EXPECT_EQ(info.nowUseLimit.maxUseCount, now) << level;
    EXPECT_EQ(info.nextUseLimit ? info.nextUseLimit->maxUseCount : 0, next) << level;
  }
}

TEST_F(Food, AServerWithoutFoodHarmsNobody) {
  auto& table = F::Item::StaticGroup<FoodPo>::Get();
  // The table gets a single row without fields, and the model has to start over from it and take
  // an empty message without failing.
  ASSERT_TRUE(table.Load(F::ReadJsonTable("{\"" + table.table + "\": [[]]}")));
  Model().Reset();
  Receive(msg::S2CFood{});
  EXPECT_TRUE(Model().GetUserFoods().empty());
}

TEST_F(Food, ThePointIsLitWhileThereIsSomethingToEatOrToDraw) {
  GiveItem(kCake);
  Receive(msg::S2CFood{.foodMsg = {{.foodItemId = kCake, .useCount = 2}}});
  EXPECT_FALSE(RedPointMgr::CheckState(RedPointType::FOOD));
  OpenFeature(kFeature);
  EXPECT_TRUE(RedPointMgr::CheckState(RedPointType::FOOD));

  Heard changed(N::CHANGE_FOOD_REDPOINT);
  // The third cake reaches the limit, so eating no longer lights the point, but a draw still can.
  Receive(msg::S2CUseFood{.foodItemId = kCake, .useCount = 3});
  EXPECT_EQ(changed.Take<int>(), std::vector{kCake});
  EXPECT_FALSE(FoodProxy::isShowRedFood());
  EXPECT_FALSE(IsLit());
  Receive(msg::S2CDrawData{.canDrawCount = 1});
  EXPECT_TRUE(IsLit());
}

TEST_F(Food, ALevelThatAllowsMoreLightsThePoint) {
  OpenFeature(kFeature);
  GiveRole({.level = 39});
  GiveItem(kChicken);
  Receive(msg::S2CFood{.foodMsg = {{.foodItemId = kChicken, .useCount = 5}}});
  EXPECT_FALSE(IsLit());
  // Five chickens are the limit at 39. Level 40 raises it to 10, so the one in the bag can be
  // eaten.
  GiveLevel(40);
  EXPECT_TRUE(IsLit());
}

TEST_F(Food, ThePickedFoodIsEatenUpToItsLimit) {
  const auto page = Open();
  EXPECT_EQ(Effects(), "90/30 6/2 ");
  EXPECT_FALSE(page->btnEat->IsInteractable());
  GiveItem(kFish, 4);
  EXPECT_TRUE(page->wheel.at(1)->imgRedPoint->Active());
  Press(page->wheel.at(1));
  Press(page->btnEat);
  EXPECT_EQ(Sent<msg::C2SUseFood>()->foodItemId, kFish);

  Receive(msg::S2CUseFood{.foodItemId = kFish, .useCount = 2});
  EXPECT_EQ(Effects(), "10/5 0.5%/0.25% ");
  EXPECT_TRUE(page->txtReachLimit->IsLive() && !page->btnEat->IsLive());
  Press(page->btnAll);
  EXPECT_EQ(page->txtAll->GetText(), Format(TextOf(70002049), 50, 5, 10));
  // Sums over both foods: 90 from chicken, 6 + 10 = 16 from the two together and 0.5% from fish.
  EXPECT_EQ(page->txtEffectValue->GetText(), "90\n16\n0.5%\n0\n");
}

TEST_F(Food, TheMarkGoesRoundOnceAndStopsOnTheDrawnFood) {
  const auto page = Draw();
  Receive(msg::S2CDrawFood{.foodItemId = kCake});
  Run(0.2f);
  EXPECT_TRUE(Model().isInDrawAnima);
  Run(0.3f);
  EXPECT_FALSE(Model().isInDrawAnima);
  EXPECT_EQ(page->itemCell->itemPo->id, kCake);
  EXPECT_TRUE(page->imgResultFood->Node().Active());
  Run(2);
  EXPECT_FALSE(page->imgResultFood->Node().Active());
  Press(page->btnDraw);
  EXPECT_TRUE(Sent<msg::C2SDrawFood>());
}

TEST_F(Food, ALongFrameDoesNotMissTheDrawnFood) {
  const auto page = Draw();
  Receive(msg::S2CDrawFood{.foodItemId = kFish});
  // A frame of 0.6 seconds is longer than the whole round, so the mark would pass the drawn food
  // within one step, and it still has to stop there.
  for (int frame = 0; frame < 2; ++frame) engine_.Step(0.6f);
  EXPECT_FALSE(Model().isInDrawAnima);
  EXPECT_EQ(page->itemCell->itemPo->id, kFish);
}

TEST_F(Food, ADrawEndsAlsoWithoutAnAnswer) {
  // A wait that runs out, a request without an answer, a hidden page and a cleared screen all have
  // to end the draw, or isInDrawAnima would stay set.
  const std::function<void()> endings[] = {[] { Run(11); }, [] { AnyAsked::NoAnswer(); },
                                           [] { Notify(N::HIDE_FOOD_VIEW); }, [] { UIManager::CleanAllUI(); }};
  for (const auto& end : endings) {
    const auto page = Draw();
    end();
    Settle();
    EXPECT_FALSE(Model().isInDrawAnima);
    // The page may be gone with the cleared screen; where it is left, the mark has to be back on
    // the first food with no result shown.
    if (page) EXPECT_TRUE(page->wheel.at(0)->beSelectGo->Active() && !page->imgResultFood->Node().Active());
  }
}

}  // namespace G::bagtest
