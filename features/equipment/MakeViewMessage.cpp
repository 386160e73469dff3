/*
 * Turns two server replies about equipment into a tip or a notification that carries the made
 * item's id.
 */
#include "features/equipment/MakeViewMessage.h"

#include "features/equipment/EquipmentNotes.h"
#include "framework/EmberFacade.h"
#include "net/Asked.h"
#include "net/wire/ByteArray.h"
#include "ui/dialogs/PopTips.h"

namespace Message {

void MakeViewMessage::OnResponseOneKeyReinforce(G::ByteArray& command) {
  const bool done = command.ReadVarint32() == 1;
  // These two fields are read and dropped; the first one alone decides whether the tip appears.
  command.ReadVarint32();
  command.ReadVarint32();
  if (done) G::Tip(21800207);
}

void MakeViewMessage::CMD_INTEGRAL_SHOP_BUY(G::ByteArray& command) {
  const bool made = command.ReadByte() == 1;
  const int itemId = command.ReadVarint32();
  if (!made) {
    G::Tip(21800208);
    return G::AnyAsked::Refused();
  }
  G::EmberFacade::SendNotification(G::NotificationConstant::MAKEVIEW_SUCCESS, itemId);
}

}  // namespace Message
