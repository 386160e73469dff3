#pragma once

class GameServer;
class Session;
struct Role;

// A dungeon is won when nobody in it is left, and lost by who falls or stays too long.
void ServeDungeons(GameServer& server);
// Once the client has loaded the scene.
void TellRun(Session& session, const Role& role);
// Back to where the role came from.
void LeaveRun(Session& session, Role& role);
// The role has struck somebody down.
void CheckRun(Session& session, Role& role);
