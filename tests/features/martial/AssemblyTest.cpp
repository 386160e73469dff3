/*
 * Checks the page on which outer arts are put into the slots of the skill bar. Picking a slot
 * decides which books are listed, and the buttons in a book's cell send requests to wear, replace
 * or unload it. The slots change only when the server's answer arrives, and the list follows the
 * news about slots and books. Before a request is sent the page checks for itself that no other
 * slot holds the art and that the worn skill isn't cooling down.
 */
#include "config/records/NewSkillPo.h"
#include "features/cultivation/RoleWuXueSlotProxy.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/widgets/SkillSlotsView.h"
#include "features/martial/MartialNotes.h"
#include "features/martial/assembly/WaiGongAssembleView.h"
#include "features/martial/widgets/WuXueTipView.h"
#include "tests/Tap.h"
#include "tests/features/martial/MartialTest.h"
#include "ui/UIManager.h"
#include "ui/Widgets.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "world/combat/GameCDMgr.h"

class MartialAssembly : public MartialTest {
 protected:
  using Page = G::WaiGongAssembleView;

  void Open() {
    // The page must exist before the notification, which hands it its own node.
    G::UIManager::ShowUIAsync({.path = Page::kTemplate});
    page = View<Page>();
    Notify(G::NotificationConstant::SHOW_WAIGONG_ASSEMBLE_VIEW, engine::RefTo(&page->Node()));
  }
  void Pick(int position) { Press(page->skillSlotsView->SlotView(position)); }
  // Reads the data behind the list in its order, whether or not a row has a cell.
  Ids Offered() { return IdsOf(*page->listWuxue->GetDataProvider<G::WuXueProxy::Book>()); }
  // Gives an empty reference when no cell shows the book, which a test can use to see that it
  // isn't offered.
  engine::Ref<G::WaiGongAssembleCell> CellOf(std::int64_t id) {
    for (const auto& cell : page->listWuxue->Node().AllBelow<G::WaiGongAssembleCell>()) {
      if (cell->vo->uId == id) return cell;
    }
    return {};
  }

  engine::Ref<Page> page;
};

TEST_F(MartialAssembly, WithoutArtsOnlyAnOpenSlotPointsToWhereTheyAreWon) {
  GiveSlots({{}});
  GiveBooks({{1, kOuter}});
  Open();
  EXPECT_TRUE(page->goNo->Active());
  EXPECT_FALSE(page->btnRec->Node().Active());
  GiveBooks({{1, TestBook::kForeign}});
  // Opens position 2 for a player whose only book is of a foreign school, so the open slot has
  // nothing to offer.
  Receive(msg::S2COpenSkillPositionLv{engine::New<msg::SkillPositionLvMsg>(2, 1)});
  Pick(2);
  EXPECT_TRUE(page->btnRec->Node().ActiveInScene());
  EXPECT_FALSE(page->btnGetWay->Node().Active());
}

TEST_F(MartialAssembly, OffersTheBestBookOfEachArtThatNoOtherSlotHolds) {
  // The first entry is position 1, so book 20 is worn in position 2 and book 21 in position 3.
  GiveSlots({{}, TestBook{20, kOuter, 1, 1}, TestBook{21, TestBook::kOuter3}});
  GiveBooks({{1, kOuter, 5, 0},
             {2, kOuter, 2, 1},
             {3, 281011, 2, 1},
             {4, kOuter2, 0, 2},
             {5, TestBook::kOuter3, 0, 3},
             {6, TestBook::kForeign, 0, 3},
             {7, kInner, 0, 3}});
  Open();
  Pick(2);
  // The worn book 20 leads. Book 3 stands for its art, since understanding 1 beats the higher
  // study of book 1, and at equal levels it is preferred to book 2. Book 5 shares its art with
  // position 3, book 6 is foreign and book 7 is an inner art.
  EXPECT_EQ(Offered(), (Ids{20, 4, 3}));
  EXPECT_TRUE(CellOf(3)->redPoint->Active()) << "a better copy";
  // Book 4 is understood better than the worn one, but it is another art, so it gets no mark.
  EXPECT_FALSE(CellOf(4)->redPoint->Active());
  EXPECT_TRUE(CellOf(20)->imgSelect->Active());

  // A press on the background only selects the book and shows it; the slot keeps what it holds.
  Press(CellOf(4)->btnBg);
  EXPECT_EQ(page->wuXueInfo->vo, Book(4));
  EXPECT_TRUE(CellOf(4)->imgSelect->Active());
  EXPECT_FALSE(CellOf(20)->imgSelect->Active());
}

