/*
 * Walks through the bag window and what opens from it: the parcel, the warehouse, composing, the
 * temporary bag and clearing equipment by quality. The tests give or take items by slot, press
 * cells and buttons, and compare short texts made from the grids and costs. Requests are not
 * answered by themselves, so an item stays where it is until the test moves it. Many checks depend
 * on time, such as two taps in a row, a delayed tip or a pause before a button works again.
 */
#include "config/records/NewItemPo.h"
#include "features/bag/BagNotes.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/compose/ComposeMediator.h"
#include "features/bag/parcel/BagPackMediator.h"
#include "features/bag/popups/BagPopUpMediator.h"
#include "features/bag/popups/SellOrDecomposeMediator.h"
#include "features/bag/warehouse/TempBagMediator.h"
#include "features/bag/warehouse/WarehouseView.h"
#include "features/equipment/EquipmentDecomposeProxy1.h"
#include "features/items/ItemNotes.h"
#include "features/items/widgets/ItemCell.h"
#include "features/quests/QuestNotes.h"
#include "hud/redpoints/RedPointMgr.h"
#include "hud/redpoints/RedPointType.h"
#include "hud/unlock/OpenSystemType.h"
#include "net/messages/Bag.h"
#include "tests/Tap.h"
#include "tests/features/bag/BagTest.h"
#include "ui/UIClean.h"
#include "ui/UiNotes.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/keyboard/SmallKeyboardMediator.h"
#include "ui/tabs/TabStrip.h"
#include "ui/widgets/SlideSwitch.h"

