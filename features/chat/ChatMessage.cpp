/*
 * Unpacks the server's chat messages and hands what they hold to the chat model. Each handler
 * reads its fields in the order of the wire, since a read moves the position in the command, and
 * then calls `ChatProxy` or, for private lines, `PrivateChatHistory`. Text from players first
 * gives up its item snapshots and is then turned into markup. Nothing is kept here between two
 * calls.
 */
#include "features/chat/ChatMessage.h"

#include "config/define/ChatType.h"
#include "features/chat/ChatProxy.h"
#include "features/chat/PrivateChatHistory.h"
#include "features/friends/FriendNotes.h"
#include "gm/SettingProxy.h"
#include "net/wire/MessageUtil.h"

namespace Message {

using G::ByteArray;
using G::ChatProxy;
using G::ChatType;
using G::PrivateChatHistory;

void ChatMessage::gmChat(ByteArray& command) {
  G::ChatVO line;
  line.senderName = command.ReadString();
  line.senderId = command.ReadLong();
  // The braced list fixes the order of the reads, so its order is part of the protocol.
  for (int* field : {&line.clan, &line.gender, &line.lv, &line.faction, &line.channelId})
    *field = command.ReadVarint32();
  const std::string content = command.ReadString();
  for (int* field : {&line.decoPhotoId, &line.decoPopId, &line.voiceSec}) *field = command.ReadVarint32();
  if (line.voiceSec != 0) line.voiceID = command.ReadBytes();
  // A clip without a usable key becomes a written line, and `receiveChat` then replaces the key
  // too.
  if (!G::ChatVO::IsVoiceKey(line.voiceID)) line.voiceSec = 0;

  const bool recruits = line.channelId == ChatType::CHAT_TYPE_CHANNEL_RECRUIT ||
                        line.channelId == ChatType::CHAT_TYPE_CHANNEL_RAID_RECRUIT;
  // Leaves before `TakeSnapshots`, so a refused call leaves no snapshots behind.
  if (recruits && !G::SettingProxy::Stored().bInvitation_Team) return;

  const auto chat = ChatProxy::Instance();
  // A voice line on the GM channel is treated like any player's line.
  const bool gmText = line.channelId == ChatType::CHAT_TYPE_CHANNEL_GM && line.voiceSec == 0;
  line.chatShowType = gmText ? ChatType::CHAT_SHOW_TYPE_GM : ChatType::CHAT_SHOW_TYPE_NORMAL;
  // The snapshots trail the shown text after "&", so they have to come off before markup is made.
  const std::string text = chat->TakeSnapshots(content, line.senderId);
  line.message = gmText ? ChatProxy::Announced(text) : ChatProxy::Spoken(text, line.senderId);
  chat->receiveChat(std::move(line));
}

void ChatMessage::receivePrivateChat(ByteArray& command) {
  const auto line = engine::New<G::PrivateChatInfoVo>();
  line->ReadFromByteArray(command);
  // As it is shown, since it is stored.
  line->content =
      ChatProxy::Spoken(ChatProxy::Instance()->TakeSnapshots(line->content, line->senderRoleId), line->senderRoleId);
  if (!line->IsMine()) {
    G::NoteSender::SendNotification(G::NotificationConstant::FRIEND_CHECK_IF_SHOW_RED);
    G::NoteSender::SendNotification(G::NotificationConstant::FRIEND_RECEIVE_NEW_APPLY);
  }
  PrivateChatHistory::addPrivateChatInfor(line);
}

void ChatMessage::digTreasureBroadcast(ByteArray& command) {
  const auto scenes = G::MessageUtil::ReadIntegerList(command);
  // Read into a local first: C++ doesn't fix the order in which arguments are evaluated.
  const std::int64_t digger = command.ReadLong();
  ChatProxy::Instance()->digTreasureBroadcast(digger, command.ReadString(), scenes);
}

void ChatMessage::receiveSystemMessage(ByteArray& command) {
  // Both indexes count from 0, so the fifth number is the count and the seventh the item.
  constexpr std::size_t kNumbers = 9, kCount = 4, kItemId = 6;  // the others aren't shown
  const std::string senderName = command.ReadString();
  const std::int64_t senderId = command.ReadLong();
  std::array<int, kNumbers> numbers{};
  for (int& number : numbers) number = command.ReadVarint32();
  ChatProxy::Instance()->giftMessge(senderId, senderName, numbers.at(kCount), numbers.at(kItemId));
}

void ChatMessage::tianGangBroad(ByteArray& command) {
  ChatProxy::Instance()->tianGangBroad(G::ReadList<std::uint8_t, int>(command, std::mem_fn(&ByteArray::ReadVarint32)));
}

void ChatMessage::equipMakeBroad(ByteArray& command) {
  const std::int64_t maker = command.ReadLong();
  const std::string name = command.ReadString();
  ChatProxy::Instance()->equiqMakeBroad(maker, name, command.ReadVarint32());
}

}  // namespace Message
