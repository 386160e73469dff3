#pragma once

#include "standin/server/dungeons/Dungeons.h"

// The towers and trials: kinds of dungeons that remember how far a role has come.
void ServeTrials(GameServer& server);

int HighestFloor(const Role& role);  // of the dragon's tower
