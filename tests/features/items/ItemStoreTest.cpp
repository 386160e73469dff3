/*
 * Checks how the client keeps its items in step with the server. Messages are fed in as if
 * received, and the tests then read the store's lists and counts, the notifications raised for the
 * views, and the tips and chat lines. The slot number alone places an item in a container, while
 * further lists by id and by type have to follow each change. Several tests depend on state set
 * beforehand: a scene for gains to be shown, a raised reconnect for the comparison of old and new
 * stock, or a hold on bag updates. The last tests cover messages about equipment, meditation and
 * item links.
 */
#include "config/define/ChatType.h"
#include "config/records/NewItemPo.h"
#include "engine/core/Json.h"
#include "engine/device/Host.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatVO.h"
#include "features/cultivation/SkillProxy.h"
#include "features/cultivation/SkillVos.h"
#include "features/equipment/EquipProxy.h"
#include "features/equipment/EquipmentNotes.h"
#include "features/equipment/GemFillVO.h"
#include "features/equipment/PowerProxy.h"
#include "features/items/ItemMessageProxy.h"
#include "features/items/ItemNotes.h"
#include "features/items/OwnNotes.h"
#include "features/mounts/MountNotes.h"
#include "features/role/RoleNotes.h"
#include "features/sidedungeons/SideDungeonNotes.h"
#include "net/ReconnectProxy.h"
#include "net/messages/Equipment.h"
#include "tests/EnterScene.h"
#include "tests/features/items/ItemTest.h"
#include "util/IdNumberVo.h"
#include "world/botting/BotProxy.h"
#include "world/characters/Character.h"
#include "world/states/CharacterStatus.h"

