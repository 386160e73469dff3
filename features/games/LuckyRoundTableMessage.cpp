/*
 * Reads the lucky wheel's messages from the byte stream and hands the values to
 * LuckyRoundTableProxy, with the rate turned into a slot first.
 */
#include "features/games/LuckyRoundTableMessage.h"

#include "config/define/ChatType.h"
#include "features/chat/ChatProxy.h"
#include "features/games/GameNotes.h"
#include "features/games/LuckyRoundTableProxy.h"
#include "ui/helpers/Localized.h"

namespace Message {

void LuckyRoundTableMessage::CMD_LUCKYWHEEL_INFO(G::ByteArray& command) {
  const auto wheel = G::LuckyRoundTableProxy::Instance();
  // After any flag but 1 nothing more is read, and the proxy keeps its earlier counts.
  const bool open = command.ReadVarint32() == 1;
  if (open) {
    // Read into locals because the values must be taken in stream order, which function arguments
    // would not guarantee.
    const int draws = command.ReadVarint32();
    const int rate = command.ReadVarint32();
    const int exchanges = command.ReadVarint32();
    wheel->responseDrawInfo(draws, wheel->calSlotByRate(rate));
    wheel->responseExchangeInfo(exchanges);
  }
  wheel->open = open;
  G::EmberFacade::SendNotification(G::NotificationConstant::LUCKY_ROUND_TABLE_DRAW_INFO);
}

void LuckyRoundTableMessage::CMD_LUCKYWHEEL_START(G::ByteArray& command) {
  const auto wheel = G::LuckyRoundTableProxy::Instance();
  wheel->responseDraw(wheel->calSlotByRate(command.ReadVarint32()));
  // Only a draw that landed on slot 0 goes on to post the system notice.
  if (wheel->drawSlot != 0) return;
  G::ChatProxy::Instance()->receiveNotice(G::ChatType::CHAT_TYPE_CHANNEL_SYSTEM, G::Localized(22500008));
}

}  // namespace Message
