#pragma once

class GameServer;
class Session;
struct Role;

// A dungeon is won when nobody in it is left, and lost by who stays down or stays too long.
void ServeDungeons(GameServer& server);
// Once the client has loaded the scene.
void TellRun(Session& session, const Role& role);
// The role has struck somebody down, or has fallen or risen itself.
void CheckRun(Session& session, Role& role);
