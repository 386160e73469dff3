#pragma once

#include <array>
#include <set>
#include <string>

#include "engine/core/Math.h"
#include "net/messages/Shared.h"
#include "standin/server/Errand.h"

struct Stack {
  int item = 0, count = 0;
  // Of equipment alone.
  int star = 0;
  std::vector<msg::KvIntInt> entries{{1, 320}, {2, 60}}, washed;
};

struct Pet {
  int level = 1, exp = 0, grade = 0, star = 1;
  int position = 0;  // in the team, from 1
  std::string name;
};

// What was summoned for nothing today.
struct FreeSummons {
  int count = 0, last = 0;  // in seconds
};

struct Letter {
  std::string title, content, gifts;  // "item|count,item|count"
  bool fetched = false, read = false;
  int written = 0;  // in seconds
};

// One of a scene's own, as its role finds it.
struct Creature {
  int id = 0, row = 0;
  engine::Vector3 home, place;
  float turn = 0;
  int interval = 0;  // milliseconds until it is back
  int health = 0;
  bool angry = false;
  std::int64_t busyUntil = 0;  // with a blow, or being dead
};

struct Party {
  int id = 0;  // 0 for none
  int target = 1, lowest = 1, highest = 100;
  std::int64_t captain = 0;
  std::vector<std::int64_t> others;
  int goal = 0;           // the dungeon for which they get ready; 0 for none
  std::size_t ready = 0;  // how many are
};

struct Guild {
  int id = 0;  // 0 for none
  std::string name, declaration, notice;
};

// A fight in a scene of its own, and the way back.
struct Run {
  int dungeon = 0;  // 0 for none
  int scene = 0;
  engine::Vector3 place;
  std::int64_t ends = 0;  // when it is closed
  bool won = false;
  std::map<int, std::int64_t> dealt;  // damage by character
  std::int64_t suffered = 0;          // by the player
};

// All that outlasts a connection. Everybody is alone in the world, so its creatures belong to the role, too.
struct Role {
  std::int64_t id = 0;
  std::string name;
  int clan = 0, gender = 0;

  int level = 1, health = 0;
  int scene = errand::kVillage;
  engine::Vector3 place{50, 0, 50};
  bool there = false;               // its client has loaded the scene
  std::vector<Creature> creatures;  // of this scene
  std::vector<Creature> allies;     // the others of the party, in a dungeon; their row is who they are

  int mount = 0;  // its model, while it is ridden

  int quest = errand::kGreeting, done = 0;  // how often its deed is done; 0 when the errand is over
  std::map<int, int> points;                // currencies and experience
  std::map<int, Stack> items;               // by slot, as the client files them
  std::array<int, 3> medicines{101001};     // in reserve, to be drunk in this order
  int bagRows = 0, storeRows = 0;           // bought in addition
  std::array<int, 8> positions{};           // how far those of the equipment are enhanced
  std::map<int, int> arts;                  // by slot; 0: taken off
  std::set<int> crafts;                     // what the role can make
  std::map<int, int> bought;                // goods by row
  std::map<int, Pet> pets;
  int leader = 0, petPlaces = 1, summons = 0;  // the pet that follows; open places; better summons ever
  FreeSummons freeCommon, freeBetter;
  std::int64_t companion = 1;  // that fights; 0 for none
  std::set<std::int64_t> lockedCompanions;
  std::array<std::int64_t, 3> lineUp{};  // of companions
  int islandDraws = 20;
  std::set<int> activityBoxes;  // taken today
  std::vector<Letter> letters;
  std::set<std::int64_t> friends;  // whom the player has added
  Party party;
  Guild guild;
  Run run;
  bool veteran = false;

  int Model() const { return 1000 + clan; }
  int Weapon() const { return 1100 + clan; }
};
