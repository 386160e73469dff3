/*
 * Drives the suit page of the equipment window as a player and a server would: the tests hand out
 * arts and items, press cells and buttons, compare the request that went out, then feed in the
 * answer and read the page again. The page and the red dots draw on the same ranks, arts and
 * items, so the order of gifts, presses and answers decides what is seen. The tests at the end
 * cover looking at another role, which hangs on a flag in CheckInforProxy.
 */
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/OwnNotes.h"
#include "features/equipment/forge/EquipMediator.h"
#include "features/items/ItemNotes.h"
#include "features/martial/suits/WuXueSuitView.h"
#include "features/role/CheckInforProxy.h"
#include "hud/redpoints/RedPointChecker.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Role.h"
#include "tests/GiveItem.h"
#include "tests/Heard.h"
#include "tests/OpenFeature.h"
#include "tests/features/martial/MartialTest.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

class MartialSuits : public MartialTest {
 protected:
  static constexpr int kSoul = 120101;

  MartialSuits() { OpenFeature(OpenSystemType::OPEN_SYSTEM_SUIT); }
  // The page is reached through the equipment window, which is why tests close it with the button
  // of EquipView.
  static Ref<WuXueSuitView> Open() {
    Notify(NotificationConstant::SHOW_EQUIP_VIEW, GlobalPanelEnum::EquipMadeIndex::WuXueSuitView);
    return View<WuXueSuitView>();
  }
};

TEST_F(MartialSuits, APositionIsActivatedWithEnoughArtsAndItems) {
  GiveMeridian(1, TestBook{20, kInner, 0, 1});
  // The art alone lights no dot; the items have to be there as well.
  EXPECT_FALSE(RedPointChecker::CheckPoint(RedPointType::EQUIP_WUXUESUIT));
  GiveItem(kSoul, 3);
  EXPECT_TRUE(RedPointChecker::CheckPoint(RedPointType::EQUIP_WUXUESUIT));
  const auto page = Open();
  // The position shown at first lacks its art (0 of 1), so the press on btnActive below must send
  // nothing.
  EXPECT_EQ(page->txtCondition->GetText() + page->txtNum->GetText(), "装备1个1星外功武学(0/1)");
  Press(page->btnActive);
  EXPECT_FALSE(Sent<msg::C2SWuxueSuitActiveUp>());

  // Cells are held by subType and then pos, both counted from 1 in messages and from 0 here. The
  // last row's first cell is thus subType 2, pos 1, as the request below shows.
  const auto cell = page->cells.back().front();
  EXPECT_TRUE(cell->red->Active());
  Press(cell);
  EXPECT_EQ(page->txtCostValue->GetText(), "3/2");
  EXPECT_EQ(page->bonuses.at(1)->now->GetText() + ">" + page->bonuses.at(1)->next->GetText(), "0>0.5%");
  Press(page->btnActive);
  const auto request = Sent<msg::C2SWuxueSuitActiveUp>();
  EXPECT_EQ(std::tuple(request->type, request->subType, request->pos), std::tuple(1, 2, 1));

  Receive(msg::S2CWuxueSuitActiveUp{.type = 1, .subType = 2, .pos = 1, .posRank = 1});
  EXPECT_EQ(cell->txtRank->GetText(), "1");
  EXPECT_EQ(page->bonuses.at(0)->now->GetText(), "20");
  EXPECT_TRUE(page->btnUpgrade->Node().Active());
  // The test takes no items away, so the dots must go out because of the new rank and not because
  // the count fell.
  EXPECT_FALSE(page->btnActive->Node().Active() || cell->red->Active() || page->tabs.front().red->Active());

  Heard sources(NotificationConstant::SHOW_GET_WAY_VIEW);
  Press(page->costIcon);
  EXPECT_EQ(sources.Times(), 1);
}

TEST_F(MartialSuits, WhatIsBoughtOverThePageIsThereAtOnce) {
  GiveMeridian(1, TestBook{20, kInner, 0, 1});
  const auto page = Open();
  const auto cell = page->cells.back().front();
  Press(cell);
  EXPECT_EQ(page->txtCostValue->GetText(), "0/2");
  // The item comes while the page is open and the cell is picked. Cost, dots and button must
  // follow without another press: 0/2 becomes 2/2.
  GiveItem(kSoul, 2);
  EXPECT_EQ(page->txtCostValue->GetText(), "2/2");
  EXPECT_TRUE(cell->red->Active() && page->tabs.front().red->Active());
  Press(page->btnActive);
  EXPECT_TRUE(Sent<msg::C2SWuxueSuitActiveUp>());
}

