/*
 * Sends the player's item actions to the server, one command for each method. The calls return
 * nothing and change no item here. Single items are mostly named by their slot index, and the
 * casts fix the number type that is handed to Request, so changing a cast changes the argument.
 */
#include "config/define/CommonEnum.h"
#include "features/items/ItemProxy.h"
#include "net/Request.h"
#include "net/wire/ProtocolIn.h"

namespace G {

// Takes an item's id, where the methods below for a single item take a slot index.
void ItemProxy::useTreasureMap(int itemId) { Request(ProtocolIn::CMD_FIND_TREASURE, itemId); }

void ItemProxy::SendDeleteItem(int index) { Request(ProtocolIn::CMD_ITEM_DEL, index); }
void ItemProxy::SendSellItem(int index) { Request(ProtocolIn::CMD_EQUIP_SELL, index); }
void ItemProxy::SendMergeItem(int index) { Request(ProtocolIn::CMD_ITEM_MERGE, index); }

void ItemProxy::SendBreakItem(const std::vector<int>& list) {
  // The count goes ahead of the list as a 16-bit number: {4, 9} is passed as 2 and {4, 9}.
  Request(ProtocolIn::CMD_EQUIP_BREAK, static_cast<std::int16_t>(list.size()), list);
}

void ItemProxy::SendItemAllbreak(CommonEnum::SellOrDecomposeType type) {
  Request(ProtocolIn::CMD_ITEM_ALL_BREAK, static_cast<std::uint8_t>(type));
}

void ItemProxy::SetItemAuto(CommonEnum::SellOrDecomposeType type, bool toggle) {
  // Both arguments are narrowed to one byte; the switch goes as 1 for on and 0 for off.
  Request(ProtocolIn::CMD_ITEM_AUTO, static_cast<std::uint8_t>(type), static_cast<std::uint8_t>(toggle));
}

void ItemProxy::SendItemEquip(int index) { Request(ProtocolIn::CMD_ITEM_EQUIP, index); }
void ItemProxy::SendItemUnEquip(int index) { Request(ProtocolIn::CMD_ITEM_UNEQUIP, index); }
void ItemProxy::SendItemLock(int index) { Request(ProtocolIn::CMD_EQUIP_LOCK, index); }
void ItemProxy::SendItemUnLock(int index) { Request(ProtocolIn::CMD_EQUIP_UNLOCK, index); }

void ItemProxy::SendInWareHouse(int index) { Request(ProtocolIn::CMD_ITEM_BAG_TO_STORE, index); }
void ItemProxy::SendRemoveWareHouse(int index) { Request(ProtocolIn::CMD_ITEM_STORE_TO_BAG, index); }
void ItemProxy::SendTempBagPackGetAll() { Request(ProtocolIn::CMD_TMP_ITEM_FETCHALL); }

// Without arguments, the command alone tells bag from warehouse.
void ItemProxy::SendSortItem() { Request(ProtocolIn::CMD_ITEM_SORT); }
void ItemProxy::SendSortWareHouseItem() { Request(ProtocolIn::CMD_ITEM_SORT_STORE); }
void ItemProxy::SendOpenBagNum() { Request(ProtocolIn::CMD_BAG_UNLOCK); }
void ItemProxy::SendOpenWareHouseNum() { Request(ProtocolIn::CMD_ITEM_STORE_OPEN); }

void ItemProxy::RandomMosterAward(int id, int aid) { Request(ProtocolIn::CMD_RANDOM_MOSTERAWARD, id, aid); }

}  // namespace G
