#pragma once

class GameServer;
class Session;
struct Role;

// Two guilds that take everybody, and the one that the player founds.
void ServeGuilds(GameServer& server);
// None, too.
void SendGuild(Session& session, const Role& role);