TEST_F(MartialSuits, ARankWhoseAnswerWentDownWithTheLineIsShownOnceItIsBack) {
  const auto page = Open();
  EXPECT_EQ(page->bonuses.at(0)->now->GetText(), "0");
  // The full list comes in place of the answer to an activation, so it has to refresh an open page
  // just as that answer does.
  Receive(msg::S2CWuxueSuit{{{1, 1, 1, 0, 0, 0}}});
  EXPECT_EQ(page->cells.front().front()->txtRank->GetText(), "1");
  EXPECT_EQ(page->bonuses.at(0)->now->GetText(), "20");
}

TEST_F(MartialSuits, TheBonusOfSoManyPiecesIsThatOfTheirLowestRank) {
  // After type and subType come the ranks of the four positions. With 3, 2, 3, 0 the best two
  // pieces share rank 3, the best three only rank 2, and all four rank 0. So rank 3 lights just
  // the first tier and rank 2 just the second. Four pieces of rank 2 light all three tiers.
  Receive(msg::S2CWuxueSuit{{{1, 1, 3, 2, 3, 0}, {1, 2, 2, 2, 2, 2}}});
  const auto page = Open();
  struct Case {
    int subType, pos;
    const char *title, *lit;
  };
  for (const Case& c : {Case{1, 2, "2阶武套装(3/4)", "-x-"}, Case{1, 3, "3阶武套装(2/4)", "x--"},
                        Case{1, 4, "1阶武套装(0/4)", "---"}, Case{2, 1, "2阶武套装(4/4)", "xxx"}}) {
    Press(page->cells.at(c.subType - 1).at(c.pos - 1));
    EXPECT_EQ(page->txtSuitName->GetText(), c.title);
    std::string lit;
    // A bonus text without a material of its own counts as lit.
    for (const auto& tier : page->tiers) lit += tier->bonus->GetMaterial() ? '-' : 'x';
    EXPECT_EQ(lit, c.lit);
  }
  EXPECT_EQ(page->pieceNames.back()->GetText(), TextOf(24100011));
}

TEST_F(MartialSuits, TheSecondTypeOpensByLevelAndItsHighestRankCanOnlyBeReset) {
  Receive(msg::S2CWuxueSuit{{{2, 1, 0, 0, 3, 0}}});
  auto page = Open();
  EXPECT_TRUE(page->imgLock->Active());
  EXPECT_FALSE(page->tabs.back().toggle->interactable);
  Notify(NotificationConstant::CLOSE_EQUIP_VIEW);
  // The window is closed by now, so the handler has to manage without a page to refresh.
  Receive(msg::S2CWuxueSuitReset{.type = 1, .subType = 1, .pos = 1});  // without a page

  GiveRole({.level = 25});
  page = Open();
  Press(page->tabs.back().toggle);
  // The third position is the one that was given rank 3, the highest; hence pos 3 in the reset
  // request.
  Press(page->cells.front().at(2));
  EXPECT_TRUE(page->txtMax->Node().Active());
  EXPECT_FALSE(page->tranCondition->Active() || page->btnUpgrade->Node().Active() || page->suitItem2->Node().Active());
  Press(page->btnReset);
  const auto request = Sent<msg::C2SWuxueSuitReset>();
  EXPECT_EQ(std::tuple(request->type, request->subType, request->pos), std::tuple(2, 1, 3));
  Receive(msg::S2CWuxueSuitReset{.type = 2, .subType = 1, .pos = 3, .posRank = 0});
  EXPECT_TRUE(page->suitItem1->goNoActive->Active());
}

TEST_F(MartialSuits, DotsAreForOnesOwnSuits) {
  GiveMeridian(1, TestBook{20, kInner, 0, 1});
  GiveItem(kSoul, 3);
  auto& viewer = CheckInforProxy::Instance();
  // Both rounds have the same art and items, so only whose suits are shown can change the dots.
  // The own round goes first because the second one sets the flag for viewing another.
  for (const bool own : {true, false}) {
    if (!own) {
      viewer.CheckInforEntryVO = New<CheckInforEntryVO>(New<msg::S2CFindRoleData>(msg::S2CFindRoleData{.career = 1}));
      viewer.OpenFlag = 1;
    }
    const auto page = Open();
    EXPECT_EQ(page->cells.back().front()->red->Active(), own);
    EXPECT_EQ(page->tabs.front().red->Active(), own);
    Press(View<EquipView>()->btnClose);
  }
}

TEST_F(MartialSuits, ALookAtAnothersEndsWithTheWindow) {
  Open();
  // The flag is set after opening, so it is the closing that has to clear it.
  CheckInforProxy::Instance().OpenFlag = 1;
  Press(View<EquipView>()->btnClose);
  EXPECT_EQ(CheckInforProxy::Instance().OpenFlag, 0);
}

}  // namespace G
