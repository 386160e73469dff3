/*
 * Registers the requests about insights, and gives a role new ones.
 */
#pragma once

#include "standin/server/GameServer.h"

void ServeInsights(GameServer& server);
void GiveInsights(Session& session, Role& role, int item, int count);
