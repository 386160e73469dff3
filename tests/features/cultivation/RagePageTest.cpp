/*
 * Drives the rage page through its buttons and the server's step messages, and reads the result
 * from the widgets. A step message moves the page to a rank and point; activation and breakthrough
 * both send the same request, and nothing advances until the server answers with the next step.
 * Effects and an input mask take time, so the tests run the clock or wait before they press again.
 * Reading a sent request also removes it, which lets a later check prove that no second one went
 * out.
 */
#include "engine/canvas/Ui.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/rage/AngerView.h"
#include "tests/GiveItem.h"
#include "tests/features/cultivation/CultivationTest.h"
#include "ui/Widgets.h"
#include "ui/tabs/GlobalPanelEnum.h"

namespace G {

class RagePage : public CultivationTest {
 protected:
  static constexpr int kStone = 120005;

  // A rank spans eleven steps, points 0 to 10, and ids start at 1. Rank 2 with point 3 is (2 - 1)
  // * 11 + 3 + 1 = 15.
  static void GiveStep(int rank, int point) { Receive(msg::S2CAnger{.id = (rank - 1) * 11 + point + 1}); }
  void Open() {
    Notify(NotificationConstant::SHOW_SKILL_PANEL, GlobalPanelEnum::SkillPanelIndex::ANGERVIEW);
    page = View<AngerView>();
  }
  // Each point as reached (x), next (>), out of reach (-) or plain (.).
  std::string Points() const {
    // The marker of the next point is tested first, then the grey cover, then the filled line, so
    // a cell that has several of them shows only the first.
    std::string points;
    for (const auto& cell : page->attrList) {
      const bool filled = cell->Node().Above<AngerSlot>()->line->FillAmount() > 0;
      points += cell->activation->Active() ? '>' : cell->gray->Active() ? '-' : filled ? 'x' : '.';
    }
    return points;
  }
  bool IsRed() const { return slots.DicRedPoint().at(RoleWuXueSlotProxy::AngerRedPoint); }

  Ref<AngerView> page;
};

TEST_F(RagePage, ShowsTheRanksReachedOnceTheServerHasNamedAStep) {
  Open();
  EXPECT_FALSE(page->CostPanel->Active() || page->mask->Active());
  GiveStep(2, 3);
  // Point 3 means three cells are reached and the fourth is next.
  EXPECT_EQ(Points(), "xxx>------");
  EXPECT_EQ(page->texNum->GetText(), "<color=#ff0000>0</color>/2");
  EXPECT_TRUE(page->mask->Active());
  Run(1.1f);
  EXPECT_FALSE(page->mask->Active());

  // Rank 3 is not reached yet, so its toggle leaves the page of rank 2 in place. Rank 1 can be
  // opened, but offers nothing to pay for.
  Press(page->toggles.at(2));
  EXPECT_TRUE(page->pages.at(1)->Active());
  Press(page->toggles.at(0));
  EXPECT_EQ(Points(), "..........");
  EXPECT_FALSE(page->CostPanel->Active() || page->CostBG->Active());
}

TEST_F(RagePage, TheTotalsAreShownWhileTheirButtonIsHeld) {
  GiveStep(1, 5);
  Open();
  EXPECT_EQ(page->attrList.at(2)->attr->GetText(), "伤害加成\n+6.0%");
  Run(1.1f);  // the mask drops
  // Press holds the button down without letting go; the panel must vanish on the release.
  engine::Ui::Press(page->btnCheck);
  EXPECT_TRUE(page->panelTips->Active());
  // Points 0, 2 and 4 give 50 each, so 150, and points 1, 3 and 5 give 10 each, so 30.
  EXPECT_EQ(page->texMsg->GetText(), "气血+150\n内功伤害+30\n伤害加成+6.0%\n");
  engine::Ui::Release({});
  EXPECT_FALSE(page->panelTips->Active());
}

TEST_F(RagePage, APointIsPaidAndLitAfterItsEffects) {
  GiveStep(2, 3);
  Open();
  Press(page->btnActivation);
  EXPECT_EQ(Tips(), "道具不足!");
  EXPECT_FALSE(IsRed() || Sent<msg::C2SActiveAnger>());

  // Exactly the price of one point, which is enough for the red dot and for the pulse on the next
  // cell.
  GiveItem(kStone, 2);
  EXPECT_TRUE(IsRed());
  EXPECT_TRUE(Until([&] { return page->attrList.at(3)->effectRoot->ChildCount() == 1; })) << "the pulse";
  Press(page->btnActivation);
  EXPECT_TRUE(Sent<msg::C2SActiveAnger>());
  GiveStep(2, 4);
  // The answer has started the effects, and a click during them must not pay a second time.
  engine::Ui::Click(page->btnActivation);
  EXPECT_FALSE(Sent<msg::C2SActiveAnger>()) << "while the effects play";
  EXPECT_TRUE(Until([&] { return Points() == "xxxx>-----"; }));
  Press(page->btnActivation);
  EXPECT_TRUE(Sent<msg::C2SActiveAnger>());
}

TEST_F(RagePage, ClosedInTheMiddleOfItsEffectsItWorksTheNextTime) {
  GiveItem(kStone, 99);
  GiveStep(2, 3);
  Open();
  GiveStep(2, 4);
  Notify(NotificationConstant::HIDE_SKILL_VIEW);
  // Lets more time pass than the effects need while the page is closed. A lock left over from them
  // would block the button after reopening.
  Run(5);
  Open();
  EXPECT_EQ(Points(), "xxxx>-----");
  Press(page->btnActivation);
  EXPECT_TRUE(Sent<msg::C2SActiveAnger>());
}

TEST_F(RagePage, AFullRankBreaksThroughExceptTheLast) {
  GiveItem(kStone, 99);
  GiveStep(1, 10);
  Open();
  EXPECT_FALSE(page->btnActivation->Node().Active());
  // At point 10 the breakthrough button takes over from the activation button, with the same
  // request behind it.
  Press(page->btnBreakthrough);
  EXPECT_TRUE(Sent<msg::C2SActiveAnger>());
  GiveStep(2, 0);
  EXPECT_TRUE(page->effectRoot->ActiveInScene());
  ASSERT_TRUE(Until([&] { return page->pages.at(1)->Active(); }));
  EXPECT_EQ(Points(), ">---------");
  EXPECT_FALSE(page->effectRoot->ActiveInScene());

  // This is step 44, the last of rank 4. Stones are still there, but with nothing left to buy both
  // the price and the red dot must go.
  GiveStep(4, 10);
  EXPECT_TRUE(page->tips->Active());
  EXPECT_FALSE(page->CostPanel->Active() || IsRed());
}

}  // namespace G
