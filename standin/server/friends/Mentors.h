#pragma once

#include "standin/server/People.h"

// Teachers and students: how they find each other, what they do together, and how it ends.
void ServeMentors(GameServer& server);
