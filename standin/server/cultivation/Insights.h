#pragma once

#include "standin/server/GameServer.h"

void ServeInsights(GameServer& server);
