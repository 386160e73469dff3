/*
 * Carries server notices from the wire to the player. Both handlers pass the text through
 * `ChatProxy::Announced`; one then raises the loudspeaker notification under a localized speaker
 * name, the other gives the text to the chat with its type.
 */
#include "hud/notices/MarqueeProxy.h"

#include "config/KLocalization.h"
#include "features/chat/ChatNotes.h"
#include "features/chat/ChatProxy.h"
#include "framework/Facade.h"
#include "net/wire/ByteArray.h"
#include "util/IdNumberVo.h"

namespace G {

void MarqueeProxy::ResposeMarqueemsg(const std::string& content) {
  constexpr bool kIsNotice = true;
  const std::string speaker = KLocalization::GetLocalString(21800433).Text();
  Facade::SendNotification(NotificationConstant::HORN_UI_SHOW,
                           New<IdValueVO<std::string, std::string, bool>>(speaker, content, kIsNotice));
}

}  // namespace G

namespace Message {

void MarqueeMessage::Marquee_msg(G::ByteArray& command) {
  G::MarqueeProxy::ResposeMarqueemsg(G::ChatProxy::Announced(command.ReadString()));
}

void MarqueeMessage::Send_msg_notice(G::ByteArray& command) {
  // Read in its own statement, because the order of two reads among call arguments is unspecified.
  const int type = command.ReadByte();
  G::ChatProxy::Instance()->MarqueeMessge(type, G::ChatProxy::Announced(command.ReadString()));
}

}  // namespace Message
