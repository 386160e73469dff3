#pragma once

#include "standin/server/People.h"

// What the people and things of a scene are asked for, and rest with a bottle of wine.
void ServeWorld(GameServer& server);

bool SitDown(Session& session, Role& role);  // to rest; false, and a refusal, when it can't be
