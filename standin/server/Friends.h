#pragma once

#include <cstdint>
#include <string>

class GameServer;
class Session;
struct Role;

// Everybody has the same few friends, who do nothing themselves; a veteran also has a student.
void ServeFriends(GameServer& server);
// One of them has a word for the player.
void Greet(Session& session, const Role& role);
// A line to one of them comes back, and is answered. False when the receiver isn't there.
bool Talk(Session& session, const Role& role, std::int64_t receiver, const std::string& words);
