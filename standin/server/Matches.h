#pragma once

#include "standin/server/Scenes.h"

// A fight of two sides in a scene of its own, for duels, arenas and battlefields. Players get there and back by it, and
// common people fight on whichever side they are put.
struct Match {
  int scene = 0;
  int seconds = 180;
  std::array<std::vector<Role*>, 2> sides;
  // For each player, who still stands there: 1 or 0, and -1 when time ran out.
  std::function<void(Session& session, Role& role, int won)> ended;
};

void BeginMatch(Match match);
// Gives up: the rest of its side goes on.
void Yield(const Role& role);
// Common people who are on line and free, as near as can be to the role's level.
std::vector<Role*> Opponents(const Role& role, int count);