namespace G::bagtest {

class BagPack : public BagTest {
 protected:
  static Ref<SceneNode> Tab(int tab) { return View<BagPackView>()->cwd->M_TabObjList.at(tab); }
  // The feature comes first, as the warehouse's tab is inactive without it. The message then opens
  // twelve cells, and the tab can be pressed.
  static Ref<WarehouseView> OpenWarehouse() {
    OpenFeature(OpenSystemType::OPEN_SYSTEM_WAREHOUSE);
    Receive(ProtocolOut::CMD_ITEM_STORE_OPEN, Varint{12}, Varint{0});
    OpenBag();
    Press(Tab(1));
    return View<WarehouseView>();
  }
  // Gives the number to make, then have/need for each cost, with "-" in a cell that the recipe
  // doesn't use.
  static std::string Costs() {
    std::vector<std::string> costs;
    for (const auto& cell : View<ComposeView>()->needItems) costs.push_back(Seen(cell->txtItemCount));
    return Format("{0}: {1}", View<ComposeView>()->txtNum->GetText(), text::Join(costs, " "));
  }
  // Skips the keypad's buttons and sends what they would send. "Compose" names the receiver.
  static void Key(int key) {
    Facade::SendAny(N::SMALL_KEYBOARD_VIEW_SEND, key, "Compose");
    Settle();
  }
};

TEST_F(BagPack, OpensAtAnItemAlsoTheFirstTime) {
  GiveItem(kSword);
  GiveItem(kStone);
  Heard guides(N::START_DO_NOVICE);
  // The bag has not been open yet, so the item must be remembered until the page is there. The
  // page lists the second item without the first, as it opens at the kind of the item.
  Notify(N::PARCEL_TAB_OPEN, ItemProxy::Instance()->GetItemByIndex(2));
  EXPECT_EQ(Slots(View<ParcelView>()->loopScrollrect), "2* L L L L L");
  EXPECT_EQ(guides.Take<int>(), (std::vector{29, 292, 322, 332}));
  EXPECT_FALSE(Tab(1)->Active());

  Press(View<BagPackView>()->CloseBtn);
  EXPECT_FALSE(View<ParcelView>());
  GiveItem(kPotion);
  EXPECT_EQ(Slots(OpenBag()->loopScrollrect), "1* 2 3 L L L L L");
}

TEST_F(BagPack, AStoveItemNeedsItsLevel) {
  OpenBag();
  Notify(N::USE_HMZQ);
  EXPECT_TRUE(Tips().ends_with(Format(TextOf(21800778), 45)));
  GiveRole({.level = 45});
  Notify(N::USE_HMZQ);
  EXPECT_TRUE(View<ComposeView>());
  EXPECT_EQ(View<BagPackView>()->titleText->GetText(), "合成");
}

TEST_F(BagPack, TwoQuickTapsMoveAnItem) {
  GiveItem(kPotion, 3);
  GiveItem(kSword, 1, 2003);
  const auto page = OpenWarehouse();
  Run(0.5f);  // the bar of currencies comes
  EXPECT_EQ(Slots(page->loopScrollrect2), "2003 L L L L");
  EXPECT_EQ(page->title->GetText(), TextOf(22500182) + "(1/12)");

  const auto tapTwice = [](const Ref<LoopList>& grid, float pause) {
    Press(CellOf(grid, 0));
    Run(pause);
    Press(CellOf(grid, 0));
  };
  // A second tap after 0.35 seconds still counts as a pair. A single tap has to wait for that
  // before its tip may come.
  tapTwice(page->loopScrollrect, 0.35f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_BAG_TO_STORE, 1));
  // With one cell, which the potions fill, there is no room, so the pair of taps gives a tip and
  // no request.
  const int cells = std::exchange(ItemProxy::Instance()->bagNumNoVip, 1);
  tapTwice(page->loopScrollrect2, 0.1f);
  EXPECT_EQ(Tips(), TextOf(21800422));
  ItemProxy::Instance()->bagNumNoVip = cells;  // there is room now
  tapTwice(page->loopScrollrect2, 0.1f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_STORE_TO_BAG, 2003));
  // Leaving the page while the tap is still waiting must drop the tip, even if the page is back
  // before it was due.
  Press(CellOf(page->loopScrollrect, 0));
  Press(Tab(0));
  Press(Tab(1));
  Run(1);
  EXPECT_FALSE(View<WarehouseTipButton>());

  // Plays the server's side of the move, which the requests above did not bring about.
  TakeItem(1);
  GiveItem(kPotion, 3, 2001);
  EXPECT_EQ(Slots(page->loopScrollrect) + " | " + Slots(page->loopScrollrect2), "L L L L L | 2003 2001 L L L L");
  // Cells count from 0, so 12 is the first one beyond the twelve open ones.
  Press(CellOf(page->loopScrollrect2, 12));
  EXPECT_TRUE(View<BagPopUpView>()->panels.at(BagPopUpView::UnlockWarehouse).node->Active());
}

TEST_F(BagPack, TheTipMovesItsItemUnlessTheSlotHasChanged) {
  GiveItem(kPotion, 3);
  GiveItem(kSword);
  const auto page = OpenWarehouse();
  Press(page->tabs.toggles.at(1));
  for (const bool changed : {false, true}) {
    Press(CellOf(page->loopScrollrect, 0));
    Run(0.7f);
    EXPECT_EQ(Slots(page->loopScrollrect), "2* L L L L L");
    // Puts another item into the slot while the tip is up. The request names just the slot, so
    // sending it now would move the ring instead of the sword.
    if (changed) GiveItem(kRing, 1, 2);
    EXPECT_EQ(View<WarehouseTipButton>()->label->GetText(), TextOf(22500180));
    Press(View<WarehouseTipButton>()->button);
    EXPECT_EQ(bool(WasSent(ProtocolIn::CMD_ITEM_BAG_TO_STORE, 2)), !changed);
  }
}

