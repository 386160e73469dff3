/*
 * Checks studying and understanding outer arts, on the skill panel's study page and on the
 * understanding page of its own. Each test sets the bag, the materials and the slots, presses
 * buttons and compares the request with the books and levels that should be used. Books are chosen
 * by the panel, by btnAll or by hand, and changes in the bag while a choice stands are the main
 * concern. In the requests type 1 is an outer art and pos its slot.
 */
#include "features/cultivation/CultivationNotes.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/items/ResourcePointType.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/study/WaiGongWuXueStudyMediator.h"
#include "features/martial/study/WaiGongWuXueUnderstandMediator.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/features/martial/StudyTest.h"
#include "ui/dialogs/MessageBoxView.h"

class OuterStudy : public StudyTest {
 protected:
  void Open(const TestBook& art) {
    OpenFeatures({G::OpenSystemType::OPEN_SYSTEM_STUDY, G::OpenSystemType::OPEN_SYSTEM_WAIGONG_STUDY});
    // The art always sits in slot 2 between two empty ones, so requests carry pos 2 and slot 3
    // serves as the empty slot to press.
    GiveSlots({{}, art, {}});
    Notify(G::NotificationConstant::SHOW_SKILL_PANEL, G::GlobalPanelEnum::SkillPanelIndex::STUDYVIEW);
    page = View<G::WaiGongWuXueStudyView>();
  }

  engine::Ref<G::WaiGongWuXueStudyView> page;
};

TEST_F(OuterStudy, QuickStudyTakesWhatBagCultivationAndStageAllow) {
  struct Case {
    int items, cultivation, levels;
  };
  Open({20, kOuter, 0, 0});
  // Levels 1 and 2 cost 3 items together, so 2 items allow one level and 3 allow two. With 99
  // items cultivation 0 still allows one, and cultivation 3 allows no more than two, as the stage
  // without stars ends at level 2.
  for (const auto& [items, cultivation, levels] : {Case{2, 3, 1}, Case{3, 3, 2}, Case{99, 0, 1}, Case{99, 3, 2}}) {
    Cultivate(cultivation);
    GiveItem(kStudyItem, items, 1);
    EXPECT_EQ(page->study->txtNext->GetText(), std::to_string(levels) + TextOf(19910113));
    Press(page->study->btnStudy);
    const auto request = Sent<msg::C2SMartialUpLevel>();
    EXPECT_EQ(std::tuple(request->type, request->pos, request->num), std::tuple(1, 2, levels)) << items;
  }
  // The second button asks for a single level even where two are possible.
  Press(page->study->btnStudy1);
  EXPECT_EQ(Sent<msg::C2SMartialUpLevel>()->num, 1);

  Heard refreshed(G::NotificationConstant::REFRESH_SET_QUICK_WUXUE_STUDY);
  Press(page->study->btnMoreStudy);
  EXPECT_EQ(refreshed.Times(), 1);
  EXPECT_TRUE(page->study->imgGou->Active()) << "it has no off state";
}

TEST_F(OuterStudy, SaysWhatIsLackingAndGivesWayAtTheEndOfTheStage) {
  Open({20, kOuter, 3, 1});
  const auto study = page->study;
  EXPECT_FALSE(study->goCanStudy->Active());
  EXPECT_EQ(study->txtNoStudy->GetText(), G::Localized(19911079, TextOf(12010201) + TextOf(12010212)));
  Cultivate(2);
  // Cultivation now suffices, but level 4 costs 4 items and there are 3. The panel shows the cost
  // with both buttons disabled.
  GiveItem(kStudyItem, 3);
  EXPECT_TRUE(study->goCanStudy->Active());
  EXPECT_FALSE(study->btnStudy->interactable || study->btnStudy1->interactable);
  EXPECT_EQ(study->txtStudyCout->GetText(), "研习十次");
  EXPECT_EQ(Count(study->cells.at(0)), "3/4");
  // With one star the stage runs from level 2 to 4, so level 3 is 1 of 2 steps.
  EXPECT_EQ(study->txtProgress->GetText(), "1/2");
  const auto health = study->goRepairAttribute->Child(0)->Get<G::WuXueTipAttribute>();
  EXPECT_EQ(health->txtCurNum->GetText() + health->txtAddNum->GetText(), "1190(70)");

  // Level 4 ends the stage, and the understanding panel takes the place of the study panel without
  // the page being reopened.
  Receive(msg::S2CMartialUpLevel{.type = 1, .pos = 2, .level = 4});
  EXPECT_FALSE(Shown(study));
  EXPECT_TRUE(Shown(page->underStandPanel->btnUnderstand));
  Press(page->skillsView->SlotView(3));
  EXPECT_TRUE(page->Goto->Active());
  EXPECT_FALSE(Shown(page->underStandPanel));
}

