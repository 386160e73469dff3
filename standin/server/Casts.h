#pragma once

#include "standin/server/GameServer.h"

// What players strike with: their blows and arts, and the rage that one of these needs.
void ServeCasts(GameServer& server);
