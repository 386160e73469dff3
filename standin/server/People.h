#pragma once

#include <cstdint>
#include <iterator>

struct Role;

// Whom the player can meet besides the inhabitants of the scenes.
struct Person {
  std::int64_t id;
  const char* name;
  int clan, gender, level;
  int relation = 0;  // friend, blacklisted or a stranger
  int friendliness = 0;
  bool onLine = true;

  std::int64_t Power() const { return std::int64_t{level} * 1'250; }
};

constexpr int kFriend = 1, kBlack = 2, kStudent = 9001;
constexpr Person kPeople[] = {
    {kStudent, "柳如烟", 3, 2, 46, kFriend, 5200},
    {9002, "萧十一", 2, 1, 82, kFriend, 12000},
    {9003, "沈青禾", 4, 2, 78, kFriend, 1500},
    {9004, "铁无双", 1, 1, 65, kFriend, 300, false},
    {9005, "赛半仙", 5, 1, 71, kBlack, 0, false},
    {9006, "花满蹊", 6, 2, 38},
    {9007, "燕归南", 2, 1, 35},
    {9008, "白小楼", 1, 1, 31},
};

int Relation(const Role& role, const Person& person);  // 0: a stranger
inline const Person* Known(std::int64_t id) {
  for (const Person& person : kPeople) {
    if (person.id == id) return &person;
  }
  return nullptr;
}
