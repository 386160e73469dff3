#pragma once

#include "standin/server/People.h"

// The looks and mounts that a role has unlocked for good, and their stars.
void ServeWardrobe(GameServer& server);

int DressStars(const Role& role, int dress);  // 0 while it isn't unlocked
