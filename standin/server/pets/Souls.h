#pragma once

#include "standin/server/GameServer.h"

// Their power, beside the modules of `G::PowerType`.
constexpr int kPowerOfSouls = 2200;

void ServeSouls(GameServer& server);

// How many percent a blow changes by the skills that they were taught: now and then one hurts more, or less.
int SoulsInBlow(const Role& role);
int SoulsAgainstBlow(const Role& role);
