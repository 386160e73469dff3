#pragma once

#include "standin/server/GameServer.h"

// The personality with its buffs, and the stages.
void ServePersonality(GameServer& server);
