#pragma once

#include <cstdint>
#include <string>

// What the server tells about a dungeon, as notifications carry it.

namespace G {

struct DungeonInfoData {
  int raidTemId = 0;
  int time = 0;  // milliseconds left
  int status = 0;
};

// The captain has called the team into a dungeon, or has called it off.
struct DungeonEnterReadyCaptainData {
  std::int64_t roleId = 0;
  int id = 0;
};

// A member is ready for it.
struct DungeonEnterReadyMemberData {
  std::int64_t roleId = 0;
  int id = 0;

  std::string ToString() const;
};

// What one player has dealt, taken and healed.
struct DungeonDamageInfoData {
  std::int64_t roleId = 0;
  std::string roleName;
  std::int64_t damage = 0, hurt = 0, heal = 0;

  std::string ToString() const;
};

// Whether the dungeon behind an NPC can be entered.
struct TianGangDiShaOpenData {
  int state = 0, exp = 0, raidUid = 0;
};

// The waves against an NPC that is to be defended, in their older and their newer form.
struct DungeonGuardData {
  int NpcBlood = 0, wave = 0, groups = 0, monsterCount = 0, nextTime = 0;
};

struct DefendDungeonNewData {
  int NpcBlood = 0, wave = 0, allWave = 0, monsterCount = 0;
};

}  // namespace G