TEST_F(OuterStudy, UnderstandingUsesUntouchedCopiesAndWhatThePlayerHasAgreedTo) {
  // Books 2 to 5 are untouched copies, and 3 are needed. Book 1 is studied and does not count. Of
  // the books with a star, 8 and 7 are taken and 6 is left, because it is of the art itself.
  GiveBooks({{1, kOuter, 1, 0}, {2}, {3}, {4}, {5}, {6, kOuter, 0, 1}, {7, kInner, 0, 1}, {8, kOuter2, 0, 1}});
  GiveItem(kUnderstandItem, 6);
  Open({20, kOuter, 6, 2});
  const auto panel = page->underStandPanel;
  EXPECT_EQ(Count(panel->copiesCell), "4/3");
  Press(panel->btnAll);
  EXPECT_FALSE(Shown(panel->btnAll));
  GivePoint(G::ResourcePointType::COPPER, 25);
  Press(panel->btnUnderstand);
  const auto question = View<G::MessageBoxView>();
  EXPECT_FALSE(Sent<msg::C2SMartialUpStar>()) << "no cell shows the books that have grown";
  // The question stands for the books it was asked about. Although the new item resets the panel's
  // choice, agreeing must still send 2, 3, 4 and 8, 7.
  GiveItem(kScrap);
  EXPECT_TRUE(Shown(panel->btnAll)) << "a find begins the choice anew";
  Press(question->btnOk);
  const auto request = Sent<msg::C2SMartialUpStar>();
  EXPECT_EQ(std::tuple(request->type, request->pos, request->id1, request->id2),
            std::tuple(1, 2, Ids{2, 3, 4}, Ids{8, 7}));

  Receive(msg::S2CMartialUpStar{.type = 1, .pos = 2, .starLevelId = 3});
  Receive(msg::S2CMartialUpLevel{.type = 1, .pos = 2, .level = 7});
  // Three stars and level 7 leave no next step to show, and the three star attributes are told
  // without colour.
  EXPECT_FALSE(Shown(panel->nextWuXue));
  EXPECT_EQ(Lines(panel->goStarAttribute), (Texts{TextOf(12020103), TextOf(12020101), TextOf(12020102)}));
}

TEST_F(OuterStudy, ACopyThatComesMeanwhileCompletesTheStep) {
  GiveItem(kUnderstandItem, 2);
  Open({20, kOuter, 2, 0});
  EXPECT_FALSE(page->underStandPanel->btnUnderstand->interactable);
  // No one presses a cell here: the panel picks the new copy itself and enables the button.
  GiveBook({2});
  Press(page->underStandPanel->btnUnderstand);
  EXPECT_EQ(Sent<msg::C2SMartialUpStar>()->id1, Ids{2});
}

TEST_F(OuterStudy, NoWornOrGrownBookIsUsedUp) {
  GiveBooks({{21}, {2}, {3}});
  GiveItem(kUnderstandItem, 2);
  Open({20, kOuter, 2, 0});
  // Book 21 is now worn in slot 3 and book 2 is about to be studied, both after the panel made its
  // choice. It must choose again and end with book 3.
  GiveSlots({{}, TestBook{20, kOuter, 2, 0}, TestBook{21}});
  GrowBook({2, kOuter, 1, 0});
  Press(page->underStandPanel->btnUnderstand);
  EXPECT_EQ(Sent<msg::C2SMartialUpStar>()->id1, Ids{3});
}

TEST_F(OuterStudy, ThePlayerChoosesTheBooksOnTheUnderstandingPage) {
  using Cell = G::WuXueUnderstandChoosCell;
  GiveBooks({{1}, {2}, {3}, {4}, {6, kOuter2, 0, 1}, {7, kInner, 0, 1}, {8, kOuter, 0, 1}});
  GiveItem(kUnderstandItem, 6);
  GiveSlots({{}, TestBook{20, kOuter, 6, 2}, TestBook{21, kOuter2}});
  const auto host = Host<G::WaiGongWuXueUnderstandView>(G::NotificationConstant::SHOW_WAIGONG_WUXUE_UNDERSTAND_VIEW);
  const auto panel = host->understand;
  Press(panel->copiesCell->Node().Find("imgQuality"));
  const auto choice = View<G::WuXueUnderstandChoosView>();
  EXPECT_EQ(choice->txtTitle->GetText(), "外功选择");
  // The panel has chosen 1, 2 and 3 itself. Pressing 4 is refused, pressing 1 takes it out, and
  // that leaves 2 of 3. Book 4 fits afterwards.
  for (const int id : {4, 1}) Press(RowOf<Cell>(id));  // the first is one too many
  EXPECT_EQ(Count(panel->copiesCell), "2/3");
  Press(RowOf<Cell>(4));
  EXPECT_EQ(RowOf<Cell>(4)->txtState->GetText(), TextOf(19910136));
  Press(choice->btnConfirm);

  Press(panel->oneStarCell->Node().Find("imgMask"));
  // The loss of a book begins the choice anew: the copies go from 2, 3, 4 back to 1, 2, 3, as the
  // request shows. Books 8 and 7 are pressed after it and therefore stay.
  TakeBook(6);
  EXPECT_FALSE(RowOf<Cell>(6)) << "it has gone meanwhile";
  for (const int id : {8, 7}) Press(RowOf<Cell>(id)->icon);
  Notify(G::NotificationConstant::HIDE_WUXUE_UNDERSTAND_CHOOS_VIEW);
  // The request goes out without a question here, since the player picked the books with stars by
  // hand.
  Press(panel->btnUnderstand);
  const auto request = Sent<msg::C2SMartialUpStar>();
  EXPECT_EQ(std::pair(request->id1, request->id2), std::pair(Ids{1, 2, 3}, Ids{8, 7}));

  Press(host->skillsView->SlotView(3));
  EXPECT_FALSE(Shown(panel));
  EXPECT_EQ(host->txtGoto->GetText(), TextOf(19910131));
  Press(host->btnGoto);
  EXPECT_FALSE(host);
}
