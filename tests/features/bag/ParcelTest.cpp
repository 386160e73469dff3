/*
 * Drives the bag window as a player would and checks what it shows and what it asks of the server.
 * Items arrive by message or helper into numbered slots, the window is opened, and a test then
 * presses cells, tabs or action buttons. Results are read from three places: the grid and pane as
 * text, the notes sent to other windows, and the requests sent out. The slot number ties them
 * together, since requests name a slot, and so many tests change slots under an open window. Tips
 * and recorded requests are used up by reading them, which makes the order of the checks matter.
 */
#include "boot/GameReadyProxy.h"
#include "config/helpers/ColorUtil.h"
#include "config/records/NewItemPo.h"
#include "config/records/SchoolPo.h"
#include "engine/canvas/Ui.h"
#include "features/bag/BagNotes.h"
#include "features/bag/OwnNotes.h"
#include "features/bag/parcel/BagQuickUsePanel.h"
#include "features/bag/popups/BagPopUpMediator.h"
#include "features/bag/popups/SellOrDecomposeMediator.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemNotes.h"
#include "features/mounts/MountNotes.h"
#include "features/pets/PetNotes.h"
#include "features/role/RoleAttributeType.h"
#include "features/role/RoleNotes.h"
#include "framework/Facade.h"
#include "framework/FindMediator.h"
#include "net/ReconnectProxy.h"
#include "tests/features/bag/BagTest.h"
#include "ui/dialogs/MessageBoxView.h"
#include "ui/lists/DynamicInfinityListRenderer.h"
#include "world/scene/SceneController.h"

