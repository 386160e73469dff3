/*
 * Checks the bag page for books with its three tabs: looking, resolving and restoring. The page is
 * shown directly from its template and told by note which kind to list; the tests then read the
 * cells, the selection and the preview in the confirm window. Resolving and restoring each lead
 * from a selection through that window to a request. The bag may change between these steps, and
 * the selection has to follow the books rather than the cells.
 */
#include "config/records/NewItemPo.h"
#include "engine/widgets/LoopList.h"
#include "features/items/widgets/ItemIconCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"
#include "features/martial/parcel/WuXueParcelView.h"
#include "features/martial/widgets/WuXueIcon.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "hud/HudNotes.h"
#include "tests/features/martial/MartialTest.h"
#include "ui/Widgets.h"

class MartialParcel : public MartialTest {
 protected:
  using Page = G::WuXueParcelView;
  using Gains = std::vector<std::pair<int, std::string>>;

  void Open(Page::Tab tab = Page::Bag) {
    G::UIManager::ShowUIAsync({.path = Page::kTemplate});
    page = View<Page>();
    Notify(G::NotificationConstant::SHOW_WUXUE_PARCEL_VIEW,
           G::WuXueParcelPage{engine::RefTo(&page->Node()), G::WuXueParcelKind::Outer});
    if (tab != Page::Bag) Press(page->toggles.at(tab));
  }
  engine::Ref<G::WuXueParcelItem> Cell(int i) {
    return page->wuXueScrollRect->Cells().at(i)->Get<G::WuXueParcelItem>();
  }
  Ids Listed(bool onlySelected = false) {
    Ids ids;
    // Blank cells follow the books to fill the page, so the first one without an item ends the
    // list. The loop needs such a cell and does not stop at the end of the list itself.
    for (int i = 0; Cell(i)->item; ++i) {
      if (!onlySelected || Cell(i)->wuXueIcon->imgSelect->Node().Active()) ids.push_back(Cell(i)->item->wuXueVo->uId);
    }
    return ids;
  }
  Ids Selected() { return Listed(true); }
  static engine::Ref<G::WuXueParcelConfirmView> Question() { return View<G::WuXueParcelConfirmView>(); }
  static Gains Preview() {
    Gains gains;
    for (const auto& node : Question()->list->Cells()) {
      const auto cell = node->Get<G::ItemIconCell>();
      gains.emplace_back(cell->itemPo->id, cell->txtItemCount->GetText());
    }
    return gains;
  }

  engine::Ref<Page> page;
};

TEST_F(MartialParcel, ListsOneKindInOrderAndKeepsItsSelection) {
  Open();
  EXPECT_EQ(page->txtParcelCount->GetText(), "0/150");
  EXPECT_TRUE(page->noSelectWuXue->Active());
  GiveBooks({{1, kOuter2}, {2, kOuter, 0, 1}, {3, kInner}, {4, kOuter, 2, 0}, {5, kOuter}});
  // Within kOuter the untouched book comes before the studied one and that before the one with a
  // star; kOuter2 follows. Book 3 is an inner art and is left out here.
  EXPECT_EQ(Listed(), (Ids{5, 4, 2, 1}));
  EXPECT_EQ(Selected(), Ids{5});
  EXPECT_EQ(page->txtParcelCount->GetText(), "4/150");

  Press(Cell(2)->wuXueIcon);
  // Book 2 moves from cell 2 to cell 1 when book 4 goes. The selection must move with it.
  TakeBook(4);
  EXPECT_EQ(Selected(), Ids{2});
  EXPECT_EQ(page->skillInfo->vo, Book(2));
  EXPECT_FALSE(page->noSelectWuXue->Active());

  std::vector<TestBook> many;
  while (many.size() < 151) many.push_back({std::ssize(many)});
  GiveBooks(many);
  EXPECT_EQ(page->wuXueScrollRect->Count(), 156) << "whole lines";
}

TEST_F(MartialParcel, MarkedUntouchedBooksAreResolvedAfterAQuestion) {
  GiveBooks({{1, kOuter}, {2, kOuter, 1, 0}, {3, kOuter}, {4, kOuter2}});
  Open(Page::Resolve);
  EXPECT_EQ(Listed(), (Ids{1, 3, 4}));
  EXPECT_FALSE(page->btnDecompose->interactable);
  // Presses mark and unmark: 1, 3 and 4 are marked, then 3 is pressed again and dropped. The
  // details still show book 3, the last one pressed.
  for (const int cell : {0, 1, 2, 1}) Press(Cell(cell)->wuXueIcon);
  EXPECT_EQ(Selected(), (Ids{1, 4}));
  EXPECT_EQ(page->skillInfo->vo, Book(3));

  Press(page->btnDecompose);
  // The preview adds up what the two marked books give, one line for each item.
  EXPECT_EQ(Preview(), (Gains{{kScrap, "10"}, {100002, "200"}}));
  EXPECT_TRUE(Question()->title0->Active() && !Question()->title1->Active());
  // Closing the question by note must not count as consent.
  Notify(G::NotificationConstant::ELF_ClOSE_SECOND_VIEW);
  EXPECT_FALSE(Question() || Sent<msg::C2SMartialResolve>());
  Press(page->btnDecompose);
  // Book 4 is put on while the question is open, so the ids have to be checked again on
  // confirming.
  GiveSlots({{}, TestBook{4, kOuter2}});
  Press(Question()->btnConfirm);
  EXPECT_EQ(Sent<msg::C2SMartialResolve>()->id, Ids{1}) << "the other one has been put on meanwhile";
  EXPECT_FALSE(Question());

  TakeBook(1);
  EXPECT_EQ(Selected(), Ids{});
  EXPECT_FALSE(page->btnDecompose->interactable);
}

TEST_F(MartialParcel, RestoringGivesBackTheBookAndAllThatWasSpent) {
  GiveBooks({{1, kOuter}, {2, kOuter, 2, 0}, {3, kOuter2, 4, 2}});
  Open(Page::Restore);
  EXPECT_EQ(Listed(), (Ids{2, 3}));
  Press(page->btnRestore);
  // Book 2 has study 2: its two levels cost 3 items, and the book itself comes back as one.
  EXPECT_EQ(Preview(), (Gains{{kStudyItem, "3"}, {kOuter, "1"}}));
  Notify(G::NotificationConstant::HIDE_WUXUE_PANEL_VIEW);
  EXPECT_FALSE(Question());

  Press(Cell(1)->wuXueIcon);
  Press(page->btnRestore);
  // Four levels cost 10 items. The 4 books are the book itself and the copies spent, 1 for the
  // first star and 2 for the second. The stars also took 6 items, 2 and then 4.
  EXPECT_EQ(Preview(), (Gains{{kStudyItem, "10"}, {kOuter2, "4"}, {kUnderstandItem, "6"}}));
  Press(Question()->btnConfirm);
  EXPECT_EQ(Sent<msg::C2SMartialReduction>()->id, 3);

  // An untouched book has nothing to give back, so the list is empty and the button disappears.
  GiveBooks({{1, kOuter}});
  EXPECT_FALSE(page->btnRestore->Node().Active());
}
