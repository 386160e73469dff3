/*
 * Checks the bag page for martial books, which has a filtered list, a section that resolves books
 * and one that restores them. The model keeps the ticked ids and the lists of both sections, and
 * each change of the books sorts them anew. Presets tick books in bulk, and a press on a row
 * changes a single tick. Resolving goes through a confirm window before anything is sent, and
 * restoring works on the one book chosen in a window of its own.
 */
#include "engine/widgets/DropDown.h"
#include "features/items/widgets/ItemCell.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/bag/WuXueRestoreMediator.h"
#include "features/martial/parcel/WuXueParcelConfirmMediator.h"
#include "features/martial/parcel/WuXueParcelView.h"
#include "tests/features/martial/StudyTest.h"
#include "ui/lists/DynamicInfinityListRenderer.h"

class BookBag : public StudyTest {
 protected:
  // From the page that lists one kind of books.
  static engine::Ref<G::WuXueBagView> Open() {
    Notify(G::NotificationConstant::SHOW_WUXUE_PANEL_VIEW, 4);
    Press(View<G::WuXueParcelView>()->btnAllBooks);
    return View<G::WuXueBagView>();
  }
};

TEST_F(BookBag, FiltersByStarsAndLevelAndListsTheBestFirst) {
  GiveBooks({{1, kOuter, 1, 0}, {2, kOuter, 5, 0}, {3, kOuter2, 2, 1}, {4, kOuter, 0, 3}});
  const auto page = Open();
  EXPECT_EQ(page->txtBagCount->GetText(), "4/300");
  // Each case is the star entry, the level entry and the ids expected. Understanding counts before
  // study: book 4 with 0 and 3 leads, then book 3 with 2 and 1, then 2 and 1 by their study of 5
  // and 1.
  for (const auto& [stars, band, ids] : std::vector<std::tuple<int, int, Ids>>{
           {0, 0, {4, 3, 2, 1}}, {1, 0, {2, 1}}, {3, 0, {4}}, {0, 1, {4, 3, 2, 1}}, {2, 1, {3}}, {0, 2, {}}}) {
    page->dropdownStarList->SetValue(stars);
    page->dropdownXiuWeiList->SetValue(band);
    EXPECT_EQ(IdsOf(*page->wuxueDynList->GetDataProvider<G::WuXueProxy::Book>()), ids) << stars << band;
  }
  // The last case matches no book, so the list gives way to this text.
  EXPECT_EQ(page->noBook->GetText(), TextOf(12020312));
}

TEST_F(BookBag, PresetsTickBooksThatAreNotWornAndThePlayerHasTheLastWord) {
  GiveSlots({{}, TestBook{20, kOuter, 2, 0}});
  // Book 5 has an understanding and book 20 is worn, so no preset ticks them, not even 0, which
  // takes the other four.
  GiveBooks({{1, kOuter, 1}, {2, kOuter, 3}, {3, kOuter, 0}, {4, kOuter2, 2}, {5, kOuter, 0, 1}, {20, kOuter, 2}});
  const auto page = Open();
  for (const auto& [preset, ids] :
       std::vector<std::pair<int, Ids>>{{1, {1, 3}}, {2, {1, 3}}, {3, {3}}, {4, {}}, {0, {4, 2, 1, 3}}}) {
    page->dropdownResolveList->SetValue(preset);
    EXPECT_EQ(Model().selectResolveIds, ids) << preset;
  }
  Press(RowOf<G::WuXueResolveItem>(2)->wuXueIcon);
  // Book 2 was ticked by preset 0, so the press spares it. The total of 4 leaves out books 5 and
  // 20.
  EXPECT_EQ(page->txtSelectCount->GetText(), "3/4");
  EXPECT_EQ(page->txtFenJie->GetText(), "<color=#4D5061FF>0</color> +4");
  Press(page->btnResolve);
  // The button only opens the confirm window; the request waits for the button there.
  EXPECT_FALSE(Sent<msg::C2SMartialResolve>());
  Press(View<G::WuXueParcelConfirmView>()->btnConfirm);
  EXPECT_EQ(Sent<msg::C2SMartialResolve>()->id, (Ids{4, 1, 3}));

  Press(page->toggleAuto);
  EXPECT_TRUE(Sent<msg::C2SMartialResolveStatus>()->status);
  Receive(msg::S2CMartialResolveStatus{.status = false});
  // The server's answer moves the toggle without sending the status back, or the two would keep
  // answering each other.
  EXPECT_FALSE(page->toggleAuto->IsOn() || Sent<msg::C2SMartialResolveStatus>());
}

TEST_F(BookBag, NewsKeepWhatThePlayerHasSparedAndPutTheBookToRestoreAway) {
  GiveBooks({{1}, {2}, {3, kOuter, 4, 2}});
  const auto page = Open();
  // Opening has ticked books 1 and 2, and this takes book 2 out again. The news of book 4 must not
  // tick it anew.
  Press(RowOf<G::WuXueResolveItem>(2)->wuXueIcon);
  GiveBook({4});
  EXPECT_EQ(Model().selectResolveIds, (Ids{1, 4})) << "the preset ticks only the new one";
  Press(page->btnShowRestore);
  Press(page->btnSelect);
  Press(RowOf<G::WuXueRestoreItem>(3)->btnSelect);
  EXPECT_TRUE(page->btnRestore->interactable);
  // Any new book empties the restore section, so the button can't act on a choice that is no
  // longer shown.
  GiveBook({5});
  EXPECT_FALSE(page->btnRestore->interactable) << "what is out of sight isn't restored";
}

TEST_F(BookBag, RestoresOnlyTheBookThatIsShown) {
  GiveBooks({{1, kOuter, 4, 2}, {2, kInner, 6, 3}, {3}});
  const auto page = Open();
  Press(page->btnShowRestore);
  Press(page->btnSelect);
  ASSERT_TRUE(View<G::WuXueRestoreView>());
  // Book 3 has neither study nor understanding, so there is nothing to restore.
  EXPECT_FALSE(RowOf<G::WuXueRestoreItem>(3));
  Press(RowOf<G::WuXueRestoreItem>(2)->btnSelect);
  EXPECT_FALSE(View<G::WuXueRestoreView>());
  EXPECT_TRUE(Shown(page->restoreList.at(1)) && !Shown(page->restoreList.at(2)));
  Press(page->btnRestore);
  EXPECT_EQ(Sent<msg::C2SMartialReduction>()->id, 2);
  Press(page->btnShowResolve);
  EXPECT_EQ(page->txtSelectCount->GetText(), "0/1") << "the section begins with none ticked";
  Press(page->dropdownResolveList);
  // Picks from the unfolded list as a player does, because the wanted entry is the one already
  // shown and its value doesn't change.
  Press(page->dropdownResolveList->Node().Find("Unfolded")->Child(1));
  EXPECT_EQ(page->txtSelectCount->GetText(), "1/1") << "the shown preset can be chosen again";
  // Back at study 0 and understanding 0, as after a restoration, book 2 moves from one section's
  // list to the other.
  GrowBook({2, kInner, 0, 0});
  EXPECT_EQ(IdsOf(Model().wuXueResolveList), (Ids{2, 3})) << "it can be resolved now";
  EXPECT_EQ(IdsOf(Model().wuXueRestoreLis), Ids{1});
  TakeBook(3);
  EXPECT_FALSE(page->btnRestore->interactable);
}
