#pragma once

#include "standin/server/Scenes.h"

// Wounds close, and the fallen get up again.
void ServeRevival(GameServer& server);

// Out of death, with a share of the health.
void Rise(Role& role, int percent);
void Heal(Role& role, int health);