namespace G::bagtest {

class Parcel : public BagTest {
 protected:
  // A number in this string is an item's slot, a star marks the chosen one and L stands for a
  // locked cell; free cells leave no trace. One item in a bag of 500 cells therefore reads "1*".
  static std::string Grid() { return Slots(View<ParcelView>()->loopScrollrect); }
  static Ref<ParcelDetails> Pane() { return View<ParcelView>()->Explain; }
  static std::string Attribute(int id) { return RoleAttributeType::GetRoleAttributeNameByTypeId(id); }
  // Fills slot 1 and opens the bag. Other slots keep what they hold, which the merging test needs
  // for its second stack.
  static void ShowOnly(int itemId, int count = 1) {
    GiveItem(itemId, count, 1);
    OpenBag();
  }
  // Reads the labels in view: a folded row gives its first label alone, an unfolded one gives the
  // further actions too.
  static std::string Actions() {
    std::vector<std::string> shown;
    for (const auto& label : Pane()->ListBtnParent->AllBelow<Text>()) shown.push_back(label->GetText());
    return text::Join(shown, " ");
  }
  static void Act(int textId) { Act(TextOf(textId)); }
  // Unfolds the row first if its second child is hidden, and leaves an unfolded row as it is, so
  // it works from either state. The label is matched by its full text and its parent is what gets
  // pressed. If no label fits, the test fails and names those that were there.
  static void Act(const std::string& action) {
    const auto more = Pane()->ListBtnParent->Child(0);
    if (!Pane()->ListBtnParent->Child(1)->Active()) Press(more);
    for (const auto& label : Pane()->ListBtnParent->AllBelow<Text>()) {
      if (label->GetText() == action) return Press(label->Node().Parent());
    }
    FAIL() << Actions();
  }
  // Needs a message box that is already open.
  static void Agree() { Press(View<MessageBoxView>()->btnOk); }
  // An item of its own for each sub-kind, whose id is 900000 more.
  static constexpr int kOfKind = 900'000;
  // Makes the kind the one thing in which these items differ, apart from the two feeds of kind 1.
  // Kind 30, for example, becomes item 900030, so a test can go from a kind to its item by adding
  // kOfKind.
  static void GiveKinds() {
    constexpr int kHay = 107021, kBeans = 107022;  // the dots of the stable ask for them
    std::vector<std::string> rows;
    const auto give = [&](int id, int kind) {
      // The id fills the first column and the kind the fourteenth; the rest is the same for every
      // row.
      rows.push_back(Format(R"([{0},0,0,1,"9","i",0,99,0,0,0,0,1,{1},0,0,0,0,0,0,0,0,0,2])", id, kind));
    };
    for (int kind = 1; kind <= 143; ++kind) give(kOfKind + kind, kind);
    for (const int feed : {kHay, kBeans}) give(feed, 1);
    GiveTable<NewItemPo>(text::Join(rows, ","));
  }
};

TEST_F(Parcel, ShowsItemsInOrderByTab) {
  GiveItem(kPotion, 3);
  GiveItem(kSword);
  GiveItem(kPotion, 9);
  GiveItem(kChest);
  GiveItem(kStone);
  const auto bag = OpenBag();
  // Shown order is not slot order: chest, sword, stone, then the potions with the stack of 9 in
  // slot 3 before the stack of 3 in slot 1. The first cell is chosen without a press.
  EXPECT_EQ(Grid(), "4* 2 5 3 1 L L L L L");
  EXPECT_EQ(bag->ParcelCount->GetText(), "5/10");
  // Slots 1 to 5 are filled without a gap, so opening has no reason to ask for sorting.
  EXPECT_FALSE(WasSent(ProtocolIn::CMD_ITEM_SORT));

  Press(bag->tabs.toggles.at(1));
  EXPECT_EQ(Grid(), "2* L L L L L");
  // The note names an item, not a tab: the window has to find the tab that holds slot 1 and choose
  // the item there.
  Notify(N::CHOOSE_PARCEL_TAB, ItemProxy::Instance()->GetItemByIndex(1));
  EXPECT_EQ(Grid(), "4 3 1* L L L L L");
  EXPECT_TRUE(bag->tabs.toggles.at(2)->IsOn());

  Receive(ProtocolOut::CMD_BAG_UNLOCK, Varint{500}, Varint{5});
  EXPECT_EQ(bag->loopScrollrect->Count(), 500);
  // The list counts 500 places but must keep fewer than 50 cells alive, or a large bag would cost
  // an object for each place.
  EXPECT_LT(bag->loopScrollrect->Cells().size(), 50);
}

TEST_F(Parcel, NoCellChangesItsPlaceOverALostLine) {
  Facade::Proxy<GameReadyProxy>()->OnGameReady();
  GiveItem(kSword);
  GiveItem(kPotion, 3);
  GiveItem(kChest);
  OpenBag();
  const std::string before = Grid();
  ReconnectProxy::Renew().Raise();
  Receive(msg::S2CItemList{.item = {{.itemId = kSword, .idx = 1, .num = 1},
                                    {.itemId = kPotion, .idx = 2, .num = 3},
                                    {.itemId = kChest, .idx = 3, .num = 1}},
                           .isClear = true});
  // The list repeats the same items in the same slots with isClear set, so the rebuilt grid has to
  // match the old one. It is compared once more after the heartbeat, in case the cells move only
  // then.
  EXPECT_EQ(Grid(), before);
  Receive(ProtocolOut::CMD_MAP_HEARTBEAT, std::int64_t{});
  EXPECT_EQ(Grid(), before);
}

TEST_F(Parcel, KnowsWhatChangedWhileItWasCovered) {
  GiveItem(kStone, 5);
  GiveItem(kSword);
  const auto bag = OpenBag();
  // The number is a place in the grid, counted from 0, not a slot: the second cell holds slot 1
  // here.
  Press(CellOf(bag->loopScrollrect, 1));
  EXPECT_EQ(Grid(), "2 1* L L L L L");
  bag->Node().SetActive(false);
  TakeItem(1);
  GiveItem(kPotion, 1, 4);
  bag->Node().SetActive(true);
  Settle();
  // Both changes came while the window was inactive. The chosen slot 1 is empty by now, so the
  // star passes to the first item left.
  EXPECT_EQ(Grid(), "2* 4 L L L L L");
  EXPECT_EQ(bag->ParcelCount->GetText(), "2/10");
  Press(Pane()->Btn_Equip);
  EXPECT_FALSE(View<ParcelView>());
}

TEST_F(Parcel, TheChosenItemIsFollowedThroughASortingAndSeenOnEachTab) {
  GiveItem(kPotion, 3, 2);
  GiveItem(kSword, 1, 4);
  Notify(N::PARCEL_TAB_OPEN, ItemProxy::Instance()->GetItemByIndex(2));
  // Sorting moves the potion from slot 2 to slot 4 while it is the chosen item. The choice has to
  // follow the potion, not the number 2.
  Receive(msg::S2CItemList{.item = {{.itemId = kSword, .idx = 1, .num = 1}, {.itemId = kPotion, .idx = 4, .num = 3}},
                           .isClear = true});
  EXPECT_EQ(Grid(), "4* L L L L L");

  GiveBagCells(500);
  const auto bag = View<ParcelView>();
  bag->loopScrollrect->ScrollTo(300);
  Settle();
  Press(bag->tabs.toggles.at(1));
  // The shorter tab has a single item, which would lie out of sight if the list stayed scrolled to
  // 300.
  EXPECT_EQ(Grid(), "1*");
}

TEST_F(Parcel, AGapBetweenSlotsAsksForSorting) {
  // Slot 2 is filled while slot 1 is empty; this gap is what makes the window ask.
  GiveItem(kPotion, 1, 2);
  OpenBag();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_SORT));
}

