#pragma once

#include <cstdint>
#include <string>

class GameServer;
class Session;
struct Role;

// A veteran has a few friends and a student; others find their own. They do nothing themselves.
void ServeFriends(GameServer& server);
// One of them has a word for the player.
void Greet(Session& session, const Role& role);
// A line to one of them comes back, and is answered. False when the receiver isn't there.
bool Talk(Session& session, const Role& role, std::int64_t receiver, const std::string& words);
