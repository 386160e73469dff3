/*
 * Checks what leaves the client when an item is used, sold, moved, merged or broken. A test sets
 * up bag, role and item table, raises a notification or calls a proxy method, and then looks at
 * the command that went out or at the tip shown in its place. Looking takes a command out of the
 * record, so a later check sees only what came after. That makes the order of checks part of each
 * test, above all where a second request has to be silent.
 */
#include "config/define/CommonEnum.h"
#include "config/records/NewItemPo.h"
#include "engine/widgets/Button.h"
#include "features/bag/BagNotes.h"
#include "features/circle/CircleNotes.h"
#include "features/companions/CompanionNotes.h"
#include "features/cultivation/CultivationNotes.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemNotes.h"
#include "features/shop/ShopNotes.h"
#include "hud/unlock/OpenSystemType.h"
#include "hud/unlock/SystemOpenProxy.h"
#include "net/Asked.h"
#include "net/messages/Equipment.h"
#include "net/wire/ProtocolIn.h"
#include "tests/EnterScene.h"
#include "tests/GiveTables.h"
#include "tests/OpenFeature.h"
#include "tests/features/items/ItemTest.h"
#include "ui/dialogs/MessageBoxView.h"
#include "util/Format.h"
#include "world/characters/Hero.h"

namespace G::itemtest {

class ItemRequests : public ItemTest {
 protected:
  // An index of -1 names no slot. For an ordinary item the slot is then looked up by item id.
  static void Use(int itemId, int count = 1, int index = 8) {
    Notify(N::SEND_USER_ITEM, New<UserItemVo>(itemId, count, index));
  }
  // The one item that there is from now on; its id is its sub-kind.
  static void UseKind(int kind, int useType = 0) {
    // The use type sits in the last of the 33 columns, index 32. The kind goes into columns 0 and
    // 13 alike, so one number serves as id and as kind.
    std::array<int, 33> columns{};
    columns.at(0) = columns.at(13) = kind;
    columns.at(32) = useType;
    GiveTable<NewItemPo>(Json::From(columns).Write());
    Use(kind);
  }
  static bool WasUsed() { return bool(SentCommand(ProtocolIn::CMD_ITEM_USE)); }
};

TEST_F(ItemRequests, EachNotificationSendsItsCommand) {
  const std::pair<std::string_view, int> plain[] = {{N::SEND_SORTPARCE, 7005},
                                                    {N::SEND_ITEM_CELL_UNLOCK, 7003},
                                                    {N::SEND_WAREHOUSE_CELL_UNLOCK, 7015},
                                                    {N::SEND_SORTWAREHOUSE, 7014},
                                                    {N::SEND_BAGPACK_GETALL, 7025}};
  for (const auto& [name, command] : plain) {
    Notify(name);
    EXPECT_TRUE(WasSent(command)) << name;
  }

  // Without a bag cell the item has nowhere to go, so a tip replaces the command. The cell has to
  // be given before the loop below, which raises the same notification and expects it to be sent.
  Notify(N::SEND_REMOVE_WAREHOUSE, 2001);
  EXPECT_FALSE(SentCommand(ProtocolIn::CMD_ITEM_STORE_TO_BAG));
  EXPECT_EQ(Tips(), TextOf(21800422));
  GiveBagCells(1);
  const std::pair<std::string_view, int> bySlot[] = {{N::DELETE_ITEM, 7001},           {N::SEND_ITEM_EQUIP, 7008},
                                                     {N::SEND_ITEM_UNEQUIP, 7009},     {N::SEND_IN_WAREHOUSE, 7006},
                                                     {N::SEND_REMOVE_WAREHOUSE, 7007}, {N::SEND_EQUIPMENT_LOCK, 7012},
                                                     {N::SEND_EQUIPMENT_UNLOCK, 7013}, {N::SEND_SELL_ITEM, 7023}};
  for (const auto& [name, command] : bySlot) {
    Notify(name, 12);
    EXPECT_TRUE(WasSent(command, 12)) << name;
  }
  // Breaking takes a list, so a 16-bit count precedes the slots: one slot 12 goes out as 1, 12.
  Notify(N::SEND_BREAK_ITEM, 12);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EQUIP_BREAK, std::int16_t{1}, 12));
}

