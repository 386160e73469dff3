#pragma once

#include "standin/server/People.h"

// The handbook of that type, as what it shows has changed.
void SendHandbook(Session& session, const Role& role, int type);