namespace G::itemtest {

class ItemStore : public ItemTest {
 protected:
  // A stack of one in each slot, in one message.
  static void Fill(int itemId, std::initializer_list<int> slots, bool isClear = false) {
    // With isClear set, the message replaces all that the store holds; otherwise it only adds to
    // it or overwrites single slots.
    msg::S2CItemList list{.isClear = isClear};
    for (const int slot : slots) list.item.push_back({.itemId = itemId, .idx = slot, .num = 1});
    Receive(list);
  }
};

TEST_F(ItemStore, TheSlotTellsTheContainerAndEachIsAnnouncedOnce) {
  Sequel heard{N::UPDATE_PARCEL_ITEM,
               N::UPDATE_TEMP_ITEM,
               N::UPDATE_WAREHOUSE_ITEM,
               N::UPDATE_ROELEQUIPMENT_ITEM,
               N::UPDATE_TORVINBOSS_WAITREDEEM_VIEW,
               N::UPDATE_ROEL_SOULSTONE_ITEM,
               N::REFRESH_BAG_LIST};
  // The slots lie on both sides of each border: 1000 is still the bag and 1001 the temporary bag,
  // 2000 ends that one and 2001 starts the warehouse, and so on up to 5001 for soul stones. Zero
  // and negative slots count as the bag. Lists keep the order of arrival, not of slots.
  Fill(kClothes, {1000, 0, -3, 1001, 2000, 2001, 3000, 3001, 4000, 4001, 5000, 5001, 9000});
  EXPECT_EQ(Slots(Store().GetParcelItemList()), "1000 0 -3");
  EXPECT_EQ(Slots(Store().getParcelEquip()), "1000 0 -3");
  EXPECT_EQ(Slots(Store().getTempBagitemList()), "1001 2000");
  EXPECT_EQ(Slots(Store().GetWarehoursitemList()), "2001 3000");
  EXPECT_EQ(Slots(Store().getRoleEquip()), "3001 4000");
  EXPECT_EQ(Slots(Store().GetWaitRedeemitemList()), "4001 5000");
  EXPECT_EQ(Slots(Store().getEquip_SoulStoneList()), "5001 9000");
  EXPECT_EQ(Slots(Store().getChatShowItemList()), "3001 4000 1000 0 -3");
  // The bag is announced after the other containers. The 2 is the kind of equipment, not a count:
  // one piece of clothes gives 2 as well when it is removed, and a sword gives 1.
  EXPECT_EQ(heard.Take(),
            "UPDATE_TEMP_ITEM UPDATE_WAREHOUSE_ITEM UPDATE_ROELEQUIPMENT_ITEM(2) UPDATE_TORVINBOSS_WAITREDEEM_VIEW "
            "UPDATE_ROEL_SOULSTONE_ITEM UPDATE_PARCEL_ITEM REFRESH_BAG_LIST");
}

TEST_F(ItemStore, EachContainerAnnouncesARemovalInItsOwnWay) {
  Fill(kClothes, {1, 1001, 2001, 3001, 4001, 5001});
  Sequel heard{N::DELETE_PARCEL_ITEM_SUC,
               N::UPDATE_PARCEL_ITEM,
               N::DELETE_TEMPBAG_ITEM_SUC,
               N::DELETE_WAREHOUSE_ITEM_SUC,
               N::UPDATE_ROELEQUIPMENT_ITEM,
               N::DELETE_ROLEEQUIPMENT_ITEM_SUC,
               N::UPDATE_TORVINBOSS_WAITREDEEM_VIEW,
               N::GET_ITEM_NAD};
  Heard reports(N::GET_ITEM_NAD);
  // Slot 77 is empty and is passed over; it is absent from the final report too.
  Receive(msg::S2CItemRemove{.idx = {1, 77, 1001, 2001, 3001, 4001, 5001}});
  EXPECT_EQ(
      heard.Take(),
      "DELETE_PARCEL_ITEM_SUC(1) UPDATE_PARCEL_ITEM DELETE_TEMPBAG_ITEM_SUC(1001) DELETE_WAREHOUSE_ITEM_SUC(2001) "
      "UPDATE_ROELEQUIPMENT_ITEM(2) DELETE_ROLEEQUIPMENT_ITEM_SUC(2) UPDATE_TORVINBOSS_WAITREDEEM_VIEW "
      "GET_ITEM_NAD(1 1001 2001 3001 4001 5001)");
  // A removed item is reported with its id and tab intact and a count of 0, so a listener can
  // still tell what went away.
  const auto report = reports.Take<ItemList>().at(0).at(0);
  EXPECT_EQ(report->itemId, kClothes);
  EXPECT_EQ(report->packTab, Find<NewItemPo>(kClothes)->packTab) << "what it was";
  EXPECT_EQ(report->num, 0);
  // -100 is the answer for an item that is in no container.
  EXPECT_EQ(Store().GetIndexByID(kClothes), -100);
  EXPECT_EQ(Slots(Store().getParcelEquip()) + Slots(Store().getEquip_SoulStoneList()), "");
}

TEST_F(ItemStore, AnItemIsGainedMovedAndUsedUp) {
  GiveItem(kPotion, 5, 2001);
  EXPECT_EQ(Slots(Store().GetParcelItemVOListByID(kPotion)), "");
  GiveItem(kPotion, 7, 4);
  GiveItem(kPotion, 2, 2);
  // The count covers the bag alone, 7 + 2 = 9, while the search by id also reaches the warehouse
  // and finds slot 2001. Within the bag the stack that came first is found, slot 4 and not slot 2.
  EXPECT_EQ(Store().GetParcelItemNumByID(kPotion), 9);
  EXPECT_EQ(Store().GetIndexByID(kPotion), 2001);
  EXPECT_EQ(Store().GetParcelItemVOByID(kPotion)->index, 4);

  // An update puts a new object into the slot. The old one keeps its 7 and is filed under its slot
  // as the former item, so the two can be compared. The stack keeps its place in the list, and the
  // count becomes 6 + 2 = 8.
  const auto before = Store().GetItemByIndex(4);
  GiveItem(kPotion, 6, 4);
  EXPECT_EQ(before->num, 7);
  EXPECT_EQ(EquipProxy::Instance().oldItemVo.at(4), before);
  EXPECT_EQ(Slots(Store().GetParcelItemVOListByID(kPotion)), "4 2");
  EXPECT_EQ(Store().GetParcelItemNumByID(kPotion), 8);

  Receive(msg::S2CItemRemove{.idx = {4, 2, 2001}});
  EXPECT_EQ(Store().GetParcelItemNumByID(kPotion), 0);
  // Once the last stack is gone the list by id is null, not empty, so callers have to test it
  // before use.
  EXPECT_FALSE(Store().GetParcelItemVOListByID(kPotion));
}

TEST_F(ItemStore, ASlotThatHoldsAnotherItemForgetsTheOldOne) {
  Fill(kPotion, {1, 2});
  // The stones take over slot 1, so that slot has to leave the potion's count and type list and
  // join those of the stone. In the bag list it keeps its position.
  GiveItem(kStone, 30, 1);
  EXPECT_EQ(Store().GetParcelItemNumByID(kPotion), 1);
  EXPECT_EQ(Store().GetParcelItemNumByID(kStone), 30);
  EXPECT_EQ(Slots(Store().GetParcelItemList()), "1 2");
  EXPECT_EQ(Slots(Store().GetparcelItemListByType(2)), "2");
  EXPECT_EQ(Slots(Store().GetparcelItemListByType(3)), "1");
  EXPECT_FALSE(Store().GetparcelItemListByType(4));
}

TEST_F(ItemStore, WhatCameAsTheLineWentIsToldOnItsReturn) {
  EnterScene();
  Fill(kPotion, {1, 2001});
  Heard gains(N::GET_ITEMS);
  // An ordinary full list tells of no gains, whatever it adds.
  Fill(kPotion, {1, 2, 3}, true);
  EXPECT_EQ(gains.Times(), 0);
  ReconnectProxy::Renew().Raise();
  // Totals by item are compared, not slots. The list before held 3 potions and this one holds 5,
  // so 2 are told, although slots 2001, 5 and 6 are all new.
  Fill(kPotion, {1, 2, 2001, 5, 6}, true);  // one of them from the bag to the warehouse
  const auto told = gains.Take<ItemGain>();
  ASSERT_EQ(told.size(), 1);
  EXPECT_EQ(std::pair(told.at(0).item->itemId, told.at(0).count), std::pair(kPotion, 2));
}

TEST_F(ItemStore, AFullListReplacesAllAndALogoutLeavesNothing) {
  Fill(kPotion, {1, 2, 2001});
  // The bag list is changed in place: whoever took it earlier sees the new content, and sees it
  // empty after a logout.
  const ItemList shown = Store().GetParcelItemList();
  Heard warehouse(N::UPDATE_WAREHOUSE_ITEM);
  Fill(kStone, {2}, true);
  EXPECT_EQ(Slots(shown), "2");
  EXPECT_FALSE(Store().GetItemById(kPotion));
  // The warehouse is announced because the full list emptied it, though the message has no entry
  // for it.
  EXPECT_EQ(warehouse.Times(), 1);

  GiveBagCells(30);
  // Updates are put on hold here so that the logout has something to reset; otherwise the hold
  // would carry over to the next login.
  Receive(ProtocolOut::CMD_ITEM_REFRESH, Varint{0});
  LogOut();
  EXPECT_EQ(Slots(shown), "");
  EXPECT_EQ(Store().GetParcelItemNumByID(kStone), 0);
  EXPECT_EQ(Store().bagNum(), 0);
  EXPECT_TRUE(Store().IsRefresh);
}

TEST_F(ItemStore, ABadEntryCostsOnlyItself) {
  GiveItem(kPotion, 3, 2);
  // The first two entries are dropped, so slot 1 stays empty and slot 2 keeps its 3 potions. The
  // third is kept, though its entry {5, 50} has no matching attribute to be taken out.
  Receive(msg::S2CItemList{.item = {{.itemId = 7, .idx = 1, .num = 1},
                                    {.itemId = kPotion, .idx = 2, .num = -1},
                                    {.itemId = kSword, .idx = 3, .num = 1, .curEntry = {{5, 50}}}}});
  EXPECT_EQ(Slots(Store().GetParcelItemList()), "2 3");
  EXPECT_EQ(Store().GetParcelItemNumByID(kPotion), 3);
  EXPECT_TRUE(Store().GetItemByIndex(3)->equipmentAttrList.empty());
}

TEST_F(ItemStore, EquipmentAndSoulStonesHaveAttributesAndEntries) {
  msg::RoleItem sent{kSword, 3001, 1, 1, 1'800'000'000, 4, {{6, 60}, {9, 90}, {5, 50}}, {{5, 50}}, {{7, 70}}};
  Sequel heard{N::UPDATE_ROELEQUIPMENT_ITEM, N::EQUIP_UPINFO};
  Receive(msg::S2CEquipUp{.upType = 3, .item = New<msg::RoleItem>(sent)});
  EXPECT_EQ(heard.Take(), "UPDATE_ROELEQUIPMENT_ITEM(1) EQUIP_UPINFO(3001)");
  EXPECT_EQ(EquipProxy::Instance().equipUpType, 3);
  const auto sword = Store().getRoleEquipByType(1);
  EXPECT_TRUE(sword->isBind());
  EXPECT_EQ(std::pair(sword->sellDttm, sword->star), std::pair(1'800'000'000, 4));
  // The server sends entries among the attributes as well. {5, 50} stands in both lists, so it is
  // taken out of the attributes and kept only as an entry.
  EXPECT_EQ(sword->equipmentAttrList, (ItemVO::Attributes{{6, 60}, {9, 90}}));
  EXPECT_EQ(sword->equipEntryList, (ItemVO::Attributes{{5, 50}}));
  EXPECT_EQ(sword->equipEntryTempList, (ItemVO::Attributes{{7, 70}}));

  // The same message is read by the kind of item: for a soul stone the values go into its own
  // lists, and of an entry only the key, 5, remains as a suit affix. A potion gets none of them.
  sent.itemId = kSoulStone;
  const auto stone = ItemMessageProxy::NewItemVo(sent);
  EXPECT_EQ(stone->soulStoneAttrList, sword->equipmentAttrList);
  EXPECT_EQ(stone->soulStoneSuitAffixList, std::vector{5});
  EXPECT_EQ(stone->soulStoneClearAttrList, sword->equipEntryTempList);
  sent.itemId = kPotion;
  EXPECT_TRUE(ItemMessageProxy::NewItemVo(sent)->equipEntryList.empty());
}

TEST_F(ItemStore, TheServerHoldsBackTheChangesOfTheBag) {
  Heard updates(N::UPDATE_PARCEL_ITEM);
  Receive(ProtocolOut::CMD_ITEM_REFRESH, Varint{0});
  Fill(kPotion, {1, 2});
  TakeItem(1);
  EXPECT_EQ(updates.Times(), 0);
  Receive(ProtocolOut::CMD_ITEM_REFRESH, Varint{1});
  // Three changed slots in two messages end in one announcement when the hold is lifted. Reading
  // the count resets it, so the 1 further down is a new announcement.
  EXPECT_EQ(updates.Times(), 1);

  Receive(ProtocolOut::CMD_ITEM_REFRESH, Varint{0});
  ReconnectProxy::Renew().Raise();  // which may have cost the end of it
  Fill(kPotion, {1});
  EXPECT_EQ(updates.Times(), 1);
}

TEST_F(ItemStore, AGainIsShownOnceThereIsAScene) {
  GiveBagCells(1);
  GiveItem(kPotion, 5, 1);
  GiveItem(kPotion, 9, 1001);
  Sequel heard{N::GET_ITEM, N::GET_ITEMS, N::GET_ITEM_NAD, N::Add_Item};
  Receive(ProtocolOut::CMD_ITEM_GET, Varint{1}, Varint{3});
  // A gain that comes before there is a scene is dropped, not saved: after entering, only the
  // second message is heard.
  EXPECT_EQ(heard.Take(), "");

  EnterScene();
  Receive(ProtocolOut::CMD_ITEM_GET, Varint{1}, Varint{3});
  EXPECT_EQ(heard.Take(), "GET_ITEM(-) GET_ITEMS(1 3) GET_ITEM_NAD(1) Add_Item");
  const std::string tips = Tips();
  EXPECT_NE(tips.find("金创药"), tips.npos);
  EXPECT_TRUE(tips.ends_with("\n" + TextOf(21800421))) << tips;
  // A gain in the temporary bag leaves out GET_ITEMS, and one that names an empty slot does
  // nothing at all.
  Receive(ProtocolOut::CMD_ITEM_GET, Varint{1001}, Varint{9});
  EXPECT_EQ(heard.Take(), "GET_ITEM(-) GET_ITEM_NAD(1001) Add_Item");
  Receive(ProtocolOut::CMD_ITEM_GET, Varint{2}, Varint{1});
  EXPECT_EQ(heard.Take(), "");
}

TEST_F(ItemStore, GainsAndRareDropsArePostedInTheChat) {
  EnterScene();
  Heard posted(N::CHAT_NEW_CHAT_RECEIVE);
  // The line has to give the gain of 37, not the stack of 90. Searching with the brackets around
  // it keeps 37 from matching inside a longer number.
  Receive(ProtocolOut::CMD_ITEM_GET, Varint{GiveItem(kPotion, 90)}, Varint{37});
  const std::string gain = posted.Take<Ptr<ChatVO>>().at(0)->message;
  EXPECT_TRUE(gain.find(">37<") != gain.npos && gain.find("金创药") != gain.npos) << gain;

  msg::S2CDropItemInChannel drop{
      .roleId = 8, .channel = ChatType::CHAT_TYPE_CHANNEL_SYSTEM, .name = "风清", .msg = "恭喜{0}得到{1}"};
  // Without an item there is nothing to put in for {1}, so no line is posted.
  Receive(drop);
  EXPECT_EQ(posted.Times(), 0);
  drop.item = New<msg::RoleItem>(kFineSword, 0, 1);
  Receive(drop);
  const auto line = posted.Take<Ptr<ChatVO>>().at(0);
  EXPECT_EQ(line->channelId, drop.channel);
  for (const char* part : {"恭喜", "风清", "龙渊剑"}) EXPECT_NE(line->message.find(part), std::string::npos) << part;
}

TEST_F(ItemStore, OnlyASuccessfulComposeRefreshesItsPage) {
  Heard refreshed(N::COMPOSE_VIEW_UPDATE);
  // 257 is 256 + 1 and would look like a success if only the lowest byte were read.
  for (const int result : {0, 1, 257}) {
    Receive(ProtocolOut::CMD_ITEM_COMPOSE, result);
    EXPECT_EQ(refreshed.Times(), result == 1 ? 1 : 0) << result;
  }
}

TEST_F(ItemStore, TheResultOfAUseIsToldAndReported) {
  std::vector<int> reported;
  // Takes the place of the host's analytics call and keeps its second argument, the count. Failed
  // uses are reported too, which is why the list at the end starts with 2.
  Host::On("analytics.use", [&](std::span<const Any> args) { return reported.push_back(args[1].As<int>()), Any(); });
  Sequel heard{N::USER_ITEM_RESPONSE, N::USE_ITEM_SUCCESS};
  const auto answer = [](std::uint8_t result, int itemId, int count) {
    Receive(ProtocolOut::CMD_ITEM_USE, result, Varint{itemId}, std::int64_t{99}, Varint{count});
  };
  answer(0, kRose, 2);
  EXPECT_EQ(heard.Take() + Tips(), "USER_ITEM_RESPONSE(0 101005)");
  answer(1, kRose, 3);
  EXPECT_EQ(heard.Take(), "USER_ITEM_RESPONSE(1 101005) USE_ITEM_SUCCESS(101005)");
  EXPECT_EQ(Tips(), TextOf(21800203) + "3" + TextOf(21800204) + "玫瑰" + TextOf(21800205));
  // An experience pill tells the amount gained, 60 for these 4, where other items tell count and
  // name.
  answer(1, kExpPill, 4);
  EXPECT_EQ(Tips(), TextOf(21800201) + "60" + TextOf(21800202));
  EXPECT_EQ(reported, (std::vector{2, 3, 4}));
}

TEST_F(ItemStore, CellsAreOpenedUpToTheLimit) {
  const struct {
    int command, limit, text;
    std::string_view notification;
    int ItemProxy::*rows;
    bool (*canUnlock)();
  } cases[] = {
      {ProtocolOut::CMD_BAG_UNLOCK, 45, 21800200, N::PARCEL_ITEM_CELL_UPDATE, &ItemProxy::openCount,
       [] { return Store().getCanUnlockCell(false); }},
      {ProtocolOut::CMD_ITEM_STORE_OPEN, 24, 21800206, N::WAREHOUSE_ITEM_CELL_UPDATE, &ItemProxy::wareHouseOpenCount,
       [] { return Store().getCanUnlockWarehouseCell(); }},
  };
  for (const auto& c : cases) {
    Heard updates(c.notification);
    // One below the limit, 44 for the bag and 23 for the warehouse, gives no tip even when
    // repeated. Reaching the limit gives the tip and ends unlocking. Each of the three messages
    // updates the view.
    for (int again = 0; again < 2; ++again) Receive(c.command, Varint{c.limit - 1}, Varint{2});
    EXPECT_EQ(Tips(), "");
    EXPECT_TRUE(c.canUnlock());
    Receive(c.command, Varint{c.limit}, Varint{3});
    EXPECT_EQ(Tips(), TextOf(c.text));
    EXPECT_FALSE(c.canUnlock());
    EXPECT_EQ(Store().*c.rows, 3);
    EXPECT_EQ(updates.Times(), 3);
  }
}

TEST_F(ItemStore, KnowsWhetherThereIsRoom) {
  GiveBagCells(3);
  GiveItem(kPotion, 99);
  GiveItem(kPotion, 5);
  GiveItem(kPotion, 5, 2001);
  // Merging needs two bag stacks with room. Here 99 is full and the other 5 lie in the warehouse,
  // so only one qualifies. One of the 3 cells is free: enough for one item, not for 2.
  EXPECT_FALSE(Store().CanMerge(kPotion));
  EXPECT_TRUE(Store().canPutinBackpack(true));
  EXPECT_FALSE(Store().canPutinBackpack(2, false));
  EXPECT_EQ(Tips(), "");

  // The bag is now full, yet 98 and 5 both have room and count as mergeable. Needing 0 cells still
  // succeeds. Passing false as the second argument keeps a failure silent; without it the tip
  // appears.
  GiveItem(kPotion, 98);
  EXPECT_TRUE(Store().CanMerge(kPotion));
  EXPECT_TRUE(Store().canPutinBackpack(0, false));
  EXPECT_FALSE(Store().canPutinBackpack(true));
  EXPECT_EQ(Tips(), TextOf(21800422));
}

TEST_F(ItemStore, FindsGemsSoulStonesAndBetterEquipment) {
  // The items land in slots 1 to 6 in this order, which the expected slots below rely on.
  for (const int id : {kRuby, kSapphire, kSoulStone, kSword, kClothes, kFineSword}) GiveItem(id);
  GiveItem(kSword, 1, 3001);
  EXPECT_EQ(Slots(Store().getParcelCanUseGemstone(0)), "1 2");
  EXPECT_EQ(Slots(Store().getParcelCanUseGemstone(4)), "2");
  EXPECT_EQ(Slots(Store().getSoulStonList(1)), "3");
  EXPECT_EQ(Slots(Store().getParcelItemBySubType(1)), "3 4 6");
  EXPECT_TRUE(Store().getRoleEquipById(kSword));
  EXPECT_FALSE(Store().getRoleEquipById(kClothes));

  const auto better = [](int id) { return Store().PowerUp(Store().GetParcelItemVOByID(id)); };
  EXPECT_FALSE(better(kRuby));
  EXPECT_FALSE(better(kSword));  // as good as the worn one
  EXPECT_TRUE(better(kClothes));
  // Even with no sword worn the fine sword is not offered, because the role's clan does not fit;
  // with clan 2 it is.
  TakeItem(3001);
  EXPECT_FALSE(better(kFineSword));
  GiveRole({.clan = 2});
  EXPECT_TRUE(better(kFineSword));
}

TEST_F(ItemStore, AnHeirloomGrowsWithTheRoleUpToLevelSixty) {
  const auto heirloom = Store().GetItemByIndex(GiveItem(kHeirloom));
  EXPECT_EQ(PowerProxy::getEquipmentPower(heirloom), 0);
  // The heirloom has no power until a genre is chosen and the role has its level. Level 75 lies
  // above the cap, so the values are those of level 60.
  SkillProxy::Instance()->genreSkillsVO->curGenreId = 11;
  GiveRole({.level = 75});
  EXPECT_GT(PowerProxy::getEquipmentPower(heirloom), 0);
  EXPECT_EQ(heirloom->equipmentAttrList, (ItemVO::Attributes{{9, 900}}));
  EXPECT_EQ(heirloom->equipmentRecastAttrList, (ItemVO::Attributes{{9, 120}, {11, 41}}));
}

TEST_F(ItemStore, OnlyTheOwnPositionsReachTheEquipment) {
  Sequel heard{N::SLOT_STATE_CHANGE, N::EQUIP_POWER_RESPONSE};
  const msg::RoleEquipSlot slot{.pos = 2, .lv = 7, .item = New<msg::RoleItem>(kClothes, 3002, 1), .gem = {{9, kRuby}}};
  // A message for role 5 is ignored entirely; one without a role id counts as the player's own.
  Receive(msg::S2CEquipSlot{.roleId = 5, .equipSlot = {slot}});
  EXPECT_EQ(heard.Take(), "");
  Receive(msg::S2CEquipSlot{.equipSlot = {slot}});
  EXPECT_EQ(heard.Take(), "SLOT_STATE_CHANGE EQUIP_POWER_RESPONSE");
  EXPECT_EQ(EquipProxy::Instance().GetEquipPowerVO(2)->lv, 7);

  const auto shown = ItemMessageProxy::buildEquipedData(slot);
  // The index of the built item is the position, 2, not the slot 3002 that came with the item. A
  // position without an item still gives an object, with id 0, but without a position the result
  // is null.
  EXPECT_EQ(std::tuple(shown->itemId, shown->index, shown->equipSlotLv, shown->equipmentGems->type),
            std::tuple(kClothes, 2, 7, 2));
  EXPECT_EQ(ItemMessageProxy::buildEquipedData({.pos = 3})->itemId, 0);
  EXPECT_FALSE(ItemMessageProxy::buildEquipedData({}));
}

TEST_F(ItemStore, RareEquipmentIsPraisedWhoeverMadeIt) {
  Heard horn(N::HORN_UI_SHOW), made(N::MAKEVIEW_SUCCESS);
  // The player's own sword raises the success note but is too common for the horn. The other
  // player's fine sword does the reverse.
  Receive(msg::S2CEquipMake{.templateId = 1, .itemId = kSword, .roleName = TestRole().name});
  Receive(msg::S2CEquipMake{.templateId = 2, .itemId = kFineSword, .roleName = "风清"});
  EXPECT_EQ(made.Take<int>(), std::vector{kSword});
  const auto lines = horn.Take<Ptr<IdValueVO<std::string, std::string, bool>>>();
  ASSERT_EQ(lines.size(), 1u);
  EXPECT_EQ(lines.at(0)->id, TextOf(21100023));
  EXPECT_EQ(lines.at(0)->value1,
            "<color=#ff0000>风清</color>欧冶子附体，引天地灵气成功打造出<color=#ea2b2b>龙渊剑</color>，真是羡煞旁人！");
}

TEST_F(ItemStore, PlayersMeditateInTheBotArea) {
  const auto bot = Facade::Proxy<BotProxy>();
  EnterScene();
  const auto other = Appear({.kind = RoleType::PLAYER, .roleId = 9});
  Heard times(N::UPDATE_BOT_TIME);
  // The two fixed numbers are the time spent, 2, and the points gained, 30; below they are
  // subtracted from the daily maximum of each. The last argument names a role that has left the
  // area.
  const auto tell = [](std::uint8_t state, std::int64_t roleId, std::int64_t gone) {
    Receive(ProtocolOut::CMD_ITEM_EFFECT_QINGYIJIU, state, Varint{2}, Varint{30}, roleId, gone);
  };
  tell(1, 9, 0);
  EXPECT_EQ(other->currentStatus(), CharacterStatusType::PLAY_ANIMATION);
  tell(0, 9, 0);
  EXPECT_EQ(other->currentStatus(), CharacterStatusType::IDLE);
  // Role 8 is not in the scene, so there is no character to animate, and another's state does not
  // touch the player's own times.
  tell(1, 8, 0);
  EXPECT_EQ(times.Times(), 0);

  // Told twice, the player is listed once, but the times are announced on both occasions. Role 8,
  // named as gone, is not in the list.
  for (int again = 0; again < 2; ++again) tell(1, TestRole::kId, 8);
  EXPECT_EQ(bot->inBotAreaPlayers, std::vector{TestRole::kId});
  EXPECT_EQ(bot->currentLeftTime, bot->maxPoints() - 30);
  EXPECT_EQ(bot->todayLeftBotTime, bot->maxBotTime() - 2);
  EXPECT_EQ(times.Times(), 2);
}

TEST_F(ItemStore, ALinkCarriesTheItemButNotItsTabAndStars) {
  // Tab and star are set to values other than 0, so the zeros read back show that the link leaves
  // them out.
  const auto item = New<ItemVO>(ItemVO{.index = 3, .itemId = kSword, .num = 2, .bind = 1, .packTab = 1, .star = 4});
  item->equipEntryList = {{5, 50, 2}};
  EXPECT_TRUE(Json::Parse(ItemProxy::toJasonStrByItemVo(item)).At("equipmentInscriptionAttrMap").IsNull());
  item->equipmentInscriptionAttrMap.Set(3, 50);
  const std::string text = ItemProxy::toJasonStrByItemVo(item);
  EXPECT_EQ(Json::Parse(text).At("equipmentInscriptionAttrMap").Write(), R"({"3":50})");
  EXPECT_EQ(Json::Parse(text).At("equipEntryList").Write(), R"([{"attrKey":5,"attrValue":50,"mul":2}])");

  const auto read = ItemProxy::toItemVoByJson(text);
  EXPECT_EQ(std::tuple(read->index, read->itemId, read->num, read->bind, read->packTab, read->star),
            std::tuple(3, kSword, 2, 1, 0, 0));
  EXPECT_EQ(read->equipEntryList, item->equipEntryList);
  EXPECT_EQ(read->equipmentInscriptionAttrMap.At(3), 50);

  // Each of these gives null as a whole instead of a half-filled item: text cut short, a value
  // that is no object, an unknown item, a count that is no number and a key that is no number.
  for (const char* broken : {"{", "null", "[1]", R"({"itemId":7})", R"({"itemId":104001,"num":"x"})",
                             R"({"itemId":104001,"equipmentInscriptionAttrMap":{"x":1}})"}) {
    EXPECT_FALSE(ItemProxy::toItemVoByJson(broken)) << broken;
  }
}

}  // namespace G::itemtest
