/*
 * Unpacks an invitation to join a guild and hands its fields to GangProxy.
 */
#include "features/guild/GangMessage.h"

#include "features/guild/GangProxy.h"
#include "net/wire/ByteArray.h"

void Message::GangMessage::GuildReceiveJoinInvitation(G::ByteArray& command) {
  // Each read moves on through the buffer, so the order must match the message. Locals fix that
  // order, which reads placed among the call's arguments wouldn't.
  const std::int64_t guildId = command.ReadLong();
  const std::string roleName = command.ReadString();
  const std::int64_t code = command.ReadLong();
  const std::string guildName = command.ReadString();
  G::GangProxy::Instance()->ResponseGuildReceiveJoinInvitation(guildId, roleName, code, guildName);
}
