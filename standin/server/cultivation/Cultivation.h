#pragma once

#include "standin/server/GameServer.h"
#include "standin/server/Role.h"

int CultivationLevel(const Role& role);
int SchoolOf(const Role& role);
// Whoever grows an art or a meridian earns points towards the next level.
void Cultivate(Session& session, Role& role, int points);
// The errands for the next regular meridian, for whoever has gone the trail to its end.
void GiveMeridianErrands(Session& session, Role& role);
