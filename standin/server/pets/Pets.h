#pragma once

#include "standin/server/People.h"

// Pets are summoned, joined by their contracts, raised, and put into the team.
void ServePets(GameServer& server);

// The pet that others see beside its master.
struct Follower {
  int id = 0;  // 0 for none
  std::string name;
  int star = 0;
};
Follower FollowerOf(const Role& role);
// How many there are, and the highest level among them.
int CountPets(const Role& role);
int HighestPet(const Role& role);
// How many percent harder its master strikes, and how many less he suffers.
struct PetAid {
  int dealt = 0, spared = 0;
};
PetAid AidOfPets(const Role& role);
int PetStars(const Role& role, int pet);  // 0 when it isn't owned
