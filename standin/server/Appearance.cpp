/*
 * Answers each request for looks with an S2CAppearance at its defaults, whatever the role.
 */
#include "net/messages/Appearance.h"

#include "standin/server/People.h"

// Looks, fashion and photographs.

namespace {

using namespace msg;

S2CAppearance Looks(const Role&, const C2SAppearance&) { return {}; }

}  // namespace

void ServeAppearance(GameServer& server) { server.OnRole(Looks); }
