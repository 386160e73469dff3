#pragma once

#include "net/wire/ByteArray.h"
#include "tests/GiveRole.h"

// A member, applicant or nearby player. By default the role of the test.
struct TestMember {
  std::int64_t id = TestRole::kId;
  std::string name = "云中鹤";
  int level = 11, gender = 2, clan = 3, camp = 0;
  std::string guild = "青云";
  bool follows = false, away = false;
  int school = 5, scene = 201003, hp = 100;
};

// A team or raid group: GiveTeam({.captain = 8, .members = {{}, {.id = 8, .name = "乙"}}}).
struct TestTeam {
  int id = 40, target = 1, minLv = 5, maxLv = 18, degree = 4, scene = 201001;
  std::int64_t captain = TestRole::kId;
  int isAuto = 0;
  std::vector<TestMember> members = std::vector<TestMember>(1);
};

// As the server sends them, in a `GameTest` that has a role. Again, they update what the player is in.
void GiveTeam(const TestTeam& team = {});
void GiveGroup(const TestTeam& group = {});

// For commands of one's own. Only updates tell the members' scenes.
struct TestTeamForm {
  bool group = false, update = false;
};
G::ByteArray TeamRecord(const TestTeam& team, TestTeamForm form = {});
G::ByteArray PlayerRecord(const TestMember& player);
