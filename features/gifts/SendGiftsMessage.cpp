/*
 * Decodes a received gift and hands it to the proxy; the numbers are read into locals first,
 * because C++ leaves the evaluation order of arguments open.
 */
#include "features/gifts/SendGiftsMessage.h"

#include "config/helpers/ShownName.h"
#include "features/gifts/SendGiftsProxy.h"
#include "net/Request.h"

namespace Message {

void SendGiftsMessage::FriendsNotify(G::ByteArray& command) {
  const int itemId = command.ReadVarint32();
  const int itemNum = command.ReadVarint32();
  G::SendGiftsProxy::Instance()->ReceiveRenqiItem(itemId, itemNum, G::ShownName(command.ReadString()));
}

}  // namespace Message
