/*
 * Sends a line to the current channel as chat, provided MaySpeakOn finds the player entitled to
 * it; otherwise nothing is sent.
 */
#include "features/chat/BulletWordsProxy.h"

#include "config/define/ChatType.h"
#include "features/chat/ChatInput.h"
#include "features/chat/ChatProxy.h"

namespace G {

void BulletWordsProxy::SendBulletWords(const std::string& content) {
  constexpr int kChannel = ChatType::CHAT_TYPE_CHANNEL_CURRENT;
  if (ChatInput::MaySpeakOn(kChannel)) ChatProxy::Instance()->sendChat(content, kChannel, true, 0, true);
}

}  // namespace G