TEST_F(MartialAssembly, AGainedBookGoesIntoASlotAndOntoTheBar) {
  GiveSlots({{}, {}, {}});
  Open();
  Pick(3);
  GiveBook({7, kOuter2});
  Tap(CellOf(7)->btnWear);
  const auto request = Sent<msg::C2SAddSkillInPosition>();
  EXPECT_EQ(request->positionId, 3);
  EXPECT_EQ(request->id, 7);

  Receive(msg::S2CAddSkillInPosition{.positionId = 3, .id = 7});
  // The book leaves the bag when it is worn, and its cell stays because the picked slot now holds
  // it.
  TakeBook(7);
  // Position 3 answers to behaviour 2.
  EXPECT_EQ(G::SkillProxy::GetSkillIDByBehaviour(2), 301012);
  EXPECT_FALSE(CellOf(7)->btnWear->Node().Active());
  Tap(CellOf(7)->btnUnload);
  EXPECT_FALSE(Sent<msg::C2SDownSkillInPosition>()) << "the second of a double tap";
  // Lets the pause after a tap run out, so that the next press counts.
  Run(0.5f);
  Press(CellOf(7)->btnUnload);
  EXPECT_EQ(Sent<msg::C2SDownSkillInPosition>()->positionId, 3);
  Notify(G::NotificationConstant::CLOSE_WAIGONG_ASSEMBLE_VIEW);
  EXPECT_FALSE(page);
}

TEST_F(MartialAssembly, AnArtThatAnotherSlotHasTakenMeanwhileIsRefused) {
  GiveSlots({{}, {}, {}});
  GiveBooks({{1, kOuter}});
  Open();
  Pick(2);
  // Fills slot 3 without any notification, so the page still offers the art and the check on the
  // button has to catch it.
  G::RoleWuXueSlotProxy::Instance().DicWaiGongWuXueSlot.At(3)->WuXueVo = Model().dicWuXueVo.At(1);
  Press(CellOf(1)->btnWear);
  EXPECT_EQ(Tips(), TextOf(19911159));
  EXPECT_FALSE(Sent<msg::C2SAddSkillInPosition>());
  GiveSlots({{}, {}, TestBook{20, kOuter}});
  EXPECT_FALSE(CellOf(1)) << "nor is it offered any more";
}

TEST_F(MartialAssembly, AnArtStaysWhileItsSkillCoolsDown) {
  GiveSlots({{}, TestBook{20, kOuter}});
  GiveBooks({{1, kOuter2}});
  Open();
  Pick(2);
  // This is the skill of the worn book 20, not of book 1. Its cooldown blocks replacing as well as
  // unloading.
  G::GameCDMgr::Instance().startCDTimer(301011, 60);
  for (const auto& button : {CellOf(1)->btnReplace, CellOf(20)->btnUnload}) {
    Press(button);
    EXPECT_EQ(Tips(), TextOf(20800015));
  }
  EXPECT_FALSE(Sent<msg::C2SAddSkillInPosition>() || Sent<msg::C2SDownSkillInPosition>());
  G::GameCDMgr::Instance().removeCD(301011);
  Press(CellOf(1)->btnReplace);
  EXPECT_EQ(Sent<msg::C2SAddSkillInPosition>()->id, 1);
}
