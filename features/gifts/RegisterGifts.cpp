/*
 * Connects the gift feature to the program: it provides the window's mediator and the proxy,
 * registers four view types under their template paths, and binds the command for a received
 * popularity gift to its handler.
 */
#include "features/gifts/SendGiftsMessage.h"
#include "features/gifts/SendGiftsNotice.h"
#include "features/gifts/SendGiftsProxy.h"
#include "features/gifts/window/SendGiftsMediator.h"
#include "framework/Provide.h"
#include "net/CommandManager.h"
#include "net/wire/ProtocolOut.h"

namespace G {

void RegisterGifts() {
  Provide<SendGiftsMediator>();
  Provide<SendGiftsProxy>();

  Register<GiftCellView>({GiftCellView::kTemplate});
  Register<GiftRecipientCellView>({GiftRecipientCellView::kTemplate});
  Register<SendGiftsNotice>({SendGiftsNotice::kTemplate});
  Register<SendGiftsView>({SendGiftsView::kTemplate});

  CommandManager::Bind(ProtocolOut::CMD_ITEM_FZONE_RECEIVE, &Message::SendGiftsMessage::FriendsNotify);
}

}  // namespace G
