/*
 * Turns notifications from the windows into requests to the server by looking up their names in
 * tables of send functions. The tables differ in what they need: nothing, a slot, or a slot whose
 * item is about to leave it. Requests of the last kind go through ItemCommandSendOnce, which
 * remembers the items already asked about. A name found nowhere does nothing.
 */
#include "features/items/ItemCommand.h"

#include "engine/Engine.h"
#include "features/items/ItemNotes.h"
#include "features/items/ItemProxy.h"
#include "net/Asked.h"

namespace G {

// The server is told a slot, into which another item may come before its answer: a second touch would be for that one.
static void ItemCommandSendOnce(void (*send)(int), int slot) {
  static engine::EngineStatic<Asked<Ptr<ItemVO>>> sent;
  const auto item = ItemProxy::Instance()->GetItemByIndex(slot);
  // The item is remembered, not the slot, so a different item that has moved into the same slot
  // can be sent at once.
  if (item && std::ranges::count(sent->questions(), item) > 0) return;
  send(slot);
  // An empty slot is still sent, but there is no item to remember.
  if (item) sent->Add(item);
}

void ItemCommand::Execute(const Note& note) {
  namespace Name = NotificationConstant;
  static constexpr std::pair<std::string_view, void (*)()> kPlain[] = {
      {Name::SEND_SORTPARCE, ItemProxy::SendSortItem},
      {Name::SEND_SORTWAREHOUSE, ItemProxy::SendSortWareHouseItem},
      {Name::SEND_ITEM_CELL_UNLOCK, ItemProxy::SendOpenBagNum},
      {Name::SEND_WAREHOUSE_CELL_UNLOCK, ItemProxy::SendOpenWareHouseNum},
      {Name::SEND_BAGPACK_GETALL, ItemProxy::SendTempBagPackGetAll},
  };
  // Locking leaves the item in its slot, so a repeated request still means the same item and needs
  // no guard.
  static constexpr std::pair<std::string_view, void (*)(int)> kInPlace[] = {
      {Name::SEND_EQUIPMENT_LOCK, ItemProxy::SendItemLock},
      {Name::SEND_EQUIPMENT_UNLOCK, ItemProxy::SendItemUnLock},
  };
  static constexpr std::pair<std::string_view, void (*)(int)> kOutOfPlace[] = {
      {Name::DELETE_ITEM, ItemProxy::SendDeleteItem},
      {Name::SEND_SELL_ITEM, ItemProxy::SendSellItem},
      {Name::SEND_BREAK_ITEM, [](int index) { ItemProxy::SendBreakItem({index}); }},
      {Name::SEND_ITEM_EQUIP, ItemProxy::SendItemEquip},
      {Name::SEND_ITEM_UNEQUIP, ItemProxy::SendItemUnEquip},
      {Name::SEND_IN_WAREHOUSE, ItemProxy::SendInWareHouse},
      {Name::SEND_REMOVE_WAREHOUSE, ItemProxy::SendRemoveWareHouse},
  };

  // Checked before the tables, so that nothing is sent or remembered when the backpack can't take
  // the item.
  if (note.name == Name::SEND_REMOVE_WAREHOUSE && !ItemProxy::Instance()->canPutinBackpack(true)) return;
  // Using an item carries a whole object instead of a slot, so it fits none of the tables.
  if (note.name == Name::SEND_USER_ITEM) return ItemProxy::SendUseItem(*note.body.As<Ptr<UserItemVo>>());
  for (const auto& [name, send] : kPlain) {
    if (note.name == name) return send();
  }
  for (const auto& [name, send] : kInPlace) {
    if (note.name == name) return send(note.body.As<int>());
  }
  for (const auto& [name, send] : kOutOfPlace) {
    if (note.name == name) return ItemCommandSendOnce(send, note.body.As<int>());
  }
}

}  // namespace G