TEST_F(BagPack, ComposingStartsWithAllThatCanBeMade) {
  GivePoint(kCopper, 12'345);
  GiveItem(kShard, 35);
  Run(1);
  Notify(N::SHOW_COMPOSE_VIEW_PARCEL);
  const auto page = View<ComposeView>();
  // Ten shards and 500 copper make one. 35 shards are enough for 3, which is less than the copper
  // would allow, so the page starts with 3 and needs 30 and 1500.
  EXPECT_EQ(Costs(), "3: 35/30 1.2万/1500 - -");
  Tips();
  Press(page->btnAdd);
  EXPECT_EQ(Tips(), "已达当前最大可合成数");
  Press(page->btnDecrease);
  EXPECT_EQ(Costs(), "2: 35/20 1.2万/1000 - -");

  Press(page->btnNum);
  // Typing 1 and then 2 would make 12, which is cut to the 3 that can be made. Key 10 takes the
  // digit away and leaves 0, and key 11 raises that to 1, the least number.
  for (const auto& [key, shown] : {std::pair{1, "1"}, {2, "3"}, {10, "0"}, {11, "1"}}) {
    Key(key);
    EXPECT_EQ(page->txtNum->GetText(), shown);
  }
  GiveItem(kShard, 5, 1);
  EXPECT_EQ(Costs(), "1: 5/10 1.2万/500 - -");
  EXPECT_FALSE(page->btnCompose->IsInteractable());

  EXPECT_TRUE(UIClean::CloseFront());
  EXPECT_FALSE(View<SmallKeyboardView>());
  EXPECT_TRUE(View<ComposeView>()) << "the back key closes the keypad first";
}

TEST_F(BagPack, TheFilterListsOnlyWhatCanBeMade) {
  OpenFeature(OpenSystemType::OPEN_SYSTEM_COMPOSE);
  GiveItem(kShard, 10);
  Run(1);
  EXPECT_FALSE(RedPointMgr::IsRedPointActive(RedPointType::COMPOSE));
  GivePoint(kCopper, 500);
  Run(1);
  EXPECT_TRUE(RedPointMgr::IsRedPointActive(RedPointType::COMPOSE));
  GivePoint(kCopper, 0);
  GiveItem(103001, 7);
  Run(1);
  Notify(N::SHOW_COMPOSE_VIEW_PARCEL);
  const auto page = View<ComposeView>();
  const auto list = page->loopVerticalScrollRect;
  EXPECT_TRUE(page->selectToggle->IsOn());
  EXPECT_EQ(list->Count(), 2);
  // Two taps before any answer must send one request. Seven gems at three each make 2.
  Tap(page->btnCompose);
  Tap(page->btnCompose);
  const auto request = Sent<msg::C2SItemCompose>();
  EXPECT_EQ(std::pair(request->composeId, request->num), std::pair(3, 2));
  EXPECT_FALSE(Sent<msg::C2SItemCompose>());

  Press(page->selectToggle);
  Press(list->Cells().at(0)->Get<ComposeLoopItem>()->btnLevel1);
  Press(list->Cells().at(2)->Get<ComposeLoopItem>()->btnLevel2);
  EXPECT_EQ(Costs(), "1: 0/5 - - -");
}

TEST_F(BagPack, ARecipeThatCannotBeMadeAnyMoreGivesWayButNotToAPressInHaste) {
  constexpr int kFragment = 101006, kGem = 103001;
  OpenFeature(OpenSystemType::OPEN_SYSTEM_COMPOSE);
  GiveItem(kFragment, 5);
  GiveItem(kGem, 3);
  Run(1);
  Notify(N::SHOW_COMPOSE_VIEW_PARCEL);
  const auto page = View<ComposeView>();
  EXPECT_EQ(Costs(), "1: 5/5 - - -");
  // The recipe on show loses its fragments, and the filter moves on to the next one, right under
  // the player's finger.
  TakeItem(1);
  EXPECT_EQ(Costs(), "1: 3/3 - - -");
  Tap(page->btnCompose);
  Run(0.4f);
  Tap(page->btnCompose);
  Run(0.4f);  // he still taps on
  // This tap comes 0.8 seconds after the change and is still refused; after one more second
  // without a tap the same button works.
  Tap(page->btnCompose);
  EXPECT_FALSE(Sent<msg::C2SItemCompose>());
  EXPECT_TRUE(Tips().ends_with(TextOf(22500103)));
  Run(1);
  Tap(page->btnCompose);
  EXPECT_EQ(Sent<msg::C2SItemCompose>()->composeId, 3);
}

TEST_F(BagPack, TheTemporaryBagIsEmptiedIntoFreeCells) {
  GiveItem(kSword, 1, 1001);
  GiveItem(kPotion, 2, 1002);
  Notify(N::TEMP_OPEN);
  const auto temp = View<TempBagView>();
  EXPECT_EQ(temp->cellCount->GetText(), "(2/12)");
  // No free cell means no request; with ten cells the same press sends it.
  GiveBagCells(0);
  Press(temp->removeTemBagBtn);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_TMP_ITEM_FETCHALL));
  GiveBagCells(10);
  Press(temp->removeTemBagBtn);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_TMP_ITEM_FETCHALL));

  TakeItem(1001);
  // The items that are left move up, and the window closes by itself with the last one.
  EXPECT_EQ(temp->cells.at(0)->itemVo->index, 1002);
  EXPECT_TRUE(temp->cells.at(1)->IsEmpty());
  TakeItem(1002);
  EXPECT_FALSE(View<TempBagView>());

  GiveItem(kSword, 1, 1001);
  Notify(N::TEMP_OPEN);
  Receive(msg::S2CItemList{.isClear = true});  // the answer went down with the line
  EXPECT_FALSE(View<TempBagView>());
}

