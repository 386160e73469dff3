#pragma once

#include "standin/server/People.h"

// The looks and mounts that a role has unlocked for good, and their stars.
void ServeWardrobe(GameServer& server);

int DressStars(const Role& role, int dress);  // 0 while it isn't unlocked
void HangUp(Role& role, int dress);
void GainDress(Session& session, Role& role, int dress);  // the same, and tells its client
