/*
 * Checks the model behind the recipe page: how often a recipe can be made, which lines the list
 * shows, what lights the red point, when a question comes before composing, and where a jump
 * leads. Lines turns the list into text, so tabs, recipes, choice and scroll position are compared
 * at once. The model is one shared instance, so a choice made in one step carries over to the
 * next.
 */
#include "config/records/ComposePo.h"
#include "engine/widgets/Button.h"
#include "engine/widgets/Toggle.h"
#include "features/bag/BagNotes.h"
#include "features/bag/ComposeProxy.h"
#include "features/items/ItemNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Bag.h"
#include "tests/GiveTables.h"
#include "tests/OpenFeature.h"
#include "tests/features/items/ItemTest.h"
#include "ui/dialogs/MsgBoxToggleMediator.h"
#include "util/Format.h"

namespace G::itemtest {

class Composing : public ItemTest {
 protected:
  Composing() {
    // Recipes 21 and 22 make the same item and both use 103003, but three of those are enough only
    // for 22. Recipe 11 alone also costs copper.
    GiveTable<ComposePo>(
        R"([11, 1, 0, 102003, "102002|10", 1, "100002|500"], [21, 2, 0, 103002, "103001|3,103003|9", 0, ""],
                            [12, 1, 0, 102004, "102001|5", 0, ""], [22, 2, 0, 103002, "103003|3", 0, ""])");
  }
  static ComposeProxy& Model() { return ComposeProxy::Instance(); }
  // Tabs in brackets, a star at the chosen recipe, and the line to scroll to: "[1] 11* 12 [2] @0".
  static std::string Lines(bool filter, bool reset) {
    // Set by GetDisplayList. Counted from 0, it is the line above the chosen recipe, as 2 for 22
    // in "[1] [2] 21 22*", or the open tab's own line while no recipe is chosen.
    int top = -1;
    std::string text;
    for (const Any& line : Model().GetDisplayList(filter, reset, top)) {
      if (line.Is<Ptr<ComposeTab>>()) {
        text += Format("[{0}] ", line.As<Ptr<ComposeTab>>()->id);
      } else {
        const int id = line.As<Ptr<ComposeItem>>()->id;
        text += Format("{0}{1} ", id, Model().IsSelectItem(id) ? "*" : "");
      }
    }
    return Format("{0}@{1}", text, top);
  }
};

TEST_F(Composing, TheScarcestCostSetsTheCount) {
  GiveItem(kShard, 8);
  GiveItem(kShard, 50, 2001);
  GivePoint(kCopper, 1000);
  // Eight shards allow 8 / 3 = 2; the fifty in slot 2001 do not count. With two costs the smaller
  // number wins: 8 by shards, but 1000 / 300 = 3 by copper. A cost of zero sets no limit.
  const std::pair<ComposeItem, int> cases[] = {
      {{}, 9999},
      {{.costItem = {{kShard, 3}}}, 2},
      {{.costItem = {{kShard, 9}}}, 0},
      {{.costItem = {{kShard, 1}}, .costRes = {{kCopper, 300}}}, 3},
      {{.costItem = {{kStone, 0}}, .costRes = {{kCopper, 100}}}, 10},
  };
  for (const auto& [recipe, times] : cases) EXPECT_EQ(ComposeProxy::ItemMaxComposeNum(recipe), times);
}

TEST_F(Composing, OnlyTheChosenTabShowsItsRecipes) {
  EXPECT_EQ(Lines(false, false), "[1] 11* 12 [2] @0");
  Model().updateSelectedTab(2);
  EXPECT_EQ(Lines(false, false), "[1] [2] 21 22 @1");
  Model().updateSelectedComposeItem(22);
  EXPECT_EQ(Lines(false, false), "[1] [2] 21 22* @2");
  Model().updateSelectedTab(2);
  EXPECT_EQ(Lines(false, false), "[1] [2] @0");
}

TEST_F(Composing, TheFilterAndTheRedPointKnowWhatCanBeMade) {
  Model().updateSelectedComposeItem(11);
  EXPECT_EQ(Lines(true, true), "@0");
  // The filter empties the list but leaves the choice alone; it moves to 22 only once that can be
  // made.
  EXPECT_EQ(Model().selectedItem, 11);
  OpenFeature(OpenSystemType::OPEN_SYSTEM_COMPOSE);
  EXPECT_FALSE(RedPointMgr::CheckState(RedPointType::COMPOSE));

  GiveItem(kSapphire, 3);
  Model().RefreshRed();
  EXPECT_EQ(Lines(true, true), "[2] 22* @0");
  EXPECT_TRUE(RedPointMgr::CheckState(RedPointType::COMPOSE));
}

TEST_F(Composing, AValuableItemIsAskedAboutUntilThePlayerSaysNotTo) {
  Model().updateSelectedComposeItem(11);
  Model().Compose(4);
  Model().updateSelectedComposeItem(12);  // as news of the bag may do
  Press(View<MsgBoxToggleView>()->btnOk);
  const auto sent = Sent<msg::C2SItemCompose>();
  EXPECT_EQ(std::pair(sent->composeId, sent->num), std::pair(11, 4));

  Model().updateSelectedComposeItem(11);
  Model().Compose(5);
  // The toggle counts even when the question is cancelled, so the next compose goes out unasked. A
  // new login forgets it.
  Press(View<MsgBoxToggleView>()->toggle);
  Press(View<MsgBoxToggleView>()->btnCancel);
  Model().Compose(6);
  EXPECT_EQ(Sent<msg::C2SItemCompose>()->num, 6);

  LogOut();
  SignIn();
  EXPECT_FALSE(Model().getSelectItem());
  Model().updateSelectedComposeItem(11);
  Model().Compose(7);
  EXPECT_TRUE(View<MsgBoxToggleView>());
}

TEST_F(Composing, AJumpOpensThePageAtItsRecipe) {
  Heard opened(N::SHOW_COMPOSE_VIEW_PARCEL);
  Notify(N::SEND_USER_ITEM, New<UserItemVo>(kShard, 1, 1));
  EXPECT_EQ(Tips(), "功能未开启");
  OpenFeature(OpenSystemType::OPEN_SYSTEM_COMPOSE);
  Model().JumpComposeByItemId(kPotion);
  EXPECT_EQ(opened.Times(), 0);

  // The jump goes to the recipe that uses the stone as a cost, which is 12.
  Model().JumpComposeByItemId(kStone);
  EXPECT_EQ(Lines(false, false), "[1] 11 12* [2] @1");
  Model().JumpComposeByTab(2);
  EXPECT_EQ(Lines(false, false), "[1] [2] 21* 22 @1");
  EXPECT_EQ(opened.Times(), 2);
  EXPECT_EQ(Model().JumpCount, 3);
  Model().JumpComposeByItemId(kSapphire);
  EXPECT_EQ(Model().selectedItem, 22);
  EXPECT_EQ(opened.Times(), 1);

  RedPointMgr::SetUpdate(RedPointType::COMPOSE, true);
  Model().JumpComposeByTab(1);
  // With the red point lit the page still opens, but the choice stays at 22 although tab 1 was
  // asked for.
  EXPECT_EQ(Model().selectedItem, 22);
  EXPECT_EQ(opened.Times(), 1);
}

}  // namespace G::itemtest
