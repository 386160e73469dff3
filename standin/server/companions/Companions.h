#pragma once

#include "standin/server/People.h"

// Companions join by their letters, grow, and fight beside the role.
void ServeCompanions(GameServer& server);

// The one that goes beside the role.
struct Escort {
  int body = 0;  // as `Role::body`; 0 for nobody
  int row = 0, level = 0, health = 0, attack = 0, skill = 0;
  std::string name;
};
Escort EscortOf(const Role& role);

// The island where companions practise, and the recruiting of new ones.
void ServeTorvinDao(GameServer& server);
