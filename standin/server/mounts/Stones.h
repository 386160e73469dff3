#pragma once

#include "standin/server/GameServer.h"

// Eight holes for soul stones, and a bag of their own.
void ServeStones(GameServer& server);
