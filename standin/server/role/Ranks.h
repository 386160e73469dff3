#pragma once

#include "standin/server/GameServer.h"
#include "standin/server/Role.h"

// The last level of a rank. Whoever has filled it and is ready may fight for the next rank at once; all others go on
// when they have gathered as much again, of which nothing is lost.
void ServeRanks(GameServer& server);

int ExperienceToLeave(const Role& role);  // its level
