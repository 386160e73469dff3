#include "net/ErrorCode.h"
#include "net/wire/ProtocolIn.h"
#include "standin/server/People.h"

// Battles and events of guilds.

void ServeGuildBattles(GameServer& server) {
  // The bonfire burns in the evening, and here it is noon.
  server.OnRole({{G::ProtocolIn::CMD_GUILDFIRE_ENTER_LAND,
                  [](Session& s, Role&, auto&) { s.Refuse(G::ErrorCode::ERR_ENTER_BONFIRE_FIRE); }}});
}
