/*
 * Checks the study page for inner arts and the windows reached from it. Meridians and books arrive
 * as server messages, Open leads to the page through the martial panel, and presses are checked by
 * the requests they send. A request alone changes nothing on the page; the test plays the server's
 * answer where the next state is needed. Throughout, type 2 in a request means an inner art and
 * pos is its meridian.
 */
#include "engine/canvas/Ui.h"
#include "features/cultivation/meridians/JingMaiCells.h"
#include "features/cultivation/meridians/NeiGongAssembleView.h"
#include "features/cultivation/widgets/RoleWuXueSlot.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/OwnNotes.h"
#include "features/martial/panel/WuXueMediator.h"
#include "features/martial/study/WuXueStudyMediator.h"
#include "features/martial/study/WuXueUnderstandMediator.h"
#include "features/martial/widgets/WuXuePanelLeftCommonView.h"
#include "features/martial/widgets/WuXueReplacePanel.h"
#include "hud/unlock/OpenSystemType.h"
#include "tests/features/martial/StudyTest.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

class InnerStudy : public StudyTest {
 protected:
  void Open(const char* meridian) {
    OpenFeature(G::OpenSystemType::OPEN_SYSTEM_STUDY);
    // Tab 3 is the study page, and the note's type carries the meridian as text. The feature has
    // to be opened first, or the panel refuses the tab.
    G::NoteSender::SendAny(G::NotificationConstant::SHOW_WUXUE_PANEL_VIEW, 3, meridian);
    Settle();
    page = View<G::WuXueStudyView>();
  }
  // Meridians count from 1, the list of slots from 0.
  engine::Ref<G::RoleWuXueSlot> Slot(int meridian) { return page->skillView->neiGongWuXueSkills.at(meridian - 1); }

  engine::Ref<G::WuXueStudyView> page;
};

TEST_F(InnerStudy, AnArtIsPlacedReplacedAndTakenOut) {
  GiveMeridian(1, TestBook{20, kInner2});
  GiveMeridian(2);
  GiveBooks({{1, kInner}});
  Open("0");
  // The type "0" names no meridian, and the page chooses slot 8. Meridian 8 has not been given, so
  // the page shows Goto in place of an art.
  EXPECT_EQ(page->skillView->selectSlot, Slot(8));
  EXPECT_TRUE(page->Goto->Active());
  // Meridian 2 is open and empty while a fitting book lies in the bag, so it is marked. Meridian 1
  // is occupied and is not.
  EXPECT_TRUE(Slot(2)->wuxueIcon->redPoint->Active() && !Slot(1)->wuxueIcon->redPoint->Active());

  Press(Slot(2));
  Press(View<G::WuXueReplaceItem>()->btnStudy);
  const auto placed = Sent<msg::C2SAddSkillInMeridian>();
  EXPECT_EQ(std::pair(placed->meridianId, placed->id), std::pair(2, std::int64_t{1}));

  Press(Slot(1));
  EXPECT_FALSE(page->buttonPanel->Active());
  // The first press only chooses the slot. The buttons belong to a press on the slot already
  // chosen, so btnReplace can be used after this one.
  Press(Slot(1));
  Press(page->btnReplace);
  EXPECT_FALSE(Shown(page->study));
  Press(page->replacePanel->btnBack);
  EXPECT_TRUE(Shown(page->study));
  // With its only book gone the replace panel has nothing to list and no way back of its own;
  // pressing the slot again returns to the study panel.
  TakeBook(1);
  Press(Slot(1));
  Press(page->btnReplace);
  EXPECT_FALSE(Shown(page->replacePanel->btnBack)) << "there is no list";
  Press(Slot(1));
  EXPECT_TRUE(Shown(page->study));
  Press(page->btnRemove);
  EXPECT_EQ(Sent<msg::C2SDownSkillInMeridian>()->meridianId, 1);
  // The art leaves the slot with this answer, not with the request, and the page then turns to the
  // books that could be placed.
  Receive(msg::S2CDownSkillInMeridian{.meridianId = 1});
  EXPECT_TRUE(Shown(page->replacePanel));
  Press(page->leftCommonView->btnStar);
  EXPECT_EQ(View<G::StarMasterView>()->Node().Parent(), engine::RefTo(&page->Node()));
}