TEST_F(ItemRequests, AnItemIsAskedForOnceUntilTheServerHasAnswered) {
  const auto asked = [] {
    Notify(N::SEND_SELL_ITEM, 1);
    return bool(SentCommand(ProtocolIn::CMD_EQUIP_SELL));
  };
  // A second sale of slot 1 is held back while the first is open. Two things release it: a
  // refusal, and an item message that puts something new into the slot.
  GiveItem(kPotion);
  EXPECT_TRUE(asked());
  EXPECT_FALSE(asked()) << "another item may be there by now";
  AnyAsked::Refused();
  EXPECT_TRUE(asked());
  GiveItem(kPill, 1, 1);
  EXPECT_TRUE(asked());
}

TEST_F(ItemRequests, TheOthersHaveTheirWidths) {
  ItemProxy::SendBreakItem({4, 5, 6});
  ItemProxy::SetItemAuto(CommonEnum::SellOrDecomposeType::Blue, true);
  ItemProxy::SendItemAllbreak(CommonEnum::SellOrDecomposeType::Green);
  ItemProxy::SendMergeItem(9);
  ItemProxy::RandomMosterAward(31, 2);
  ItemMessageProxy::SendMade(17);
  ItemMessageProxy::SendEquipUp(3001, 3, 2);
  // The types are part of the check: a 16-bit count before the slots, single bytes for the quality
  // and the switch, and full integers for the rest. Blue goes out as 2 and Green as 1.
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_EQUIP_BREAK, std::int16_t{3}, 4, 5, 6));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_AUTO, std::uint8_t{2}, std::uint8_t{1}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_ALL_BREAK, std::uint8_t{1}));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_MERGE, 9));
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_RANDOM_MOSTERAWARD, 31, 2));
  EXPECT_EQ(Sent<msg::C2SEquipMake>()->templateId, 17);
  const auto up = Sent<msg::C2SEquipUp>();
  EXPECT_EQ(std::tuple(up->idx, up->upType, up->entryIdx), std::tuple(3001, 3, 2));
}

TEST_F(ItemRequests, StacksMergeFromTheFirstThatHasRoom) {
  // Slots are filled in order: potions in 1 to 3, pills in 4 and 5, experience pills in 6 and 7. A
  // stack of 99 is full. Potions therefore start at slot 2 and send 2, 3. Pills start at 4 and
  // send 4, 5, although 5 is full. For experience pills the first with room is 7, which has
  // nothing behind it, so no request is sent.
  for (const int count : {99, 20, 5}) GiveItem(kPotion, count);
  for (const int count : {20, 99}) GiveItem(kPill, count);
  for (const int count : {99, 20}) GiveItem(kExpPill, count);
  ItemMessageProxy::ArrangeItem(ItemMessageProxy::kAllItems);
  EXPECT_EQ(Sent<msg::C2SItemMerge>()->idx, (std::vector{2, 3}));
  EXPECT_EQ(Sent<msg::C2SItemMerge>()->idx, (std::vector{4, 5}));
  EXPECT_FALSE(Sent<msg::C2SItemMerge>());
  ItemMessageProxy::ArrangeItem(kPill);
  EXPECT_EQ(Sent<msg::C2SItemMerge>()->idx, (std::vector{4, 5}));
}

TEST_F(ItemRequests, AUseNeedsTheLevelAndASlot) {
  // The level is checked before the slot: at 29 the tip names the needed 30, and only at 30 does
  // the missing pill come up.
  GiveRole({.level = 29});
  Use(kPill, 2, -1);
  EXPECT_EQ(Tips(), Format(TextOf(21800423), 30));
  GiveRole({.level = 30});
  Use(kPill, 2, -1);
  EXPECT_EQ(Tips(), TextOf(21800304));
  EXPECT_FALSE(WasUsed());
  GiveItem(kPill, 9, 2001);  // the warehouse's comes last, whenever it came
  GiveItem(kPill, 5, 6);
  Use(kPill, 2, -1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, 6, 2, std::int64_t{kPill}));
}

