/*
 * Drives the level page with server messages and button presses and checks what it then shows and
 * sends. The fixture unlocks the feature, asks for the page by notification and keeps a reference
 * to it, so a test can begin with the page open. From there a test receives a level with a point
 * total, reads the two level panels and presses the button that asks for the next level.
 */
#include "engine/widgets/LoopList.h"
#include "features/cultivation/levels/XiuWeiDetailMediator.h"
#include "features/cultivation/levels/XiuWeiMediator.h"
#include "features/martial/MartialNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/OpenFeature.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

class CultivationPage : public CultivationTest {
 protected:
  CultivationPage() {
    OpenFeature(OpenSystemType::OPEN_SYSTEM_YUNGONG);
    Notify(NotificationConstant::SHOW_WUXUE_PANEL_VIEW, GlobalPanelEnum::WuXuePanelIndex::XiuWeiView);
    page = View<XiuWeiView>();
  }

  Ref<XiuWeiView> page;
};

TEST_F(CultivationPage, ANewRoleSeesOnlyTheFirstLevelAndAMasterOnlyTheLast) {
  EXPECT_FALSE(page->xiuWei1->Node().Active());
  EXPECT_EQ(page->xiuWei2->txtHp->GetText(), "200");
  EXPECT_EQ(page->xiuWei2->txtNeiLi->GetText(), "10");

  // Level 6 has nothing after it, so its own panel moves to a fixed place while the second panel
  // and the button are hidden.
  Receive(msg::S2CXiuWeiFrist{.levelId = 6, .nowPoint = 9000});
  EXPECT_EQ(page->xiuWei1->txtDef->GetText(), "60");
  EXPECT_EQ(page->xiuWei1->Node().Transform().LocalPosition(), Vector3(0, 6, 0));
  EXPECT_FALSE(page->xiuWei2->Node().Active());
  EXPECT_FALSE(page->btnLvUp->Node().Active());
}

TEST_F(CultivationPage, EnoughPointsBuyTheNextLevel) {
  // Points are a running total. Level 3 starts at 300 and level 4 at 600, so 375 shows as 75 of
  // 300, a fill of 0.25, and the press below sends nothing.
  Receive(msg::S2CXiuWeiFrist{.levelId = 3, .nowPoint = 375});
  EXPECT_EQ(page->txtPoint->GetText(), "75/300");
  EXPECT_EQ(page->imgProcess->FillAmount(), 0.25f);
  EXPECT_EQ(page->xiuWei1->txtMoney->GetText(), "150");
  EXPECT_EQ(page->xiuWei2->txtMoney->GetText(), "300");
  Press(page->btnLvUp);
  EXPECT_FALSE(Sent<msg::C2SUpXiuwei>());

  Receive(msg::S2CXiuWeiFrist{.levelId = 3, .nowPoint = 600});
  EXPECT_TRUE(page->goUp->Active());
  Press(page->btnLvUp);
  EXPECT_TRUE(Sent<msg::C2SUpXiuwei>());

  Receive(msg::S2CXiuWeiFrist{.levelId = 4, .nowPoint = 600});
  EXPECT_EQ(page->xiuWei1->txtAct->GetText(), "80");
  EXPECT_TRUE(page->mask->Active());
  // The rise to level 4 put the mask up, and it has to go by itself, without a press or a message.
  Run(2);
  EXPECT_FALSE(page->mask->Active());
}

TEST_F(CultivationPage, TheDetailsListEachRankOnce) {
  Press(page->btnDetail);
  const auto details = View<XiuWeiDetailView>();
  const auto& cells = details->xiuWeiDetailList->Cells();
  ASSERT_EQ(cells.size(), 2u);
  EXPECT_EQ(cells.at(1)->Get<XiuWeiDetailItem>()->txtLevelName->GetText(), TextOf(12010202));
  Press(details->btnClose);
  EXPECT_FALSE(details);
}

}  // namespace G
