#pragma once

#include "standin/server/dungeons/Dungeons.h"

// The towers and trials: kinds of dungeons that remember how far a role has come.
void ServeTrials(GameServer& server);
int TrialStars(const Role& role);  // the most of its floor in the trial of experience

int HighestFloor(const Role& role);  // of the dragon's tower