TEST_F(ItemRequests, TheKindDecidesWhatAUseDoes) {
  Facade::RemoveMediator("EquipMediator");  // its window needs the items that `UseKind` takes away
  Sequel heard{N::SHOW_EQUIP_VIEW, N::OPEN_TORVIN_SOMEONE_TAB,   N::SHOW_SKILLS_UI, N::HIDE_QUICK_USE_VIEW,
               N::SHOPVIEW_OPEN,   N::RED_ENVELOPE_SEND_UI_OPEN, N::BAGPACK_CLOSE};
  // Each outcome is one string of the notifications heard, then the tips, then "used" if the
  // command was sent. An extra effect therefore fails the case just as a missing one does, and the
  // empty string demands that nothing happens.
  const std::pair<int, std::string> cases[] = {
      {2, "SHOW_EQUIP_VIEW(0)"},
      {4, "SHOW_EQUIP_VIEW(1)"},
      {17, "SHOW_EQUIP_VIEW(5)"},
      {29, "SHOW_EQUIP_VIEW(4)"},
      {16, "OPEN_TORVIN_SOMEONE_TAB(3)"},
      {21, "SHOW_SKILLS_UI(3 21) HIDE_QUICK_USE_VIEW"},
      {23, "SHOW_SKILLS_UI(4)"},
      {24, "RED_ENVELOPE_SEND_UI_OPEN(1)"},
      {30, "BAGPACK_CLOSE"},
      {44, "SHOPVIEW_OPEN(6)" + TextOf(21800814)},
      {5, TextOf(21800424)},
      {28, TextOf(21800431)},
      {43, TextOf(21801142)},
      {35, ""},
      {7, "used"},
      {11, "used"},
      {104, "used"},
  };
  for (const auto& [kind, outcome] : cases) {
    UseKind(kind);
    EXPECT_EQ(heard.Take() + Tips() + (WasUsed() ? "used" : ""), outcome) << kind;
  }
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_FIND_TREASURE, 30));
  // Kind 11 was used above with use type 0; type 29 alone stops the command.
  UseKind(11, 29);
  EXPECT_FALSE(WasUsed());
}

TEST_F(ItemRequests, APotionIsNotWastedOnFullHealth) {
  const auto hero = EnterScene();
  Use(kPotion);
  EXPECT_EQ(Tips(), TextOf(21800429));
  EXPECT_FALSE(WasUsed());
  // One missing point of health is enough to let the potion through.
  --hero->characterVo->batHp;
  Use(kPotion);
  EXPECT_TRUE(WasUsed());
}

TEST_F(ItemRequests, SomeKindsWaitForTheirFeature) {
  Heard opened(N::SHOW_EQUIP_VIEW);
  UseKind(113);
  EXPECT_EQ(opened.Times(), 0);
  EXPECT_TRUE(Tips().ends_with(TextOf(21800511)));
  OpenFeature(OpenSystemType::OPEN_SYSTEM_ROLE_GEM);
  UseKind(113);
  EXPECT_EQ(opened.Take<int>(), std::vector{5});
}

TEST_F(ItemRequests, AnInscriptionAsksBeforeItReplacesAnother) {
  // Worn clothes do not take this inscription; a sword in slot 3001 does. The -1 is sent on
  // unchanged here, with no search for a slot.
  GiveItem(kClothes, 1, 3002);
  Use(kInscription);
  EXPECT_EQ(Tips(), TextOf(21800428));
  GiveItem(kSword, 1, 3001);
  Use(kInscription, 1, -1);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, -1, 1, std::int64_t{kInscription}));

  // The worn sword now carries an inscription, so the use waits for the message box. Cancelling
  // sends nothing, and confirming sends the slot first asked for, 8.
  Store().GetItemByIndex(3001)->equipmentInscriptionAttrMap.Set(3, 50);
  Use(kInscription);
  Press(View<MessageBoxView>()->btnCancle);
  EXPECT_FALSE(WasUsed());
  Use(kInscription);
  Press(View<MessageBoxView>()->btnOk);
  EXPECT_TRUE(WasSent(ProtocolIn::CMD_ITEM_USE, 8, 1, std::int64_t{kInscription}));
}

}  // namespace G::itemtest
