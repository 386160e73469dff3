#pragma once

#include "standin/server/People.h"

// The looks and mounts that a role has unlocked for good, and their stars. Who wears or rides them, others know.
void ServeWardrobe(GameServer& server);

int DressStars(const Role& role, int dress);  // 0 while it isn't unlocked
// For a veteran.
void HangUp(Role& role, int dress, int stars);