TEST_F(InnerStudy, AnArtGoesToTheMeridianChosenHereNotToThatOfTheMeridiansPage) {
  GiveMeridian(1);
  GiveMeridian(2, TestBook{20, kInner2});
  GiveBooks({{1, kInner}});
  Notify(G::NotificationConstant::SHOW_WUXUE_PANEL_VIEW, 0);
  // This leaves a choice behind on the meridians page. The page opened next for meridian 2 must
  // not take it over when it sends its request.
  Press(View<G::NeiGongAssembleView>()->Icon(1));
  Open("2");
  Receive(msg::S2CDownSkillInMeridian{.meridianId = 2});
  Press(View<G::WuXueReplaceItem>()->btnStudy);
  EXPECT_EQ(Sent<msg::C2SAddSkillInMeridian>()->meridianId, 2);
}

TEST_F(InnerStudy, TheWayHereNamesAMeridianOnlyOnce) {
  Open("1");
  Press(Slot(2));
  // Leaving the tab and returning without a type keeps slot 2. If the type of the first opening
  // were kept, the page would jump back to slot 1.
  for (const int tab : {0, 3}) Notify(G::NotificationConstant::SHOW_WUXUE_PANEL_VIEW, tab);
  EXPECT_EQ(page->skillView->selectSlot, Slot(2));
}

TEST_F(InnerStudy, AllArtsOnOfferCanBeReached) {
  GiveMeridian(1);
  GiveBooks({{1, kInner}, {2, kInner}, {3, kInner}, {4, kInner}, {5, kInner}, {6, kInner}, {7, kInner}, {8, kInner}});
  Open("1");
  // The list makes rows just for what is in view, so the eighth book has none until the list is
  // dragged.
  EXPECT_FALSE(RowOf<G::WuXueReplaceItem>(8));
  Run(0.5f);  // it has come to rest at the top
  EXPECT_TRUE(engine::Ui::Drag(engine::RefTo(&page->replacePanel->replaceList->Node()), {0, 600}));
  Run(1);
  Press(RowOf<G::WuXueReplaceItem>(8)->btnStudy);
  EXPECT_EQ(Sent<msg::C2SAddSkillInMeridian>()->id, 8);
}

TEST_F(InnerStudy, AStageIsStudiedAndThenUnderstood) {
  Cultivate(3);
  // Two stars let the art be studied up to level 6. From level 4 that leaves 2 levels, which is
  // the num expected below, however many items there are.
  GiveMeridian(3, TestBook{20, kInner, 4, 2});
  GiveBooks({{1, kInner}, {2, kInner}, {3, kInner}, {4, kOuter, 0, 1}});
  GiveItem(kStudyItem, 99);
  Open("3");
  Press(page->study->btnStudy);
  const auto study = Sent<msg::C2SMartialUpLevel>();
  EXPECT_EQ(std::tuple(study->type, study->pos, study->num), std::tuple(2, 3, 2));

  // Level 6 ends the stage, and the page changes from studying to understanding.
  Receive(msg::S2CMartialUpLevel{.type = 2, .pos = 3, .level = 6});
  Run(0.5f);
  const auto panel = page->understand;
  EXPECT_EQ(Lines(engine::RefTo(&panel->curGoStarAttributeList->Node())),
            (Texts{TextOf(12020103), TextOf(12020101), "<color=#FFFFFF>" + TextOf(12020102) + "</color>"}));
  EXPECT_FALSE(Shown(panel->btnAll)) << "items are lacking, too";
  // The third star takes 6 of these items, 3 untouched copies and 2 books with one star. Only book
  // 4 has a star, so the tip names 1 as lacking until book 5 arrives.
  GiveItem(kUnderstandItem, 6);
  Press(panel->btnAll);
  EXPECT_EQ(Tips(), G::Localized(22000023, 1));
  GiveBook({5, kInner2, 0, 1});
  Press(panel->btnAll);
  Press(panel->btnUnderstand);
  Press(View<G::MessageBoxView>()->btnOk);
  const auto request = Sent<msg::C2SMartialUpStar>();
  EXPECT_EQ(std::tuple(request->type, request->pos, request->id1, request->id2),
            std::tuple(2, 3, Ids{1, 2, 3}, Ids{4, 5}));
}