TEST_F(Parcel, TheSelectionStaysWithItsSlot) {
  GiveItem(kSword);
  GiveItem(kPotion, 3);
  const auto bag = OpenBag();
  Press(CellOf(bag->loopScrollrect, 1));
  GiveItem(kPotion, 2, 2);
  GiveItem(kChest);
  // With the window open, a new count in slot 2 leaves the star there and the chest joins at the
  // end. Once slot 2 is emptied the chest stands first and takes the star.
  EXPECT_EQ(Grid(), "1 2* 3 L L L L L");
  TakeItem(2);
  EXPECT_EQ(Grid(), "3* 1 L L L L L");
  TakeItem(1);
  TakeItem(3);
  EXPECT_EQ(Seen(Pane()->ItemName), "-");
  EXPECT_EQ(bag->ParcelCount->GetText(), "0/10");
}

TEST_F(Parcel, NoRequestNamesASlotThatChangedUnseen) {
  ShowOnly(kSword);
  Receive(ProtocolOut::CMD_ITEM_REFRESH, Varint{0});
  // Slot 1 now holds a ring, though the bag was opened on a sword. A request names just the slot,
  // so it would break the wrong piece; neither the request nor the question for a ring may come.
  GiveItem(kRing, 1, 1);
  Act(22500167);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_EQUIP_BREAK));
  EXPECT_FALSE(View<BagPopUpView>());
}

TEST_F(Parcel, DescribesEquipment) {
  Receive(msg::S2CItemList{.item = {{.itemId = kSword,
                                     .idx = 1,
                                     .num = 1,
                                     .limitTime = kNow / 1000 + 86'400 + 60,
                                     .attr = {{9, 1250}, {32, 1250}, {0, 0}, {2, 85}},
                                     .curEntry = {{0, 0}, {2, 85}}}}});
  OpenBag();
  EXPECT_EQ(Seen(Pane()->base.text),
            ColorUtil::GetColorStringByQuality(Attribute(9) + "：1250\n" + Attribute(32) + "：12.5%", 1));
  EXPECT_EQ(Seen(Pane()->recast.text), TextOf(22200084) + "\n" + Attribute(9) + "：85");
  // The time limit lies a day and a minute ahead and reads as 2 days: a day begun counts in full.
  // The limit is in seconds, kNow in milliseconds.
  EXPECT_EQ(Seen(Pane()->StallInfo.text), TextOf(22500160) + "2" + TextOf(22500161));
  const std::string suit = Seen(Pane()->suit.text);
  EXPECT_TRUE(suit.find("（1/3）\n ·" + TextOf(10704001) + " ·" + TextOf(10704002) + "\n ·") != suit.npos) << suit;
  EXPECT_TRUE(suit.ends_with(Attribute(32) + "+2.5%\n3件套：" + Attribute(9) + "+40</color>")) << suit;
  EXPECT_TRUE(Pane()->Btn_Equip->IsLive() && !Pane()->Btn_User->IsLive());

  const auto sword = ItemProxy::Instance()->GetItemByIndex(1);
  // The list is written straight into the item, past any message, so the note has to tell the pane
  // to draw again.
  sword->equipmentRecastAttrList = {{2, 7, 2}};
  Notify(N::UPDATE_PARCEL_ITEM);
  EXPECT_EQ(Seen(Pane()->recast.text), ColorUtil::GetColorStringByQuality("[极]" + Attribute(11) + "：7", 3));

  GiveItem(101101, 1, 1);
  EXPECT_EQ(Seen(Pane()->base.text), "荷叶裹泥，慢火煨成。\n食用后永久提升气血。");
  // One dash for each of the three blocks: what the sword filled must be empty again when slot 1
  // turns into something that is not equipment.
  EXPECT_EQ(Seen(Pane()->recast.text) + Seen(Pane()->suit.text) + Seen(Pane()->StallInfo.text), "---");
}

