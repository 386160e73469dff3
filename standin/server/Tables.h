#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "config/StaticGroup.h"
#include "engine/core/Math.h"

// Where a scene places one of its creatures.
struct Placed {
  int row = 0;
  engine::Vector3 place;
  float turn = 0;
  int interval = 0;
};

// The tables that the client reads, out of the packed content. From then on `G::Find` and `G::All` know them.
void LoadTables(const std::filesystem::path& packed);
// What each attack strikes, out of the content that isn't packed. `G::AttackConfig` has it from then on.
void LoadAttacks(const std::filesystem::path& content);
const std::vector<Placed>& PlacedIn(int scene);
const std::string& TextOf(int id);  // what the player reads