TEST_F(InnerStudy, TheUnderstandingPageAsksForStudyAndPicksOnlyUntouchedCopies) {
  GiveMeridian(1, TestBook{20, kInner, 3, 1});
  GiveBooks({{1, kInner, 2, 0}, {2, kInner, 0, 1}, {3, kInner}});
  const auto host = Host<G::WuXueUnderstandView>(G::NotificationConstant::SHOW_WUXUE_UNDERSTAND_VIEW);
  // At one star the stage ends at level 4, and the art stands at 3, so the page names level 4 as
  // what to reach first.
  EXPECT_EQ(host->understand->txtNoDes->GetText(), G::Localized(19910132, 4));
  EXPECT_FALSE(Shown(host->understand->btnUnderstand));
  // The second star takes 2 copies. Book 1 is studied and book 2 has a star, which leaves book 3
  // alone.
  EXPECT_EQ(Count(host->understand->copiesCell), "1/2");
  Press(host->understand->copiesCell->Node().Find("imgQuality"));
  EXPECT_EQ(View<G::WuXueUnderstandChoosView>()->txtTitle->GetText(), "内功选择");
  Notify(G::NotificationConstant::HIDE_WUXUE_UNDERSTAND_CHOOS_VIEW);
  Press(host->skillView->neiGongWuXueSkills.at(1));
  EXPECT_EQ(host->txtGoto->GetText(), TextOf(19910118));
}

TEST_F(InnerStudy, TheOverviewShowsThePlacedArts) {
  GiveSlots({TestBook{19}, {}, TestBook{20, kOuter2}});
  GiveMeridian(2, TestBook{21, kInner});
  Receive(msg::S2CMartialAchievement{.sumStar = 12, .sumXiuWei = 10});
  Open("1");
  Press(page->leftCommonView->btnOverview);
  const auto window = View<G::WuXueView>();
  // The window leaves out the first outer slot, so book 19 has no icon. Index 1 of the outer list
  // is therefore slot 3, while index 1 of the inner list is meridian 2.
  EXPECT_EQ(window->Node().AllBelow<G::WuXueIcon>().size(), 2u);
  EXPECT_EQ(window->waiGongList.at(1)->wuXueIcon->wuXueVo->uId, 20);
  EXPECT_EQ(window->neiGongList.at(1)->wuXueIcon->wuXueVo->uId, 21);
  EXPECT_EQ(window->stars.txtLevel->GetText() + window->xiuWei.txtLevel->GetText(), "Lv2Lv1");
  Press(window->btnClose);
  EXPECT_FALSE(window);
}

TEST_F(InnerStudy, AnArtWithoutStarsToReachIsFull) {
  constexpr int kPlainArt = 282003;
  GiveMeridian(1, TestBook{20, kPlainArt, 7});
  Open("1");
  // An item that arrives refreshes the panel, which must stay full and not bring the button back.
  GiveItem(kUnderstandItem);
  EXPECT_TRUE(page->understand->goFull->ActiveInScene());
  EXPECT_FALSE(Shown(page->understand->btnUnderstand));
}

TEST_F(InnerStudy, ARaisedBookIsChosenOnlyAfterAQuestion) {
  GiveBooks({{1, kInner, 4, 2}});
  // The window writes into the very list it is handed, so the test can read the choice from its
  // own reference. Pressing the row leaves it empty until the question is answered.
  const engine::List<std::int64_t> chosen{Ids()};
  Notify(G::NotificationConstant::SHOW_WUXUE_UNDERSTAND_CHOOS_VIEW,
         G::BooksToChoose{G::GlobalPanelEnum::WuXueUnderstandChoos::ONESTAR, engine::List<G::WuXueProxy::Book>{Book(1)},
                          chosen, 1, false});
  Press(RowOf<G::WuXueUnderstandChoosCell>(1));
  EXPECT_TRUE(chosen->empty());
  Press(View<G::MessageBoxView>()->btnOk);
  EXPECT_EQ(*chosen, Ids{1});
}