TEST_F(Parcel, DescribesASoulStone) {
  GiveItem(kSoulStone);
  const auto stone = ItemProxy::Instance()->GetItemByIndex(1);
  // Attribute 20 counts in hundredths of a percent, so 5 reads 0.05%. Of the two suit affixes
  // below, the 0 gives no line.
  stone->soulStoneAttrList = {{9, 33}, {20, 5}};
  stone->soulStoneSuitAffixList = {0, 2};
  stone->IsColorStone = 1;
  stone->sellDttm = kNow / 1000 + 60;
  OpenBag();
  EXPECT_EQ(Seen(Pane()->recast.text),
            ColorUtil::GetColorStringByQualityBlack(Attribute(9) + "：33\n" + Attribute(20) + "：0.05%", 1));
  EXPECT_EQ(Seen(Pane()->inscription.text), "-");
  EXPECT_EQ(Seen(Pane()->suit.text), ColorUtil::GetColorStringByQualityBlack("贪狼·尾\n", 4));
  EXPECT_EQ(Seen(Pane()->StallInfo.text), ColorUtil::GetColorStringByQualityBlack(TextOf(21800781), 5));
}

TEST_F(Parcel, TheActionRowOffersWhatTheItemAllows) {
  GiveItem(kPotion, 2, 2);
  ShowOnly(kPotion, 3);
  EXPECT_EQ(Actions(), "更多");
  Press(Pane()->ListBtnParent->Child(0));
  EXPECT_EQ(Actions(), "更多 合并 丢弃 获取途径");
  GiveItem(kRing, 1, 5);
  TakeItem(5);
  EXPECT_EQ(Actions(), "更多 合并 丢弃 获取途径") << "loot folds nothing";
  Press(Pane()->ListBtnParent->Child(0));
  Act(22500162);
  EXPECT_EQ(Sent<msg::C2SItemMerge>()->idx, (std::vector{1, 2}));

  ShowOnly(kSword);
  // Locking and unlocking are called on the mediator itself, and both must name the chosen slot 1.
  FindMediator<ParcelMediator>()->BtnLock();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EQUIP_LOCK, 1));
  FindMediator<ParcelMediator>()->BtnUnLock();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EQUIP_UNLOCK, 1));
  // The sword is broken without a question, while a ring is refused when locked and otherwise asks
  // first. That is why the request is checked to be missing before the button is pressed and
  // present after it.
  Act(22500167);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EQUIP_BREAK, std::int16_t{1}, 1));
  ShowOnly(kRing);
  ItemProxy::Instance()->GetItemByIndex(1)->locked = 1;
  Act(22500167);
  EXPECT_TRUE(Tips().ends_with(TextOf(21800789)));
  ShowOnly(kRing);
  Act(22500167);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_EQUIP_BREAK));
  Press(View<BagPopUpView>()->panels.at(BagPopUpView::Decompose).btnConfirm);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EQUIP_BREAK, std::int16_t{1}, 1));
}

TEST_F(Parcel, EquipmentIsSoldWhereItFetchesSomething) {
  ShowOnly(kHeirloom);
  Press(Pane()->ListBtnParent->Child(0));
  EXPECT_EQ(Actions().find("出售"), std::string::npos);
  ShowOnly(kClothes);
  Act("出售");
  // The sale waits for the answer: no request before Agree, one for slot 1 after it.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_EQUIP_SELL));
  Agree();
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EQUIP_SELL, 1));
  Press(View<ParcelView>()->ClearOutBtn);
  EXPECT_TRUE(View<SellOrDecomposeView>());
}

TEST_F(Parcel, TheChamberBuysWhatItStillTakesAtItsPrice) {
  ShowOnly(kStone, 9);
  EXPECT_TRUE(SentCommand(ProtocolIn::CMD_COMMERCE_SHOP_PRE));
  // Throws away the tips so far, so that the next reading holds those of the action alone.
  Tips();
  Act(22500164);
  // Until the chamber has sent its prices, a sale ends in this tip.
  EXPECT_EQ(Tips(), "商会不收购此物品");
  Receive(ProtocolOut::CMD_COMMERCE_SHOP_PRE, std::int16_t{1}, Varint{301}, Varint{450}, Varint{0}, Varint{14});
  Press(Pane()->ListBtnParent->Child(0));
  Act(22500164);
  Agree();
  // Nine stones lie in the slot, but the request is for the 6 that the chamber still takes.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_COMMERCE_SHOP_TRADE, std::uint8_t{1}, std::int16_t{1}, 301, 6));
}