TEST_F(BagPack, EquipmentIsClearedByQuality) {
  // The number has one bit for each column: 4 is column 1 and 8 is column 2, so here column 2
  // starts switched on, and 12 below means both.
  EquipmentDecomposeProxy1::Instance().S2CCmdItemAuto(8);
  GiveItem(kSword);
  GiveItem(kRing);
  Notify(N::SELLORDECOMPOSE_OPEN);
  const auto box = View<SellOrDecomposeView>();
  // Column 1 alone has something to break, so the three presses send one request, and the empty
  // column after it doesn't take over the choice.
  for (const auto& column : box->columns) Press(column.button);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_ALL_BREAK, std::uint8_t{1}));
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_ALL_BREAK));
  EXPECT_TRUE(box->columns.at(1).indicator->Active() && !box->columns.at(2).indicator->Active());

  GiveItem(kClothes);
  GiveItem(kClothes);
  EXPECT_EQ(box->SellPrice->GetText(), std::to_string(2 * Find<NewItemPo>(kClothes)->recoverPrice));
  Press(box->columns.at(2).switchParent->Below<SlideSwitch>());
  Run(0.2f);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_AUTO, std::uint8_t{2}, std::uint8_t{0}));
  const auto isOn = [&](int column) {
    return box->columns.at(column).switchParent->Below<SlideSwitch>()->SwitchState();
  };
  EXPECT_FALSE(isOn(2));
  // The switch had moved before any answer came, so it must go back when none does.
  AnyAsked::NoAnswer();
  EXPECT_TRUE(isOn(2)) << "it went down with the line";
  for (const int column : {1, 2}) Press(box->columns.at(column).switchParent->Below<SlideSwitch>());
  Run(0.2f);
  // Answers the first of the two requests, and so still has column 2 on. Taking it as it stands
  // would turn back the switch that the player has just moved.
  EquipmentDecomposeProxy1::Instance().S2CCmdItemAuto(12);
  EXPECT_TRUE(isOn(1) && !isOn(2)) << "whose own answer is still to come";
  EquipmentDecomposeProxy1::Instance().S2CCmdItemAuto(4);
  Press(box->CloseBtn);
  Notify(N::SELLORDECOMPOSE_OPEN);
  EXPECT_TRUE(isOn(1) && !isOn(2));

  // A sword with an attribute of its own is not broken at once: the press opens a question, and
  // the request waits for its OK button.
  Receive(msg::S2CItemList{.item = {{.itemId = kSword, .idx = 1, .num = 1, .attr = {{9, 500}}}}});
  Press(box->columns.at(1).button);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_ALL_BREAK));
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_ALL_BREAK, std::uint8_t{1}));
}

}  // namespace G::bagtest
