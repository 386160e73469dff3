/*
 * Reads a pair of numbers from the server's wash and recast replies and sends it on as a
 * notification.
 */
#include "features/equipment/WashEquipViewMessage.h"

#include "features/equipment/OwnNotes.h"
#include "framework/EmberFacade.h"
#include "net/wire/ByteArray.h"

namespace Message {

void WashEquipViewMessage::CMD_EQUIP_REMAKE(G::ByteArray& command) {
  PassOn(command, G::NotificationConstant::WASHEQUIPVIEW_GET_EQUIP_REMAKE);
}

void WashEquipViewMessage::CMD_EQUIP_REMAKE_SAVE(G::ByteArray& command) {
  PassOn(command, G::NotificationConstant::WASHEQUIPVIEW_GET_EQUIP_REMAKE_SAVE);
}

void WashEquipViewMessage::PassOn(G::ByteArray& command, const G::NoteName<engine::List<int>>& notification) {
  // The byte precedes the varint in the reply, so the two reads can't be swapped; 1 and 300 become
  // {1, 300}.
  const int first = command.ReadByte();
  const int second = command.ReadVarint32();
  G::EmberFacade::SendNotification(notification, engine::List<int>{first, second});
}

}  // namespace Message