TEST_F(Parcel, EquippingLeadsToTheRolesListOfThatPosition) {
  Heard list(N::EQUIPMENT_LIST_OPEN_TYPE);
  ShowOnly(kForeignSword);
  Press(Pane()->Btn_Equip);
  EXPECT_TRUE(Tips().ends_with(TextOf(22500176)));
  ShowOnly(kRing);
  Press(Pane()->Btn_Equip);
  // The list holds a single value, which also proves that the refused sword sent no note.
  EXPECT_EQ(list.Take<int>(), std::vector{6});
}

TEST_F(Parcel, MaterialsLeadToTheirWindowOnceItIsOpen) {
  const struct {
    int kind, feature;
    std::string_view window;
    int page;
  } cases[] = {
      {1, 5355, N::SHOW_EQUIP_VIEW, 0},
      {8, 5282, N::ROLE_ATTRIBUTE_TAB_SHOW, 1},
      {29, 5264, N::SHOW_EQUIP_VIEW, 4},
      {104, 5341, N::SHOW_FOOD_VIEW_BY_USE, kOfKind + 104},
      {108, 5344, N::ROLE_ATTRIBUTE_TAB_SHOW, 4},
      {118, 5394, N::SHOW_EQUIP_VIEW, 6},
      {119, 5346, N::SHOW_HORSE_VIEW, 2},
      {120, 5332, N::SHOW_EQUIP_GROUP_ENTRY, 0},
      {121, 5384, N::PET_TAB_SHOW, 2},
      {123, 5233, N::SHOW_EQUIP_VIEW, 1},
      {127, 5442, N::ROLE_DECORATE_TAB_PAGE_SHOW, 1},
      {128, 5443, N::ROLE_DECORATE_TAB_PAGE_SHOW, 2},
      {132, 5418, N::SHOW_HORSE_VIEW, 0},
      {139, 5440, N::SHOW_HUNSHI_VIEW, 3},
      {140, 5460, N::SHOW_EQUIP_VIEW, 2},
      {141, 5461, N::SHOW_EQUIP_VIEW, 3},
  };
  GiveKinds();
  Tips();
  // Each row is tried with its feature closed and then open. No two rows share a feature, so
  // opening one cannot let a later row through early. The page sent is a number of the window,
  // except for kind 104, which hands on the item's own id, 900104.
  for (const auto& [kind, feature, window, page] : cases) {
    SCOPED_TRACE(kind);
    Heard opened(window);
    ShowOnly(kOfKind + kind);
    Press(Pane()->Btn_User);
    EXPECT_EQ(Tips(), TextOf(21800788));
    EXPECT_EQ(opened.Times(), 0);
    OpenFeature(feature);
    Ui::Click(RefTo(&Pane()->Btn_User->Node()));
    UIManager::CleanAllUI();  // before the window comes, which would miss its own items
    EXPECT_EQ(opened.Take<int>(), std::vector{page});
  }
}

TEST_F(Parcel, ABookForTheMasteryOfMountsLeadsThere) {
  // An item from the game's own table, as GiveKinds is not called here.
  constexpr int kBook = 107032;
  Heard stable(N::SHOW_HORSE_VIEW);
  OpenFeature(5347);
  ShowOnly(kBook);
  Press(Pane()->Btn_User);
  EXPECT_EQ(stable.Take<int>(), std::vector{3});
}

