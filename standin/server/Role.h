#pragma once

#include <string>

#include "engine/core/Math.h"
#include "standin/server/Errand.h"

// All that outlasts a connection.
struct Role {
  std::int64_t id = 0;
  std::string name;
  int clan = 0, gender = 0;

  int level = 1;
  int scene = errand::kVillage;
  engine::Vector3 place{50, 0, 50};
  int quest = errand::kGreeting;  // 0 when all are done
  int wolfHealth = 100;           // everybody has a wolf of their own
  int potions = 0;
  bool veteran = false;

  int Model() const { return 1000 + clan; }
  int Weapon() const { return 1100 + clan; }
};
