#pragma once

#include "standin/server/People.h"

// Companions join by their letters, grow, and fight beside the role.
void ServeCompanions(GameServer& server);

// The island where companions practise, and the recruiting of new ones.
void ServeIsland(GameServer& server);