TEST_F(Parcel, OtherKindsAreUsedOrRefused) {
  const struct {
    int kind;
    bool inDungeon, used;
    std::string tip;
  } cases[] = {
      {9, false, true, ""},
      {11, false, true, ""},
      {31, true, true, ""},
      {30, false, true, ""},
      {30, true, false, "副本里不能使用藏宝图"},
      {37, true, false, "副本里不能使用情义杏花酒"},
      {36, false, false, ""},
      {107, false, false, TextOf(21800788)},
      {115, false, false, TextOf(21800788)},
      {116, false, false, TextOf(21800788)},
      {117, false, false, TextOf(21800788)},
      {134, false, false, TextOf(21800788)},
  };
  GiveKinds();
  Tips();
  Heard use(N::SEND_USER_ITEM);
  for (const auto& [kind, inDungeon, used, tip] : cases) {
    SCOPED_TRACE(kind);
    ShowOnly(kOfKind + kind);
    SceneController::isInDungeon = inDungeon;
    Press(Pane()->Btn_User);
    // Times counts anew after each question, so every row expects 0 or 1 and not a running sum.
    EXPECT_EQ(use.Times(), int{used});
    EXPECT_EQ(Tips(), tip);
  }
  // The use of kind 9, the first row, is still on record: slot 1, one piece.
  EXPECT_TRUE(WasUsed(1, 1, kOfKind + 9));
  ShowOnly(kOfKind + 99);
  EXPECT_FALSE(Pane()->Btn_User->IsLive());
}

TEST_F(Parcel, WhoeverTapsOnUsesNoItemThatHasMovedUp) {
  GiveKinds();
  GiveItem(kOfKind + 31, 1, 1);
  GiveItem(kOfKind + 11, 1, 2);
  const auto bag = OpenBag();
  Heard use(N::SEND_USER_ITEM);
  TakeItem(1);
  // Presses right after the move and half a second later are swallowed. The one that counts comes
  // 1.4 seconds after the move and 0.9 after the last swallowed press.
  for (int i = 0; i < 2; ++i) {
    Press(Pane()->Btn_User);
    EXPECT_EQ(use.Times(), 0);
    Run(0.5f);
  }
  Run(0.4f);
  Press(Pane()->Btn_User);
  EXPECT_TRUE(WasUsed(2, 1, kOfKind + 11));
  GiveItem(kOfKind + 31, 1, 1);
  TakeItem(2);
  Press(CellOf(bag->loopScrollrect, 0));
  // Here no wait is needed, because the cell was pressed before the button.
  Press(Pane()->Btn_User);
  EXPECT_TRUE(WasUsed(1, 1, kOfKind + 31)) << "he has chosen it himself";
}

TEST_F(Parcel, ASchoolBookNeedsTheLevelOfTheFirstSchool) {
  constexpr int kBook = 101112;
  // The last column is the level a school asks for. The tip must name 20, although the first row
  // asks for 35, so taking the first row found would fail.
  GiveTable<SchoolPo>(
      "[11, 0, 0, 0, 1, 0, 0, 0, 1, 35], [12, 0, 0, 0, 2, 0, 0, 0, 1, 20], [21, 0, 0, 0, 1, 0, 0, 0, 2, 20]");
  Heard skills(N::SHOW_SKILLS_UI);
  // The role is set before the bag opens, and older tips are dropped before the press, so what
  // comes back belongs to this press.
  const auto read = [](const TestRole& role) {
    GiveRole(role);
    ShowOnly(kBook);
    Tips();
    Press(Pane()->Btn_User);
    return Tips();
  };
  EXPECT_EQ(read({.level = 19}), TextOf(21800782) + "20" + TextOf(21800783));
  EXPECT_EQ(read({.clan = 2, .level = 20}), TextOf(21800784));
  EXPECT_EQ(skills.Times(), 0);
  read({.level = 20});
  EXPECT_EQ(*skills.Take<List<int>>().at(0), (std::vector{5, kBook}));
}

TEST_F(Parcel, SortingOffersTheResourceItems) {
  GiveItem(kPurse, 99);
  GiveItem(kPotion, 5);
  GiveItem(kPurse, 7);
  const auto bag = OpenBag();
  Press(bag->ArrangementBtn);
  const auto panel = bag->quickUsePanel;
  // The second row is the purse stack in slot 3; the potion in slot 2 is no resource and gets no
  // row. One press uses the whole stack of 7.
  Press(RowsOf<BagQuickUseItem>(panel->listRenderere).at(1)->btnUse);
  EXPECT_TRUE(WasUsed(3, 7, kPurse));
  TakeItem(3);
  EXPECT_EQ(RowsOf<BagQuickUseItem>(panel->listRenderere).size(), 1);
  Press(panel->btnAllUse);
  EXPECT_TRUE(WasUsed(1, 99, kPurse));
  // With one purse stack left, using everything sends one request, and reading it above took it
  // off the record.
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_USE));
  EXPECT_FALSE(panel->Node().Active());
}

}  // namespace G::bagtest
