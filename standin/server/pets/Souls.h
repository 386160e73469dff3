#pragma once

#include "standin/server/GameServer.h"

// Their power, beside the modules of `G::PowerType`.
constexpr int kPowerOfSouls = 2200;

void ServeSouls(GameServer& server);
