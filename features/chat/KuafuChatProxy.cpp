/*
 * Links the player to the channel that all servers share. ActiveKuafuChat sends text as it gets
 * it, so the checks lie with ChatProxy. Incoming messages reach GetKuafuChatMsg, which Init
 * subscribes, and end in ChatProxy's Store.
 */
#include "features/chat/KuafuChatProxy.h"

#include "config/define/ChatType.h"
#include "features/chat/ChatProxy.h"
#include "net/messages/Chat.h"

namespace G {

void KuafuChatProxy::Init() { On(&KuafuChatProxy::GetKuafuChatMsg); }

void KuafuChatProxy::ActiveKuafuChat(std::string content) { Send(msg::C2SKuafuChatMsg{.content = std::move(content)}); }

void KuafuChatProxy::GetKuafuChatMsg(const msg::S2CKuafuChatMsg& data) {
  const msg::KuafuChatMsg& line = *data.kuafuChatMsg;
  // Only the shown part is used, which matches ChatProxy::Deliver: it sends no snapshots on this
  // channel.
  ChatProxy::Instance()->Store(
      ChatVO::Arrived({.channelId = ChatType::CHAT_TYPE_CHANNEL_KUAFU,
                       .par1 = line.serverId,
                       .message = ChatProxy::Spoken(ChatProxy::ShownPart(line.content.Text()), line.roleId),
                       .senderId = line.roleId,
                       .senderName = line.name.Text(),
                       .vip = line.vipLv,
                       .voiceID = ChatVO::kNoVoice,
                       .clan = line.clan,
                       .chatShowType = ChatType::CHAT_SHOW_TYPE_NORMAL,
                       .faction = 1}));
}

}  // namespace G
