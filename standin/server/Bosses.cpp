#include "net/messages/Bosses.h"

#include "net/wire/ProtocolIn.h"
#include "standin/server/People.h"

// Boss trials, first kills and auctions.

namespace {

using namespace msg;

S2CBossCD Rest(const Role&, const C2SBossCD& asked) { return {.id = asked.id}; }

}  // namespace

void ServeBosses(GameServer& server) {
  server.OnRole(Rest);
  server.Hear({G::ProtocolIn::CMD_SERVER_AUC_MSG});
}
