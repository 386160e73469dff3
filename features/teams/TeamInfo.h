#pragma once

#include <cstdint>
#include <string>

namespace G {

// A member of the player's team, as the screens of a dungeon get it.
struct TeamMemberInfo {
  std::string GuildName, Name;
  std::int64_t RoleID = 0;
  int Lv = 0, Clan = 0, Camp = 0, Gender = 0;
  bool IsFollow = false;
};

// One player's tally in a battle.
struct TeamInfo {
  std::int64_t roleId = 0;
  std::string name;
  int clan = 0, camp = 0, lv = 0, kill = 0, die = 0, award = 0, gender = 0, zhangong = 0;
};

}  // namespace G
