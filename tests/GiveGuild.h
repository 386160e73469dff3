#pragma once

#include "util/Names.h"

// The player's guild and place in it: GiveGuild({.level = 2, .position = 1, .powers = 31}).
struct TestGuild {
  int id = 3120;
  std::string name = "青云";
  int level = 1;
  std::int64_t gold = 0;
  int position = 4, powers = 0;
  int applicants = 0, donations = 0;
  bool hasBox = false;
  std::map<int, int> skills;  // level by type
};

// As the server sends them, in a `GameTest` that has a role.
void GiveGuild(const TestGuild& guild = {});
void TakeGuild();
