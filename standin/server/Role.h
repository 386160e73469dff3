#pragma once

#include <array>
#include <map>
#include <memory>
#include <string>

#include "engine/core/Math.h"
#include "net/messages/Shared.h"
#include "standin/server/Errand.h"
#include "standin/server/Kept.h"

struct Ground;

struct Stack {
  int item = 0, count = 0;
  // Of equipment alone.
  int star = 0;
  std::vector<msg::KvIntInt> entries{{1, 320}, {2, 60}}, washed;
  int inscription = 0;  // the item that wrote it
  // Of soul stones alone: attributes in place of its row's, and what its holes hold.
  std::vector<msg::KvIntInt> rolled;
  std::vector<int> affixes;

  void Fields(auto& f) {
    f("item", item, "count", count, "star", star, "entries", entries, "washed", washed, "inscription", inscription);
    f("rolled", rolled, "affixes", affixes);
  }
};

// Whoever lives in this world: a player's role, or one of the common people.
struct Role {
  std::int64_t id = 0;
  std::string name;
  int clan = 0, gender = 0, level = 1;
  bool veteran = false;  // all is open to it
  bool common = false;   // nobody plays it

  int body = 0;  // its number among the characters of any scene
  int health = 0, mount = 0;
  int mode = 1, camp = 0;  // whom it may strike, and on whose side it fights
  int scene = errand::kVillage;
  engine::Vector3 place{50, 0, 50};
  float turn = 0;
  std::shared_ptr<Ground> ground;  // the scene as it and others find it
  bool there = false;              // its client has loaded the scene

  std::map<int, int> points;       // currencies and experience
  std::map<int, Stack> items;      // by slot, as the client files them
  std::array<int, 8> positions{};  // how far those of the equipment are enhanced
  Kept kept;                       // all else belongs to its feature

  template <class T>
  T& Of() {
    return kept.Of<T>();
  }
  template <class T>
  const T& Of() const {
    return kept.Of<T>();
  }

  int Model() const { return 1000 + clan; }
  int Weapon() const { return 1100 + clan; }

  void Fields(auto& f) {
    f("id", id, "name", name, "clan", clan, "gender", gender, "level", level, "veteran", veteran, "health", health);
    f("scene", scene, "place", place, "points", points, "items", items, "positions", positions, "kept", kept);
  }
};
