#pragma once

#include "standin/server/GameServer.h"

// What players and common people share out among the world or their guild.
void ServeRedPackets(GameServer& server);
void ListRedPackets(Session& session, Role& role);  // those that it may take
